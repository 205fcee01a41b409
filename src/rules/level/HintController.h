#pragma once

#include "board/turn/LocController.h"
#include "engine/scene/Event.h"

// Shows a possible move to a player who waits.
class HintController : public LocController {
public:
    Event<> OnHintSkipped;
    bool hintIsLocked = false;  // by a tip

    void TryHint() {}
    void SkipHint() { OnHintSkipped(); }
};
