#pragma once

#include <string>

#include "engine/scene/Component.h"

class InputField;
class NumField;

// Lets the number of a NumField be typed, too.
class InputNumField : public Component {
public:
    Ref<InputField> inputText;
    Ref<NumField> numfield;

protected:
    void OnWake() override;

private:
    void ShowValue() const;
    void OnInput(const std::string& text) const;
};
