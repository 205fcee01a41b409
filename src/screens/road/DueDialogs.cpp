/*
 * Fills the dialog queues of the home screen and the map with functions that open a dialog if it
 * is due and return null if it isn't. Init hooks into the start of both queues: each gets the
 * shared news first, then its own entries. Progress, policy and update events add entries later,
 * while the player is already there. As the same function can sit in both queues or come twice,
 * the conditions are checked inside it, and some functions mark their news as told before they
 * open the dialog.
 */
#include "screens/road/DueDialogs.h"

#include <memory>
#include <utility>

#include "ads/CrossPromoAdsDialog.h"
#include "ads/PromoImageShower.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/CloudManager.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/PlayerData.h"
#include "consent/GDPRResolver.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "data/ServerConfigGameData.h"
#include "engine/scene/Clock.h"
#include "foundation/build/BuildConfig.h"
#include "screens/episodes/EpisodesManager.h"
#include "screens/pause/AllLevelsDoneDialog.h"
#include "shop/bonus/DailyBonus.h"
#include "shop/bonus/DailyBonusDialog.h"
#include "shop/gifts/BatchDialog.h"
#include "shop/items/ItemTransaction.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/SpecialOffersController.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"
#include "views/dialogs/LoadProgressDialog.h"
#include "views/dialogs/NativeDialogPP.h"
#include "views/dialogs/NotEnoughDiskSpaceDialog.h"
#include "views/dialogs/UpdateGameDialog.h"

namespace {

constexpr int kUpdateRewardMinutes = 30;
constexpr int kPromoFromLevel = 10;

LoadProgressDialog* ShowDifferentProgressReceivedDialog() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    // The row is taken once and captured by apply, so the player's choice works on the progress
    // that the dialog showed, even if the cloud's cached one is replaced while it is open.
    auto row = cloud.cachedServerProgress;
    if (!row) return nullptr;
    auto* dialog = UIManager::OpenDialog<LoadProgressDialog>();
    // The place shown is the level after the done ones: 20 done levels give the preview for level
    // 21.
    dialog->placeOf = [](int doneLevels) { return App::EpisodesManager()->PreviewOf(doneLevels + 1); };
    dialog->apply = [&cloud, row](bool isLocal) {
        // Keeping the device's progress and taking the server's both need the row, so either
        // choice is reported to the cloud manager.
        isLocal ? cloud.Manager().ApplyLocalData(*row) : cloud.Manager().ApplyServerData(*row, true);
    };
    dialog->Initialize(*row);
    return dialog;
}

// Once in each run.
bool IsUpdateToBeTold() {
    // The server's number has to be higher: build 120 is told of 121, but not of 120 or 119. The
    // flag lives in memory with the dialog manager, so a new run tells it again.
    return BuildConfig::Instance().VersionInt() < App::Models().remoteConfig->serverGameVersion &&
           !UIManager::DialogManager().updateGameDialogAlreadyShown;
}

UpdateGameDialog* ShowUpdateGameDialog() {
    if (!IsUpdateToBeTold()) return nullptr;
    const ServerConfigGameData& config = *App::Models().remoteConfig;
    // Set before the dialog opens. The home screen, the map and a later config update can all
    // queue this function, and the flag makes the remaining calls return null.
    UIManager::DialogManager().updateGameDialogAlreadyShown = true;
    // The day is kept without its time, so the saved value is the same whenever on that day the
    // dialog came.
    App::SaveData().updateDialogLastShowDate.SetValue(Clock::Now().Midnight());
    auto* dialog = UIManager::OpenDialog<UpdateGameDialog>();
    dialog->Initialize({.forceUpdate = config.isForceUpdate, .version = config.serverGameVersion});
    return dialog;
}

BatchDialog* ShowAppUpdatedReward() {
    LocalSaveData& save = App::SaveData();
    if (!App::Models().remoteConfig->giveRewardAfterUpdate || !save.isUpdateRewardDue.Value()) return nullptr;
    // Marked as rewarded before the gift is built and shown, so that a second call can't hand it
    // out again. The server's switch is checked first; while it is off, the due reward stays
    // untouched in the save.
    save.OnUpdateRewarded();
    auto gift = std::make_shared<ItemTransaction>();
    gift->itemType = ItemType::LivesUnlimited;
    // For unlimited lives the count is a time in minutes, here half an hour, and not a number of
    // lives.
    gift->count.SetValue(kUpdateRewardMinutes);
    gift->specialName = "unlim_lives_upd";
    gift->description = "FREE_BONUS_DESC";
    auto* dialog = UIManager::OpenDialog<BatchDialog>();
    dialog->Initialize(gift);
    return dialog;
}

