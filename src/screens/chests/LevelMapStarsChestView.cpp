/*
 * Displays the current star chest's progress on the map and animates stars that have been
 * collected. Two events of the chest manager drive it: a change of chest data redraws everything
 * at once, and a star that has been shown starts a tween from the displayed number to the real
 * one. Both meet in ShowProgress, which draws the bar, the text and the glow. The displayed number
 * may lag behind the manager's, so that a new star isn't counted too early.
 */
#include "screens/chests/LevelMapStarsChestView.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/sound/TableSounds.h"
#include "screens/chests/StarChestHelperDialog.h"
#include "screens/chests/StarChestsManager.h"
#include "screens/episodes/EpisodesManager.h"
#include "views/UIManager.h"

COMPONENT(LevelMapStarsChestView, PanelOfView)
    .Needs("buttonChest", &LevelMapStarsChestView::buttonChest)
    .Needs("chest", &LevelMapStarsChestView::chest)
    .Needs("fullChest", &LevelMapStarsChestView::fullChest)
    .Needs("sliderProgress", &LevelMapStarsChestView::sliderProgress)
    .Needs("textProgress", &LevelMapStarsChestView::textProgress)
    .Needs("episodeTitle", &LevelMapStarsChestView::episodeTitle)
    .Needs("middleGift", &LevelMapStarsChestView::middleGift)
    .Needs("starPos", &LevelMapStarsChestView::starPos)
    .Field("animationStepDuration", &LevelMapStarsChestView::animationStepDuration);

namespace {

constexpr float kHop = 1.2f;
constexpr float kHopSeconds = 0.12f;
constexpr float kGiftLeaves = 0.3f;

}  // namespace

void LevelMapStarsChestView::OnViewCreated() {
    PanelOfView::OnViewCreated();
    AddController(*buttonChest, &OnChestClick);
    StarChestsManager& chests = *App::StarChestsManager();
    chests.OnCurrentStarChestDataUpdate.Add(this, [this] { ForceUpdateValues(); });
    chests.OnStarCollectShowed.Add(this, [this] { StarsCollectShowed(); });
    ForceUpdateValues();
}

void LevelMapStarsChestView::ForceUpdateValues() {
    StarChestsManager& chests = *App::StarChestsManager();
    const StarChestsData* current = chests.CurrentStarChestData();
    if (!current) return;
    // After a won level the old number stays, and StarsCollectShowed moves it up later. Reading
    // the flag also clears it, so the next redraw takes the manager's number.
    if (!std::exchange(chests.levelCompleted, false)) chestValue_ = chests.GetStarsInCurrentChest();
    if (const EpisodeData* episode = App::EpisodesManager()->EpisodeById(current->episodeId)) {
        episodeTitle->originText = episode->name;
        episodeTitle->Translate();
    }
    // StarsCollectShowed may have shrunk the gift to nothing, so it needs its size back for the
    // next time it is shown.
    middleGift->transform.SetLocalScale(1);
    middleGift->SetActive(!current->middleGiftGot);
    PlaceMiddleGift();
    // A filling still under way would overwrite the value drawn below.
    filling_.Kill();
    ShowProgress(static_cast<float>(chestValue_));
}

void LevelMapStarsChestView::PlaceMiddleGift() const {
    const StarChestsManager& chests = *App::StarChestsManager();
    // A gift due at 10 of 20 stars gets 0.5, the middle of the bar. A goal of zero counts as 1 to
    // avoid a division by zero, and the clamp keeps the gift on the bar.
    float share = static_cast<float>(chests.StarsToMiddleGift()) /
                  static_cast<float>(std::max(chests.CurrentStarChestData()->starsGoal, 1));
    Vec2 place{std::clamp(share, 0.0f, 1.0f), 0.5f};
    middleGift->transform.SetAnchors(place, place);
}

// Needs a current chest, which both callers check before they get here.
void LevelMapStarsChestView::ShowProgress(float stars) const {
    int goal = App::StarChestsManager()->CurrentStarChestData()->starsGoal;
    sliderProgress->SetMax(static_cast<float>(goal));
    sliderProgress->ShowValue(stars);
    // The bar moves smoothly while the text counts whole stars: 3.7 of 20 reads "3/20". More stars
    // than the goal read as the goal itself.
    int whole = std::min(static_cast<int>(stars), goal);
    textProgress->text = fmt::format("{}/{}", whole, goal);
    // The glow waits for the displayed number to reach the goal, even if the manager already holds
    // the reward ready.
    fullChest->SetActive(whole == goal && App::StarChestsManager()->IsCurrentChestRewardAvailable());
}

void LevelMapStarsChestView::StarsCollectShowed() {
    const StarChestsManager& chests = *App::StarChestsManager();
    if (!chests.CurrentStarChestData()) return;
    int stars = chests.GetStarsInCurrentChest();
    // Remembers the new number at once, so a later call starts from it even if this tween is cut
    // short.
    int from = std::exchange(chestValue_, stars);
    filling_.Kill();
    // The time grows with the stars: from 3 to 5 at half a second each takes one second, and the
    // linear ease gives each star an equal share.
    filling_ = Tween::Number<float>(*this, static_cast<float>(from), static_cast<float>(stars),
                                    static_cast<float>(stars - from) * animationStepDuration,
                                    [this](float now) { ShowProgress(now); })
                   .SetEase(Ease::Linear);
    Sequence hop = Sequence::Create();
    hop.SetOwner(*chest);
    hop.Append(Tween::Scale(chest->transform, kHop, kHopSeconds));
    hop.Append(Tween::Scale(chest->transform, 1, kHopSeconds));
    // The gift shrinks away once it can be taken; it isn't deactivated here.
    if (chests.IsMiddleGiftAvailable()) Tween::Scale(middleGift->transform, 0, kGiftLeaves).SetEase(Ease::InBack);
}

void LevelMapStarsChestView::OnChestClick() {
    const StarChestsData* chest = App::StarChestsManager()->CurrentStarChestData();
    if (!chest || IsMapBusy()) return;
    PlaySound(&UISounds::click);
    UIManager::OpenDialog<StarChestHelperDialog>()->Initialize(chest->starsGoal);
}
