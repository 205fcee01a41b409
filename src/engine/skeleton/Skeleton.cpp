/*
 * Turns a bone's place into a matrix and finds an animation by name: the first one if names
 * repeat, null if there is none.
 */
#include "engine/skeleton/Skeleton.h"

#include <algorithm>
#include <cmath>

Matrix BonePlace::ToMatrix() const {
    float x = angle / kDegrees;
    // Skew turns only the y axis further; at 0 the axes stay at right angles.
    float y = x + skew / kDegrees;
    Matrix matrix;
    matrix.xAxis = {std::cos(x) * scale.x, std::sin(x) * scale.x};
    matrix.yAxis = {-std::sin(y) * scale.y, std::cos(y) * scale.y};
    matrix.origin = position;
    return matrix;
}

const Skeleton::Animation* Skeleton::Find(std::string_view animation) const {
    auto found = std::ranges::find(animations, animation, &Animation::name);
    return found == animations.end() ? nullptr : &*found;
}
