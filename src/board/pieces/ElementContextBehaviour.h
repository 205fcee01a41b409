#pragma once

#include "board/turn/LocContextBehaviour.h"

class Element;

// One ability of a piece, as a component next to its Element. The board speaks to it through the hooks below, in the
// order in which the components stand on the piece. An override calls its base first, OnWake too.
//
// Pieces come back from their pool many times. What a board changes in a component must not outlast it: OnTake puts
// back what OnSetUp found.
class ElementContextBehaviour : public LocContextBehaviour {
public:
    Ref<Element> element;  // the piece; known from waking on

    bool Added() const { return added_; }  // to the board, and not removed yet

    virtual void OnCycleEnd() {}
    virtual void OnCycleStart(bool /*success*/) {}  // without success the swap is undone
    virtual void OnStep() {}                        // the pieces have fallen
    virtual void OnAdd() { added_ = true; }
    virtual void OnRemove() { added_ = false; }  // the piece's point is invalid by then
    virtual void OnPositionChange() {}           // another column or row

    virtual void OnSetUp() {}  // once: the piece has all its components, set as its kind wants them
    virtual void OnTake() {}   // for a new life, before colour, direction and size are given

protected:
    void OnWake() override;

    bool added_ = false;
};
