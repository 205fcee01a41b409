/*
 * Sells a booster for diamonds, from the tap to the player's stock. OnBuyClick starts
 * diamondsCheck_ with Pay as its next step, Pay asks the wallet, and the answer goes two ways: to
 * OnBuyComplete for the dialog and to GiveBooster for the goods. They are separate because the
 * answer may come when the dialog is gone, and giving needs only the transaction. Both the answer
 * and the hiding of the dialog finish the check.
 */
#include "shop/store/BuyBoosterDialog.h"

#include "analytics/GameEconomy.h"
#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/UserData.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/types/WorldType.h"
#include "foundation/utils/TextUtils.h"
#include "notifications/NotificationCenter.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/Location.h"
#include "shop/items/ItemHelper.h"
#include "shop/items/ItemTransaction.h"
#include "shop/store/StoreController.h"
#include "views/ScreenUpdateManager.h"
#include "views/UIManager.h"
#include "views/dialogs/OkDialog.h"
#include "views/transitions/AnimateTransition.h"

COMPONENT(BuyBoosterDialog, BaseDialog)
    .Needs("closeButton", &BuyBoosterDialog::closeButton)
    .Needs("buyButton", &BuyBoosterDialog::buyButton)
    .Needs("price", &BuyBoosterDialog::price)
    .Needs("boosterName", &BuyBoosterDialog::boosterName)
    .Needs("count", &BuyBoosterDialog::count)
    .Needs("boosterDescript", &BuyBoosterDialog::boosterDescript)
    .Needs("boostersIcons", &BuyBoosterDialog::boostersIcons);

namespace {

constexpr const char* kKitchenScreen = "KitchenScreen";

// Gives a translation key, not the text. An item that isn't listed gets the key of the first
// description, so the label is never left without one.
const char* GetDescriptionTranslation(ItemType type) {
    switch (type) {
        case ItemType::HummerBooster:
            return "TXT_Booster3Descr";
        case ItemType::AreaPlusLinePrelevelBooster:
            return "TXT_Booster2Descr";
        case ItemType::ColorPrelevelBooster:
            return "TXT_Booster5Descr";
        case ItemType::SwapBooster:
            return "TXT_Booster_Descr";
        case ItemType::HorizontalBombBooster:
            return "TXT_Booster4Descr";
        case ItemType::VerticalBombBooster:
            return "TXT_Booster6Descr";
        default:
            return "TXT_Booster1Descr";
    }
}

StatisticLogLocations PlaceOfPurchase() {
    // The screen is asked before the level, so a purchase on the main menu or in the kitchen
    // counts as PRELEVEL even if a level exists.
    for (const char* screen : {ScreenUpdateManager::SCREEN_MAIN_MENU, kKitchenScreen})
        if (ScreenUpdateManager::IsCurrentScreen(screen)) return StatisticLogLocations::PRELEVEL;
    const Location* level = App::Location();
    if (!level) return StatisticLogLocations::HOME;
    bool isDecoration = level->model->locationData->levelData->WorldNum() == static_cast<int>(WorldType::decoration);
    return isDecoration ? StatisticLogLocations::DECO_IN_LEVEL : StatisticLogLocations::IN_LEVEL;
}

// What was spent pays, whatever has become of the dialog.
void GiveBooster(const ItemTransaction& item) {
    auto type = BoosterData::GetBoosterByItemData(item.itemType);
    if (!type) return Log::Error(" Try buy non booster {0}", EnumName(item.itemType));
    int amount = item.count.Value();
    if (auto booster = App::Models().user->GetBoosterData(*type)) booster->AddBooster(amount);
    // Taken before the booster is activated, so that nothing the activation changes can alter the
    // place that is logged.
    StatisticLogLocations place = PlaceOfPurchase();
    App::Controllers().boosterController->ActivateBooster(*type);
    // Boosters are numbered from one here: the type with the value 0 is logged as 1.
    GameEconomy::LogSpent(ItemType::Diamonds, item.FullPrice(), static_cast<int>(*type) + 1, amount, place);
    App::Controllers().statisticController->LogDiamondsSpent();
    NotificationCenter::Instance().boostersSeenButNotPurchased = false;
}

}  // namespace

void BuyBoosterDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    AddController(*buyButton, [this] { OnBuyClick(); });
}

void BuyBoosterDialog::OnInitialize() {
    // The dialog must have been given a transaction by now, since it is read at once.
    const ItemTransaction& item = *contextData;
    price->text = TextUtils::Format(item.FullPrice());
    count->text = "x" + TextUtils::Format(item.count.Value());
    boosterDescript->originText = GetDescriptionTranslation(item.itemType);
    boosterDescript->ApplyTranslations();
    boosterName->originText = ItemHelper::GetNameTranslation(item.itemType);
    boosterName->ApplyTranslations();
    // Goes through all the icons, so that one left on for another booster is switched off.
    for (const auto& [type, icon] : boostersIcons) icon->SetActive(type == item.itemType);
    // Stays set when the player leaves without buying; GiveBooster clears it.
    NotificationCenter::Instance().boostersSeenButNotPurchased = true;
}

void BuyBoosterDialog::OnBuyClick() {
    // Once the dialog is closing, OnHideBegin may have finished the check already, and a late tap
    // would start a new one.
    if (!IsClosing()) diamondsCheck_.Start([this] { Pay(); });
}

void BuyBoosterDialog::Pay() {
    // The callback holds its own share of the transaction, which therefore outlives the dialog,
    // while self is tested before use because the dialog may not.
    App::Models().user->coins->UseDiamonds(contextData->FullPrice(),
                                           [self = Ref(this), item = contextData](UseDiamondsCallbackResult result) {
                                               using enum UseDiamondsCallbackResult;
                                               if (self) self->OnBuyComplete(result);
                                               // NoInternet counts as paid, just like Success.
                                               // After NotEnought or Error nothing is given.
                                               if (result == Success || result == NoInternet) GiveBooster(*item);
                                           });
}

void BuyBoosterDialog::OnBuyComplete(UseDiamondsCallbackResult result) {
    diamondsCheck_.Finish();
    // Returns without Close, unlike the other results, so the offer isn't withdrawn while the
    // player gets more diamonds.
    if (result == UseDiamondsCallbackResult::NotEnought) {
        App::Controllers().store->OpenForMissingDiamonds(StatisticLogLocations::BUY_BOOSTERS_DIALOG);
        return;
    }
    // Only Error brings up the message. With NoInternet the booster is given all the same, so the
    // dialog just closes.
    if (result == UseDiamondsCallbackResult::Error) UIManager::OpenDialog<NoInternetDialog>();
    Close();
}

// However it closes, nothing is spent from now on.
void BuyBoosterDialog::OnHideBegin() {
    diamondsCheck_.Finish();
    DataContextDialog::OnHideBegin();
}

// The close button, the back button and a finished purchase all come through here, and so leave
// with the same transition.
void BuyBoosterDialog::Close() { DataContextDialog::Close<AnimateTransition>(); }
