/*
 * Makes flying pictures of board pieces, for two uses. For a goal, the piece's goal number is
 * looked up, a primitive is made in its likeness and MoveToGoal sends it off. For a match that
 * spawns an element, CheckPointAnimation stores the pictures under that match in the level's
 * memory, GetSpawnPrimitives reads them and ClearSpawnPrimitives drops them.
 */
#include "effects/animation/ElementAnimationCenter.h"

#include <unordered_map>

#include "board/armour/BaseArmor.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"
#include "board/pieces/GridSizer.h"
#include "board/turn/LevelMemory.h"
#include "board/turn/LocContext.h"
#include "data/AppConfig.h"
#include "effects/animation/Effector.h"
#include "effects/movers/AnimationMover.h"
#include "rules/level/Location.h"
#include "rules/match/MatchResult.h"

namespace {

// The key is the address of the match: a copy of the result finds nothing, and the original has to
// stay in place until the map is cleared.
struct SpawnPrimitives {
    std::unordered_map<const MatchResult*, std::vector<Ref<AnimationMover>>> byMatch;
};

// Answers -1 also when the level has no goals. Callers test for >= 0, because 0 is a goal too.
int GoalNumberOf(const Element& element) {
    const auto& goals = LocContext::Loc().model->goals;
    return goals ? goals->GoalNumber(element) : -1;
}

Curve ScaleFromTo(float first, float last) { return Curve({{0, first}, {1, last}}); }

}  // namespace

// Looks at the blocker layer whatever layer the point names, and only once the cell is known to
// exist.
bool ElementAnimationCenter::CellIsFree(Point point) {
    const LocationGrid& grid = *LocContext::Loc().grid;
    return grid.Exist(point) && !grid[point.ToLayer(Layer::Blocker)];
}

// Null when the type can't fly or its template is missing, so callers have to check.
AnimationMover* ElementAnimationCenter::CreatePrimitive(Element& element) {
    if (!AppConfig::CanFlyToGoal(element.type)) return nullptr;
    AnimationMover* primitive = Effector::Primitive(element.type);
    if (!primitive) return nullptr;
    if (element.colorizer) primitive->SetColor(element.colorizer->Color());
    if (element.type == ElementType::BackCollectable && element.sizer) {
        primitive->SetSize(*element.sizer, element.sizer->complexElementType);
        primitive->SetRotation(element.Place().Angles());
    }
    primitive->Place().SetLocalPosition(element.Place().LocalPosition());
    return primitive;
}

// AnimateGoalPrimitive tests neither condition, so a caller that goes there directly can still
// send off a covered piece or one with a pre-flight animation.
void ElementAnimationCenter::CheckPointAnimation(Element& element) {
    if (CellIsFree(element.point) && !AppConfig::HasPreFlightAnimation(element.type))
        AnimateGoalPrimitive(element, element.point, false);
}

void ElementAnimationCenter::AnimateGoalPrimitive(Element& element, Point centralPoint, bool moveToCenter,
                                                  std::optional<Point> startPoint) {
    int goal = GoalNumberOf(element);
    // The goal is tested first, so that no primitive leaves the pool without a flight.
    AnimationMover* primitive = goal >= 0 ? CreatePrimitive(element) : nullptr;
    if (!primitive) return;
    if (startPoint) primitive->Place().SetLocalPosition(startPoint->ToVector());
    ChangeComplexSize(*primitive, element);
    primitive->MoveToGoal(goal, moveToCenter, centralPoint);
}

void ElementAnimationCenter::MoveToGoalWithCurrentTransform(Element& element, Vec3 startPosition, Vec3 startAngles) {
    if (!CellIsFree(element.point) || AppConfig::HasPreFlightAnimation(element.type)) return;
    int goal = GoalNumberOf(element);
    AnimationMover* primitive = goal >= 0 ? CreatePrimitive(element) : nullptr;
    if (!primitive) return;
    // World values here replace the local position that CreatePrimitive has set.
    primitive->Place().SetPosition(startPosition);
    primitive->Place().SetAngles(startAngles);
    float scale = primitive->Place().LocalScale().x;
    // The flight starts enlarged: a scale of 0.5 gives a curve from 1 down to 0.6.
    primitive->SetCustomScaleCurve(ScaleFromTo(scale * 2, scale * 1.2f));
    primitive->MoveToGoal(goal, false, element.point, startAngles.z);
}

// Those that a goal counts fly there instead.
void ElementAnimationCenter::CheckPointAnimation(Point point, const MatchResult& match) {
    if (match.figureData.spawnElement == ElementType::Null || !CellIsFree(point)) return;
    const Ref<Element>& piece = (*LocContext::Loc().grid)[point];
    if (!piece || GoalNumberOf(*piece) >= 0) return;
    AnimationMover* primitive = CreatePrimitive(*piece);
    if (!primitive) return;
    primitive->ToLayer(point.layer);
    // The picture stands in for the piece from here on, so the piece's own destroy animation is
    // turned off.
    piece->armor->useDestroyAnimation = false;
    LevelMemory::Of<SpawnPrimitives>().byMatch[&match].emplace_back(primitive);
}

// Hands out a copy of the list, which a later ClearSpawnPrimitives doesn't empty. A match without
// pictures gives an empty list.
std::vector<Ref<AnimationMover>> ElementAnimationCenter::GetSpawnPrimitives(const MatchResult& match) {
    const auto& primitives = LevelMemory::Of<SpawnPrimitives>().byMatch;
    auto reserved = primitives.find(&match);
    return reserved == primitives.end() ? std::vector<Ref<AnimationMover>>() : reserved->second;
}

void ElementAnimationCenter::ClearSpawnPrimitives() { LevelMemory::Of<SpawnPrimitives>().byMatch.clear(); }

// Large pieces shrink to the size of the goal's icon, and aim beside its middle.
void ElementAnimationCenter::ChangeComplexSize(AnimationMover& mover, const Element& element) {
    if (element.type != ElementType::BackCollectable || !element.sizer) return;
    // Only an angle of exactly 0 counts as upright.
    bool upright = element.Place().Angles().z == 0;
    auto change = [&](float endScale, float x, float y) {
        mover.SetCustomScaleCurve(ScaleFromTo(mover.Place().LocalScale().x, endScale));
        mover.spriteRendererOffset = {x, y, 0};
    };
    // An upright 2x3 piece at scale 1 shrinks to 0.35 with the offset (20, -40); turned, its
    // offset is (30, 0). For 2x2 the angle makes no difference, and sizes not named here keep the
    // mover's own curve and offset.
    switch (element.sizer->complexElementType) {
        case ComplexElementType::ComplexElement_1x2:
            return change(0.5f, 0, upright ? -40 : 0);
        case ComplexElementType::ComplexElement_2x3:
        case ComplexElementType::ComplexElement_3x2:
            return change(0.35f, upright ? 20 : 30, upright ? -40 : 0);
        case ComplexElementType::ComplexElement_2x2:
            return change(0.5f, 0, -40);
        default:
            return;
    }
}
