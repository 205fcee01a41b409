/*
 * Keeps the vibration switch in the store and gives short pulses while it is on. SetActive saves a
 * change and then updates the device's record in the cloud; Vibrate drops calls that come too
 * close together.
 */
#include "app/VibrationController.h"

#include <limits>

#include "app/AppPart.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "data/DevicePlatform.h"
#include "engine/base/Device.h"
#include "engine/base/Store.h"
#include "engine/scene/Clock.h"
#include "engine/scene/StandIn.h"

APP_PART(VibrationController);

namespace {

constexpr const char* kVibrationService = "vibration";
constexpr const char* kVibrationKey = "cloud.vibrationEnabled";
constexpr int kVibrationMilliseconds = 50;

}  // namespace

// With nothing saved the switch is on under iOS and off elsewhere. The last call lies infinitely
// far back, so the first pulse isn't held up.
VibrationController::VibrationController()
    : enabled_(Store::GetInt(kVibrationKey, DevicePlatform::IsIos() ? 1 : 0) == 1),
      lastVibrationCallTime_(-std::numeric_limits<double>::infinity()) {}

bool VibrationController::VibrationSupport() { return StandIn::Answer(kVibrationService, "missing") == "present"; }

void VibrationController::SetActive(bool active) {
    if (active == enabled_) return;
    enabled_ = active;
    Store::SetInt(kVibrationKey, active ? 1 : 0);
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    // Without a current device there is no record to update.
    if (!cloud.currentDevice.empty()) cloud.Db().UpdateDevice(nullptr, cloud.currentDevice, {});
}

void VibrationController::Vibrate() {
    double now = Clock::RealTime();
    // After a pulse at 10.00 s one at 10.03 s is dropped and one at 10.06 s passes. The division
    // needs 1000.0: in integers 50 / 1000 would be 0 and nothing would be held back.
    if (!enabled_ || now - lastVibrationCallTime_ < kVibrationMilliseconds / 1000.0) return;
    lastVibrationCallTime_ = now;
    if (!Device::Vibrate(kVibrationMilliseconds)) StandIn::NoteAsked(kVibrationService, "short");
}
