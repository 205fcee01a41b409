/*
 * Finishes after a fixed short timer, so the end comes later than the call.
 */
#include "views/transitions/InstantTransition.h"

#include "engine/tween/Timer.h"

namespace {

constexpr float kInstant = 0.05f;

}  // namespace

void InstantTransition::Play(float) {
    timer_ = Timer::After(kInstant, [this] { Finish(); });
}

void InstantTransition::Stop() { Timer::Cancel(timer_); }
