/*
 * Plays the reward for a win: a star flies to its place while a diamond flies to the coins panel.
 * ShowAnimations starts both side by side, and nothing waits for the star. The diamond's landing
 * pays the coins, and the last landing also calls the finish action and may hide the win text.
 */
#include "screens/complete/CompleteLevelDialogAnimations.h"

#include <utility>

#include "app/App.h"
#include "app/rewards/DiamondsAddAnimation.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/AppData.h"
#include "data/AppSoundsConfig.h"
#include "data/UserData.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/animation/MoveByBezier.h"
#include "foundation/sound/TableSounds.h"
#include "screens/panels/CoinsPanelView.h"
#include "views/UIManager.h"

COMPONENT(CompleteLevelDialogAnimations, Component)
    .Field("starsText", &CompleteLevelDialogAnimations::starsText)
    .Needs("animatedImage", &CompleteLevelDialogAnimations::animatedImage)
    .Needs("finalPosition", &CompleteLevelDialogAnimations::finalPosition)
    .Needs("youWinText", &CompleteLevelDialogAnimations::youWinText)
    .Needs("diamondImage", &CompleteLevelDialogAnimations::diamondImage)
    .Needs("diamondsStartTransform", &CompleteLevelDialogAnimations::diamondsStartTransform)
    .Needs("diamondsText", &CompleteLevelDialogAnimations::diamondsText);

namespace {

constexpr float kStarSpeed = 1000;
constexpr float kStarPointSpacing = 40;
constexpr float kStarLandedScale = 0.28015563f;
constexpr float kTextFadeSeconds = 0.25f;
constexpr float kDiamondSideways = 0.7f;
constexpr float kDiamondTimeScale = 1.2f;

}  // namespace

void CompleteLevelDialogAnimations::ShowAnimations(std::function<void()> finishAnimationsAction, int diamondsCount,
                                                   bool deactivateYouWinText) {
    // Stored before the flights start, because OnDiamondsLanded reads all three and runs at once
    // when there is no coins panel.
    finishAnimationsAction_ = std::move(finishAnimationsAction);
    diamondsCount_ = diamondsCount;
    deactivateYouWinText_ = deactivateYouWinText;
    FlyStar();
    FlyDiamonds();
}

void CompleteLevelDialogAnimations::FlyStar() const {
    SceneObject& star = *animatedImage;
    star.SetActive(true);
    Bezier way = DiamondsAddAnimation::GetBezier(star.transform.Position(), finalPosition->transform.Position(), 1);
    // The length of the path divided by the speed gives the time of the flight, so turn and
    // shrinking end as the star arrives: a path of 500 takes half a second.
    float seconds = BezierUtils::GetTimeIntervalDistances(way.p1, way.p2, way.c1, way.c2).back() / kStarSpeed;
    // The callback refers to the scene object itself, not to a local copy, so it can run after
    // this method has returned. The object has to live until then.
    MoveByBezier(star.transform, way, kStarSpeed, kStarPointSpacing, false, {}, [&star] { star.SetActive(false); });
    Tween::RotateBy(star.transform, {0, 0, 360}, seconds);
    Tween::Scale(star.transform, kStarLandedScale, seconds);
}

void CompleteLevelDialogAnimations::FlyDiamonds() {
    diamondImage->SetEnabled(false);
    Tween::Fade(*diamondsText, 0, kTextFadeSeconds);
    auto* panel = UIManager::GetPermanentView<CoinsPanelView>();
    // Without a panel there is nowhere to fly to. Counting as the last landing, this still pays
    // the coins and calls the finish action, so a caller waiting for it isn't left hanging.
    if (!panel) return OnDiamondsLanded(true);
    Bezier way = DiamondsAddAnimation::GetBezier(diamondsStartTransform->transform.Position(), panel->GetIconPosition(),
                                                 kDiamondSideways);
    DiamondsAddAnimation::CreateOnlyMain(Object(), way, 1, kDiamondTimeScale, true, {},
                                         [this](bool, bool isLast) { OnDiamondsLanded(isLast); });
}

void CompleteLevelDialogAnimations::OnDiamondsLanded(bool isLast) const {
    // Each call adds the full diamondsCount_, not a share of it, and does so before the check for
    // the last landing.
    App::Models().user->coins->AddDiamonds(diamondsCount_);
    PlaySound(&UISounds::diamondsAdded);
    if (!isLast) return;
    // The finish action may be empty. It runs before the win text is hidden, so it still finds
    // that text as it was.
    if (finishAnimationsAction_) finishAnimationsAction_();
    if (deactivateYouWinText_) youWinText->Object().SetActive(false);
}
