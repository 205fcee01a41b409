#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/base/OrderedMap.h"

// The service that finds out what has brought a player to the game, and counts what becomes of him.
class Attribution {
public:
    virtual ~Attribution() = default;

    virtual void Start(const std::string& devKey, const std::string& marketId) = 0;
    virtual void SendEvent(const std::string& name, const OrderedMap<std::string, std::string>& parameters) = 0;

    // For another game of ours, by its id in the store: it was shown; the player wants to see its page. The link to
    // that comes in a later frame, or never.
    virtual void RecordImpression(const std::string& promoAppId, const std::string& campaign) = 0;
    virtual void GenerateStoreLink(const std::string& promoAppId, const std::string& campaign,
                                   std::function<void(const std::string& link)> generated) = 0;

    static std::unique_ptr<Attribution> OfThisDevice();
};
