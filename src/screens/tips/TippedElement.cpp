/*
 * Raises an element above the tutorial and switches controls around the step. MoveUp begins this
 * and MoveBack ends it. Each has its own lists, so a control that MoveUp changed stays that way
 * unless the lists for the end name it too.
 */
#include "screens/tips/TippedElement.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "views/animated/CanvasExtension.h"

COMPONENT(TippedElement, Component)
    .Field("elementKey", &TippedElement::elementKey)
    .Field("tapOffset", &TippedElement::tapOffset)
    .Field("moveBackIgnore", &TippedElement::moveBackIgnore)
    .Field("disableElementsOnStart", &TippedElement::disableElementsOnStart)
    .Field("enableElementsOnStart", &TippedElement::enableElementsOnStart)
    .Field("disableElementsOnEnd", &TippedElement::disableElementsOnEnd)
    .Field("enableElementsOnEnd", &TippedElement::enableElementsOnEnd);

namespace {

void SetInteractable(const std::vector<Ref<Control>>& controls, bool interactable) {
    for (const Ref<Control>& control : controls)
        if (control) control->interactable = interactable;
}

}  // namespace

// May be null; then only the controls are switched.
void TippedElement::OnWake() { canvas_ = Get<Canvas>(); }

void TippedElement::MoveUp(int order) {
    if (canvas_) CanvasExtension::UpdateOrder(*canvas_, SortingLayer::UI, order);
    // Disabling goes first, so a control in both lists ends up enabled.
    SetInteractable(disableElementsOnStart, false);
    SetInteractable(enableElementsOnStart, true);
}

void TippedElement::MoveBack() {
    // With moveBackIgnore the canvas keeps its order, but the controls below still change.
    if (canvas_ && !moveBackIgnore) canvas_->SetOwnSorting(false);
    SetInteractable(disableElementsOnEnd, false);
    SetInteractable(enableElementsOnEnd, true);
}
