/*
 * Offers a level's name and hub for editing and, on OK, sends the chosen pair through InputEvent.
 * Initialize has to run first, as it fills the dropdown whose options are read on confirming.
 */
#include "editor/dialogs/CloneRedactorDialog.h"

#include <fmt/format.h>

#include "board/config/IHubData.h"
#include "board/config/ILevelData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "foundation/utils/TextUtils.h"

COMPONENT(CloneRedactorDialog, BaseRedactorDialog)
    .Needs("infoText", &CloneRedactorDialog::infoText)
    .Needs("hubDropdown", &CloneRedactorDialog::hubDropdown)
    .Needs("inputField", &CloneRedactorDialog::inputField);

void CloneRedactorDialog::Initialize(const ILevelData& level, const std::vector<std::string>& hubNames) {
    // A level without a hub is shown, and looked up in the list, under an empty name.
    std::string hub = level.Hub() ? level.Hub()->Name() : "";
    infoText->text = fmt::format("Clone \"{}\" from hub \"{}\"", level.Name(), hub);
    hubDropdown->SetOptions(hubNames);
    hubDropdown->ShowValue(TextUtils::FindValue(hubNames, hub));
    inputField->ShowText(level.Name());
}

void CloneRedactorDialog::OnConfirm() {
    // Without a name no event goes out. The dropdown's value is an index into its options; at()
    // throws if it lies outside.
    if (inputField->Text().empty())
        inputField->Get<Image>()->color = {1, 0, 0, 1};
    else
        InputEvent(hubDropdown->Options().at(static_cast<size_t>(hubDropdown->Value())), inputField->Text());
}
