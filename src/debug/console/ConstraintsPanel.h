#pragma once

#include "debug/console/ConstraintsFilter.h"
#include "debug/console/FilterPanel.h"
#include "debug/panel/InfoButton.h"
#include "engine/scene/Event.h"

// The console's switches, which stay as they were left. Three of them also count.
class ConstraintsPanel : public Component {
public:
    Ref<InfoButton> logButton;
    Ref<InfoButton> warningButton;
    Ref<InfoButton> errorButton;
    Ref<InfoButton> collapseButton;
    Ref<InfoButton> filterButton;
    Ref<FilterPanel> filterPanel;
    Ref<SceneObject> contentTransform;  // the rows, which leave room for the search

    ConstraintData GetConstraint() const;
    void UpdateCount();

    Event<> ChangeConstractionEvent;

protected:
    void OnWake() override;

private:
    void Bind(const Ref<InfoButton>& button, const char* key, bool isOnAtFirst);
    void UpdateFilter();
};
