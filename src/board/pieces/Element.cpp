#include "board/pieces/Element.h"

#include "board/pieces/ElementContextBehaviour.h"
#include "board/pieces/Graviton.h"
#include "engine/triggers/TriggerArea.h"

void Element::OnWake() {
    SetUp();
    Tell([](ElementContextBehaviour& component) { component.OnSetUp(); });
}

void Element::Take() {
    additionalData = {};
    graviton = Get<Graviton>();  // a cover that held the piece may have taken it away
    Tell([](ElementContextBehaviour& component) { component.OnTake(); });
}

void Element::OnAdd() {
    // Explosions touch the upper pieces of a cell first.
    if (auto* area = Get<TriggerArea>()) area->order = static_cast<int>(point.layer);
    Tell([](ElementContextBehaviour& component) { component.OnAdd(); });
}

void Element::CycleStart(bool success) {
    Tell([success](ElementContextBehaviour& component) { component.OnCycleStart(success); });
}

void Element::OnStep() {
    Tell([](ElementContextBehaviour& component) { component.OnStep(); });
}

void Element::CycleEnd() {
    Tell([](ElementContextBehaviour& component) { component.OnCycleEnd(); });
}

void Element::OnPositionChange() {
    Tell([](ElementContextBehaviour& component) { component.OnPositionChange(); });
}

void Element::OnRemove() {
    point = kNowhere;
    Tell([](ElementContextBehaviour& component) { component.OnRemove(); });
}

void Element::Destroy() {
    OnRemove();
    Object().SetActive(false);
}

// The list is read anew each time: components can be taken away during a level.
template <class Call>
void Element::Tell(Call call) {
    const std::vector<Component*>& components = Object().Components();
    for (size_t i = 0, count = components.size(); i < count; ++i)
        if (auto* component = CastTo<ElementContextBehaviour>(components[i])) call(*component);
}
