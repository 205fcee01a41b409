#include "boot/ConfigFetch.h"

#include <algorithm>

#include "backend/VellCloudMain.h"
#include "engine/base/Device.h"
#include "foundation/pools/DelayedCalls.h"

namespace {

constexpr int kTries = 3;
constexpr float kSecondsBetweenTries = 5;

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
    ++fetches_;
    if (areEventsSet_ || !getEventConfig) return;
    for (const std::string& type : availableEventTypes) RequestEvent(type);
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
    playerId_ = VellCloudHelper::Cloud().playerId;
    CheckOnInitGameEvents();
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

void ConfigFetch::RequestEvent(const std::string& type) {
    Ref<ConfigFetch> self = this;
    getEventConfig(
        type,
        [self, type](const Json& reply) {
            if (self) self->OnEventConfigSuccess(type, reply);
        },
        [self, type, fetch = fetches_] {
            if (!self) return;
            DelayedCalls::AddDelayedAction(
                self.Get(),
                [self, type, fetch] {
                    bool isWanted = fetch == self->fetches_ && !self->gameEventsConfig_.Find(type);
                    if (isWanted) self->RequestEvent(type);
                },
                kSecondsBetweenTries);
        });
}

void ConfigFetch::OnEventConfigSuccess(const std::string& type, const Json& reply) {
    if (!reply.is_object() || reply.empty()) return;
    gameEventsConfig_[type] = reply;
    CheckOnInitGameEvents();
}

// All events at once, and those of the player who plays now.
void ConfigFetch::CheckOnInitGameEvents() {
    auto hasCome = [this](const std::string& type) { return gameEventsConfig_.Find(type) != nullptr; };
    if (areEventsSet_ || availableEventTypes.empty() || !std::ranges::all_of(availableEventTypes, hasCome)) return;
    if (playerId_ != VellCloudHelper::Cloud().playerId) return;
    areEventsSet_ = true;
    setGameEventsData(gameEventsConfig_);
}
