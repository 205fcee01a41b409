#include "effects/animation/ElementAnimationCenter.h"

// Nothing flies yet: the goals stand on the level's screen.
void ElementAnimationCenter::CheckPointAnimation(Element&) {}

void ElementAnimationCenter::MoveToGoalWithCurrentTransform(Element&, Vec3, Vec3) {}
