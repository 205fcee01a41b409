/*
 * Finds out which episode bundles are missing and fetches them. Single bundles go through
 * FetchSoon and Fetch, with a new try after a pause when the device is offline or the load fails.
 * After an update, the missing ones wait in queue_ and are fetched one at a time: the dialog reads
 * Current, and OnBundleLoaded drops the head and starts the next. Queue, timers and callbacks hold
 * the addresses of bundles, so the list from All must not move its elements meanwhile.
 */
#include "screens/episodes/EpisodeBundles.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "data/LocalSaveData.h"
#include "data/bundles/BundlesDataScriptableObject.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "foundation/pools/DelayedCalls.h"
#include "screens/episodes/EpisodesManager.h"
#include "screens/road/LocationsController.h"
#include "views/UIManager.h"
#include "views/dialogs/DownloadDialogs.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/OkDialog.h"
#include "views/transitions/AlphaTransition.h"

namespace {

constexpr float kSecondsBetweenTries = 5;

// For a level so many behind the highest finished one.
bool IsDue(const BundleDataModel& bundle, int levelOffset) {
    // With 19 levels done, an offset of 1 asks the trigger about level 20, one level early.
    return bundle.downloadTrigger.IsDue(App::SaveData().maxDoneLevel.Value() + levelOffset);
}

bool IsOnline() { return Device::NetworkReachable() != NetworkReach::None; }

}  // namespace

void EpisodeBundles::Init() {
    isChecking_ = true;
    BundlesDataScriptableObject::Instance().InitEvent.Add(this, [this] { isChecking_ = false; });
    App::Controllers().locations->OnLocationPlayStarted.Add(this, [this](const auto&) { LoadAssetBundles(); });
}

std::vector<BundleDataModel>* EpisodeBundles::All() {
    return BundlesDataScriptableObject::Instance().GetBundlesDataByType(BundleType::Episodes);
}

// Null when the bundle list isn't there, no episode holds the next level, or the episode's bundle
// isn't listed. CheckCurrentBundle takes null as nothing to wait for.
BundleDataModel* EpisodeBundles::CurrentBundle() const {
    auto* all = All();
    const EpisodeData* episode = all ? episodes_.EpisodeOf(App::SaveData().NextLevel()) : nullptr;
    if (!episode) return nullptr;
    auto found = std::ranges::find(*all, episode->bundleName, &BundleDataModel::name);
    return found == all->end() ? nullptr : &*found;
}

bool EpisodeBundles::CheckCurrentBundle() const {
    const BundleDataModel* current = CurrentBundle();
    return !current || current->alreadyDownloaded;
}

const EpisodeData* EpisodeBundles::EpisodeWith(const BundleDataModel& bundle) const {
    auto episode = std::ranges::find(episodes_.Episodes(), bundle.name, &EpisodeData::bundleName);
    return episode == episodes_.Episodes().end() ? nullptr : &*episode;
}

// A bundle that no episode names doesn't count as missing. This also protects Fetch, which uses
// the result of EpisodeWith without a check.
bool EpisodeBundles::IsMissing(const BundleDataModel& bundle) const {
    return !bundle.alreadyDownloaded && EpisodeWith(bundle);
}

BundleDataModel* EpisodeBundles::NextToLoad() const {
    auto* all = All();
    if (!all) return nullptr;
    const BundleDataModel* current = CurrentBundle();
    // The search begins behind the current bundle: if that is at index 2, it begins at 3. Without
    // a current bundle it covers the whole list.
    auto later = current ? all->begin() + (current - all->data()) + 1 : all->begin();
    auto found = std::find_if(later, all->end(),
                              [this](const BundleDataModel& bundle) { return IsMissing(bundle) && IsDue(bundle, 1); });
    return found == all->end() ? nullptr : &*found;
}

// Blocks only from the episode's last level on, and only if a later bundle is due and missing.
bool EpisodeBundles::IsGameplayBlocked() const {
    const EpisodeData* episode = episodes_.CurrentEpisodeData();
    return episode && App::SaveData().NextLevel() >= episode->lastLevel && NextToLoad();
}

// An episode's picture brings all of its bundle.
void EpisodeBundles::Fetch(BundleDataModel& bundle, Action loaded, Action failed) {
    isDownloadStarted_ = true;
    // The callbacks may come after this object is gone; the Ref is then empty and they do nothing.
    Ref<EpisodeBundles> self = this;
    BundlesDataScriptableObject::Instance().DownloadAssetAsync(
        EpisodeWith(bundle)->BackgroundAddress(),
        [self, &bundle, loaded = std::move(loaded)] {
            if (!self) return;
            // Cleared before the callback runs, since that may start the next fetch.
            self->isDownloadStarted_ = false;
            bundle.alreadyDownloaded = true;
            if (loaded) loaded();
        },
        [self, &bundle, failed = std::move(failed)] {
            if (!self) return;
            self->isDownloadStarted_ = false;
            // A caller without its own handler gets another try later.
            failed ? failed() : self->FetchLater(bundle);
        });
}

void EpisodeBundles::FetchSoon(BundleDataModel& bundle) { IsOnline() ? Fetch(bundle) : FetchLater(bundle); }

