/*
 * Keeps the permanent panels that have been made and runs their shows and hides as transitions. A
 * panel's own Active flag tells at once what is wanted, while its object stays on until the
 * transition ends and only then follows the flag. The references in views_ can go empty, so Views
 * skips such entries.
 */
#include "views/PermanentViewManager.h"

#include <algorithm>

#include "engine/base/Log.h"

std::vector<BasePermanentView*> PermanentViewManager::Views() const {
    std::vector<BasePermanentView*> views;
    for (const Ref<BasePermanentView>& view : views_)
        if (view) views.push_back(view.Get());
    return views;
}

void PermanentViewManager::Take(BasePermanentView& view, int order) {
    views_.emplace_back(view);
    view.SetActive(false);
    view.ViewCreated();
    SetSorting(view, order);
}

void PermanentViewManager::Switch(BasePermanentView& view, bool show, const std::shared_ptr<TransitionBase>& transition,
                                  float duration) {
    const std::string& name = view.Object().Name();
    if (std::ranges::any_of(activeTransitions_, [&](const auto& one) { return one->View() == &view; }))
        Log::Info("PermanentView {} already has transition", name);
    if (view.Active() == show) {
        Log::Info("PermanentView {} already {}", name, show ? "showed" : "hided");
        return;
    }
    view.Object().SetActive(true);
    // Set before the transition starts, so that a second call with the same wish already returns
    // above.
    view.SetActive(show);
    activeTransitions_.push_back(transition);
    if (show)
        transitionManager_.Show(view, transition, duration);
    else
        transitionManager_.Hide(view, transition, duration);
    // The object follows the flag as it is now, not the direction of this transition: when a hide
    // ends after a new show was asked for, Active is true and the object stays on.
    transition->OnFinish.Add(nullptr, [this](TransitionBase& ended) {
        if (auto* shown = static_cast<BasePermanentView*>(ended.View())) shown->Object().SetActive(shown->Active());
        std::erase_if(activeTransitions_, [&](const auto& one) { return one.get() == &ended; });
    });
}

void PermanentViewManager::DestroyPermanentView(BasePermanentView& view) {
    view.ViewDestroyed();
    std::erase(views_, Ref(view));
    view.Object().Destroy();
}
