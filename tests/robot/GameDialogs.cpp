// Samples of the dialogs that the game may need anywhere.

#include <functional>
#include <memory>

#include "ads/AdsController.h"
#include "ads/CrossPromoAdsDialog.h"
#include "ads/StandInAdDialog.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "data/LocalSaveData.h"
#include "foundation/localisation/Language.h"
#include "robot/DialogSamples.h"
#include "screens/episodes/EpisodesManager.h"
#include "screens/loader/LoaderScreens.h"
#include "views/UIManager.h"
#include "views/dialogs/ClearProgressDialog.h"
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

// Registers samples of the dialogs that aren't tied to a level or an event: questions, notices,
// settings, downloads, consent and ads. Most are opened directly with fixed content, while some go
// through the controller that opens them in the game, so that its own preparation is shown too.
// Buttons mostly get empty actions, but a few samples keep real ones, and clearing the progress
// does clear it.
void AskToLeave(Icon icon, const char* text, const std::function<void(ConfirmDialogController&)>& prepare = {}) {
    // Lives only for this call, so whatever the dialog needs later must not refer to it.
    ConfirmDialogController controller;
    // Extra rows have to be added before the dialog opens. The check is needed because calling an
    // empty std::function throws.
    if (prepare) prepare(controller);
    controller.OpenConfirmDialog(icon, text, "exit_lvl_btn", "btn_cancel", {});
}

void ShowNative() {
    // Title, description and buttons are given as keys, which useTranslation has the dialog
    // translate.
    NativeInfoDialogData data{.title = "exit_game", .description = "TXT_CrashReports", .useTranslation = true};
    // The empty braces are the action: neither button does anything of its own.
    data.AddButton("BTN_Yes", {}, true);
    data.AddButton("BTN_No", {}, true);
    UIManager::OpenDialog<NativeInfoDialog>()->Initialize(data);
}

// The flag is on only while the ad is being opened, so that later ads of the same run are not
// affected. The function must therefore open its ad before it returns.
void ShowFakeAds(const std::function<void(AdsController&)>& show) {
    AdsController& ads = *App::Controllers().ads;
    ads.isFakeMediationAd = true;
    show(ads);
    ads.isFakeMediationAd = false;
}

void OfferNewStart() {
    UIManager::OpenDialog<ClearProgressDialog>()->Initialize(
        {.level = App::SaveData().maxDoneLevel.Value(), .OnClear = [] {
             // The progress is cleared first, and the loader screen then starts the game afresh
             // from what is left.
             App::Controllers().clearProgress->ClearProgressData();
             UIManager::ChangeScreen<HomeLoaderScreen>();
         }});
}

template <class Dialog>
void AskForConsent() {
    // The label is translated here, unlike the keys given to NativeInfoDialog above. There are no
    // actions for links in the text.
    UIManager::OpenDialog<Dialog>()->Initialize(
        {.okButton = {Language::Translate("Accept_txt_btn"), {}, true}, .linkActions = {}});
}

// A download that stands still: it reports the same values at each call, and its commands do
// nothing. So the dialogs can be looked at without a network or any bundles.
class HalfADownload : public BundleDownloads {
public:
    // The fraction fits the text: 5 of 12 MB is about 0.42.
    std::optional<BundleDownload> Current() const override { return BundleDownload{0.42f, "5 / 12 MB"}; }
    int CountOfDownloadingBundles() const override { return 3; }
    void StartDownloadingAllBundles() override {}
    void OnBundleLoaded() override {}
    void AllBundlesLoadingCompleted() override {}
};

// The dialog is handed a shared pointer, as nothing here keeps the download once this returns.
template <class Dialog>
void ShowDownload() {
    UIManager::OpenDialog<Dialog>()->Initialize(std::make_shared<HalfADownload>());
}

void AskWhichGame() {
    auto* dialog = UIManager::OpenDialog<LoadProgressDialog>();
    // Set before Initialize, which may already ask for the place. The player stands one level past
    // the last one done: 126 done levels give the preview of level 127.
    dialog->placeOf = [](int doneLevels) { return App::EpisodesManager()->PreviewOf(doneLevels + 1); };
    // Made-up progress to choose instead of the player's own.
    dialog->Initialize({.maxDoneLevel = 126, .diamonds = 12500});
}

