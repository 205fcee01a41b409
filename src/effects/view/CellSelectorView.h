#pragma once

#include "board/turn/LocContextBehaviour.h"
#include "engine/scene/Event.h"
#include "foundation/types/Point.h"

class ClipPlayer;
class Element;
class ElementAnimation;
class Sprite;

// The frame around the piece that the player has chosen. Its object is on while there is one.
class CellSelectorView : public LocContextBehaviour {
public:
    Event<Point> OnSelect;
    Ref<Element> selectedElement;

    Ref<Sprite> spriteRenderer;
    Ref<ClipPlayer> animation;             // of the frame, when it appears
    Ref<ElementAnimation> startAnimation;  // goes off with it

    void SetIsActive(bool active);
    void SetPosition(Element& element);  // moves to the piece, which is the chosen one now
    void TryAnimateElement();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override { background_.End(); }

private:
    void PlayStart();
    void OnBackgroundClick();

    RoutineHandle appearance_;
    Subscriptions background_;
};
