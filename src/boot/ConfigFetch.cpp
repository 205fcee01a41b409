/*
 * Asks getConfig for the configuration, parses the reply for this device and runs the owners with
 * it. Failed tries are repeated at once until the limit, then the offline steps run instead.
 */
#include "boot/ConfigFetch.h"

#include "boot/BuiltInConfig.h"
#include "data/config/ServerAnswer.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"

namespace {

constexpr int kTries = 3;

}  // namespace

void ConfigFetch::UseBuiltIn() {
    needsNetwork_ = false;
    getConfig = [](const Success& success, const Failure&) {
        Answers::Post([success] { success(ReadBuiltInConfig()); });
    };
}

void ConfigFetch::Begin() {
    loadConfigTries_ = 0;
    GetParseConfig();
}

void ConfigFetch::GetParseConfig() {
    if (getConfig && (!needsNetwork_ || Device::NetworkReachable() != NetworkReach::None))
        RequestConfig();
    else
        GiveUp();
}

void ConfigFetch::RequestConfig() {
    ServerAnswer::SetGivenUpConfig(false);
    // The reply may come when this object is gone, so both callbacks check the reference first.
    Ref<ConfigFetch> self = this;
    getConfig(
        [self](const Json& reply) {
            if (self) self->OnConfigSuccess(reply);
        },
        [self] {
            if (self) self->OnConfigFailure();
        });
}

void ConfigFetch::OnConfigSuccess(const Json& reply) {
    auto data = ParseConfigData::ParseForThisDevice(reply);
    // A reply that can't be parsed counts as a failed try.
    if (!data) return OnConfigFailure();
    loadConfigTries_ = 0;
    Log::Info("Success Load Config");
    owners.Run(*data);
}

void ConfigFetch::OnConfigFailure() {
    // After Begin, failures 1 and 2 ask again and the third gives up. Giving up keeps the count,
    // so a later GetParseConfig has a single try until one succeeds.
    if (++loadConfigTries_ < kTries)
        RequestConfig();
    else
        GiveUp();
}

void ConfigFetch::GiveUp() {
    ServerAnswer::SetGivenUpConfig(true);
    offline.Run();
}
