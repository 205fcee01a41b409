/*
 * Fills an episode's postcard from its EpisodeData. The name must be in originText before
 * Translate runs, and the id serves twice: as the number in the text and in the picture's path, so
 * id 7 loads Episodes/Previews/Episode7.
 */
#include "screens/chests/StarChestRewardEpisode.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Image.h"
#include "foundation/localisation/TextTranslator.h"
#include "screens/episodes/EpisodeData.h"

COMPONENT(StarChestRewardEpisode, Component)
    .Needs("icon", &StarChestRewardEpisode::icon)
    .Needs("num", &StarChestRewardEpisode::num)
    .Needs("textCaption", &StarChestRewardEpisode::textCaption);

void StarChestRewardEpisode::Init(const EpisodeData& episode) const {
    textCaption->originText = episode.name;
    textCaption->Translate();
    num->ApplyTranslations({episode.id});
    icon->SetPicture(Resources::Load<Picture>("Episodes/Previews/Episode" + std::to_string(episode.id)));
}
