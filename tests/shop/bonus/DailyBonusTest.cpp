/*
 * Checks which day's bonus, if any, comes up after a given last day and date. DayAfter writes both
 * into the VellCloudMain singleton and calls DailyBonus::Show, so a result depends on its
 * arguments and on whatever earlier calls in the same test left in the shared state. The tests
 * cover the order of the days, the wait for a backend's time, and the reward and its dialog.
 */
#include "shop/bonus/DailyBonus.h"

#include <gtest/gtest.h>

#include "data/AppSettings.h"
#include "engine/base/Device.h"
#include "shop/bonus/DailyBonusDialog.h"
#include "shop/store/ShopGame.h"

namespace {

// That day was taken on that date. Answers which day's bonus comes now, 0 for none.
int DayAfter(int day, const std::string& last) {
    VellCloudMain::Instance().smartDailyBonusIndex = day;
    VellCloudMain::Instance().smartDailyBonusDate = last;
    DailyBonusDialog* dialog = DailyBonus::Show();
    return dialog ? dialog->contextData.day : 0;
}

}  // namespace

TEST(DailyBonus, GoesOnFromDayToDay) {
    ShopGame game;
    App::SaveData().maxDoneLevel.SetValue(7);
    EXPECT_EQ(DayAfter(1, "03/01/2026 00:00:00"), 2);
    EXPECT_EQ(DayAfter(5, "03/01/2026 00:00:00"), 1);
    EXPECT_EQ(VellCloudMain::Instance().smartDailyBonusIteration, 1);
    // Today is 2 March 2026 here, so a bonus taken on 28 February leaves 1 March unused and the
    // row starts over at day 1.
    EXPECT_EQ(DayAfter(3, "02/28/2026 00:00:00"), 1) << "a day was missed";
    EXPECT_EQ(DayAfter(3, "03/02/2026 00:00:00"), 0) << "today's was taken";
    EXPECT_EQ(DayAfter(3, "03/03/2126 00:00:00"), 0);
    EXPECT_EQ(DayAfter(3, VellCloudMain::Instance().smartDailyBonusDate), 0);
    // Show replaced the date a century ahead with today's, so the bonus counts as taken today
    // instead of staying blocked until 2126.
    EXPECT_EQ(VellCloudMain::Instance().SmDaBoDate(), Date(2026, 3, 2)) << "the clock was ahead";
    App::SaveData().maxDoneLevel.SetValue(6);
    EXPECT_EQ(DayAfter(1, "03/01/2026 00:00:00"), 0);
}

TEST(DailyBonus, WaitsForTheBackendWhereThereIsOne) {
    ShopGame game;
    App::SaveData().maxDoneLevel.SetValue(7);
    AppSettings::Instance().backendUrl = "http://backend.test/";
    EXPECT_EQ(DayAfter(1, "03/01/2026 00:00:00"), 0);
    VellCloudMain::Instance().isSmartDailyUpdated = true;
    EXPECT_EQ(DayAfter(1, "03/01/2026 00:00:00"), 0) << "it hasn't told the time, and this clock may be ahead";
    Device::SetNetwork(NetworkReach::None);
    EXPECT_EQ(DayAfter(1, "03/01/2026 00:00:00"), 2);
    AppSettings::Instance().backendUrl = "";
    EXPECT_EQ(DayAfter(1, "01/01/0001 00:00:00"), 1) << "it was never taken";
}

TEST(DailyBonus, IsThePlayer_sAtOnceAndLeavesWithTheDay) {
    ShopGame game;
    App::SaveData().maxDoneLevel.SetValue(7);
    ASSERT_EQ(DayAfter(1, "03/01/2026 00:00:00"), 2);
    // The diamonds are there before a single frame has run, and the dialog's closing at midnight
    // must not change them.
    EXPECT_EQ(ShopGame::Diamonds(), 700);
    ShopGame::Pass(3);
    EXPECT_TRUE(ShopGame::Open<DailyBonusDialog>());
    Clock::SetDate(Date(2026, 3, 3, 0, 0, 0, 0, DateKind::Utc));
    ShopGame::Pass(2);
    EXPECT_FALSE(ShopGame::Open<DailyBonusDialog>());
    EXPECT_EQ(ShopGame::Diamonds(), 700);
}
