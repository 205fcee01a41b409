/*
 * Chooses a gesture from a step's data and plays it at a cell of the board or at a booster's
 * button. ShowHand stores the dialog's scale and order first, because HandAnimate needs them to
 * place and size the hand. A step that fits no case leaves the hand as it was.
 */
#include "screens/tips/TipsHandManager.h"

#include "app/App.h"
#include "board/grid/GridPositioner.h"
#include "effects/view/ViewGroup.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "rules/level/Location.h"
#include "screens/boosters/UseBoosterButton.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/tips/OneElementalTip.h"
#include "views/animated/CanvasExtension.h"

COMPONENT(TipsHandManager, Component).Needs("animator", &TipsHandManager::animator);

namespace {

// Where the hand hides neither the booster nor how many there are.
Vec3 LowerRightOf(const Transform& button) {
    // On a button of 100 by 100 the hand points 42 right of the middle and 42 below it, just
    // inside the corner at 50.
    constexpr float kFromMiddle = 0.42f;
    Rect area = button.LocalRect();
    return button.ToWorld(Vec3(area.Center() + Vec2(area.width, -area.height) * kFromMiddle));
}

}  // namespace

TipsHandManager::Swipe TipsHandManager::SwipeOf(const OneElementalTip& step) {
    // The step must have two moving points. Two equal cells would count as an upward swipe.
    Point way = step.movingPoints[1] - step.movingPoints[0];
    bool upright = way.x == 0;
    bool down = upright && way.y < 0;
    bool left = way.x < 0;
    bool vertical = step.handVertFlipped;
    bool horizontal = step.handHoriFlipped;
    Swipe swipe;
    if (upright)
        swipe.animation = down ? (vertical ? MOVE_DOWN_FLIP : MOVE_DOWN) : (vertical ? MOVE_DOWN : MOVE_UP);
    else if (left)
        swipe.animation = horizontal ? MOVE_LEFT_FLIP : MOVE_LEFT;
    else
        swipe.animation = horizontal ? MOVE_LEFT_FLIP : MOVE_RIGHT;
    // Mirroring turns a borrowed animation the right way: a flipped upward swipe plays MOVE_DOWN
    // with y at -1, a flipped one to the right plays MOVE_LEFT_FLIP with x at -1. Swipes down and
    // to the left have flipped states of their own.
    if (vertical && !down) swipe.mirror.y = -1;
    if (horizontal && !left) swipe.mirror.x = -1;
    return swipe;
}

void TipsHandManager::ShowHand(const OneElementalTip& step, int place, Vec3 dialogScale, int dialogOrder) {
    place_ = place;
    parentScale_ = dialogScale;
    animSortingOrder_ = dialogOrder;
    bool hasCell = !step.ablePoints.empty();
    // The first case that fits wins, so a double tap without a cell shows nothing, even if the
    // step has moving points.
    if (step.handDoubleTap) {
        if (hasCell) HandAnimate(DOUBLE_TAP, CellPosition(step.ablePoints[0]));
    } else if (step.movingPoints.size() > 1) {
        Swipe swipe = SwipeOf(step);
        HandAnimate(swipe.animation, CellPosition(step.movingPoints[0]), swipe.mirror);
    } else if (step.boosterId >= 0 && !step.useBooster) {
        const LocationScreen* screen = LocationScreenHost::Screen();
        auto* button = screen ? screen->GetButtonByType(static_cast<BoosterType>(step.boosterId)) : nullptr;
        if (button) HandAnimate(TAP, LowerRightOf(button->Place()));
    } else if (step.boosterId >= 0 && hasCell) {
        HandAnimate(TAP, CellPosition(step.ablePoints[0]));
    }
}

Vec3 TipsHandManager::CellPosition(Point cell) { return App::Location()->view->gridPositioner->PointToGlobalPos(cell); }

void TipsHandManager::HandAnimate(const std::string& animation, Vec3 world, Vec2 mirror) const {
    Transform& hand = animator->Place();
    animator->Object().SetActive(true);
    animator->Play(animation);
    animator->Object().SetSiblingIndex(place_);
    Vec3 position = Place().ToLocal(world);
    hand.SetLocalPosition({position.x, position.y, 0});
    float scale = App::Location()->view->gridPositioner->GetScale();  // the hand keeps the board's size
    // Dividing by the dialog's scale cancels it: a board scale of 0.8 in a dialog at 0.5 gives
    // 1.6, which is drawn as 0.8.
    hand.SetLocalScale({scale / parentScale_.x * mirror.x, scale / parentScale_.y * mirror.y, 1});
    CanvasExtension::UpdateOrder(*animator->Get<Canvas>(), SortingLayer::UI, animSortingOrder_ + 3);
}
