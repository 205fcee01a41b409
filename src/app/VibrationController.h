#pragma once

#include "foundation/types/BaseController.h"

// The vibration switch, off until the player wants it, and the short pulse that the board gives.
class VibrationController : public BaseController {
public:
    VibrationController();

    static bool VibrationSupport();  // whether the device can
    bool Enabled() const { return enabled_; }
    void SetActive(bool active);
    void Vibrate();

private:
    bool enabled_;
    double lastVibrationCallTime_;
};
