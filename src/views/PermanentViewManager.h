#pragma once

#include <memory>
#include <string>
#include <vector>

#include "views/BaseManager.h"
#include "views/BasePermanentView.h"

// Panels that survive changes of screen and scene. They are made hidden.
class PermanentViewManager : public BaseManager {
public:
    static constexpr int PERMANENTVIEW_SORTING_ORDER = 12000;  // between the dialogs of VeryHigh and of AdsLevel

    std::vector<BasePermanentView*> Views() const;  // in the order in which they were made
    template <class V>
    V* Find() const {  // the last one made
        V* last = nullptr;
        for (BasePermanentView* view : Views())
            if (auto* found = dynamic_cast<V*>(view)) last = found;
        return last;
    }
    // The shows and hides that are under way. Cancelling one takes it out of the manager's own list.
    std::vector<std::shared_ptr<TransitionBase>> ActiveTransition() const { return activeTransitions_; }

    template <std::derived_from<BasePermanentView> V>
    V* CreatePermanentView(const TemplatePtr& from = nullptr, int order = PERMANENTVIEW_SORTING_ORDER) {
        V* view = CreateView<V>(from);
        if (view) Take(*view, order);
        return view;
    }
    template <std::derived_from<TransitionBase> T>
    void ShowView(BasePermanentView& view, float duration) {
        Switch(view, true, std::make_shared<T>(), duration);
    }
    template <std::derived_from<TransitionBase> T>
    void HideView(BasePermanentView& view, float duration) {
        Switch(view, false, std::make_shared<T>(), duration);
    }
    void DestroyPermanentView(BasePermanentView& view);

protected:
    std::string GetViewFolderPath() const override { return "Prefabs/UI/PermanentViews/"; }
    void SetParent(SceneObject& object) const override { object.SetSurvives(true); }

private:
    void Take(BasePermanentView& view, int order);
    void Switch(BasePermanentView& view, bool show, const std::shared_ptr<TransitionBase>& transition, float duration);

    std::vector<Ref<BasePermanentView>> views_;
    std::vector<std::shared_ptr<TransitionBase>> activeTransitions_;
};
