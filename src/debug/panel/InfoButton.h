#pragma once

#include <string>

#include "app/widgets/ButtonIndicator.h"

class Label;

// A switch of the debug panel. It may have a text that changes.
class InfoButton : public ButtonIndicator {
public:
    Ref<Label> label;

    void SetLabel(const std::string& text);
};
