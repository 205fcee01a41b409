#include "effects/view/CellErrorView.h"

#include "engine/scene/ComponentType.h"

COMPONENT(CellErrorView, Component);

void CellErrorView::ShowView(Point point) {
    Place().SetLocalPosition(point.ToVector());
    Object().SetActive(true);
}

void CellErrorView::HideView() { Object().SetActive(false); }
