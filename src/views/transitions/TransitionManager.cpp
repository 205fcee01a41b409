/*
 * Wraps each transition in its view's begin and end calls and owns it while it runs. Handlers are
 * added before the start, and cancelling goes through the same events, so a cancelled show still
 * reaches ShowEnd.
 */
#include "views/transitions/TransitionManager.h"

#include "views/BaseView.h"

void TransitionManager::Show(BaseView& view, const std::shared_ptr<TransitionBase>& transition, float duration) {
    view.ShowBegin();
    Keep(transition);
    transition->OnShowFinish.Add(&view, [&view](TransitionBase&) { view.ShowEnd(); });
    transition->Show(view, duration);
}

void TransitionManager::Hide(BaseView& view, const std::shared_ptr<TransitionBase>& transition, float duration) {
    // A show that is still under way ends now: later, its end would switch the buttons on again.
    Cancel(view, &TransitionBase::IsShowing);
    view.HideBegin();
    Keep(transition);
    transition->OnHideFinish.Add(&view, [&view](TransitionBase&) { view.HideEnd(); });
    transition->Hide(view, duration);
}

void TransitionManager::Keep(const std::shared_ptr<TransitionBase>& transition) {
    liveTransitions_.push_back(transition);
    // OnFinish is raised before the show and hide events, so the list no longer holds the
    // transition when the view's end call runs.
    transition->OnFinish.Add(nullptr, [this](TransitionBase& ended) {
        std::erase_if(liveTransitions_, [&](const auto& one) { return one.get() == &ended; });
    });
}

void TransitionManager::StopAllTweeners(const BaseView& view) {
    Cancel(view, &TransitionBase::IsShowing);
    Cancel(view, &TransitionBase::IsHiding);
}

void TransitionManager::Cancel(const BaseView& view, bool (TransitionBase::*which)() const) {
    // Cancel raises OnFinish, whose handler erases from liveTransitions_; looping over the list
    // itself would use broken iterators.
    auto snapshot = liveTransitions_;
    for (const auto& transition : snapshot)
        if (transition->View() == &view && (*transition.*which)()) transition->Cancel();
}
