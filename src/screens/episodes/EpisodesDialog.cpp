/*
 * Shows the episodes as a row of cards that pop up one after the other. The cards are made at
 * scale 0 on waking; a routine then scrolls to the current episode and lets them grow, and closing
 * shrinks them again. Tapping a card closes the dialog just as the buttons do.
 */
#include "screens/episodes/EpisodesDialog.h"

#include <algorithm>

#include "app/App.h"
#include "data/AppConfig.h"
#include "engine/draw/Camera.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "screens/episodes/EpisodeViewItem.h"
#include "screens/episodes/EpisodesManager.h"

COMPONENT(EpisodesDialog, BaseDialog)
    .Needs("scrollRect", &EpisodesDialog::scrollRect)
    .Needs("episodesPanel", &EpisodesDialog::episodesPanel)
    .Needs("cardTemplate", &EpisodesDialog::cardTemplate)
    .Needs("closeButton", &EpisodesDialog::closeButton)
    .Needs("closeOverlayButton", &EpisodesDialog::closeOverlayButton);

namespace {

constexpr float kBetweenEpisodes = 0.1f;
constexpr float kEpisodeSeconds = 0.3f;

}  // namespace

void EpisodesDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    AddController(*closeOverlayButton, [this] { Close(); });
    FillEpisodes();
}

void EpisodesDialog::FillEpisodes() {
    for (const EpisodeData& episode : App::EpisodesManager()->Episodes()) {
        // Episodes that begin behind the last level of the game get no card, so the current id may
        // have none either.
        if (episode.firstLevel > AppConfig::LevelCount) continue;
        auto& item = items_.emplace_back(std::make_unique<EpisodeViewItem>(*cardTemplate, *episodesPanel, episode));
        item->OnSelectedEpisodeEvent.Add(this, [this](int) { Close(); });
        item->Place().SetLocalScale(0);
    }
}

void EpisodesDialog::OnStart() { Start(ShowCards()); }

Routine EpisodesDialog::ShowCards() {
    // Scrolling and growing wait a frame each: AnimateEpisodes takes its order from where the
    // cards are after the scroll.
    co_yield NextFrame{};
    CenterOnActiveEpisode(App::EpisodesManager()->CurrentEpisodeId());
    co_yield NextFrame{};
    // The player may have closed the dialog during these two frames; growing now would undo the
    // shrinking.
    if (!IsClosing()) AnimateEpisodes(true);
}

void EpisodesDialog::CenterOnActiveEpisode(int id) const {
    if (items_.empty()) return;
    auto found = std::ranges::find(items_, id, [](const auto& item) { return item->Id(); });
    // Without a card for the id, 0 or less goes to the first card and a larger id to the last.
    const auto& item = found != items_.end() ? *found : id <= 0 ? items_.front() : items_.back();
    // The new cards get their places from the layout, which has to be up to date before one of
    // them is scrolled to.
    Layout::Update(*episodesPanel);
    scrollRect->ScrollTo(item->Place().Object());
}

size_t EpisodesDialog::FirstVisible() const {
    float left = Camera::Main()->View().x;
    auto inView = [left](const auto& item) {
        const Transform& place = item->Place();
        // Half the width is scaled by the parent, not by the card, whose own scale is still 0 on
        // opening. With the view's left at -400, a card at -500 that is 300 wide reaches -350 and
        // counts as visible.
        return place.Position().x + place.Size().x / 2 * place.Object().Parent()->transform.Scale().x >= left;
    };
    auto found = std::ranges::find_if(items_, inView);
    return found == items_.end() ? 0 : static_cast<size_t>(found - items_.begin());
}

void EpisodesDialog::AnimateEpisodes(bool show) const {
    size_t first = FirstVisible();
    for (size_t i = 0; i < items_.size(); ++i) {
        const EpisodeViewItem& item = *items_[i];
        // Closing may come while the cards still grow; the old tween would pull against the new
        // one.
        Tween::Kill(item.Place().Object());
        // With first = 2, cards 0 to 2 start at once, card 3 after 0.1 s and card 5 after 0.3 s.
        Tween::Scale(item.Place(), show ? item.Scale() : Vec3(0, 0, 0), kEpisodeSeconds)
            .SetEase(show ? Ease::OutBack : Ease::InBack)
            .SetDelay(i > first ? static_cast<float>(i - first) * kBetweenEpisodes : 0);
    }
}

void EpisodesDialog::Close() {
    // Another tap while the dialog is closing doesn't start the shrinking again.
    if (!IsClosing()) AnimateEpisodes(false);
    BaseDialog::Close();
}
