#pragma once

#include <memory>
#include <optional>
#include <string>

#include "data/config/CommunityNotificationsData.h"
#include "data/config/PromotedGames.h"
#include "data/config/ServerConfigDataSaver.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Event.h"
#include "engine/scene/Ref.h"
#include "foundation/types/BoosterType.h"

class ParseConfigData;
struct RequestResultData;

namespace pugi {
class xml_document;
}

// What the server can change about the game's content: the built-in values until a configuration comes, and what was
// kept of the last one.
class ServerConfigGameData : public Referable {
public:
    ServerConfigGameData();

    Event<> OnUpdate;

    int serverGameVersion = -1;  // of the newest game in the store
    bool isForceUpdate = false;  // the player can't go on without it
    bool giveRewardAfterUpdate = false;
    bool showNoAdsBadge = true;  // in the shop
    std::optional<CommunityNotificationsData> communityNotifications;
    PromotedGames promo;

    void InitializeLocal();  // once, when the game starts
    void InitializeServer(const ParseConfigData& config);

    int DefaultBoosterCount(BoosterType type) const;  // what a new player has

    // Of a file that the game knows by name; empty when it has no place. The suffix stands behind the server's address.
    std::string GetUrlFromFileStorageConfigData(const std::string& name, const std::string& urlSuffix = "") const;

    // The levels that were downloaded; none when the built-in ones hold.
    std::shared_ptr<pugi::xml_document> GetLevelsXML() const;
    void ForgetLevels() { saveData_.ForgetLevels(); }

private:
    void UpdateLevels(int version);
    void SaveLevels(const RequestResultData& result, int version);
    void OnLevelsLoaded(const pugi::xml_document& levels, int version);

    ServerConfigDataSaver saveData_;
    bool isLoadingLevels_ = false;
    OrderedMap<BoosterType, int> defaultBoostersCount_ = {
        {BoosterType::HummerBooster, 3},
        {BoosterType::CrossBombBooster, 3},
        {BoosterType::SwapBooster, 3},
        {BoosterType::HorizontalBomb, 3},
        {BoosterType::VerticalBomb, 3},
        {BoosterType::AreaPlusLinePrelevelBooster, 3},
        {BoosterType::FlyPlusLinePrelevelBooster, 3},
        {BoosterType::ColorPrelevelBooster, 3},
    };
};
