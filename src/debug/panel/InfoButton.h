#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

class Button;
class Label;

// A button that shows whether something is on.
class InfoButton : public Component {
public:
    Ref<Label> label;  // may be missing
    Color inactiveColor;
    Color activeColor{0, 1, 0, 1};

    ::Button& Button() const;
    bool IsActive() const { return isActive_; }
    void SetActive(bool active);
    void SetLabel(const std::string& text);

protected:
    void OnWake() override { UpdateView(); }

private:
    void UpdateView();

    bool isActive_ = false;
};
