#pragma once

#include "board/turn/LocContextBehaviour.h"
#include "engine/scene/Event.h"
#include "foundation/types/Point.h"

class Element;

// The frame around the piece that the player has chosen. Its object is on while there is one.
class CellSelectorView : public LocContextBehaviour {
public:
    Event<Point> OnSelect;
    Ref<Element> selectedElement;

    void SetIsActive(bool active);
    void SetPosition(Element& element);  // moves to the piece, which is the chosen one now
    void TryAnimateElement();

protected:
    void OnEnable() override;
    void OnDisable() override { background_.End(); }

private:
    Subscriptions background_;
};
