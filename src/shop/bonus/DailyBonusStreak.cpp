/*
 * Shows the diamonds awarded for a streak and lets them fly to the coins panel. Init fills the
 * texts; AddStreakReward shows the panel, waits a moment and calls Fly, whose last diamond hides
 * the panel again.
 */
#include "shop/bonus/DailyBonusStreak.h"

#include "app/rewards/DiamondsAddAnimation.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "foundation/types/Award.h"
#include "screens/panels/CoinsPanelView.h"
#include "views/UIManager.h"

COMPONENT(DailyBonusStreak, Component)
    .Needs("textStreakIteration", &DailyBonusStreak::textStreakIteration)
    .Needs("textReward", &DailyBonusStreak::textReward)
    .Needs("fromRect", &DailyBonusStreak::fromRect);

namespace {

// Handed to the animation whatever the award is; the number in the text comes from award.count.
constexpr int kDiamonds = 1000;
constexpr float kBelowIcon = 150;
constexpr float kSideways = 0.7f;
constexpr float kBeforeFlight = 0.1f;
constexpr float kPop = 1.12f;
constexpr float kPopSeconds = 0.2f;

}  // namespace

void DailyBonusStreak::Init(int streakCount, const Award& award) {
    bool isShown = award.type == ItemType::Diamonds;
    Object().SetActive(isShown);
    // Only diamonds can be shown here. For another type the object stays hidden and the texts are
    // left alone.
    if (!isShown) return Log::Error("Streak award for {} not implemented!", EnumName(award.type));
    textStreakIteration->text = std::to_string(streakCount);
    textReward->text = "x" + std::to_string(award.count);
}

void DailyBonusStreak::AddStreakReward() {
    auto* panel = UIManager::GetPermanentView<CoinsPanelView>();
    if (!panel) return;
    panel->Show();
    // The tween changes nothing and serves as a timer of 0.1 seconds in real time.
    Tween::Run(*this, kBeforeFlight, [](float) {}).InRealTime().OnComplete([this] { Fly(); });
}

void DailyBonusStreak::Fly() {
    Ref<CoinsPanelView> panel = UIManager::GetPermanentView<CoinsPanelView>();
    Vec3 goal = panel->GetIconPosition() - Vec3(0, kBelowIcon, 0);
    DiamondsAddAnimation::Create(
        Object(), kDiamonds, DiamondsAddAnimation::GetBezier(fromRect->transform.Position(), goal, kSideways), 1, true,
        true,
        [this] { Tween::Scale(Place(), kPop, kPopSeconds).SetEase(Ease::OutBack).SetLoops(2, Loop::ThereAndBack); },
        [panel](bool, bool isLast) {
            // The panel may be gone when the last one lands, hence the Ref and the check.
            if (isLast && panel) panel->Hide();
        },
        {});
}
