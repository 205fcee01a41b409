/*
 * Plays the opening of a full star chest from the first tremble to the next episode. Initializing
 * builds the cards and hands out the rewards, so the two routines that follow are only a show:
 * Open brings out the cards and then the button, and Leave removes them and closes the dialog. The
 * receive button's active state is the gate between the two, for a press as well as for the back
 * button. If a next episode exists, its card stays for a scene of its own, in which that episode
 * becomes the current one.
 */
#include "screens/chests/StarChestRewardDialog.h"

#include <algorithm>

#include "app/App.h"
#include "app/rewards/PrizeViews.h"
#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "foundation/sound/TableSounds.h"
#include "screens/chests/StarChestRewardEpisode.h"
#include "screens/chests/StarChestsManager.h"
#include "screens/episodes/EpisodesManager.h"
#include "shop/items/ItemHelper.h"
#include "views/animated/FireworksAnimation.h"

COMPONENT(StarChestRewardDialog, BaseView)
    .Needs("chest", &StarChestRewardDialog::chest)
    .Needs("closedChest", &StarChestRewardDialog::closedChest)
    .Needs("openChest", &StarChestRewardDialog::openChest)
    .Needs("shine", &StarChestRewardDialog::shine)
    .Needs("cards", &StarChestRewardDialog::cards)
    .Needs("cardTemplate", &StarChestRewardDialog::cardTemplate)
    .Needs("episodeCardTemplate", &StarChestRewardDialog::episodeCardTemplate)
    .Needs("receiveButton", &StarChestRewardDialog::receiveButton)
    .Needs("newEpisode", &StarChestRewardDialog::newEpisode)
    .Needs("fireworks", &StarChestRewardDialog::fireworks);

namespace {

constexpr float kTremble = 0.5f;
constexpr float kTrembleBy = 14;
constexpr float kFlight = 0.6f;
constexpr float kBetweenAwards = 0.1f;
constexpr float kCardLeaves = 0.3f;
constexpr float kLeastFarewell = 1.5f;
constexpr float kEpisodeCardBack = 0.4f;
constexpr float kBannerFades = 1;
constexpr int kFireworks = 4;
constexpr float kBetweenFireworks = 0.2f;

// A card keeps its place in the row; what is seen of it moves.
Transform& Seen(const SceneObject& card) { return card.Find("Card")->transform; }

}  // namespace

void StarChestRewardDialog::OnWake() {
    AddController(*receiveButton, [this] { OpenButtonClick(); });
    receiveButton->Object().SetActive(false);
    openChest->SetActive(false);
    shine->SetActive(false);
    newEpisode->Object().SetActive(false);
    fireworks->SetActive(false);
}

// Starts from the chest's own episode and not from the current one, so the answer doesn't depend
// on SetCurrentEpisodeId being called later. Null if that episode isn't found or has no successor.
const EpisodeData* StarChestRewardDialog::NextEpisode() const {
    const EpisodeData* episode = App::EpisodesManager()->EpisodeById(contextData.episodeId);
    return episode ? App::EpisodesManager()->GetNextEpisode(*episode) : nullptr;
}

void StarChestRewardDialog::OnInitialize() {
    AddCards();
    App::StarChestsManager()->CalmRewardsFromOpenedChest();
}

void StarChestRewardDialog::AddCards() {
    for (const Award& award : contextData.awards) {
        SceneObject& card = cardTemplate->Copy(cards.Get());
        auto& prize = *card.GetInChildren<GiftPanel>(Search::All);
        prize.SetItem(std::make_shared<Award>(award));
        prize.SetCounter(ItemHelper::FormatItemCount(award.type, award.count, "+"));
        // Only award cards go into this list. The episode's card is held apart, so that Leave
        // doesn't shrink it with the others.
        awards_.emplace_back(card);
    }
    if (const EpisodeData* next = NextEpisode()) {
        episodeCard_ = episodeCardTemplate->Copy(cards.Get());
        episodeCard_->Get<StarChestRewardEpisode>()->Init(*next);
    }
}

void StarChestRewardDialog::OnShowBegin() {
    DataContextDialog::OnShowBegin();
    PlaySound(&UISounds::starChestFullShow);
}

void StarChestRewardDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    Start(Open());
}

Routine StarChestRewardDialog::Open() {
    // Each co_yield holds the routine until the tween is over, so the chest changes only after it
    // has trembled for half a second.
    co_yield Tween::Shake(chest->transform, kTrembleBy, kTremble);
    PlaySound(&UISounds::starChestFullOpen);
    closedChest->SetActive(false);
    openChest->SetActive(true);
    shine->SetActive(true);
    fireworks->SetActive(true);
    std::vector<Ref<SceneObject>> all = awards_;
    if (episodeCard_) all.push_back(episodeCard_);
    for (const Ref<SceneObject>& card : all) {
        Transform& seen = Seen(*card);
        // The place within the card is noted before the visible part jumps to the chest, as the
        // flight has to end there.
        Vec3 place = seen.LocalPosition();
        seen.SetPosition(chest->transform.Position());
        seen.SetLocalScale(0);
        seen.Object().SetActive(true);
        PlaySound(&UISounds::cardFromChest);
        Tween::Scale(seen, 1, kFlight).SetEase(Ease::OutBack);
        // Waiting here brings the cards out one at a time: three awards and an episode card take
        // four flights of 0.6 seconds, 2.4 in all. The scaling above isn't waited for and runs
        // beside the flight.
        co_yield Tween::MoveLocal(seen, place, kFlight);
    }
    // Comes last, so neither the button nor the back button can start Leave while cards are still
    // flying.
    receiveButton->Object().SetActive(true);
}

void StarChestRewardDialog::OnBackButton() {
    if (receiveButton->Object().ActiveSelf()) OpenButtonClick();
}

void StarChestRewardDialog::OpenButtonClick() {
    if (!receiveButton->Object().ActiveSelf()) return;
    // Hidden before Leave starts, so that a second press ends at the check above and the routine
    // isn't started twice.
    receiveButton->Object().SetActive(false);
    PlaySound(&UISounds::sdbCheckMark);
    Start(Leave());
}

Routine StarChestRewardDialog::Leave() {
    fireworks->SetActive(false);
    for (const Ref<SceneObject>& card : awards_) {
        Tween::Scale(Seen(*card), 0, kCardLeaves).SetEase(Ease::InBack);
        // Shorter than the 0.3 seconds a card needs to shrink, so the cards leave in an
        // overlapping wave.
        co_yield RealSeconds{kBetweenAwards};
    }
    if (const EpisodeData* next = NextEpisode())
        co_yield ShowEpisodeOpen(*next);
    else
        co_yield RealSeconds{kLeastFarewell};
    Close();
}

// The postcard goes to the front, the banner unrolls, and the place behind the dialog changes.
Routine StarChestRewardDialog::ShowEpisodeOpen(const EpisodeData& next) {
    shine->SetActive(false);
    Tween::Scale(chest->transform, 0, kEpisodeCardBack).SetEase(Ease::InBack);
    // The card exists here, because AddCards made it under the same NextEpisode condition that
    // leads to this call.
    Transform& card = Seen(*episodeCard_);
    Tween::Scale(card, 1.5f, kEpisodeCardBack);
    // Shrinking the chest, enlarging the card and moving it all take 0.4 seconds, so waiting for
    // the move covers the three of them.
    co_yield Tween::Move(card, Place().Position(), kEpisodeCardBack);
    // Made transparent before it is activated, so the banner doesn't flash up ahead of its fade.
    newEpisode->alpha = 0;
    newEpisode->Object().SetActive(true);
    PlaySound(&UISounds::episodeUnlocked);
    App::EpisodesManager()->SetCurrentEpisodeId(next.id);
    co_yield Tween::Fade(*newEpisode, 1, kBannerFades);
    fireworks->SetActive(true);
    for (int i = 0; i < kFireworks; ++i) {
        PlaySound(&UISounds::fireworks);
        // The pause also follows the last sound, so four rounds of 0.2 seconds keep the dialog
        // open for 0.8 seconds more.
        co_yield RealSeconds{kBetweenFireworks};
    }
}
