// Opens dialogs with sample data, so that each can be looked at before the game has come to it.

#include <map>

#include "ads/CrossPromoAdsDialog.h"
#include "ads/StandInAdDialog.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "board/config/LocationData.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "data/UserData.h"
#include "data/config/IAPSaleData.h"
#include "engine/base/Error.h"
#include "foundation/localisation/Language.h"
#include "foundation/types/WorldType.h"
#include "robot/Robot.h"
#include "rules/level/CompleteLevelData.h"
#include "screens/chests/StarChestGiftDialog.h"
#include "screens/chests/StarChestHelperDialog.h"
#include "screens/chests/StarChestRewardDialog.h"
#include "screens/chests/StarChestsManager.h"
#include "screens/complete/CompleteLevelDialog.h"
#include "screens/level/ExitAppConfirmDialog.h"
#include "screens/level/LocationScreen.h"
#include "screens/lives/LivesController.h"
#include "screens/map/MainMenuScreen.h"
#include "screens/pause/AllLevelsDoneDialog.h"
#include "screens/pause/ConfirmExitDialog.h"
#include "screens/pause/PauseDialog.h"
#include "screens/prefail/PredefeatReAskDialog.h"
#include "screens/prefail/PrefailDialog.h"
#include "screens/prelevel/PreLevelDialog.h"
#include "screens/prelevel/PreLevelEvents.h"
#include "shop/bonus/DailyBonusDialog.h"
#include "shop/catalogue/BoosterStoreData.h"
#include "shop/gifts/BatchDialog.h"
#include "shop/items/ItemHelper.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/IAPDataController.h"
#include "shop/offers/StarterPackDialog.h"
#include "shop/offers/StarterPacksController.h"
#include "shop/store/BuyBoosterDialog.h"
#include "shop/store/RemoveADSDialog.h"
#include "shop/store/StandInPurchaseDialog.h"
#include "shop/store/StoreController.h"
#include "social/facebook/StandInLoginDialog.h"
#include "views/UIManager.h"
#include "views/dialogs/ConfirmDialogController.h"
#include "views/dialogs/ContactSupportDialog.h"
#include "views/dialogs/DownloadDialogs.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/InfoDialog.h"
#include "views/dialogs/LoadProgressDialog.h"
#include "views/dialogs/NativeDialogPP.h"
#include "views/dialogs/NativeInfoDialog.h"
#include "views/dialogs/NotEnoughDiskSpaceDialog.h"
#include "views/dialogs/NotificationDialog.h"
#include "views/dialogs/OkDialog.h"
#include "views/dialogs/RateUsController.h"
#include "views/dialogs/SettingsDialog.h"
#include "views/dialogs/SettingsPlayerInfoDialog.h"
#include "views/dialogs/UpdateGameDialog.h"

