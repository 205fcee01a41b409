#pragma once

#include <memory>

#include "engine/scene/Event.h"

class BaseView;

// Carries a view through one show or one hide, in real time. It ends in a later frame than it began, or by Cancel, and
// then raises OnFinish before the other of its events.
class TransitionBase : public std::enable_shared_from_this<TransitionBase> {
public:
    Event<TransitionBase&> OnShowFinish;
    Event<TransitionBase&> OnHideFinish;
    Event<TransitionBase&> OnFinish;

    virtual ~TransitionBase() = default;

    BaseView* View() const { return view_.Get(); }
    void Show(BaseView& view, float duration) { Begin(view, State::Showing, duration); }
    void Hide(BaseView& view, float duration) { Begin(view, State::Hiding, duration); }
    void Cancel();  // ends it at once; nothing when it has ended

    bool IsShowing() const { return state_ == State::Showing; }
    bool IsHiding() const { return state_ == State::Hiding; }

protected:
    virtual void Play(float duration) = 0;  // until it calls Finish
    virtual void Stop() = 0;
    void Finish();  // once, whoever calls it

private:
    enum class State { Idle, Showing, Hiding };
    void Begin(BaseView& view, State state, float duration);

    Ref<BaseView> view_;
    State state_ = State::Idle;
};
