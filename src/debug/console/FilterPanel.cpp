/*
 * Raises one event without arguments when the search text or its case switch changes.
 * ConstraintsPanel passes it on, and the new values are read back through Filter and CaseSensitive
 * when the console builds its list again.
 */
#include "debug/console/FilterPanel.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"

COMPONENT(FilterPanel, Component)
    .Needs("inputField", &FilterPanel::inputField)
    .Needs("cleanButton", &FilterPanel::cleanButton)
    .Needs("caseSensitiveToggle", &FilterPanel::caseSensitiveToggle);

void FilterPanel::OnWake() {
    inputField->OnChange.Add(this, [this](const std::string&) { FilterChangeEvent(); });
    cleanButton->OnClick.Add(this, [this] { inputField->SetText(""); });
    caseSensitiveToggle->OnChange.Add(this, [this](bool) { FilterChangeEvent(); });
}

std::string FilterPanel::Filter() const { return inputField->Text(); }
bool FilterPanel::CaseSensitive() const { return caseSensitiveToggle->Value(); }