namespace {

using Icon = ConfirmDialog::IconType;

// For dialogs that need no data. Each instance is a plain function, so its address fits into the
// table of samples.
template <class Dialog>
void Open() {
    UIManager::OpenDialog<Dialog>();
}

// Opens the confirm dialog through its controller. What prepare adds, such as a win streak, has to
// be there before OpenConfirmDialog, so it runs first. The controller lives only as long as this
// call.
void AskToLeave(Icon icon, const char* text, const std::function<void(ConfirmDialogController&)>& prepare = {}) {
    ConfirmDialogController controller;
    // Without a prepare the function is empty, and calling it would throw std::bad_function_call.
    if (prepare) prepare(controller);
    controller.OpenConfirmDialog(icon, text, "exit_lvl_btn", "btn_cancel", {});
}

// The texts are keys, hence useTranslation. The buttons get empty callbacks, so a press sets off
// nothing of the sample's own.
void ShowNative() {
    NativeInfoDialogData data{.title = "exit_game", .description = "TXT_CrashReports", .useTranslation = true};
    data.AddButton("BTN_Yes", {}, true);
    data.AddButton("BTN_No", {}, true);
    UIManager::OpenDialog<NativeInfoDialog>()->Initialize(data);
}

// Fits each dialog whose Initialize takes these same fields. The label of the button is translated
// here, before it is handed over, and its callback is empty.
template <class Dialog>
void AskForConsent() {
    UIManager::OpenDialog<Dialog>()->Initialize(
        {.okButton = {Language::Translate("Accept_txt_btn"), {}, true}, .linkActions = {}});
}

// A download that stands still, so that the dialog looks the same each time: 5 of 12 MB is 0.4167,
// given as 0.42. Nothing is loaded behind it, so the calls to start or finish do nothing.
class HalfADownload : public BundleDownloads {
public:
    std::optional<BundleDownload> Current() const override { return BundleDownload{0.42f, "5 / 12 MB"}; }
    int CountOfDownloadingBundles() const override { return 3; }
    void StartDownloadingAllBundles() override {}
    void OnBundleLoaded() override {}
    void AllBundlesLoadingCompleted() override {}
};

template <class Dialog>
void ShowDownload() {
    UIManager::OpenDialog<Dialog>()->Initialize(std::make_shared<HalfADownload>());
}

// Shows the middle gift of the star chest that is current when the command comes, so what one sees
// depends on the player's progress.
void ShowChestGift() {
    EventGiftDialogData gift;
    // Each award is copied into an object of its own, so the gift shares none with the data of the
    // chest.
    for (const Award& award : App::StarChestsManager()->CurrentStarChestData()->middleGiftAwards)
        gift.awards.push_back(std::make_shared<Award>(award));
    UIManager::OpenDialog<StarChestGiftDialog>(DialogOrderLevel::OverAll)->Initialize(gift);
}

// For dialogs that belong to a level being played, as they are given its screen. The cast gives
// null for another screen, such as the map, and also when there is none; the Error then comes
// before a dialog is opened.
template <class Dialog>
void AskToLeaveLevel() {
    auto* screen = dynamic_cast<LocationScreen*>(UIManager::ScreenManager().CurrentScreen());
    if (!screen) throw Error("This one needs a level.");
    UIManager::OpenDialog<Dialog>()->Initialize(Ref(screen));
}

// The level that the saved progress leads to, in the main world, so the samples built on it change
// as the player gets on.
std::shared_ptr<LocationData> NextLevel() {
    return App::Models().map->GetLocationByNum(WorldType::main, App::SaveData().NextLevel());
}

void ShowLostLevel() {
    auto level = NextLevel();
    // Marked as failed before the dialog is given the level, since that mark is all that sets this
    // sample apart.
    level->isFail = true;
    UIManager::OpenDialog<PreLevelDialog>()->Initialize(level);
}

// Overrides only the question for a competition; the rest is answered as PreLevelEvents does by
// itself.
class SampleCompetition : public PreLevelEvents {
public:
    std::optional<Competition> ActiveCompetition() const override { return Competition{5, 2}; }
};

void ShowLevelOfCompetition() {
    // Has to be set before the dialog is opened, so that the dialog finds the competition when it
    // asks for the current events.
    PreLevelEvents::SetCurrent(std::make_shared<SampleCompetition>());
    MainMenuScreen::ShowNextLevelDialog();
}

// Makes up the result by hand, so no level has to be won first. Only the score, the win and the
// level are set; the other fields keep their defaults.
void ShowWonLevel() {
    auto result = std::make_shared<CompleteLevelData>();
    result->score = 49850;
    result->win = true;
    result->location = NextLevel();
    UIManager::OpenDialog<CompleteLevelDialog>()->Initialize(result);
}

// Opens the offer of more moves over a running level and returns the dialog, so that AskAgain can
// go on with it. The reference is good only while that dialog exists.
PrefailDialog& OfferMoves(int offer, bool isHardLevel = false) {
    if (!dynamic_cast<LocationScreen*>(UIManager::ScreenManager().CurrentScreen()))
        throw Error("This one needs a level.");
    auto* dialog = UIManager::OpenDialog<PrefailDialog>();
    // Comes before Initialize, like the same field in ShowPreDefeat, so that the dialog is filled
    // with it in place.
    dialog->isHardLevel = isHardLevel;
    dialog->Initialize(offer);
    return *dialog;
}

// The second question lies over the first offer, so that one is opened first and lends its canvas
// of buttons. Through OfferMoves this sample needs a level too, and throws without one.
void AskAgain() {
    PrefailDialog& offer = OfferMoves(2);
    auto* dialog = UIManager::OpenDialog<PredefeatReAskDialog>();
    dialog->SetCanvasesOverride(offer.buttonsCanvas);
    dialog->SetWinStreak({ElementType::RowBomb, ElementType::ColorBomb});
    dialog->SetCompetition({ElementType::Simple, 2, 3});
}

// Brings the player's own lives, not a copy, to the wanted state and then lets LivesController
// open the dialog. The changed lives remain after the dialog is closed.
void ShowLives(int count, int unlimitedMinutes = 0) {
    LivesData& lives = *App::Models().user->lives;
    // Clears what an earlier sample may have left, such as the 185 minutes of
    // MoreLivesUnlimitedDialog, so that each sample starts from the same state.
    lives.ClearUnlimitedLives();
    lives.Refill();
    // Lives are only taken away here, one a round. If Refill gives 5, a count of 3 takes two
    // rounds, and a count of 5 none.
    while (lives.Lives() > count) {
        lives.UseLive();
        lives.ResetUsedLives();
    }
    // Added last, so that the lives are counted down before unlimited time runs. The 185 minutes
    // of the sample are 3 hours and 5 minutes; 0 adds nothing.
    if (unlimitedMinutes > 0) lives.AddUnlimitedTime(static_cast<uint32_t>(unlimitedMinutes), false);
    LivesController::OpenLivesDialog();
}

void ShowAwesomeDeal() {
    // Read once, so that start and end are reckoned from the same moment. The deal runs from now
    // for 0.3 days, which is 7 hours and 12 minutes.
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
    // There may be no offers at all, so that is tested before their size. With two packs the
    // numbers 0 and 1 pass, and 2 is refused.
    if (!offers || offers->packs.size() <= number) throw Error("The configuration has no such pack.");
    App::Controllers().starterPacksController->ShowStarterPack(offers->packs[number], false);
}

// Goes through the controller and opens no dialog itself. Numbers count from 0 but the samples
// from 1, so "SpecialOffersPaidDialog/4" is number 3.
template <int number>
void ShowSpecialOffer() {
    App::Controllers().iapDataController->ForceSetSpecialOffer(number);
}

// Each day gets the same date of the last collection, today's midnight by the server's clock, so
// the samples differ only in the day.
template <int day>
void ShowDailyBonus() {
    UIManager::OpenDialog<DailyBonusDialog>()->Initialize(
        {.day = day, .lastCollectedDate = ServerTime::Now().Midnight()});
}

// Maps what one types to the function that opens it. A part behind a slash is another state of the
// same dialog. Some samples need more than a running game: a level for the Prefail and exit
// dialogs, a configuration for the starter packs. A new lambda must capture nothing, or it won't
// convert to a plain function pointer.
const std::map<std::string, void (*)()> kSamples = {
    {"AllLevelsDoneDialog", &Open<AllLevelsDoneDialog>},
    {"AwesomeDealDialog", &ShowAwesomeDeal},
    {"BatchDialog",
     [] { UIManager::OpenDialog<BatchDialog>()->Initialize(ItemHelper::GetItemsFromGift("[0:100]")[0]); }},
    {"CompleteLevelDialog", &ShowWonLevel},
    {"BuyBoosterDialog",
     [] {
         // The item is looked up in the booster store by its type, so the dialog shows what the
         // store holds and no made-up data.
         UIManager::OpenDialog<BuyBoosterDialog>()->Initialize(
             App::Models().boosterStore->GetItemByBoosterType(BoosterType::HummerBooster));
     }},
    {"ConfirmDialog", [] { AskToLeave(Icon::Default, "exit_lvl_dial_unlim"); }},
    {"ConfirmDialog/Lives", [] { AskToLeave(Icon::Lives, "exit_lvl_dial_main"); }},
    {"ConfirmDialog/Events",
     [] {
         // The main text is empty because each event brings its own. This sample adds two, a win
         // streak and a competition, to show them together.
         AskToLeave(Icon::Default, "", [](ConfirmDialogController& controller) {
             controller.AddWinStreak({ElementType::RowBomb, ElementType::ColorBomb}, "exit_lvl_dial_event");
             controller.AddCompetition({ElementType::Simple, 2, 3}, "exit_lvl_dial_event");
         });
     }},
    {"ConfirmDialog/Kitchen",
     [] {
         AskToLeave(Icon::Default, "",
                    [](ConfirmDialogController& controller) { controller.AddKitchen("exit_lvl_dial_event"); });
     }},
    {"ConfirmExitDialog", &AskToLeaveLevel<ConfirmExitDialog>},
    {"ContactSupportDialog", &Open<ContactSupportDialog>},
    {"CrossPromoAdsDialog", [] { UIManager::OpenDialog<CrossPromoAdsDialog>()->Initialize(""); }},
    {"DailyBonusDialog", &ShowDailyBonus<1>},
    {"DailyBonusDialog/2", &ShowDailyBonus<2>},
    {"DailyBonusDialog/3", &ShowDailyBonus<3>},
    {"DailyBonusDialog/4", &ShowDailyBonus<4>},
    {"DailyBonusDialog/5", &ShowDailyBonus<5>},
    {"DownloadingAllDataDialog", &ShowDownload<DownloadingAllDataDialog>},
    {"ExitAppConfirmDialog", &AskToLeaveLevel<ExitAppConfirmDialog>},
    {"GameBlockerDialog", &Open<GameBlockerDialog>},
    {"InfoDialog", [] { UIManager::OpenDialog<InfoDialog>()->Initialize("cant_watch"); }},
    {"InfoOfDownloadingDialog", &ShowDownload<InfoOfDownloadingDialog>},
    {"LoadProgressDialog",
     [] { UIManager::OpenDialog<LoadProgressDialog>()->Initialize({.maxDoneLevel = 126, .diamonds = 12500}); }},
    {"MoreLivesDialog", [] { ShowLives(0); }},
    {"MoreLivesDialog/Some", [] { ShowLives(3); }},
    {"MoreLivesFullDialog", [] { ShowLives(5); }},
    {"MoreLivesUnlimitedDialog", [] { ShowLives(5, 185); }},
    {"NativeConsentDialog", &AskForConsent<NativeConsentDialog>},
    {"NativeDialogPP", &AskForConsent<NativeDialogPP>},
    {"NativeDialogPPU", &AskForConsent<NativeDialogPPU>},
    {"NativeDialogPS", &AskForConsent<NativeDialogPS>},
    {"NativeInfoDialog", &ShowNative},
    {"NoInternetDialog", &Open<NoInternetDialog>},
    {"NotEnoughDiskSpaceDialog", &Open<NotEnoughDiskSpaceDialog>},
    {"NotificationDialog", &Open<NotificationDialog>},
    {"OkDialog", [] { UIManager::OpenDialog<OkDialog>()->Initialize(LocalizationFieldKey::purchase_success); }},
    {"PauseDialog", &Open<PauseDialog>},
    {"PredefeatReAskDialog", &AskAgain},
    {"PrefailDialog", [] { OfferMoves(1); }},
    {"PrefailDialog/Bombs", [] { OfferMoves(4); }},
    {"PrefailDialog/Hard", [] { OfferMoves(2, true); }},
    {"PreLevelDialog", [] { MainMenuScreen::ShowNextLevelDialog(); }},
    {"PreLevelDialog/Competition", &ShowLevelOfCompetition},
    {"PreLevelDialog/Lost", &ShowLostLevel},
    {"RateUsDialog", [] { App::Controllers().rateUsController->ShowRateUsDialog(); }},
    {"RateUsSorryDialog",
     [] { UIManager::OpenDialog<RateUsSorryDialog>()->Initialize(&RateUsController::ContactSupport); }},
    {"RateUsThanksDialog", &Open<RateUsThanksDialog>},
    {"RemoveADSDialog", &Open<RemoveADSDialog>},
    {"SettingsDialog", &Open<SettingsDialog>},
    {"SettingsPlayerInfoDialog", &Open<SettingsPlayerInfoDialog>},
    {"SpecialOffersPaidDialog", &ShowSpecialOffer<0>},
    {"SpecialOffersPaidDialog/2", &ShowSpecialOffer<1>},
    {"SpecialOffersPaidDialog/3", &ShowSpecialOffer<2>},
    {"SpecialOffersPaidDialog/4", &ShowSpecialOffer<3>},
    {"StarChestGiftDialog", [] { ShowChestGift(); }},
    {"StarChestHelperDialog", [] { UIManager::OpenDialog<StarChestHelperDialog>()->Initialize(20); }},
    {"StarChestRewardDialog",
     [] {
         // Dereferences the current chest, so there has to be one when this sample is opened.
         UIManager::OpenDialog<StarChestRewardDialog>(DialogOrderLevel::OverAll)
             ->Initialize(*App::StarChestsManager()->CurrentStarChestData());
     }},
    {"StandInPurchaseDialog",
     [] { UIManager::OpenDialog<StandInPurchaseDialog>()->Initialize({.what = "2700", .price = "$4.99"}); }},
    {"StandInLoginDialog", [] { UIManager::OpenDialog<StandInLoginDialog>()->Initialize({}); }},
    {"StarterPackDialog", &ShowStarterPack<0>},
    {"StarterPackDialog/2", &ShowStarterPack<1>},
    {"StarterPackDialog/3", &ShowStarterPack<2>},
    {"StoreDialog", [] { App::Controllers().store->OpenStoreDialog(StatisticLogLocations::LEVEL_MAP); }},
    {"StandInAdDialog", [] { UIManager::OpenDialog<StandInAdDialog>()->Initialize({.seconds = 6, .leftAfter = 6}); }},
    {"UpdateGameDialog", [] { UIManager::OpenDialog<UpdateGameDialog>()->Initialize({}); }},
    {"UpdateGameDialog/Forced", [] { UIManager::OpenDialog<UpdateGameDialog>()->Initialize({.forceUpdate = true}); }},
};

// The name is looked up before the game is needed, so a misspelt one is answered at once with the
// names that exist.
Robot::Answer OpenSample(Robot& robot, Words& words) {
    std::string name = words.Next("a dialog such as InfoDialog");
    auto sample = kSamples.find(name);
    if (sample == kSamples.end()) {
        std::string names;
        // The map is sorted, so the names come in the order of their characters.
        for (const auto& [known, open] : kSamples) names += " " + known;
        throw Error("There is no sample of " + name + ", but of" + names + ".");
    }
    robot.NeedGame();
    // Other dialogs are closed first so that the sample stands alone. This comes before the
    // sample's own checks: "PrefailDialog" outside a level ends in an Error, but the dialogs are
    // closed all the same.
    UIManager::DialogManager().CloseAll();
    sample->second();
    // Lets half a second pass, so that the dialog has had time to appear before the command
    // answers.
    robot.Pass(0.5);
    return {};
}

const bool kDialogCommands = Robot::Learn("dialog", &OpenSample);

}  // namespace
