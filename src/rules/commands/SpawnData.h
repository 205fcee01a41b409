#pragma once

#include <vector>

#include "engine/scene/Ref.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class AnimationMover;

// A piece that a figure makes.
struct SpawnData {
    ElementType type = ElementType::Null;
    Point point;
    int color = 0;
    std::vector<Ref<AnimationMover>> movers;  // copies of the matched pieces, which fly there
};
