#pragma once

#include <functional>

#include "engine/tween/Sequence.h"
#include "foundation/utils/Bezier.h"

// Puts the object upright and appends its way along the curve to the sequence, or to a new one, in straight moves from
// point to point; `speed` is in units a second, `step` the distance of the points. After each move the progress is
// called with the share of the way that is done.
Sequence MoveByBezier(Transform& transform, const Bezier& bezier, float speed, float step, bool localPosition = false,
                      std::function<void(float)> runtimeAction = {}, std::function<void()> completeCallback = {},
                      Sequence sequence = {});
