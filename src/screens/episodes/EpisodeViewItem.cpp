/*
 * Makes one card of the episode list: copies the template below a parent, fills in its texts and
 * picture and sets its marks. The progress is read once, in the constructor, so a card doesn't
 * follow later changes. A tap is passed on as an event with the episode's id.
 */
#include "screens/episodes/EpisodeViewItem.h"

#include <fmt/format.h>

#include "app/App.h"
#include "data/LocalSaveData.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "screens/episodes/EpisodeData.h"
#include "screens/episodes/EpisodesManager.h"

namespace {

constexpr float kHangsAskew = 1;  // degrees

}  // namespace

// The full size is read from the fresh copy, before EpisodesDialog shrinks the card to 0 and later
// needs it to grow back.
EpisodeViewItem::EpisodeViewItem(const Template& card, SceneObject& parent, const EpisodeData& episode)
    : id_(episode.id), selfObject_(card.Copy(&parent)), scale_(selfObject_->transform.LocalScale()) {
    const SceneObject& self = *selfObject_;
    self.Get<Button>()->OnClick.Add(this, [this] { OnSelectedEpisodeEvent(id_); });
    self.Find("title/Text")->Get<Label>()->text = Language::Translate(episode.name);
    self.Find("title_num_episodeBg/Text")->Get<TextTranslator>()->ApplyTranslations({episode.id});
    self.Find("title_level_num/Text")->Get<Label>()->text =
        fmt::format("{} {}-{}", Language::Translate("TITLE_PreLevel"), episode.firstLevel, episode.lastLevel);
    self.Find("card_episode")->Get<Image>()->SetPicture(Resources::Load<Picture>(episode.PreviewAddress()));
    int next = App::SaveData().NextLevel();
    bool isHere = App::EpisodesManager()->CurrentEpisodeId() == id_;
    self.Find("lock_episode")->SetActive(next < episode.firstLevel);
    // For levels 11 to 20, a next level of 10 shows the lock and 21 the done mark. While the map
    // still shows this episode, it is marked as here instead of done.
    self.Find("done")->SetActive(next > episode.lastLevel && !isHere);
    self.Find("here")->SetActive(isHere);
    self.Find("here_sign")->SetActive(isHere);
    // Even ids lean one way and odd ones the other, so neighbours differ.
    Place().SetLocalAngles({0, 0, id_ % 2 == 0 ? kHangsAskew : -kHangsAskew});
}
