#pragma once

#include <cstdint>

#include "engine/scene/Event.h"
#include "engine/scene/Ref.h"

enum class LivesState { EMPTY, ENABLE, FULL, UNLIMITED };

// The player's lives. One comes back every half an hour while some are missing. A level borrows one when it begins and
// keeps it when it is lost; until then it counts as still there. Bonus lives raise the usual five, and are gone once
// they were played with, whatever the result.
//
// The counts and dates stand in VellCloudMain, which stores them.
class LivesData : public Referable {
public:
    static constexpr int START_LIVES = 5;
    static constexpr int RESTORE_DURATION = 1800;  // seconds for a life

    Event<> OnLivesUpdate;

    int Lives() const;
    int MaxLives() const;
    int AdditionalLives() const;
    LivesState State() const;
    // As it was before so many seconds of unlimited time and so many lives came that are still to be shown.
    LivesState AnimateState(int timeToAnimate, int livesToAnimate) const;

    // Seconds, as of the last update.
    uint32_t UnlimitedTime() const { return unlimitedTime_; }
    uint32_t RestoreTime() const { return restoreTime_; }  // until the next life
    uint32_t RestoreFullTime() const;                      // until all are back; 0 when none is missing

    int UsedLivesForLocation() const { return usedLivesForLocation_; }  // lent to the running level
    void ResetUsedLives() { usedLivesForLocation_ = 0; }
    bool IsFullLivesOnStart() const { return isFullLivesOnStart_; }  // when it was lent
    bool WasBonusLife() const { return wasBonusLife_; }

    void UpdateLivesState();
    void UpdateUnlimitedLivesState();

    void UseLive();      // a level begins
    void RestoreLive();  // gives back what was lent, if anything was
    void AddLive();      // one that the player has earned, up to the maximum
    void Refill();
    void AddAdditionalLives(int count);
    void AddUnlimitedTime(uint32_t minutesToAdd, bool refill);
    void ClearUnlimitedLives();

private:
    LivesState StateOf(int lives) const;
    void SetLivesCount(int count);
    void SaveAndTell();

    int usedLivesForLocation_ = 0;
    bool isFullLivesOnStart_ = false;
    bool wasBonusLife_ = false;
    uint32_t unlimitedTime_ = 0;
    uint32_t restoreTime_ = 0;
};
