#pragma once

#include "board/turn/LocContextBehaviour.h"

// A part of the level's logic that reacts to the moments of play. The EventBus calls the controllers in the order in
// which they were added.
class LocController : public LocContextBehaviour {
public:
    bool isDestroyed = false;

    virtual void OnAdd() {}
    virtual void OnRemove() {}
    virtual void OnBeginPlay() {}  // at once when added to a level that plays already
    virtual void OnEndPlay() {}
    virtual void OnCycleEnd() {}
    virtual void OnStep() {}                        // the pieces have fallen
    virtual void OnCycleStart(bool /*success*/) {}  // without success the swap is undone

protected:
    void OnDestroy() override { isDestroyed = true; }
};