// The game whose picture is on the map.
CrossPromoAdsDialog* ShowCrossPromoAfterDailyBonus() {
    // Counts done levels: with 9 done there is no promotion, with 10 there is. The picture is then
    // looked for on the current screen, so without a screen, a picture or a defined game nothing
    // opens.
    if (App::SaveData().maxDoneLevel.Value() < kPromoFromLevel) return nullptr;
    const BaseScreen* map = UIManager::ScreenManager().CurrentScreen();
    auto* promo = map ? map->Object().GetInChildren<PromoImageShower>() : nullptr;
    if (!promo || promo->DefinedGameName.empty()) return nullptr;
    auto* dialog = UIManager::OpenDialog<CrossPromoAdsDialog>();
    dialog->Initialize(promo->DefinedGameName);
    return dialog;
}

DailyBonusDialog* ShowSmartDailyBonus() {
    DailyBonusDialog* dialog = DailyBonus::Show();
    // The promotion is queued only when the bonus did open, and so comes after it. Its own
    // conditions are checked later, when its function is called.
    if (dialog) App::Controllers().mainMenuDialogsQueue->Add<CrossPromoAdsDialog>(&ShowCrossPromoAfterDailyBonus);
    return dialog;
}

BaseDialog* ShowAwesomeDealDialog() { return App::Controllers().specialOffers->ShowAwesomeDealDialog({}, true); }

BaseDialog* ShowAllLevelsDone() {
    // Reading the flag also clears it, so the last win is celebrated once, however often the queue
    // asks. The dialog is opened only if the flag was set.
    return std::exchange(App::Models().map->lastLevelWon, false) ? UIManager::OpenDialog<AllLevelsDoneDialog>()
                                                                 : nullptr;
}

BaseDialog* ShowConsentDialog() {
    GDPRResolver& consent = *App::Models().resolverGDPR;
    return consent.NeedConsentDialog() ? consent.ShowAdsConsentDialog() : nullptr;
}

// At every start, until it is accepted.
void AddChangedPolicy(DialogsQueueBaseController& queue) {
    // Queued anew at each start of a queue and on each change of the policy; the resolver decides
    // whether there is something to show.
    queue.Add<NativeDialogPPU>([] { return App::Models().resolverGDPR->ShowPPUpdated(); });
}

// What can't wait.
void AddNews(DialogsQueueBaseController& queue) {
    queue.Add<NotEnoughDiskSpaceDialog>(&NotEnoughDiskSpaceDialog::CheckSpace);
    queue.Add<LoadProgressDialog>(&ShowDifferentProgressReceivedDialog);
    AddChangedPolicy(queue);
    queue.Add<UpdateGameDialog>(&ShowUpdateGameDialog);
}

}  // namespace

void DueDialogs::Init() {
    auto home = App::Controllers().homeScreenDialogsQueue;
    // The handler is stored in the queue's own event, so it takes a plain pointer: an owning one
    // there would let the queue keep itself alive. The queue outlives its event, which makes the
    // pointer valid whenever the handler runs.
    home->OnStart.Add(nullptr, [queue = home.get()] {
        AddNews(*queue);
        queue->AddDue([] { return App::EpisodesManager()->bundles->ShowDownloadingAllDataDialog(); });
    });
    auto map = App::Controllers().mainMenuDialogsQueue;
    map->OnStart.Add(nullptr, [queue = map.get()] {
        AddNews(*queue);
        // The bonus stands before the other entries of the map, after the news. Consent, the last
        // level and the deal follow it in this order.
        queue->Add<DailyBonusDialog>(&ShowSmartDailyBonus);
        queue->Add<BatchDialog>(&ShowAppUpdatedReward);
        queue->AddDue(&ShowConsentDialog);
        queue->AddDue(&ShowAllLevelsDone);
        queue->AddDue(&ShowAwesomeDealDialog);
    });
    // These also come while the player is there.
    VellCloudHelper::Cloud().EventChooseProgress.Add(nullptr, [home, map] {
        home->Add<LoadProgressDialog>(&ShowDifferentProgressReceivedDialog);
        map->Add<LoadProgressDialog>(&ShowDifferentProgressReceivedDialog);
    });
    App::Models().resolverGDPR->OnPPChanged.Add(nullptr, [home, map] {
        AddChangedPolicy(*home);
        AddChangedPolicy(*map);
    });
    App::Models().remoteConfig->OnUpdate.Add(nullptr, [map] {
        // Checked here as well as in the function, so that a config update without a newer game
        // adds no entry.
        if (IsUpdateToBeTold()) map->Add<UpdateGameDialog>(&ShowUpdateGameDialog);
    });
}
