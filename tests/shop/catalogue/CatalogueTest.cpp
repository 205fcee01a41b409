/*
 * Checks the shop's catalogue as it is loaded from the real assets, and the code that reads and
 * replaces its entries. Catalogue puts the asset root in place for the length of a test and gives
 * access to the shared store. Some tests walk the shipped entries for consistency and fair prices,
 * while others build entries from small pieces of Json, so a failure may lie in the data as well
 * as in the code.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>
#include <set>

#include "app/App.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "engine/base/Error.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"
#include "shop/catalogue/BoosterStoreData.h"
#include "shop/catalogue/StoreData.h"

using testing::ElementsAre;

namespace {

struct Catalogue {
    // The frame loop is reset on both sides of a test, so that neither inherits what the other
    // left running.
    Catalogue() {
        FrameLoop::ResetAll();
        Resources::AddRoot(ASSETS);
    }
    ~Catalogue() {
        FrameLoop::ResetAll();
        Resources::RemoveRoot(ASSETS);
    }
    // Member initialisers run before the constructor's body, so the tests rely on this store
    // staying the same object across ResetAll.
    StoreData& store = *App::Models().store;
};

// All of these offers have the same purchase type, so the id alone tells them apart.
StoreData::Entry Offer(const std::string& id) {
    return std::make_shared<StorePurchaseData>(
        Json{{"storeId", id}, {"purchaseType", "SpecialOffer1"}, {"isSuperDeal", false}});
}

// In diamonds. Lives are left out: nobody buys them one by one.
double WorthOf(const StorePurchaseData& pack) {
    double worth = 0;
    for (const auto& [type, count] : pack.items) {
        auto booster = BoosterData::GetBoosterByItemData(type);
        // Stays null for an item that is no booster and for a booster that isn't sold singly; such
        // items add nothing. A pack of 500 diamonds and 2 boosters at 100 each is worth 700.
        auto single = booster ? App::Models().boosterStore->GetItemByBoosterType(*booster) : nullptr;
        if (type == ItemType::Diamonds) worth += count;
        if (single) worth += single->price.Value() * count;
    }
    return worth;
}

}  // namespace

TEST(Catalogue, HasWhatTheGameSells) {
    Catalogue game;
    std::set<std::string> ids;
    for (const StoreData::Entry& entry : game.store.ConsumablePurchases) {
        EXPECT_TRUE(ids.insert(entry->storeId).second) << entry->storeId << " is there twice";
        EXPECT_EQ(entry->freePurchase, entry->defaultPriceString == 0) << entry->storeId;
        for (const auto& [type, count] : entry->items) {
            auto booster = BoosterData::GetBoosterByItemData(type);
            EXPECT_TRUE(!booster || BoosterData::GetBoosterAvailableLevel(*booster) > 0)
                << entry->storeId << " has a booster that no level brings";
        }
    }
    for (int i = 0; i < 6; ++i)
        EXPECT_EQ(static_cast<int>(game.store.ConsumablePurchases.at(static_cast<size_t>(i))->purchaseType), 20 + i)
            << "the shop shows the first six as diamonds";
    for (int type : {40, 51, 61, 62, 63, 64, 65, 66, 71, 72, 73, 81, 82, 83, 84, 85, 86, 101, 102})
        EXPECT_TRUE(game.store.GetDataByType(static_cast<StorePurchaseType>(type))) << type;
    EXPECT_EQ(game.store.GetPurchaseType("wv_golden_pot"), StorePurchaseType::PotEventPack);
}

TEST(Catalogue, GivesMoreForMoreMoney) {
    Catalogue game;
    // Two rows of six packs, types 20 to 25 and 81 to 86, are compared each within itself. Both
    // the price and the worth per unit of money must rise strictly: if one pack gives 200 diamonds
    // per dollar, exactly 200 in the next one fails.
    for (int first : {20, 81}) {
        double price = 0, worth = 0;
        for (int type = first; type < first + 6; ++type) {
            auto pack = game.store.GetDataByType(static_cast<StorePurchaseType>(type));
            EXPECT_GT(pack->defaultPriceString, price);
            EXPECT_GT(WorthOf(*pack) / pack->defaultPriceString, worth) << pack->storeId;
            price = pack->defaultPriceString;
            worth = WorthOf(*pack) / price;
        }
    }
}

TEST(Catalogue, ReadsItsEntries) {
    Json pack = {{"storeId", "pack"}, {"price", 4.99}, {"purchaseType", "CommonPack3"}, {"isSuperDeal", false}};
    pack["items"] = {{{"itemType", "Diamonds"}, {"count", 500}},
                     {{"itemType", "LivesUnlimited"}, {"count", 60}, {"LocalizedCount", "1 h"}}};
    StorePurchaseData read(pack);
    EXPECT_EQ(static_cast<int>(read.purchaseType), 83);
    EXPECT_EQ(read.defaultPriceString, 4.99);
    EXPECT_EQ(read.CountOf(ItemType::Diamonds), 500);
    // Only the lives carry a LocalizedCount, so the diamonds leave no entry here.
    EXPECT_EQ(read.itemsLocalization.size(), 1u);
    // A type may come as a name or as its number written in text.
    pack["purchaseType"] = "84";
    EXPECT_EQ(StorePurchaseData(pack).purchaseType, StorePurchaseType::CommonPack4);

    std::map<std::string, Json> faults = {{"purchaseType", "CommonPack7"}, {"storeId", nullptr}};
    for (const auto& [key, value] : faults) {
        // A fresh copy each time, so that an entry has one fault and the throw can be put down to
        // that key.
        Json faulty = pack;
        faulty[key] = value;
        EXPECT_THROW(StorePurchaseData{faulty}, Error) << key;
    }
    pack["items"].push_back(pack["items"][0]);
    EXPECT_THROW(StorePurchaseData{pack}, Error) << "an item twice";
}

TEST(Catalogue, TakesOffersInPlaceOfThoseWithTheirIds) {
    Catalogue game;
    // "a" is there twice to show that an incoming offer removes all entries with its id. The
    // untouched "b" and "c" keep their order, the new ones go to the end, and the listeners hear
    // of it once for the whole batch.
    game.store.ConsumablePurchases = {Offer("a"), Offer("b"), Offer("a"), Offer("c")};
    int updates = 0;
    game.store.OnUpdated.Add(nullptr, [&] { ++updates; });
    game.store.UpdatePurchases({Offer("a"), Offer("d")});
    std::vector<std::string> ids;
    for (const StoreData::Entry& entry : game.store.ConsumablePurchases) ids.push_back(entry->storeId);
    EXPECT_THAT(ids, ElementsAre("b", "c", "a", "d"));
    EXPECT_EQ(updates, 1);
}