// Built while the program loads, before there is an App. The lambdas put off each use of it until
// the sample is opened.
const bool kGameDialogs = DialogSamples::Add({
    {"ConfirmDialog", [] { AskToLeave(Icon::Default, "exit_lvl_dial_unlim"); }},
    {"ConfirmDialog/Lives", [] { AskToLeave(Icon::Lives, "exit_lvl_dial_main"); }},
    {"ConfirmDialog/Events",
     [] {
         // The main text is empty: the two rows added here say what would be lost, first the
         // streak's four bombs, then the competition.
         AskToLeave(Icon::Lives, "", [](ConfirmDialogController& controller) {
             controller.AddWinStreak(
                 {ElementType::RowBomb, ElementType::AreaBomb, ElementType::FlyBomb, ElementType::ColorBomb},
                 "exit_lvl_dial_event");
             controller.AddCompetition({ElementType::Simple, 2, 3}, "exit_lvl_dial_event");
         });
     }},
    {"ConfirmDialog/Kitchen",
     [] {
         // The same with a single row, for the kitchen.
         AskToLeave(Icon::Default, "",
                    [](ConfirmDialogController& controller) { controller.AddKitchen("exit_lvl_dial_event"); });
     }},
    {"ContactSupportDialog", &DialogSamples::Open<ContactSupportDialog>},
    {"CrossPromoAdsDialog", [] { UIManager::OpenDialog<CrossPromoAdsDialog>()->Initialize(""); }},
    {"DownloadingAllDataDialog", &ShowDownload<DownloadingAllDataDialog>},
    {"GameBlockerDialog", &DialogSamples::Open<GameBlockerDialog>},
    {"InfoDialog", [] { UIManager::OpenDialog<InfoDialog>()->Initialize("cant_watch"); }},
    {"InfoOfDownloadingDialog", &ShowDownload<InfoOfDownloadingDialog>},
    {"LoadProgressDialog", &AskWhichGame},
    {"NativeConsentDialog", &AskForConsent<NativeConsentDialog>},
    {"NativeDialogPP", &AskForConsent<NativeDialogPP>},
    {"NativeDialogPPU", &AskForConsent<NativeDialogPPU>},
    {"NativeDialogPS", &AskForConsent<NativeDialogPS>},
    {"NativeInfoDialog", &ShowNative},
    {"NativeInfoDialog/FakeAd", [] { ShowFakeAds([](AdsController& ads) { ads.ShowMediationInterstitial(); }); }},
    {"NativeInfoDialog/FakeVideo",
     [] { ShowFakeAds([](AdsController& ads) { ads.ShowRewardedAd(RewardedAd::LevelMap, {}, {}, {}); }); }},
    {"NoInternetDialog", &DialogSamples::Open<NoInternetDialog>},
    {"NotEnoughDiskSpaceDialog", &DialogSamples::Open<NotEnoughDiskSpaceDialog>},
    {"NotificationDialog", &DialogSamples::Open<NotificationDialog>},
    {"OkDialog", [] { UIManager::OpenDialog<OkDialog>()->Initialize(LocalizationFieldKey::purchase_success); }},
    {"RateUsDialog", [] { App::Controllers().rateUsController->ShowRateUsDialog(); }},
    {"RateUsSorryDialog",
     [] { UIManager::OpenDialog<RateUsSorryDialog>()->Initialize(&RateUsController::ContactSupport); }},
    {"RateUsThanksDialog", &DialogSamples::Open<RateUsThanksDialog>},
    {"ClearProgressDialog", &OfferNewStart},
    {"SettingsDialog", &DialogSamples::Open<SettingsDialog>},
    {"SettingsPlayerInfoDialog", &DialogSamples::Open<SettingsPlayerInfoDialog>},
    {"StandInDialog",
     [] {
         // The title goes in as a key, but the text already translated, so that the text can also
         // be a plain number as in the purchase below.
         UIManager::OpenDialog<StandInDialog>()->Initialize(
             {.title = "login_screen_title", .text = Language::Translate("login_screen_text")});
     }},
    {"StandInDialog/Purchase",
     [] {
         // A number for the text, with the note and the price filled in as well, which the login
         // sample leaves empty.
         UIManager::OpenDialog<StandInDialog>()->Initialize(
             {.title = "purchase_screen_title", .text = "2700", .note = "purchase_screen_note", .price = "$4.99"});
     }},
    {"StandInAdDialog", [] { UIManager::OpenDialog<StandInAdDialog>()->Initialize({.seconds = 6, .leftAfter = 6}); }},
    {"UpdateGameDialog", [] { UIManager::OpenDialog<UpdateGameDialog>()->Initialize({}); }},
    {"UpdateGameDialog/Forced", [] { UIManager::OpenDialog<UpdateGameDialog>()->Initialize({.forceUpdate = true}); }},
});

}  // namespace
