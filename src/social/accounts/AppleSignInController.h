#pragma once

#include "engine/scene/Event.h"
#include "foundation/types/BaseController.h"

// The player's Apple account, as its buttons see it. They hide while the game has no such controller.
class AppleSignInController : public BaseController {
public:
    Event<> OnUpdated;  // it was linked or unlinked

    virtual void Connect() = 0;
    virtual void Disconnect() = 0;
};
