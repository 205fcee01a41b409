/*
 * Records what players spend, buy and get as rows for the database. The three Log methods build a
 * row with EconomyRow, and Send drops it if the item isn't counted, or else adds the player's
 * state and saves it. CompleteTask::LogTask writes finished tasks by a way of its own, without
 * Send.
 */
#include "analytics/GameEconomy.h"

#include <utility>

#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/SettingsData.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "foundation/utils/StringUtil.h"

namespace {

// The numbers go into the rows as the action, so changing one would make new rows disagree with
// those already saved.
enum class EconomyAction { Spent = 1, Bought = 2, Got = 3 };

// The ids are written out rather than taken from ItemType, so that enum can be reordered without
// changing what the rows mean. Each id has to be unique, and 0 is reserved for items that aren't
// counted.
int EconomyId(ItemType type) {
    switch (type) {
        case ItemType::Diamonds:
            return 1;
        case ItemType::HummerBooster:
            return 2;
        case ItemType::BombBooster:
            return 3;
        case ItemType::VerticalBombBooster:
            return 4;
        case ItemType::HorizontalBombBooster:
            return 5;
        case ItemType::FlyPlusLinePrelevelBooster:
            return 6;
        case ItemType::AreaPlusLinePrelevelBooster:
            return 7;
        case ItemType::Stars:
            return 8;
        case ItemType::Lives:
            return 9;
        case ItemType::ColorPrelevelBooster:
            return 10;
        case ItemType::LivesUnlimited:
            return 11;
        case ItemType::Ads:
            return 12;
        case ItemType::SwapBooster:
            return 13;
        case ItemType::EnergyUnlimited:
            return 14;
        case ItemType::IceSculptureGift1:
            return 31;
        case ItemType::IceSculptureGift2:
            return 32;
        case ItemType::IceSculptureGift3:
            return 33;
        case ItemType::LevelUpGift:
            return 51;
        case ItemType::KitchenEvent:
            return 61;
        case ItemType::KitchenLifeUnlimited:
            return 62;
        default:
            // A new item type ends up here, with a warning and no rows, until it gets a case of
            // its own.
            Log::Warning("The economy doesn't count {}.", EnumName(type));
            return 0;
    }
}

Json EconomyRow(EconomyAction action, EconomyItem item, int itemAmount, StatisticLogLocations location) {
    return {{"action", action}, {"location", location}, {"itemType", item.id}, {"itemAmount", itemAmount}};
}

}  // namespace

EconomyItem::EconomyItem(ItemType type) : id(EconomyId(type)) {}

// Only these rows carry a price. Its type is a plain number that is stored as given: it doesn't
// pass through EconomyId, so an uncounted price type isn't noticed here.
void GameEconomy::LogSpent(EconomyItem item, int itemAmount, int pType, int pAmount, StatisticLogLocations location) {
    Json row = EconomyRow(EconomyAction::Spent, item, itemAmount, location);
    row["itemPType"] = pType;
    row["itemPAmount"] = pAmount;
    Send(std::move(row));
}

void GameEconomy::LogBought(EconomyItem item, int itemAmount, StatisticLogLocations location) {
    Send(EconomyRow(EconomyAction::Bought, item, itemAmount, location));
}

void GameEconomy::LogGot(EconomyItem item, int itemAmount, StatisticLogLocations location) {
    Send(EconomyRow(EconomyAction::Got, item, itemAmount, location));
}

void GameEconomy::Send(Json row) {
    // An id of 0 comes from a type that EconomyId doesn't know. The warning was given when the
    // EconomyItem was made, so the row is dropped silently.
    if (row["itemType"] == 0) return;
    const LocalSaveData& save = App::SaveData();
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    const LastPlayedData& played = save.lastPlayedLevelData;
    // This is the level played last, whatever the player is doing when the item changes hands.
    row["levelNum"] = played.levelNum;
    row["levelMode"] = App::Controllers().statisticController->LevelMode();
    row["installDate"] = StringUtil::ToParseDateFormat(save.installDate.Value());
    row["isPaid"] = cloud.wasAnyPurchase;
    // Losses are looked up by level number for the main world only. For level 12 of another world
    // the row says 0, not the losses of the main world's level 12.
    row["loses"] = played.world == WorldType::main ? save.GetLosesCount(played.levelNum) : 0;
    row["platform"] = App::Models().settings->platformId;
    row["sessionNum"] = save.sessionCount.Value();
    cloud.Db().SaveEconomyData(std::move(row));
}

// Each call saves a row, with the type and the location fixed. The fields about the player are
// filled in here separately from GameEconomy::Send, so a change to the format of installDate, for
// example, has to be made in both places.
void CompleteTask::LogTask(int starCount, int taskCost, int taskId, int day) {
    const LocalSaveData& save = App::SaveData();
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    cloud.Db().SaveTasksData({{"type", 1},
                              {"stars", starCount},
                              {"location", StatisticLogLocations::LEVEL_MAP},
                              {"cost", taskCost},
                              {"task", taskId},
                              {"day", day},
                              {"levelNum", save.lastPlayedLevelData.levelNum},
                              {"installDate", StringUtil::ToParseDateFormat(save.installDate.Value())},
                              {"isPaid", cloud.wasAnyPurchase},
                              {"platform", App::Models().settings->platformId}});
}
