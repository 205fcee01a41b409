#pragma once

#include "engine/scene/Event.h"
#include "foundation/types/BaseController.h"
#include "foundation/types/StatisticLogLocations.h"

enum class FBButtonState { STATE_LOGIN, STATE_LOGOUT, STATE_INVITE };

// The player's Facebook account, as its buttons see it. They hide while the game has no such controller.
class FbController : public BaseController {
public:
    Event<> OnFBButtonUpdate;  // the buttons may have to change

    virtual bool IsConnected() const = 0;
    virtual FBButtonState GetFBButtonState() const = 0;
    // Connects, or asks whether to disconnect.
    virtual void FBConnectDisconnect(StatisticLogLocations location) = 0;
};
