#include "boot/ConfigFetch.h"

#include "engine/base/Device.h"
#include "engine/base/Log.h"

namespace {

constexpr int kTries = 3;

}  // namespace

void ConfigFetch::Begin() {
    loadConfigTries_ = 0;
    GetParseConfig();
}

void ConfigFetch::GetParseConfig() {
    if (getConfig && Device::NetworkReachable() != NetworkReach::None)
        RequestConfig();
    else
        GiveUp();
}

void ConfigFetch::RequestConfig() {
    hasGivenUp_ = false;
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
    if (!data) return OnConfigFailure();
    loadConfigTries_ = 0;
    Log::Info("Success Load Config");
    owners.Run(*data);
}

void ConfigFetch::OnConfigFailure() {
    if (++loadConfigTries_ < kTries)
        RequestConfig();
    else
        GiveUp();
}

void ConfigFetch::GiveUp() {
    hasGivenUp_ = true;
    offline.Run();
}