void EpisodeBundles::FetchLater(BundleDataModel& bundle) {
    // Each bundle has one timer. Asking again cancels the old one, so repeated calls don't pile up
    // tries.
    int& retry = retries_[&bundle];
    DelayedCalls::CancelAction(retry);
    retry = DelayedCalls::AddDelayedAction(
        this,
        [this, &bundle] {
            // Another fetch may have brought the bundle during the pause.
            if (!bundle.alreadyDownloaded) FetchSoon(bundle);
        },
        kSecondsBetweenTries);
}

void EpisodeBundles::DownloadCurrentBundle() {
    // CheckCurrentBundle is false only when there is a current bundle, so the pointer can be used
    // here.
    if (!CheckCurrentBundle() && !isDownloadStarted_) FetchSoon(*CurrentBundle());
}

void EpisodeBundles::LoadAssetBundles() {
    if (BundleDataModel* next = NextToLoad()) FetchSoon(*next);
}

void EpisodeBundles::ForceDownloadAll() {
    auto* all = All();
    // Checked once, before the loop: the fetches started in it set the flag but don't stop the
    // others.
    if (!all || isDownloadStarted_) return;
    for (BundleDataModel& bundle : *all)
        if (IsMissing(bundle)) FetchSoon(bundle);
}

// One round of them in a run, and not beside those that an update brings.
void EpisodeBundles::Update() {
    auto* all = All();
    if (!all || isLoadingInBackground_ || App::SaveData().IsUpdatedVersion() || !IsOnline()) return;
    const BundleDataModel* current = CurrentBundle();
    // Without a current bundle, the round goes on only when the missing bundles hold up the game.
    if (!current && !IsGameplayBlocked()) return;
    for (BundleDataModel& bundle : *all) {
        // The current bundle is left to DownloadCurrentBundle. Offset 0 takes just what the done
        // levels already call for, while NextToLoad looks one level ahead.
        if (&bundle == current || !IsMissing(bundle) || !IsDue(bundle, 0)) continue;
        isLoadingInBackground_ = true;
        Fetch(bundle);
    }
}

void EpisodeBundles::DownloadAllBundlesAfterUpdatedGame() {
    auto* all = All();
    // A queue that isn't empty belongs to a round still under way, and filling it again would add
    // bundles twice.
    if (!all || !queue_.empty()) return;
    for (BundleDataModel& bundle : *all)
        if (IsMissing(bundle)) queue_.push_back(&bundle);
    if (!queue_.empty()) AllBundlesLoadingStartedEvent();
}

BaseDialog* EpisodeBundles::ShowDownloadingAllDataDialog() {
    if (queue_.empty() || isDownloadStarted_) return nullptr;
    auto* dialog = UIManager::OpenDialog<DownloadingAllDataDialog>();
    dialog->Initialize(App::EpisodesManager()->bundles);
    return dialog;
}

void EpisodeBundles::StartDownloadingAllBundles() {
    // Taken once at the start, because the queue shrinks with each loaded bundle and no longer
    // tells the total.
    countOfDownloadingBundles_ = static_cast<int>(queue_.size());
    if (!queue_.empty()) FetchHead();
}

void EpisodeBundles::FetchHead() {
    auto* notice = dynamic_cast<NoInternetDialog*>(UIManager::DialogManager().TopDialog());
    if (!IsOnline()) {
        // Offline, each try comes back here, so the notice is opened only if it isn't already on
        // top. The first try with a connection closes it.
        if (!notice) UIManager::OpenDialog<NoInternetDialog>();
        return FetchHeadLater();
    }
    if (notice) notice->Close();
    // The head stays in the queue after loading; only OnBundleLoaded removes it, once the dialog
    // has seen it.
    Fetch(*queue_.front(), [this] { isHeadLoaded_ = true; }, [this] { FetchHeadLater(); });
}

void EpisodeBundles::FetchHeadLater() {
    DelayedCalls::CancelAction(retry_);
    retry_ = DelayedCalls::AddDelayedAction(
        this,
        [this] {
            if (!queue_.empty()) FetchHead();
        },
        kSecondsBetweenTries);
}

// The dialog asks in each frame. While all are fetched, one counts as loaded until it has said so.
std::optional<BundleDownload> EpisodeBundles::Current() const {
    auto download = BundlesDataScriptableObject::Instance().CurrentDownload();
    if (download && !queue_.empty()) download->isLoaded = isHeadLoaded_;
    return download;
}

void EpisodeBundles::OnBundleLoaded() {
    // Reading the flag also clears it, so further calls for the same bundle return here and don't
    // drop one that hasn't been loaded.
    if (!std::exchange(isHeadLoaded_, false)) return;
    queue_.pop_front();
    if (queue_.empty())
        UIManager::CloseDialog<DownloadingAllDataDialog>();
    else
        FetchHead();
}

void EpisodeBundles::ShowBlocker(std::function<bool()> closeCondition) {
    // One blocker at a time: if one is already on top, it keeps its own condition and the new one
    // is dropped.
    if (dynamic_cast<GameBlockerDialog*>(UIManager::DialogManager().TopDialog())) return;
    auto* blocker = UIManager::OpenDialog<GameBlockerDialog, AlphaTransition>();
    blocker->closeCondition = std::move(closeCondition);
    blocker->SetAutoClose(false);
}
