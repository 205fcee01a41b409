#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Button;
class InputField;
class Toggle;

// What the console's messages are searched for, at each letter.
class FilterPanel : public Component {
public:
    Ref<InputField> inputField;
    Ref<Button> cleanButton;
    Ref<Toggle> caseSensitiveToggle;

    std::string Filter() const;
    bool CaseSensitive() const;

    Event<> FilterChangeEvent;

protected:
    void OnWake() override;
};
