#pragma once

#include <deque>
#include <functional>
#include <map>
#include <vector>

#include "data/BundleDownloads.h"
#include "engine/scene/Event.h"

class BaseDialog;
struct EpisodeData;
class EpisodesManager;
struct BundleDataModel;

// Content of episodes that doesn't come with the game. What the next level needs is fetched when the player asks for
// it, that of the coming episode while a level is played, and after an update of the game everything that is missing.
class EpisodeBundles : public Referable, public BundleDownloads {
public:
    // After an update: the home screen makes room meanwhile.
    Event<> AllBundlesLoadingStartedEvent;
    Event<> AllBundlesLoadingCompletedEvent;

    explicit EpisodeBundles(const EpisodesManager& episodes) : episodes_(episodes) {}

    void Init();    // once, when the game starts
    void Update();  // each frame

    bool IsChecking() const { return isChecking_; }  // it isn't known yet what is there
    bool IsDownloadStarted() const { return isDownloadStarted_; }
    BundleDataModel* CurrentBundle() const;  // of the player's next level; none when that needs none
    bool CheckCurrentBundle() const;         // nothing is missing for the next level
    BundleDataModel* NextToLoad() const;     // the first missing one of a later episode that is due for the next level
    bool IsGameplayBlocked() const;          // on the last level of an episode, while the next one is missing

    void DownloadCurrentBundle();  // unless one is on its way
    void LoadAssetBundles();       // what NextToLoad says
    void ForceDownloadAll();       // at once, for testers; unless one is on its way

    void DownloadAllBundlesAfterUpdatedGame();
    BaseDialog* ShowDownloadingAllDataDialog();  // none when there is nothing to fetch
    static void ShowBlocker(std::function<bool()> closeCondition);

    std::optional<BundleDownload> Current() const override;
    int CountOfDownloadingBundles() const override { return countOfDownloadingBundles_; }
    void StartDownloadingAllBundles() override;
    void OnBundleLoaded() override;
    void AllBundlesLoadingCompleted() override { AllBundlesLoadingCompletedEvent(); }

private:
    using Action = std::function<void()>;
    static std::vector<BundleDataModel>* All();  // none while they are being checked
    const EpisodeData* EpisodeWith(const BundleDataModel& bundle) const;
    bool IsMissing(const BundleDataModel& bundle) const;  // never one that no episode has
    void Fetch(BundleDataModel& bundle, Action loaded = {},
               Action failed = {});           // again and again, unless `failed` is given
    void FetchSoon(BundleDataModel& bundle);  // as soon as there is a network
    void FetchLater(BundleDataModel& bundle);
    void FetchHead();
    void FetchHeadLater();

    const EpisodesManager& episodes_;
    bool isChecking_ = false;
    bool isDownloadStarted_ = false;
    bool isLoadingInBackground_ = false;
    std::map<const BundleDataModel*, int> retries_;

    std::deque<BundleDataModel*> queue_;  // after an update
    int countOfDownloadingBundles_ = 0;
    bool isHeadLoaded_ = false;
    int retry_ = 0;
};
