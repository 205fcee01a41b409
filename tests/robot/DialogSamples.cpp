// Opens dialogs with sample data, so that each can be looked at before the game has come to it.

#include <array>
#include <map>

#include "ads/CrossPromoAdsDialog.h"
#include "ads/StandInAdDialog.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "board/config/LocationData.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "data/UserData.h"
#include "data/config/IAPSaleData.h"
#include "engine/base/Error.h"
#include "events/GameEventsManager.h"
#include "events/IceSculptureDialogs.h"
#include "events/IceSculptureGameEvent.h"
#include "events/LevelUpGameEvent.h"
#include "events/StorySaleGameEvent.h"
#include "events/feeding/FeedingDialogs.h"
#include "events/lights/XmasLightsController.h"
#include "events/lights/XmasLightsEventDialogs.h"
#include "events/lights/XmasLightsLossDialogs.h"
#include "events/pot/GoldenPotAnnounceDialog.h"
#include "events/pot/GoldenPotHelperDialog.h"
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
#include "screens/tips/FeedingTipsDialog.h"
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
#include "shop/store/StoreController.h"
#include "social/competition/CompetitionCoefficientDialog.h"
#include "social/competition/CompetitionDialog.h"
#include "social/competition/CompetitionLeagueInfoDialog.h"
#include "social/competition/CompetitionRewardDialog.h"
#include "social/competition/CompetitionWellcomeDialog.h"
#include "social/leaderboards/CachedLeaderBoardData.h"
#include "social/leaderboards/ChangeNameDialog.h"
#include "social/leaderboards/LeaderBoardManager.h"
#include "social/leaderboards/LeaderboardDialog.h"
#include "social/leaderboards/LeaderboardInfoDialog.h"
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
#include "views/dialogs/StandInDialog.h"
#include "views/dialogs/UpdateGameDialog.h"

