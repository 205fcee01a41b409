#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "foundation/types/BoosterType.h"

class BoosterData;
class LivesData;
class SyncedDiamonds;
struct ItemTransaction;

// What the player owns.
class UserData {
public:
    Event<bool> UserIsPaidChanged;                          // the player has bought something for the first time
    Event<const std::shared_ptr<ItemTransaction>&> OnGift;  // to be shown and granted

    UserData();

    std::shared_ptr<SyncedDiamonds> coins;
    std::shared_ptr<LivesData> lives;
    std::vector<std::shared_ptr<BoosterData>> boosters;

    static bool IsPaidUser();                  // has ever bought anything
    void OnTakeGift(const std::string& text);  // of the backend; see ItemHelper

    // None for a type that players don't get.
    std::shared_ptr<BoosterData> GetBoosterData(BoosterType type) const;
    bool HasBoosterData(BoosterType type) const { return GetBoosterData(type) != nullptr; }
    std::shared_ptr<BoosterData> GetTipBooster(int tipBoosterId) const;  // by the number of its type

private:
    Subscriptions cloud_;
};
