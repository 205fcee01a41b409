// Samples of what is sold and given away.

#include <memory>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "data/AppData.h"
#include "data/SmartDailyBonusConfig.h"
#include "data/config/IAPSaleData.h"
#include "engine/base/Error.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "robot/DialogSamples.h"
#include "shop/bonus/DailyBonusDialog.h"
#include "shop/bonus/DailyBonusStreak.h"
#include "shop/catalogue/BoosterStoreData.h"
#include "shop/gifts/BatchDialog.h"
#include "shop/items/ItemHelper.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/IAPDataController.h"
#include "shop/offers/StarterPacksController.h"
#include "shop/store/BuyBoosterDialog.h"
#include "shop/store/PurchasedDialog.h"
#include "shop/store/RemoveADSDialog.h"
#include "shop/store/StoreController.h"
#include "views/UIManager.h"

namespace {

void ShowAwesomeDeal() {
    // Read once, so that start and end are counted from the same moment. The deal lasts 0.3 days,
    // that is 7 hours and 12 minutes.
    Date now = ServerTime::UtcNow();
    auto deal = std::make_shared<IAPSaleData>(Json{{"product", "wv_diamonds_4"},
                                                   {"oldprice", 39.99},
                                                   {"newprice", 19.99},
                                                   {"discount", 50},
                                                   {"start", now.ToIso()},
                                                   {"end", now.AddDays(0.3).ToIso()}});
    UIManager::OpenDialog<AwesomeDealDialog>()->Initialize(deal);
}

// The one of the configuration with that number, from 0.
template <int number>
void ShowStarterPack() {
    const auto& offers = App::Controllers().starterPacksController->StarterPacksOffers();
    // There may be no offers at all, or fewer than asked for: number 2 needs at least three packs.
    if (!offers || offers->packs.size() <= number) throw Error("The configuration has no such pack.");
    App::Controllers().starterPacksController->ShowStarterPack(offers->packs[number], false);
}

// Counts from 0, like the starter packs.
template <int number>
void ShowSpecialOffer() {
    App::Controllers().iapDataController->ForceSetSpecialOffer(number);
}

// Hands the day straight to the dialog. The player's saved bonus isn't touched, unlike with the
// command "bonus".
template <int day>
void ShowDailyBonus() {
    UIManager::OpenDialog<DailyBonusDialog>()->Initialize(
        {.day = day, .lastCollectedDate = ServerTime::Now().Midnight()});
}

void ShowStreak() {
    // The dialog of day 5 has to be open first: the streak is put into its panel.
    ShowDailyBonus<5>();
    // The top dialog is the one that the line before has just opened.
    SceneObject& panel = *UIManager::DialogManager().TopDialog()->Object().Find("Panel");
    auto& streak =
        *Resources::Load<Template>("Prefabs/UIComponents/Bonus/Streak")->Copy(&panel).Get<DailyBonusStreak>();
    // The streak gets its days and its reward data before the reward is added to it.
    streak.Init(5, SmartDailyBonusConfig::Streak());
    streak.AddStreakReward();
}

template <int kinds>
void ShowPurchase() {
    std::vector<Award> bought{{ItemType::Diamonds, 28000},          {ItemType::LivesUnlimited, 720},
                              {ItemType::HummerBooster, 4},         {ItemType::FlyPlusLinePrelevelBooster, 5},
                              {ItemType::ColorPrelevelBooster, 5},  {ItemType::AreaPlusLinePrelevelBooster, 5},
                              {ItemType::HorizontalBombBooster, 5}, {ItemType::VerticalBombBooster, 4}};
    // Keeps the first entries of the list, so their order decides what each sample shows: 1 leaves
    // only the diamonds, 5 goes on to the colour booster, 8 keeps everything. A larger number
    // would add empty awards.
    bought.resize(kinds);
    PurchasedDialog::Show(bought);
}

// What stands behind the slash tells variants of one dialog apart. For offers and packs these
// numbers start at 1 and the template arguments at 0, so "StarterPackDialog/2" shows pack 1; for
// the daily bonus the number is the day itself. The table is filled before the game runs, so the
// entries are functions, and controllers and models are asked for only when a sample is opened.
const bool kShopDialogs = DialogSamples::Add({
    {"AwesomeDealDialog", &ShowAwesomeDeal},
    {"BatchDialog",
     [] { UIManager::OpenDialog<BatchDialog>()->Initialize(ItemHelper::GetItemsFromGift("[0:100]")[0]); }},
    {"BuyBoosterDialog",
     [] {
         // Takes the booster from the store's own list, so the dialog shows the item as the
         // running game has it.
         UIManager::OpenDialog<BuyBoosterDialog>()->Initialize(
             App::Models().boosterStore->GetItemByBoosterType(BoosterType::HummerBooster));
     }},
    {"DailyBonusDialog", &ShowDailyBonus<1>},
    {"DailyBonusDialog/2", &ShowDailyBonus<2>},
    {"DailyBonusDialog/3", &ShowDailyBonus<3>},
    {"DailyBonusDialog/4", &ShowDailyBonus<4>},
    {"DailyBonusDialog/5", &ShowDailyBonus<5>},
    {"DailyBonusDialog/Streak", &ShowStreak},
    {"PurchasedDialog", &ShowPurchase<1>},
    {"PurchasedDialog/Pack", &ShowPurchase<5>},
    {"PurchasedDialog/Most", &ShowPurchase<8>},
    {"RemoveADSDialog", &DialogSamples::Open<RemoveADSDialog>},
    {"SpecialOffersPaidDialog", &ShowSpecialOffer<0>},
    {"SpecialOffersPaidDialog/2", &ShowSpecialOffer<1>},
    {"SpecialOffersPaidDialog/3", &ShowSpecialOffer<2>},
    {"SpecialOffersPaidDialog/4", &ShowSpecialOffer<3>},
    {"StarterPackDialog", &ShowStarterPack<0>},
    {"StarterPackDialog/2", &ShowStarterPack<1>},
    {"StarterPackDialog/3", &ShowStarterPack<2>},
    {"StoreDialog", [] { App::Controllers().store->OpenStoreDialog(StatisticLogLocations::LEVEL_MAP); }},
});

}  // namespace
