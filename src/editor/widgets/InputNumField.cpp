#include "editor/widgets/InputNumField.h"

#include <charconv>

#include "editor/widgets/NumField.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/InputField.h"

COMPONENT(InputNumField, Component)
    .Needs("inputText", &InputNumField::inputText)
    .Needs("numfield", &InputNumField::numfield);

void InputNumField::OnWake() {
    ShowValue();
    inputText->OnChange.Add(this, [this](const std::string& text) { OnInput(text); });
    inputText->OnEnd.Add(this, [this](const std::string&) { ShowValue(); });
    numfield->OnValueChange.Add(this, [this](NumField&) { ShowValue(); });
}

// Who taps a number mostly wants another one in its place.
void InputNumField::OnFrame() {
    bool began = inputText->Typing() && !isTyping_;
    isTyping_ = inputText->Typing();
    if (began) inputText->SelectText(0, static_cast<int>(inputText->Text().size()));
}

void InputNumField::ShowValue() const { inputText->ShowText(std::to_string(numfield->Value())); }

void InputNumField::OnInput(const std::string& text) const {
    std::string digits = text;
    std::erase_if(digits, [](char symbol) { return symbol < '0' || symbol > '9'; });
    int value = 0;
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
    if (error == std::errc())
        numfield->SetValue(value);
    else
        Log::Info("\"{}\" is no number for a field", text);
}
