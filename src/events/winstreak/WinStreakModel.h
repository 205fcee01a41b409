#pragma once

#include "foundation/saved/LocalSaveObject.h"

// How many levels the player has won in a row.
struct WinStreakModel {
    static constexpr int kNoStreak = -1;

    LocalSaveInt streakValue{"WinStreak.StreakValue", 0};
    LocalSaveBool welcomeShowed{"WinStreak.WelcomeShowed", false};  // the player has answered it

    int previousStreak = kNoStreak;         // before the last change
    bool shouldShowMainDialog = false;      // at the next chance
    bool shouldShowPreLevelDialog = false;  // its button leads to the next level

    void RefreshModel();  // the event begins to run
    void UpdateStreak(bool winLevel);
    void ResetPreviousStreak() { previousStreak = kNoStreak; }
    void ResetModel();
};
