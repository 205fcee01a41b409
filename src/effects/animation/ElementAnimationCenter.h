#pragma once

#include <optional>
#include <vector>

#include "engine/base/Vec.h"
#include "engine/scene/Ref.h"
#include "foundation/types/Point.h"

class AnimationMover;
class Element;
struct MatchResult;

// Makes copies of removed pieces that fly to the goals that count them, or to the bomb that their match makes.
class ElementAnimationCenter {
public:
    static bool CellIsFree(Point point);  // on the board, with nothing over it
    // A copy where the piece is; none for kinds that don't fly.
    static AnimationMover* CreatePrimitive(Element& element);

    static void CheckPointAnimation(Element& element);  // of a piece that is being removed
    // `centralPoint` tells to which side it starts; with `moveToCenter` it goes there first.
    static void AnimateGoalPrimitive(Element& element, Point centralPoint, bool moveToCenter,
                                     std::optional<Point> startPoint = {});
    // From where something of the piece is seen, in the world.
    static void MoveToGoalWithCurrentTransform(Element& element, Vec3 startPosition, Vec3 startAngles);

    // Copies of matched pieces that wait for the bomb that their match makes, and fly there.
    static void CheckPointAnimation(Point point, const MatchResult& match);
    static std::vector<Ref<AnimationMover>> GetSpawnPrimitives(const MatchResult& match);
    static void ClearSpawnPrimitives();

private:
    static void ChangeComplexSize(AnimationMover& mover, const Element& element);
};
