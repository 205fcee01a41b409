/*
 * Keeps a text input and a NumField in step: typed text sets the number, and a changed number is
 * written back as text. When typing ends the number is shown again, replacing whatever text gave
 * none.
 */
#include "editor/widgets/InputNumField.h"

#include "editor/widgets/NumField.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/InputField.h"
#include "foundation/utils/NumberText.h"

COMPONENT(InputNumField, Component)
    .Needs("inputText", &InputNumField::inputText)
    .Needs("numfield", &InputNumField::numfield);

void InputNumField::OnWake() {
    ShowValue();
    inputText->OnChange.Add(this, [this](const std::string& text) { OnInput(text); });
    inputText->OnEnd.Add(this, [this](const std::string&) { ShowValue(); });
    numfield->OnValueChange.Add(this, [this](NumField&) { ShowValue(); });
}

void InputNumField::ShowValue() const { inputText->ShowText(std::to_string(numfield->Value())); }

void InputNumField::OnInput(const std::string& text) const {
    std::string digits = text;
    // "1a2" becomes 12 and "-5" becomes 5, so a negative number can't be typed.
    std::erase_if(digits, [](char symbol) { return symbol < '0' || symbol > '9'; });
    if (auto value = ParseInt(digits))
        numfield->SetValue(*value);
    else
        Log::Info("\"{}\" is no number for a field", text);
}
