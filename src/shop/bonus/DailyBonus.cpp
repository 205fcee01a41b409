/*
 * Decides whether today's bonus is due and opens its dialog. Take() checks the conditions, moves
 * day and iteration on in the cloud data and books today as collected; Show() then reads those new
 * values for the dialog, which grants the rewards.
 */
#include "shop/bonus/DailyBonus.h"

#include <algorithm>

#include "app/App.h"
#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseSender.h"
#include "data/AppConfig.h"
#include "data/LocalSaveData.h"
#include "data/SmartDailyBonusConfig.h"
#include "data/config/ServerAnswer.h"
#include "notifications/NotificationCenter.h"
#include "shop/bonus/DailyBonusDialog.h"
#include "views/UIManager.h"

DailyBonusDialog* DailyBonus::Show() {
    if (!Take()) return nullptr;
    const VellCloudMain& cloud = VellCloudHelper::Cloud();
    NotificationCenter::Instance().ScheduleSmartDailyBonus();
    auto* dialog = UIManager::OpenDialog<DailyBonusDialog>();
    dialog->Initialize({.day = cloud.smartDailyBonusIndex,
                        .iteration = cloud.smartDailyBonusIteration,
                        .streak = App::SaveData().smartDailyBonusStreak.Value(),
                        .lastCollectedDate = cloud.SmDaBoDate()});
    return dialog;
}

// A backend may know of one that was taken on another device. Where there is none, this device is all there is.
bool DailyBonus::Take() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    LocalSaveData& save = App::SaveData();
    if (!enabled || !AppConfig::SmartDailyBonusEnabled ||
        save.maxDoneLevel.Value() < AppConfig::SmartDailyBonusFromLevel)
        return false;
    Date last = cloud.SmDaBoDate();
    if (ParseSender::HasBackend() && (!cloud.isSmartDailyUpdated || last == Date::Min())) return false;
    if (!ServerAnswer::HasTime()) return false;
    Date today = ServerTime::Now().Midnight();
    // Without this a date in the future would block the bonus until that day came. last keeps the
    // old value, so today still gives nothing, and tomorrow counts as the next day.
    if (last > today && !ParseSender::HasBackend()) cloud.SendToServerSmartDailyBonus(today);  // the clock was ahead
    if (last >= today) return false;
    int& day = cloud.smartDailyBonusIndex;
    // A missed day starts again at day 1 but keeps the iteration. Day 5 collected yesterday
    // becomes day 1 of the next iteration.
    if (last.Midnight() != today.AddDays(-1)) {
        day = 1;
    } else {
        if (++day > SmartDailyBonusConfig::DAYS_IN_ITERATION) {
            day = 1;
            ++cloud.smartDailyBonusIteration;
        }
        // Only ever grows: a stored 3 becomes 4 on day 4, a stored 5 stays on day 2.
        save.smartDailyBonusStreak.SetValue(std::max(save.smartDailyBonusStreak.Value(), day));
    }
    cloud.SendToServerSmartDailyBonus(today);
    return true;
}
