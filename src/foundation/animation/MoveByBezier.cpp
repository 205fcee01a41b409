/*
 * Turns a curve into a chain of linear tweens, each timed by its length, so that the speed stays
 * even however far apart the points lie.
 */
#include "foundation/animation/MoveByBezier.h"

#include <utility>

#include "engine/scene/Transform.h"

Sequence MoveByBezier(Transform& transform, const Bezier& bezier, float speed, float step, bool localPosition,
                      std::function<void(float)> runtimeAction, std::function<void()> completeCallback,
                      Sequence sequence) {
    transform.SetLocalRotation({});
    // The default argument isn't running either, so callers must go on with the sequence that is
    // returned.
    if (!sequence.Running()) sequence = Sequence::Create();
    std::vector<Vec3> points = bezier.GetPointsList(step);
    // Point 0 gets no move: the first duration assumes that the object already stands there.
    for (size_t i = 1; i < points.size(); ++i) {
        float seconds = (points[i] - points[i - 1]).Length() / speed;
        Tween move = localPosition ? Tween::MoveLocal(transform, points[i], seconds)
                                   : Tween::Move(transform, points[i], seconds);
        sequence.Append(move.SetEase(Ease::Linear));
        // Five points give 0.25, 0.5, 0.75 and 1. With a single point the loop doesn't run, so the
        // divisor can't be 0.
        float share = static_cast<float>(i) / static_cast<float>(points.size() - 1);
        if (runtimeAction) sequence.Append([runtimeAction, share] { runtimeAction(share); });
    }
    if (completeCallback) sequence.Append(std::move(completeCallback));
    return sequence;
}
