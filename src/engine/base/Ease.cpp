/*
 * Computes the curves from a few rising ones in EaseIn: Evaluate takes them as they are, turns
 * them round for the Out kinds, or has EaseInOut join two halves. A time outside 0 to 1 isn't
 * clamped.
 */
#include "engine/base/Ease.h"

#include "engine/base/Vec.h"

namespace {

constexpr float kEaseOvershoot = 1.70158f;

float EaseIn(Ease kind, float t, float overshoot = kEaseOvershoot) {
    switch (kind) {
        case Ease::InSine:
            return 1 - std::cos(t * kPi / 2);
        case Ease::InQuad:
            return t * t;
        case Ease::InCubic:
            return t * t * t;
        case Ease::InBack:
            // With the usual overshoot this is below zero until t is about 0.63, and lowest, near
            // -0.1, at 0.42.
            return t * t * ((overshoot + 1) * t - overshoot);
        default:
            return t;
    }
}

float EaseInOut(Ease kind, float t) {
    // Halving the curve halves its overshoot too; the factor brings it back to about a tenth.
    constexpr float kOvershoot = kEaseOvershoot * 1.525f;
    // InQuad at 0.25 gives 0.5 * 0.5 / 2 = 0.125, and at 0.75 the mirror image, 0.875.
    return t < 0.5f ? EaseIn(kind, 2 * t, kOvershoot) / 2 : 1 - EaseIn(kind, 2 - 2 * t, kOvershoot) / 2;
}

}  // namespace

float Evaluate(Ease ease, float t) {
    switch (ease) {
        case Ease::Linear:
            return t;
        case Ease::InSine:
        case Ease::InQuad:
        case Ease::InCubic:
        case Ease::InBack:
            return EaseIn(ease, t);
        case Ease::OutSine:
            return 1 - EaseIn(Ease::InSine, 1 - t);
        case Ease::OutQuad:
            return 1 - EaseIn(Ease::InQuad, 1 - t);
        case Ease::OutCubic:
            return 1 - EaseIn(Ease::InCubic, 1 - t);
        case Ease::OutBack:
            return 1 - EaseIn(Ease::InBack, 1 - t);
        case Ease::InOutSine:
            return EaseInOut(Ease::InSine, t);
        case Ease::InOutQuad:
            return EaseInOut(Ease::InQuad, t);
        case Ease::InOutCubic:
            return EaseInOut(Ease::InCubic, t);
        case Ease::InOutBack:
            return EaseInOut(Ease::InBack, t);
    }
    return t;
}
