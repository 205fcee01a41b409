/*
 * Takes the prize panels out of a row and moves them over the map to the places from which their
 * rewards will fly. Take creates an object of its own on the map screen and hands the panels to
 * Add, which starts the tweens. OnFrame then watches the reward manager, fades out panels whose
 * type has nothing left to animate, and removes the object after the last one.
 */
#include "screens/gifts/GatheringPrizes.h"

#include <algorithm>
#include <vector>

#include "app/App.h"
#include "app/rewards/ItemIconSelector.h"
#include "app/rewards/PrizeRow.h"
#include "app/rewards/PrizeViews.h"
#include "app/rewards/RewardsTools.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "screens/map/MainMenuScreen.h"
#include "shop/items/RewardsManager.h"
#include "views/UIManager.h"
#include "views/animated/CanvasExtension.h"

COMPONENT(GatheringPrizes, Component);

namespace {

constexpr float kPause = 0.2f;
constexpr float kGather = 0.8f;
constexpr float kSmaller = 0.7f;
constexpr float kSetsOff = 0.15f;

}  // namespace

void GatheringPrizes::Take(const PrizeRow& row) {
    auto* map = UIManager::CurrentScreen<MainMenuScreen>();
    bool isLast = UIManager::DialogManager().Dialogs().size() == 1;  // nothing flies below another one
    if (!map || !isLast) return;
    SceneObject& place = SceneObject::Create("GatheringPrizes", &map->Object());
    CanvasExtension::UpdateOrder(place.Add<Canvas>(), SortingLayer::UIEffects, 0);
    auto& gathering = place.Add<GatheringPrizes>();
    for (GiftPanel* prize : row.Object().GetAllInChildren<GiftPanel>()) gathering.Add(*prize);
}

// From there it will fly, with all others that wait.
Vec3 GatheringPrizes::StartOf(const Award& award) const {
    auto waiting = App::RewardManager()->RewardsToAnimate();
    auto found = std::ranges::find_if(waiting, [&](const auto& one) { return *one == award; });
    // An award that isn't waiting goes to the middle, without the offset that keeps the others
    // apart.
    if (found == waiting.end()) return Place().Position();
    return Place().Position() +
           RewardsTools::Aside(static_cast<size_t>(found - waiting.begin()), waiting.size(), Object());
}

void GatheringPrizes::Add(GiftPanel& prize) {
    // Leaves the row while keeping its place on the screen, so that it doesn't go with the dialog.
    prize.Object().SetParent(&Object(), Keep::World);
    Transform& place = prize.Place();
    // The icon, not the panel's own position, has to arrive at the target. An icon 50 above that
    // position is 35 above it at scale 0.7, so the panel aims 35 lower.
    Vec3 picture = prize.icons->Place().Position() - place.Position();
    Tween::Scale(prize.goCounter->transform, 0, kPause).SetDelay(kPause).InRealTime();
    Tween::Move(place, StartOf(*prize.Item()) - picture * kSmaller, kGather)
        .SetDelay(kPause)
        .SetEase(Ease::InOutQuad)
        .InRealTime();
    Tween::Scale(place, place.LocalScale() * kSmaller, kGather).SetDelay(kPause).InRealTime();
    prizes_.emplace_back(prize);
}

void GatheringPrizes::OnFrame() {
    std::erase_if(prizes_, [](const Ref<GiftPanel>& prize) {
        // Counted by type: a panel stays as long as any reward of its type still waits.
        if (App::RewardManager()->GetCountToAnimate(prize->Item()->type) > 0) return false;
        // The tween holds its own reference, since the panel leaves the list at once. That also
        // keeps the fade from being started again in the next frame.
        Tween::Fade(prize->Object().GetOrAdd<CanvasGroup>(), 0, kSetsOff).InRealTime().OnComplete([prize] {
            prize->Object().Destroy();
        });
        return true;
    });
    // Fading panels are still children, so the object outlives the list until the last fade is
    // done. If there were no panels, it goes in its first frame.
    if (Object().Children().empty()) Object().Destroy();
}
