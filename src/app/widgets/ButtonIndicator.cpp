/*
 * Keeps a flag and shows it as the colour of the Image on the same object. Without an Image only
 * the flag changes, but Button() needs a Button to be there.
 */
#include "app/widgets/ButtonIndicator.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

COMPONENT(ButtonIndicator, Component)
    .Field("activeColor", &ButtonIndicator::activeColor)
    .Field("inactiveColor", &ButtonIndicator::inactiveColor)
    .Field("isActive", &ButtonIndicator::SetIsActive);

::Button& ButtonIndicator::Button() const { return *Get<::Button>(); }

void ButtonIndicator::SetIsActive(bool active) {
    isActive_ = active;
    UpdateColor();
}

void ButtonIndicator::UpdateColor() const {
    if (auto* image = Get<Image>()) image->color = isActive_ ? activeColor : inactiveColor;
}
