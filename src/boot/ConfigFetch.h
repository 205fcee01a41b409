#pragma once

#include <functional>
#include <utility>

#include "boot/Steps.h"
#include "data/config/ParseConfigData.h"
#include "engine/base/Json.h"
#include "engine/scene/Ref.h"

// Fetches the remote configuration and hands it to its owners. When it can't be fetched, everybody keeps what they had,
// and ServerAnswer knows.
class ConfigFetch : public Referable {
public:
    using Success = std::function<void(const Json& reply)>;
    using Failure = std::function<void()>;

    // Answers in a later frame. Without it, as without a network, nobody does.
    std::function<void(Success, Failure)> getConfig;
    void UseBuiltIn();  // the game's own configuration, which needs no network

    Steps<const ParseConfigData&> owners;
    Steps<> offline;  // what begins without a configuration

    ConfigFetch(Steps<const ParseConfigData&> owners, Steps<> offline)
        : owners(std::move(owners)), offline(std::move(offline)) {}

    void Begin();  // at the start of the game
    void GetParseConfig();

private:
    void RequestConfig();
    void OnConfigSuccess(const Json& reply);
    void OnConfigFailure();
    void GiveUp();

    bool needsNetwork_ = true;
    int loadConfigTries_ = 0;  // that failed since the last one that didn't
};