namespace {

using Icon = ConfirmDialog::IconType;

template <class Dialog>
void Open() {
    UIManager::OpenDialog<Dialog>();
}

void AskToLeave(Icon icon, const char* text, const std::function<void(ConfirmDialogController&)>& prepare = {}) {
    ConfirmDialogController controller;
    if (prepare) prepare(controller);
    controller.OpenConfirmDialog(icon, text, "exit_lvl_btn", "btn_cancel", {});
}

void ShowNative() {
    NativeInfoDialogData data{.title = "exit_game", .description = "TXT_CrashReports", .useTranslation = true};
    data.AddButton("BTN_Yes", {}, true);
    data.AddButton("BTN_No", {}, true);
    UIManager::OpenDialog<NativeInfoDialog>()->Initialize(data);
}

template <class Dialog>
void AskForConsent() {
    UIManager::OpenDialog<Dialog>()->Initialize(
        {.okButton = {Language::Translate("Accept_txt_btn"), {}, true}, .linkActions = {}});
}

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

void ShowChestGift() {
    EventGiftDialogData gift;
    for (const Award& award : App::StarChestsManager()->CurrentStarChestData()->middleGiftAwards)
        gift.awards.push_back(std::make_shared<Award>(award));
    UIManager::OpenDialog<StarChestGiftDialog>(DialogOrderLevel::OverAll)->Initialize(gift);
}

void ShowFeedingGift() {
    EventGiftDialogData gift;
    for (const Award& award : {Award{ItemType::HummerBooster, 1}, {ItemType::LivesUnlimited, 30}})
        gift.awards.push_back(std::make_shared<Award>(award));
    UIManager::OpenDialog<FeedingGiftDialog>()->Initialize(std::move(gift));
}

void ShowFeedingTip() {
    UITipsStepData step{.tipText = "TIP_Feeding3", .textPosition = "L", .textOffset = 300, .skipPosition = "BR"};
    UIManager::OpenDialog<FeedingTipsDialog>()->Initialize(std::make_shared<UITipsData>(
        UITipsData{.canSkip = true, .figureAnimationName = "Lark", .figurePivot = "L", .steps = {step}}));
}

template <class Dialog>
void AskToLeaveLevel() {
    auto* screen = dynamic_cast<LocationScreen*>(UIManager::ScreenManager().CurrentScreen());
    if (!screen) throw Error("This one needs a level.");
    UIManager::OpenDialog<Dialog>()->Initialize(Ref(screen));
}

std::shared_ptr<LocationData> NextLevel() {
    return App::Models().map->GetLocationByNum(WorldType::main, App::SaveData().NextLevel());
}

void ShowLostLevel() {
    auto level = NextLevel();
    level->isFail = true;
    UIManager::OpenDialog<PreLevelDialog>()->Initialize(level);
}

CompetitionConfig::Data SampleEvent() {
    CompetitionConfig::Reward chest{.flyPlusLine = 1, .bow = 2, .lives = 120, .coins = 300};
    return {.eventId = 1,
            .startDate = ServerTime::UtcNow(),
            .endDate = ServerTime::UtcNow() + TimeSpan::FromHours(23.2),
            .element = 1,
            .rewards = {{1, {chest, chest, chest, chest}}, {4, {chest, chest, chest, chest}}}};
}

// The place is the player's, from 0.
template <int place, int previous = -1, int count = 30>
void ShowRanking() {
    constexpr std::array<const char*, 7> kNames{"Олена", "さくら", "Jörg", "민준", "Zoë", "", "Łucja"};
    CompetitionDialogData data{.data = SampleEvent(), .league = 4};
    for (int i = 0; i < count; ++i) {
        std::string id = std::to_string(100000 + 7919 * (i + 3) % 99991) + "id";
        data.items.push_back({.index = i,
                              .collected = 18420 - i * 17910 / count,
                              .playerId = i == place ? VellCloudHelper::Cloud().playerId : id,
                              .playerName = kNames[static_cast<size_t>(i) % kNames.size()]});
    }
    CompetitionDialog::PreviousPlayerIndex = previous;
    UIManager::OpenDialog<CompetitionDialog>()->Initialize(std::move(data));
}

template <int place>
void ShowCompetitionPrize() {
    UIManager::OpenDialog<CompetitionRewardDialog>()->Show(place, SampleEvent().rewards[0].rewards[0]);
}

// The place is the player's; 0: none.
template <int place, int previous = 0, bool isFirstTime = false>
void ShowLeaderboard() {
    constexpr std::array<const char*, 6> kNames{"Олена", "さくら", "Jörg", "민준", "Zoë", "Łucja"};
    CachedLeaderBoardData& data = *kCachedLeaderBoardData;
    const std::string& player = VellCloudHelper::Cloud().playerId;
    data = {.currentPlayerLeaderBoardData = {.playerId = {player}, .maxDoneLevel = 87, .name = "Ida"},
            .lastUpdatePlayerGlobalPosition = previous,
            .tutorialPassed = !isFirstTime};
    for (int i = 1; i <= 30; ++i) {
        LeaderBoards::LeaderBoardData one{.playerId = {i == place ? player : std::to_string(100000 + 7919 * i)},
                                          .maxDoneLevel = 400 - 7 * i,
                                          .name = kNames[static_cast<size_t>(i) % kNames.size()],
                                          .position = i};
        data.sortedLeaderboardData.push_back(std::make_shared<LeaderBoards::LeaderBoardData>(one));
    }
    UIManager::OpenDialog<LeaderboardDialog>();
}

void ShowWonLevel() {
    auto result = std::make_shared<CompleteLevelData>();
    result->score = 49850;
    result->win = true;
    result->location = NextLevel();
    UIManager::OpenDialog<CompleteLevelDialog>()->Initialize(result);
}

PrefailDialog& OfferMoves(int offer, bool isHardLevel = false) {
    if (!dynamic_cast<LocationScreen*>(UIManager::ScreenManager().CurrentScreen()))
        throw Error("This one needs a level.");
    auto* dialog = UIManager::OpenDialog<PrefailDialog>();
    dialog->isHardLevel = isHardLevel;
    dialog->Initialize(offer);
    return *dialog;
}

void AskAgain() {
    PrefailDialog& offer = OfferMoves(2);
    auto* dialog = UIManager::OpenDialog<PredefeatReAskDialog>();
    dialog->SetCanvasesOverride(offer.buttonsCanvas);
    dialog->SetWinStreak({ElementType::RowBomb, ElementType::ColorBomb});
    dialog->SetCompetition(3, 30, 10);
}

void ShowLives(int count, int unlimitedMinutes = 0) {
    LivesData& lives = *App::Models().user->lives;
    lives.ClearUnlimitedLives();
    lives.Refill();
    while (lives.Lives() > count) {
        lives.UseLive();
        lives.ResetUsedLives();
    }
    if (unlimitedMinutes > 0) lives.AddUnlimitedTime(static_cast<uint32_t>(unlimitedMinutes), false);
    LivesController::OpenLivesDialog();
}

void ShowAwesomeDeal() {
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
    if (!offers || offers->packs.size() <= number) throw Error("The configuration has no such pack.");
    App::Controllers().starterPacksController->ShowStarterPack(offers->packs[number], false);
}

template <int number>
void ShowSpecialOffer() {
    App::Controllers().iapDataController->ForceSetSpecialOffer(number);
}

// Beside the game's own events, if there are any.
template <class Event>
Event& SampleEvent(int wins) {
    static std::shared_ptr<Event> event;
    auto model = std::make_shared<typename Event::ModelType>();
    auto progress = std::make_shared<typename Event::ProgressType>();
    std::vector<Award> awards{{ItemType::HummerBooster, 2}, {ItemType::Diamonds, 200}, {ItemType::LivesUnlimited, 60}};
    if constexpr (std::is_same_v<Event, LevelUpGameEvent>) {
        model->levelsToWin = 5;
        model->items = awards;
    } else {
        for (int number : {1, 2, 3}) model->giftItems[4 * number] = {number, awards};
        if (wins > 4) progress->winsRewarded = {1};
    }
    progress->winsCount = wins;
    progress->showedWelcome = true;
    progress->timeEndInDateTime = ServerTime::Now().AddDays(0.48);
    event = std::make_shared<Event>(model, progress);
    return *event;
}

template <int wins>
void ShowIceSculpture() {
    SampleEvent<IceSculptureGameEvent>(wins).ShowIceSculptureDialog();
}

void ShowStorySale() {
    auto* sale = App::GameEventsManager()->GetEvent<StorySaleGameEvent>();
    if (!sale || !sale->IsActive()) throw Error("This one needs the live events, and a player who has won 24 levels.");
    sale->OpenGameEventWelcomeDialog();
}

template <int day>
void ShowDailyBonus() {
    UIManager::OpenDialog<DailyBonusDialog>()->Initialize(
        {.day = day, .lastCollectedDate = ServerTime::Now().Midnight()});
}

template <int diamonds, bool isWelcome = false>
void ShowGoldenPot() {
    constexpr PotState kState = diamonds < 2500   ? PotState::NotEnough
                                : diamonds < 5000 ? PotState::MinValueCollected
                                                  : PotState::Full;
    UIManager::OpenDialog<GoldenPotEventDialog>()->Initialize(
        {.current = diamonds, .max = 5000, .middle = 2500, .state = kState, .isWelcome = isWelcome});
}

void AddToGoldenPot(const PotChange& change) {
    UIManager::OpenDialog<GoldenPotAnnounceDialog>(DialogOrderLevel::High)->Initialize(change);
}

template <class Dialog>
void AskForLights() {
    App::Controllers().xmasLightsController->willFailWins = 3;
    UIManager::OpenDialog<Dialog>()->Initialize({});
}

const std::map<std::string, void (*)()> kSamples = {
    {"AllLevelsDoneDialog", &Open<AllLevelsDoneDialog>},
    {"AwesomeDealDialog", &ShowAwesomeDeal},
    {"BatchDialog",
     [] { UIManager::OpenDialog<BatchDialog>()->Initialize(ItemHelper::GetItemsFromGift("[0:100]")[0]); }},
    {"CompleteLevelDialog", &ShowWonLevel},
    {"BuyBoosterDialog",
     [] {
         UIManager::OpenDialog<BuyBoosterDialog>()->Initialize(
             App::Models().boosterStore->GetItemByBoosterType(BoosterType::HummerBooster));
     }},
    {"CompetitionCoefficientDialog", [] { UIManager::OpenDialog<CompetitionCoefficientDialog>()->Initialize(1); }},
    {"CompetitionDialog", &ShowRanking<3, 9>},
    {"CompetitionDialog/First", &ShowRanking<0>},
    {"CompetitionDialog/Last", &ShowRanking<29>},
    {"CompetitionDialog/Full", &ShowRanking<60, -1, 100>},
    {"CompetitionDialog/Middle", &ShowRanking<14>},
    {"CompetitionLeagueInfoDialog", [] { UIManager::OpenDialog<CompetitionLeagueInfoDialog>()->Initialize({4, {}}); }},
    {"CompetitionLeagueInfoDialog/Top",
     [] { UIManager::OpenDialog<CompetitionLeagueInfoDialog>()->Initialize({6, {}}); }},
    {"CompetitionRewardDialog", &ShowCompetitionPrize<1>},
    {"CompetitionRewardDialog/4", &ShowCompetitionPrize<4>},
    {"CompetitionWellcomeDialog",
     [] { UIManager::OpenDialog<CompetitionWellcomeDialog>()->Initialize(SampleEvent()); }},
    {"ConfirmDialog", [] { AskToLeave(Icon::Default, "exit_lvl_dial_unlim"); }},
    {"ConfirmDialog/Lives", [] { AskToLeave(Icon::Lives, "exit_lvl_dial_main"); }},
    {"ConfirmDialog/Events",
     [] {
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
    {"FeedingDialog", &Open<FeedingDialog>},
    {"FeedingGiftDialog", &ShowFeedingGift},
    {"FeedingTipsDialog", &ShowFeedingTip},
    {"GameBlockerDialog", &Open<GameBlockerDialog>},
    {"IceSculptureEventDialog", &ShowIceSculpture<0>},
    {"IceSculptureEventDialog/Begun", &ShowIceSculpture<3>},
    {"IceSculptureEventDialog/Half", &ShowIceSculpture<7>},
    {"IceSculptureEventDialog/Late", &ShowIceSculpture<11>},
    {"IceSculptureEventCompleteDialog", &Open<IceSculptureEventCompleteDialog>},
    {"GoldenPotAnnounceDialog", [] { AddToGoldenPot({120, 2540, PotState::NotEnough}); }},
    {"GoldenPotAnnounceDialog/Full", [] { AddToGoldenPot({0, 5000, PotState::Full}); }},
    {"GoldenPotEventDialog", &ShowGoldenPot<1370>},
    {"GoldenPotEventDialog/Welcome", &ShowGoldenPot<0, true>},
    {"GoldenPotEventDialog/Enough", &ShowGoldenPot<3280>},
    {"GoldenPotEventDialog/Full", &ShowGoldenPot<5000>},
    {"XmasLightsWelcomeEventDialog", &Open<XmasLightsWelcomeEventDialog>},
    {"XmasLightsEventDialog", &Open<XmasLightsEventDialog>},
    {"XmasLightsPrefailDialog", [] { AskForLights<XmasLightsPrefailDialog>(); }},
    {"XmasLightsWillLoseDialog", [] { AskForLights<XmasLightsWillLoseDialog>(); }},
    {"GoldenPotHelperDialog",
     [] { UIManager::OpenDialog<GoldenPotHelperDialog>()->Initialize({.max = 5000, .middle = 2500}); }},
    {"InfoDialog", [] { UIManager::OpenDialog<InfoDialog>()->Initialize("cant_watch"); }},
    {"InfoOfDownloadingDialog", &ShowDownload<InfoOfDownloadingDialog>},
    {"ChangeNameDialog", [] { UIManager::OpenDialog<ChangeNameDialog>()->Initialize("Łucja"); }},
    {"LeaderboardDialog", &ShowLeaderboard<12, 15>},
    {"LeaderboardDialog/First", &ShowLeaderboard<1>},
    {"LeaderboardDialog/Last", &ShowLeaderboard<0>},
    {"LeaderboardDialog/FirstTime", &ShowLeaderboard<5, 3, true>},
    {"LeaderboardInfoDialog",
     [] { UIManager::OpenDialog<LeaderboardInfoDialog>()->Initialize(LocalizationFieldKey::leaderboard_title); }},
    {"LevelUpGameEventDialog", [] { SampleEvent<LevelUpGameEvent>(2).OpenGameEventInfoDialog(); }},
    {"LevelUpGiftDialog", [] { SampleEvent<LevelUpGameEvent>(5).ShowGift(nullptr); }},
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
    {"PreLevelDialog/Friends",  // for a player who has won some levels
     [] {
         App::Models().leaderBoardManager->enabled = true;
         MainMenuScreen::ShowNextLevelDialog();
     }},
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
         UIManager::OpenDialog<StarChestRewardDialog>(DialogOrderLevel::OverAll)
             ->Initialize(*App::StarChestsManager()->CurrentStarChestData());
     }},
    {"StandInDialog",
     [] {
         UIManager::OpenDialog<StandInDialog>()->Initialize(
             {.title = "login_screen_title", .text = Language::Translate("login_screen_text")});
     }},
    {"StandInDialog/Purchase",
     [] {
         UIManager::OpenDialog<StandInDialog>()->Initialize(
             {.title = "purchase_screen_title", .text = "2700", .note = "purchase_screen_note", .price = "$4.99"});
     }},
    {"StarterPackDialog", &ShowStarterPack<0>},
    {"StarterPackDialog/2", &ShowStarterPack<1>},
    {"StarterPackDialog/3", &ShowStarterPack<2>},
    {"StorySaleGameEventDialog", &ShowStorySale},
    {"StoreDialog", [] { App::Controllers().store->OpenStoreDialog(StatisticLogLocations::LEVEL_MAP); }},
    {"StandInAdDialog", [] { UIManager::OpenDialog<StandInAdDialog>()->Initialize({.seconds = 6, .leftAfter = 6}); }},
    {"UpdateGameDialog", [] { UIManager::OpenDialog<UpdateGameDialog>()->Initialize({}); }},
    {"UpdateGameDialog/Forced", [] { UIManager::OpenDialog<UpdateGameDialog>()->Initialize({.forceUpdate = true}); }},
};

Robot::Answer OpenSample(Robot& robot, Words& words) {
    std::string name = words.Next("a dialog such as InfoDialog");
    auto sample = kSamples.find(name);
    if (sample == kSamples.end()) {
        std::string names;
        for (const auto& [known, open] : kSamples) names += " " + known;
        throw Error("There is no sample of " + name + ", but of" + names + ".");
    }
    robot.NeedGame();
    UIManager::DialogManager().CloseAll();
    sample->second();
    robot.Pass(0.5);
    return {};
}

const bool kDialogCommands = Robot::Learn("dialog", &OpenSample);

}  // namespace
