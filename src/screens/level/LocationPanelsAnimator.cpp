/*
 * Moves three blocks of the level's screen beyond its sides and back. OnStart keeps the place of
 * each block and the way out, then hides them; showing goes to the kept place, hiding adds the way
 * out to the present one.
 */
#include "screens/level/LocationPanelsAnimator.h"

#include <utility>

#include "app/widgets/UprightPlaces.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "foundation/pools/DelayedCalls.h"

COMPONENT(LocationPanelsAnimator, Component)
    .Needs("rightBlock", &LocationPanelsAnimator::rightBlock)
    .Needs("leftBlock", &LocationPanelsAnimator::leftBlock)
    .Needs("pauseBlock", &LocationPanelsAnimator::pauseBlock);

namespace {

constexpr float kSlideSeconds = 0.2f;
constexpr float kBeyondEdge = 250;

}  // namespace

void LocationPanelsAnimator::OnStart() {
    KeepPositions();
    HidePanels();
    auto* upright = Get<UprightPlaces>();
    if (!upright) return;
    upright->OnChange.Add(this, [this] {
        // The places have to be read before the blocks are hidden, or the hidden place would be
        // kept as the shown one.
        KeepPositions();
        if (!isShown_) HidePanels();
    });
}

void LocationPanelsAnimator::KeepPositions() {
    positions_.clear();
    Keep(rightBlock, 1);
    Keep(leftBlock, -1);
    Keep(pauseBlock, -1);
}

void LocationPanelsAnimator::Keep(const Ref<SceneObject>& block, float side) {
    const Transform& place = block->transform;
    // A left block 200 wide goes -(200 + 250) = -450 sideways, a right one of that width +450.
    positions_.push_back({block, place.AnchoredPosition(), {side * (place.Size().x + kBeyondEdge), 0}});
}

void LocationPanelsAnimator::HidePanels() {
    for (const Position& one : positions_) {
        Transform& place = one.block->transform;
        // Counts from the present place, so the blocks have to stand at their shown places before.
        place.SetAnchoredPosition(place.AnchoredPosition() + one.hideOffset);
    }
}

void LocationPanelsAnimator::AnimateShowPanels(std::function<void()> onFinish) {
    isShown_ = true;
    Start(ShowAfterThisFrame());
    // The 0.2 seconds count from this call, while the slide itself begins at the end of the frame.
    DelayedCalls::AddDelayedAction(nullptr, std::move(onFinish), kSlideSeconds);
}

Routine LocationPanelsAnimator::ShowAfterThisFrame() {
    // positions_ is read after the wait, so a change of layout in this same frame still counts.
    co_yield EndOfFrame{};
    for (const Position& one : positions_)
        Tween::MoveAnchored(one.block->transform, one.shown, kSlideSeconds).SetEase(Ease::OutBack);
}

void LocationPanelsAnimator::AnimateHidePanels() {
    isShown_ = false;
    for (const Position& one : positions_) {
        Transform& place = one.block->transform;
        Tween::MoveAnchored(place, place.AnchoredPosition() + one.hideOffset, kSlideSeconds).SetEase(Ease::InQuad);
    }
}
