/*
 * Holds the state that lets a transition end once, by itself or by Cancel.
 */
#include "views/transitions/TransitionBase.h"

#include <utility>

#include "views/BaseView.h"

void TransitionBase::Begin(BaseView& view, State state, float duration) {
    view_ = view;
    state_ = state;
    Play(duration);
}

void TransitionBase::Cancel() {
    if (state_ == State::Idle) return;
    auto keep = shared_from_this();
    // Stopping first keeps a tween or timer from finishing it later.
    Stop();
    Finish();
}

void TransitionBase::Finish() {
    // Idle is set before the handlers run, so a nested Finish or Cancel returns at once.
    State ended = std::exchange(state_, State::Idle);
    if (ended == State::Idle) return;
    auto keep = shared_from_this();  // handlers drop it
    OnFinish(*this);
    (ended == State::Showing ? OnShowFinish : OnHideFinish)(*this);
}
