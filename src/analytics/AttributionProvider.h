#pragma once

#include <memory>
#include <string>

#include "engine/base/OrderedMap.h"
#include "foundation/pools/MonoSingleton.h"

class Attribution;
class GameBlockerDialog;

// Tells the attribution service what players do, and leads them through it to our other games in the store.
class AttributionProvider : public MonoSingleton<AttributionProvider> {
public:
    static constexpr const char* CAMPAIGN = "CrossPromo";

    AttributionProvider();
    ~AttributionProvider() override;

    void LogEvent(const std::string& key, const OrderedMap<std::string, std::string>& parameters);
    void LogImpression(const std::string& promoAppId);
    // With a blocker over the game until the store opens. A service that doesn't answer in time is left out.
    void TrackAndOpenStore(const std::string& promoAppId);

    static void OpenStore(const std::string& promoAppId);

protected:
    void Init() override;
    void OnFocus(bool focused) override;

private:
    void FollowLink(const std::string& link);
    void Leave(const std::string& address);

    std::unique_ptr<Attribution> attribution_;
    Ref<GameBlockerDialog> blockerDialog_;
    std::string openingPromoGameId_;  // until its page has been opened
};
