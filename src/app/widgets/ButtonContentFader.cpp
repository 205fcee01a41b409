/*
 * Tints and scales the graphics below a button while it is pressed. OnEnable records their looks,
 * Fade changes them and Restore puts the recorded ones back. isPressed_ says that the fade is
 * showing, while wasDown_ outlasts the pointer's leaving, so that coming back can fade again.
 */
#include "app/widgets/ButtonContentFader.h"

#include <algorithm>
#include <utility>

#include "engine/input/Input.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

COMPONENT(ButtonContentFader, Component)
    .Field("overrideParent", &ButtonContentFader::overrideParent)
    .Field("fadeColor", &ButtonContentFader::fadeColor)
    .Field("imageScale", &ButtonContentFader::imageScale);

void ButtonContentFader::OnEnable() {
    const SceneObject& root = overrideParent ? *overrideParent : Object();
    original_.clear();
    for (Graphic* graphic : root.GetAllInChildren<Graphic>(Search::All))
        if (&graphic->Object() != &root && !dynamic_cast<Label*>(graphic))
            original_.push_back({graphic, graphic->color, graphic->Place().LocalScale()});
}

void ButtonContentFader::OnDisable() {
    Restore();
    wasDown_ = false;
}

void ButtonContentFader::OnPointerDown(const PointerEvent&) {
    const auto* button = Get<Button>();
    // A second fade on top of the first would multiply the colours again: with the default, 1
    // becomes 0.49 and then 0.24.
    if (!isPressed_ && button && button->Usable()) Fade();
}

void ButtonContentFader::OnPointerUp(const PointerEvent&) {
    Restore();
    wasDown_ = false;
}

void ButtonContentFader::OnPointerEnter(const PointerEvent& event) {
    // The press must have begun here and some pointer must still be held; otherwise merely passing
    // over would fade the button.
    if (wasDown_ && std::ranges::any_of(Input::Pointers(), &PointerState::held)) OnPointerDown(event);
}

void ButtonContentFader::OnPointerLeave(const PointerEvent&) { Restore(); }

void ButtonContentFader::Fade() {
    isPressed_ = wasDown_ = true;
    for (const Look& look : original_) {
        // A recorded graphic may have been destroyed since OnEnable.
        if (!look.graphic) continue;
        look.graphic->color = look.graphic->color * fadeColor;
        if (dynamic_cast<Image*>(look.graphic.Get())) look.graphic->Place().SetLocalScale(look.scale * imageScale);
    }
}

void ButtonContentFader::Restore() {
    // Without a fade there is nothing to undo, and colours set by others meanwhile are left alone.
    if (!std::exchange(isPressed_, false)) return;
    for (const Look& look : original_) {
        if (!look.graphic) continue;
        look.graphic->color = look.color;
        look.graphic->Place().SetLocalScale(look.scale);
    }
}
