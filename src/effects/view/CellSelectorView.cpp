#include "effects/view/CellSelectorView.h"

#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "effects/view/LocationBackground.h"
#include "engine/scene/ComponentType.h"
#include "rules/level/Location.h"

COMPONENT(CellSelectorView, Component);

namespace {

constexpr float kPulseSeconds = 0.2f;
constexpr float kPulseScale = 1.2f;

}  // namespace

void CellSelectorView::SetIsActive(bool active) {
    Object().SetActive(active);
    if (active)
        TryAnimateElement();
    else
        selectedElement = nullptr;
}

void CellSelectorView::SetPosition(Element& element) {
    selectedElement = element;
    Place().SetLocalPosition(element.point.ToLayer(Layer::Match).ToVector());
    OnSelect(element.point);
}

void CellSelectorView::TryAnimateElement() {
    if (selectedElement && selectedElement->tweener && !selectedElement->tweener->HintPlayed)
        selectedElement->tweener->AnimateSelect(kPulseSeconds, kPulseScale);
}

// A player who is choosing two pieces to swap keeps the first one.
void CellSelectorView::OnEnable() {
    background_ += LocationBackground::OnBackgroundClick.Add(this, [this] {
        if (Loc().State() != LocState::UseBooster) SetIsActive(false);
    });
}
