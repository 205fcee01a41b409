/*
 * Darkens what lies around the board with pieces that ShadowCreatorBase makes, so InitShadowMaker
 * has to run first. Create lays four plain strips. CreateSpecial looks for a place beside the
 * board by its number and, if it finds one, cuts it out of the strips and rounds its corners. Such
 * a place is measured in the world and brought into the container's space before it meets the
 * strips.
 */
#include "screens/tips/OutsideShadow.h"

#include "engine/scene/ComponentType.h"
#include "foundation/utils/RectUtil.h"
#include "screens/level/GoalItemView.h"
#include "screens/level/GoalView.h"
#include "screens/level/LocationLeftPanel.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/tips/OneSmallBlack.h"
#include "screens/tips/PathsRectHelper.h"
#include "screens/tips/TipShadCornerContainer.h"

COMPONENT(OutsideShadow, Component);

namespace {

constexpr int kGoalsSpecial = 4;
constexpr int kMovesSpecial = 5;

// From the place of its upper left corner.
Rect ShadowHole(const Ref<SceneObject>& object) {
    Vec3 corners[4];
    object->transform.WorldCorners(corners);
    return RectUtil::GetWorldRect(corners);
}

}  // namespace

void OutsideShadow::Create(const Rect& bottomLeft, const Rect& topRight) {
    CreateTopAndBottom(bottomLeft, topRight);
    CreateBlackElement().SetRect(PathsRectHelper::Left(bottomLeft, topRight, halfScreen_));
    CreateBlackElement().SetRect(PathsRectHelper::Right(bottomLeft, topRight, halfScreen_));
}

void OutsideShadow::CreateSpecial(const Rect& bottomLeft, const Rect& topRight, int special) {
    if (auto hole = Hole(special)) return CreateAround(ToLocal(*hole), bottomLeft, topRight);
    // Without a hole the left strip is omitted, so that whole side stays bright.
    CreateTopAndBottom(bottomLeft, topRight);
    CreateBlackElement().SetRect(PathsRectHelper::Right(bottomLeft, topRight, halfScreen_));
}

void OutsideShadow::CreateTopAndBottom(const Rect& bottomLeft, const Rect& topRight) {
    // Sizes are in the container's space: a screen of 10 units at a scale of 0.5 needs a width of
    // 20.
    float width = ScreenUnitSize().x / parentScale_.x;
    OneSmallBlack& top = CreateBlackElement();
    // Stretching resets the size, so the width and height have to be set after it.
    top.SetTopSratch();
    top.SetWidthHeight({width, PathsRectHelper::TopHeight(topRight, halfScreen_)});
    OneSmallBlack& bottom = CreateBlackElement();
    bottom.SetBottomStratch();
    bottom.SetWidthHeight({width, PathsRectHelper::BottomHeight(bottomLeft, halfScreen_)});
}

// In an upright window the panels stand above the board.
void OutsideShadow::CreateAround(const Rect& hole, const Rect& bottomLeft, const Rect& topRight) {
    // A hole may span several strips, so each is cut by it; a strip that it misses comes back
    // whole.
    for (const Rect& strip :
         {PathsRectHelper::Top(topRight, halfScreen_), PathsRectHelper::Bottom(bottomLeft, halfScreen_),
          PathsRectHelper::Left(bottomLeft, topRight, halfScreen_),
          PathsRectHelper::Right(bottomLeft, topRight, halfScreen_)})
        for (const Rect& piece : PathsRectHelper::Around(hole, strip)) CreateBlackElement().SetRect(piece);
    CreateCornerContainer().SetRect(hole);
}

std::optional<Rect> OutsideShadow::Hole(int special) {
    const LocationScreen* screen = LocationScreenHost::Screen();
    if (!screen || special > kMovesSpecial) return std::nullopt;
    // The step counts goals from one, the view from zero: 2 asks for number 1.
    if (special < kGoalsSpecial) return GoalHole(special - 1);
    if (special == kGoalsSpecial) {
        Rect goals = ShadowHole(screen->leftPanel->goalsRect);
        // From the upper left corner to the middle: a corner at (2, 8) with a size of 4 by 2 gives
        // (4, 7).
        return Rect(goals.x + goals.width / 2, goals.y - goals.height / 2, goals.width, goals.height);
    }
    Rect moves = ShadowHole(screen->leftPanel->movesRect);
    // Larger than the panel, and shifted by less than half the new size so that it reaches over
    // all its edges. A panel 10 wide gets a hole of 12, from 0.96 before its left edge to 1.04
    // past its right one.
    float width = moves.width * 1.2f;
    float height = moves.height * 1.1f;
    return Rect(moves.x + 0.42f * width, moves.y - 0.45f * height, width, height);
}

std::optional<Rect> OutsideShadow::GoalHole(int number) {
    const LocationScreen* screen = LocationScreenHost::Screen();
    GoalItemView* goal = screen->goalView->GetGoalView(number);
    if (!goal) return std::nullopt;
    // Set only once a goal is found, so a failed look-up keeps the earlier one.
    goalView = goal;
    Vec3 middle = screen->goalView->Place().ToWorld(goal->Place().LocalPosition());
    Vec2 size = goal->Place().Size();
    // The screen's scale brings the goal's own size into the world, where its middle already is.
    return Rect(middle.x, middle.y, size.x * screen->GetScale().x, size.y * screen->GetScale().y);
}
