#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "boot/Steps.h"
#include "data/config/ParseConfigData.h"
#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Ref.h"

// Fetches the remote configuration and hands its parts to their owners; beside it, once in a run, that of all live
// events. What can't be fetched leaves everybody what they had.
class ConfigFetch : public Referable {
public:
    using Success = std::function<void(const Json& reply)>;
    using Failure = std::function<void()>;
    using GameEventsConfig = OrderedMap<std::string, Json>;  // by the event's type

    // The backend, which answers in a later frame. Without one it is as if there were no network.
    std::function<void(Success, Failure)> getConfig;
    std::function<void(const std::string& eventType, Success, Failure)> getEventConfig;

    Steps<const ParseConfigData&> owners;  // of the configuration's parts
    Steps<> offline;                       // what begins without a configuration
    std::vector<std::string> availableEventTypes;
    std::function<void(const GameEventsConfig&)> setGameEventsData;

    ConfigFetch(Steps<const ParseConfigData&> owners, Steps<> offline)
        : owners(std::move(owners)), offline(std::move(offline)) {}

    void Begin();  // at the start of the game
    void GetParseConfig();
    bool HasGivenUp() const { return hasGivenUp_; }  // the backend doesn't answer
    // A configuration has come, or none will.
    bool HasEnded() const { return hasGivenUp_ || ParseConfigData::FullConfig(); }

private:
    void RequestConfig();
    void OnConfigSuccess(const Json& reply);
    void OnConfigFailure();
    void GiveUp();

    void RequestEvent(const std::string& type);
    void OnEventConfigSuccess(const std::string& type, const Json& reply);
    void CheckOnInitGameEvents();

    int loadConfigTries_ = 0;  // that failed since the last one that didn't
    bool hasGivenUp_ = false;
    GameEventsConfig gameEventsConfig_;
    std::optional<std::string> playerId_;  // whose configuration has come
    bool areEventsSet_ = false;
    int fetches_ = 0;
};
