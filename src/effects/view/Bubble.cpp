#include "effects/view/Bubble.h"

#include "board/pieces/ERenderer.h"
#include "engine/scene/ComponentType.h"

COMPONENT(Bubble, Element);

void Bubble::SetUp() {
    type = ElementType::Bubble;
    Give<ERenderer>(renderer);
}

void Bubble::SetParent(Element& element) {
    parentElement_ = element;
    Object().SetParent(&element.Object());
    order_.End();
    if (!element.renderer) return;
    order_ += element.renderer->OnSortingOrderChange.Add(this, [this] { Follow(); });
    Follow();
}

void Bubble::Follow() {
    if (!parentElement_) return;
    Place().SetLocalPosition({});
    Place().SetLocalScale(1);
    renderer->SetSortingOrder(parentElement_->renderer->SortingOrder() + 1);
}

void Bubble::OnDisable() {
    order_.End();
    parentElement_ = nullptr;
    Object().SetActive(false);
}
