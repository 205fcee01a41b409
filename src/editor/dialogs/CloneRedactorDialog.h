#pragma once

#include <string>
#include <vector>

#include "editor/dialogs/BaseRedactorDialog.h"

class Dropdown;
class ILevelData;
class InputField;
class Label;

// Asks where a copy of a level goes, and under which name. Nothing opens it yet: the editor's Duplicate copies a level
// inside its hub.
class CloneRedactorDialog : public BaseRedactorDialog {
public:
    Event<std::string, std::string> InputEvent;  // hub and level, never with an empty name
    Ref<Label> infoText;
    Ref<Dropdown> hubDropdown;
    Ref<InputField> inputField;

    void Initialize(const ILevelData& level, const std::vector<std::string>& hubNames);

protected:
    void OnConfirm() override;
};
