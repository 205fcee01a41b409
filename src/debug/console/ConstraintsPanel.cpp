/*
 * Keeps the console's switches in the player's preferences and gathers them, with the search, into
 * one ConstraintData. A click or a change of the search raises ChangeConstractionEvent, on which
 * ConsoleTab builds its list anew and reads GetConstraint. The event carries no data, so the
 * buttons must already be in their new state when it is raised.
 */
#include "debug/console/ConstraintsPanel.h"

#include "debug/DebugTools.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "foundation/saved/PlayerPrefsHelper.h"

COMPONENT(ConstraintsPanel, Component)
    .Needs("logButton", &ConstraintsPanel::logButton)
    .Needs("warningButton", &ConstraintsPanel::warningButton)
    .Needs("errorButton", &ConstraintsPanel::errorButton)
    .Needs("collapseButton", &ConstraintsPanel::collapseButton)
    .Needs("filterButton", &ConstraintsPanel::filterButton)
    .Needs("filterPanel", &ConstraintsPanel::filterPanel)
    .Needs("contentTransform", &ConstraintsPanel::contentTransform);

namespace {

constexpr float kSearchHeight = 76;

}  // namespace

void ConstraintsPanel::OnWake() {
    Bind(logButton, "DebugTools_ConsoleShowLogs", true);
    Bind(warningButton, "DebugTools_ConsoleShowWarnings", true);
    Bind(errorButton, "DebugTools_ConsoleShowErrors", true);
    Bind(collapseButton, "DebugTools_ConsoleCollapseLogs", false);
    Bind(filterButton, "DebugTools_ConsoleSearch", true);
    filterPanel->FilterChangeEvent.Add(this, [this] { ChangeConstractionEvent(); });
    // Bind only sets the buttons, so the search panel has to be matched to its stored switch once
    // all are bound.
    UpdateFilter();
    ChangeConstractionEvent();
}

// The click handler keeps key as a pointer, so it must live as long as the button does; string
// literals do.
void ConstraintsPanel::Bind(const Ref<InfoButton>& button, const char* key, bool isOnAtFirst) {
    button->SetIsActive(PlayerPrefsHelper::GetBool(key, isOnAtFirst));
    button->Button().OnClick.Add(this, [this, button, key] {
        button->SetIsActive(!button->IsActive());
        PlayerPrefsHelper::SetBool(key, button->IsActive());
        UpdateFilter();
        ChangeConstractionEvent();
    });
}

void ConstraintsPanel::UpdateFilter() {
    // Text left in the field has no effect while the panel is hidden, since filterActive comes
    // from the same button.
    bool isSearching = filterButton->IsActive();
    filterPanel->Object().SetActive(isSearching);
    contentTransform->transform.Stretch(0, 0, 0, isSearching ? kSearchHeight : 0);
}

void ConstraintsPanel::UpdateCount() {
    const LogList& log = DebugTools::Model()->logList;
    logButton->SetLabel("Log " + log.LogsCount());
    warningButton->SetLabel("Warning " + log.WarningsCount());
    errorButton->SetLabel("Error " + log.ErrorsCount());
}

ConstraintData ConstraintsPanel::GetConstraint() const {
    // The names must stay in the order in which ConstraintData declares them.
    return {.logActive = logButton->IsActive(),
            .warningActive = warningButton->IsActive(),
            .errorActive = errorButton->IsActive(),
            .collapseActive = collapseButton->IsActive(),
            .filterActive = filterButton->IsActive(),
            .caseSensitive = filterPanel->CaseSensitive(),
            .filter = filterPanel->Filter()};
}
