#pragma once

#include "engine/base/Json.h"
#include "foundation/types/ItemType.h"
#include "foundation/types/StatisticLogLocations.h"

// An item as the backend's table of the economy knows it.
struct EconomyItem {
    EconomyItem(ItemType type);
    EconomyItem(int id) : id(id) {}  // of what is no ItemType

    int id;  // 0: the table doesn't know it, and nothing is written
};

// Writes to the backend what players spend, buy and get.
class GameEconomy {
public:
    // `pType` and `pAmount` are what the player has got for it, by the codes of the feature.
    static void LogSpent(EconomyItem item, int itemAmount, int pType, int pAmount, StatisticLogLocations location);
    static void LogBought(EconomyItem item, int itemAmount, StatisticLogLocations location);  // in the shop
    static void LogGot(EconomyItem item, int itemAmount, StatisticLogLocations location);     // for free

    static int GetStarChestRewardId(int episodeId) { return episodeId + 1000; }
    static int GetStarChestMiddleRewardId(int episodeId) { return episodeId + 100; }

private:
    static void Send(Json row);
};

// Nothing reports it yet.
class CompleteTask {
public:
    static void LogTask(int starCount, int taskCost, int taskId, int day);
};
