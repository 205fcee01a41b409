#include "screens/tips/UITippedElement.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "screens/tips/TippedElements.h"
#include "views/animated/CanvasExtension.h"

COMPONENT(UITippedElement, TippedElement)
    .Field("tapAngle", &UITippedElement::tapAngle)
    .Field("actionButton", &UITippedElement::actionButton)
    .Field("delayBetweenActionCall", &UITippedElement::delayBetweenActionCall)
    .Field("moveUpObjects", &UITippedElement::moveUpObjects);

namespace {

TippedElements<UITippedElement> tippedElementsOnScreen;

}  // namespace

UITippedElement* UITippedElement::GetElement(const std::string& key) { return tippedElementsOnScreen.Find(key); }

void UITippedElement::OnEnable() {
    if (actionButton) click_ = actionButton->OnClick.Add(this, [this] { Start(ProvideAction()); });
    tippedElementsOnScreen.Add(*this);
}

void UITippedElement::OnDisable() {
    click_.End();
    tippedElementsOnScreen.Remove(*this);
}

Routine UITippedElement::ProvideAction() {
    co_yield RealSeconds{delayBetweenActionCall};
    ActionProvided();
}

void UITippedElement::MoveUp(int order) {
    TippedElement::MoveUp(order);
    for (const Ref<Canvas>& canvas : moveUpObjects)
        if (canvas) CanvasExtension::UpdateOrder(*canvas, SortingLayer::UI, order + 1);
}

void UITippedElement::MoveBack() {
    TippedElement::MoveBack();
    for (const Ref<Canvas>& canvas : moveUpObjects)
        if (canvas && !moveBackIgnore) canvas->SetOwnSorting(false);
}
