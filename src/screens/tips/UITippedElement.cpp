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
    .Field("moveBackIgnore", &UITippedElement::moveBackIgnore)
    .Field("disableElementsOnStart", &UITippedElement::disableElementsOnStart)
    .Field("enableElementsOnStart", &UITippedElement::enableElementsOnStart)
    .Field("disableElementsOnEnd", &UITippedElement::disableElementsOnEnd)
    .Field("enableElementsOnEnd", &UITippedElement::enableElementsOnEnd)
    .Field("moveUpObjects", &UITippedElement::moveUpObjects);

namespace {

// The last one switched on has the key.
std::map<std::string, Ref<UITippedElement>, std::less<>> tippedElementsOnScreen;

void SetInteractable(const std::vector<Ref<Control>>& controls, bool interactable) {
    for (const Ref<Control>& control : controls)
        if (control) control->interactable = interactable;
}

}  // namespace

UITippedElement* UITippedElement::GetElement(const std::string& key) {
    auto found = tippedElementsOnScreen.find(key);
    if (found != tippedElementsOnScreen.end() && found->second) return found->second.Get();
    Log::Info("No {} tipped element on scren", key);
    return nullptr;
}

void UITippedElement::OnWake() { canvas_ = Get<Canvas>(); }

void UITippedElement::OnEnable() {
    if (actionButton) clicks_ += actionButton->OnClick.Add(this, [this] { Start(ProvideAction()); });
    tippedElementsOnScreen[elementKey] = *this;
}

void UITippedElement::OnDisable() {
    clicks_.End();
    tippedElementsOnScreen.erase(elementKey);
}

Routine UITippedElement::ProvideAction() {
    co_yield RealSeconds{delayBetweenActionCall};
    ActionProvided();
}

void UITippedElement::MoveUp(int order) {
    if (canvas_) CanvasExtension::UpdateOrder(*canvas_, SortingLayer::UI, order);
    for (const Ref<Canvas>& canvas : moveUpObjects)
        if (canvas) CanvasExtension::UpdateOrder(*canvas, SortingLayer::UI, order + 1);
    SetInteractable(disableElementsOnStart, false);
    SetInteractable(enableElementsOnStart, true);
}

void UITippedElement::MoveBack() {
    if (!moveBackIgnore) {
        if (canvas_) canvas_->SetOwnSorting(false);
        for (const Ref<Canvas>& canvas : moveUpObjects)
            if (canvas) canvas->SetOwnSorting(false);
    }
    SetInteractable(disableElementsOnEnd, false);
    SetInteractable(enableElementsOnEnd, true);
}
