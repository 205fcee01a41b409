#include "debug/panel/InfoButton.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

COMPONENT(InfoButton, Component)
    .Field("label", &InfoButton::label)
    .Field("inactiveColor", &InfoButton::inactiveColor)
    .Field("activeColor", &InfoButton::activeColor)
    .Field("active", &InfoButton::SetActive);

::Button& InfoButton::Button() const { return *Get<::Button>(); }

void InfoButton::SetActive(bool active) {
    isActive_ = active;
    UpdateView();
}

void InfoButton::SetLabel(const std::string& text) {
    if (label) label->text = text;
}

void InfoButton::UpdateView() { Get<Image>()->color = isActive_ ? activeColor : inactiveColor; }
