#pragma once

#include <memory>
#include <vector>

#include "views/transitions/TransitionBase.h"

// Runs the transitions of one manager's views, with what each view does before and after.
class TransitionManager {
public:
    void Show(BaseView& view, const std::shared_ptr<TransitionBase>& transition, float duration);
    void Hide(BaseView& view, const std::shared_ptr<TransitionBase>& transition, float duration);
    void StopAllTweeners(const BaseView& view);  // cancels its transitions

private:
    void Cancel(const BaseView& view, bool (TransitionBase::*which)() const);
    void Keep(const std::shared_ptr<TransitionBase>& transition);

    std::vector<std::shared_ptr<TransitionBase>> liveTransitions_;
};
