/*
 * Shows a title, an explanation and a field with a text to start from, and on OK sends the field's
 * text through InputEvent.
 */
#include "editor/dialogs/InputRedactorDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"

COMPONENT(InputRedactorDialog, BaseRedactorDialog)
    .Needs("titleText", &InputRedactorDialog::titleText)
    .Needs("infoText", &InputRedactorDialog::infoText)
    .Needs("inputField", &InputRedactorDialog::inputField);

void InputRedactorDialog::Initialize(const std::string& title, const std::string& information,
                                     const std::string& defaultText) {
    titleText->text = title;
    infoText->text = information;
    // Goes out unchanged if the designer just presses OK.
    inputField->ShowText(defaultText);
}

void InputRedactorDialog::OnConfirm() {
    // An empty field is tinted light red and no event is sent, so listeners needn't handle an
    // empty text.
    if (inputField->Text().empty())
        inputField->Get<Image>()->color = Color::FromBytes(255, 190, 190);
    else
        InputEvent(inputField->Text());
}
