/*
 * Lets tutorials find elements of the interface by a key and lift them over the rest for a while.
 * An element registers itself when enabled and leaves the registry when disabled. MoveUp and
 * MoveBack change the sorting and switch controls, and a click on the action button fires
 * ActionProvided after a delay.
 */
#include "screens/tips/UITippedElement.h"

#include <map>

#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "views/animated/CanvasExtension.h"

COMPONENT(UITippedElement, Component)
    .Field("elementKey", &UITippedElement::elementKey)
    .Field("tapOffset", &UITippedElement::tapOffset)
    .Field("tapAngle", &UITippedElement::tapAngle)
    .Field("actionButton", &UITippedElement::actionButton)
    .Field("delayBetweenActionCall", &UITippedElement::delayBetweenActionCall)
    .Field("moveUpObjects", &UITippedElement::moveUpObjects)
    .Field("moveBackIgnore", &UITippedElement::moveBackIgnore)
    .Field("disableElementsOnStart", &UITippedElement::disableElementsOnStart)
    .Field("enableElementsOnStart", &UITippedElement::enableElementsOnStart)
    .Field("disableElementsOnEnd", &UITippedElement::disableElementsOnEnd)
    .Field("enableElementsOnEnd", &UITippedElement::enableElementsOnEnd);

namespace {

// If two enabled elements share a key, the one enabled last is found.
std::map<std::string, Ref<UITippedElement>> tippedElementsOnScreen;

void SetInteractable(const std::vector<Ref<Control>>& controls, bool interactable) {
    for (const Ref<Control>& control : controls)
        if (control) control->interactable = interactable;
}

// Hears the taps on a control that has no click of its own.
class TapListener : public Component, public PointerListener {
public:
    Event<> OnTap;

    unsigned ListensTo() const override { return Click; }
    void OnPointerClick(const PointerEvent&) override { OnTap(); }
};

Event<>& ClickOf(const Control& control) {
    auto* button = control.Get<Button>();
    // The listener is added at the first request and found again later, so enabling the element
    // repeatedly doesn't pile them up.
    return button ? button->OnClick : control.Object().GetOrAdd<TapListener>().OnTap;
}

}  // namespace

UITippedElement* UITippedElement::GetElement(const std::string& key) {
    auto found = tippedElementsOnScreen.find(key);
    // The second test covers an entry whose reference is empty.
    if (found != tippedElementsOnScreen.end() && found->second) return found->second.Get();
    Log::Info("No {} tipped element on scren", key);
    return nullptr;
}

void UITippedElement::OnEnable() {
    if (actionButton) click_ = ClickOf(*actionButton).Add(this, [this] { Start(ProvideAction()); });
    tippedElementsOnScreen[elementKey] = this;
}

void UITippedElement::OnDisable() {
    click_.End();
    // Another element may have taken over the key since, and its entry must stay.
    if (tippedElementsOnScreen[elementKey] == this) tippedElementsOnScreen.erase(elementKey);
}

Routine UITippedElement::ProvideAction() {
    co_yield RealSeconds{delayBetweenActionCall};
    ActionProvided();
}

void UITippedElement::MoveUp(int order) const {
    if (auto* canvas = Get<Canvas>()) CanvasExtension::UpdateOrder(*canvas, SortingLayer::UI, order);
    // One above the element's own canvas: an order of 10 puts these at 11.
    for (const Ref<Canvas>& canvas : moveUpObjects)
        if (canvas) CanvasExtension::UpdateOrder(*canvas, SortingLayer::UI, order + 1);
    SetInteractable(disableElementsOnStart, false);
    SetInteractable(enableElementsOnStart, true);
}

void UITippedElement::MoveBack() const {
    // With moveBackIgnore the canvases keep the sorting from MoveUp, but the controls below are
    // still switched.
    if (auto* canvas = Get<Canvas>(); canvas && !moveBackIgnore) canvas->SetOwnSorting(false);
    for (const Ref<Canvas>& canvas : moveUpObjects)
        if (canvas && !moveBackIgnore) canvas->SetOwnSorting(false);
    // The states from before MoveUp aren't stored, so these lists must name the controls to be put
    // back.
    SetInteractable(disableElementsOnEnd, false);
    SetInteractable(enableElementsOnEnd, true);
}
