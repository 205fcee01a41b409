#pragma once

#include <memory>
#include <vector>

#include "foundation/types/BoosterType.h"

class BoosterData;
class LivesData;
class SyncedDiamonds;

// What the player owns.
class UserData {
public:
    UserData();

    std::shared_ptr<SyncedDiamonds> coins;
    std::shared_ptr<LivesData> lives;
    std::vector<std::shared_ptr<BoosterData>> boosters;

    static bool IsPaidUser();  // has ever bought anything

    // None for a type that players don't get.
    std::shared_ptr<BoosterData> GetBoosterData(BoosterType type) const;
    bool HasBoosterData(BoosterType type) const { return GetBoosterData(type) != nullptr; }
    std::shared_ptr<BoosterData> GetTipBooster(int tipBoosterId) const;  // by the number of its type
};
