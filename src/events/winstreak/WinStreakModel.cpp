/*
 * Counts wins in a row; UpdateStreak keeps the former count first, so that a newly reached step
 * can be recognised.
 */
#include "events/winstreak/WinStreakModel.h"

void WinStreakModel::RefreshModel() {
    shouldShowMainDialog = false;
    ResetPreviousStreak();
}

void WinStreakModel::UpdateStreak(bool winLevel) {
    previousStreak = streakValue.Value();
    streakValue.SetValue(winLevel ? previousStreak + 1 : 0);
}

void WinStreakModel::ResetModel() {
    RefreshModel();
    streakValue.SetValue(0);
    welcomeShowed.SetValue(false);
}
