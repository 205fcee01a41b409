#pragma once

#include <vector>

#include "engine/scene/Ref.h"

class EpisodesManager;
struct BundleDataModel;

// Content of episodes that doesn't come with the game: what the player's next level needs, and whether play has to wait
// for it.
class EpisodeBundles : public Referable {
public:
    explicit EpisodeBundles(const EpisodesManager& episodes) : episodes_(episodes) {}

    void Init();  // once, when the game starts

    bool IsChecking() const { return isChecking_; }  // it isn't known yet what is there
    BundleDataModel* Current() const;                // of the player's next level; none when that needs none
    bool CheckCurrentBundle() const;                 // nothing is missing for the next level

    // The first missing one of a later episode that is due for the next level.
    BundleDataModel* NextToLoad() const;
    // On the last level of an episode, while the next one is missing.
    bool IsGameplayBlocked() const;

    // Due for a level so many behind the highest finished one.
    static bool CheckBundleDownloadingTrigger(const BundleDataModel& bundle, int levelOffset);

private:
    static std::vector<BundleDataModel>* All();  // none while they are being checked

    const EpisodesManager& episodes_;
    bool isChecking_ = false;
};
