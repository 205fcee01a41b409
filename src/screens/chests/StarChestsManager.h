#pragma once

#include <vector>

#include "engine/scene/Event.h"
#include "foundation/saved/LocalSaveObject.h"
#include "screens/chests/StarChestsData.h"

// The star chests: each episode has one, and the next begins to fill when it was opened. They follow the player's
// progress; what they keep themselves is which gifts were taken, and which chest is full and still closed.
class StarChestsManager : public Referable {
public:
    Event<> OnCurrentStarChestDataUpdate;  // the current chest was worked out anew
    Event<> OnStarCollectShowed;           // the player has seen the star of the won level arrive

    void Init();  // once, when the game starts

    const std::vector<StarChestsData>& StarChests() const;
    const StarChestsData* CurrentStarChestData() const;  // none when all are opened
    int GetStarsInCurrentChest() const;                  // may be more than it asks for
    bool IsCurrentChestRewardAvailable() const;          // full, and still closed
    bool IsMiddleGiftAvailable() const;
    int StarsToMiddleGift() const;  // in the current chest when it is due

    void CalmRewardsFromOpenedChest();
    void CalmRewardsFromMiddleGift();

    // A level was won whose star the player hasn't seen yet: counters wait for it.
    bool levelCompleted = false;
    void StarCollectShowed() { OnStarCollectShowed(); }

private:
    static std::vector<StarChestsData> BuiltIn();
    static void MergeSavedAndNew();
    static void UpdateChestUnlockedState();
    void UpdateStarChestsStatus();
    void LeaveClosed(int episode);
    void PlayerForceChange();
    StarChestsData* Current();
    int StarsBeforeCurrent() const;  // in the chests behind the player
    void OnTaken();

    int currentEpisode_ = 0;                        // whose chest it is
    LocalSaveInt fullChest_{"StarChests.Full", 0};  // its episode, as long as its prizes wait; stored with the win
};
