#pragma once

#include "engine/scene/Event.h"
#include "foundation/types/BaseController.h"

// Lets the player begin anew, and tells everybody who keeps something of the old progress.
class ClearProgressController : public BaseController {
public:
    Event<> OnClearedAllData;
    Event<> OnClearedProgressData;  // also when all was cleared

    void ClearProgressData();
    void ClearProgressFBDisconnect();  // the account that it belonged to is gone
    void ClearAllData();
};
