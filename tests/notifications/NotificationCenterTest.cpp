/*
 * Checks what the notification center asks of the system: which numbers it plans, for what time,
 * and which it withdraws. ReminderGame starts at a set time, noon unless told otherwise, and
 * throws away the requests of the start, so a test reads with Asked() just what its own steps
 * caused. Requests come from direct calls on the center, from leaving and returning, and from
 * changes to lives and diamonds. Reading empties the list, so the order of steps and readings
 * within a test matters.
 */
#include "notifications/NotificationCenter.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "backend/VellCloudMain.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/SavedGame.h"
#include "data/UserData.h"
#include "engine/scene/StandIn.h"
#include "foundation/localisation/Language.h"

using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;

namespace {

struct ReminderGame : SavedGame {
    explicit ReminderGame(Date now = Date(2026, 3, 2, 12, 0, 0, 0, DateKind::Utc)) : SavedGame(now) {
        VellCloudMain::Instance().Initialize({});
        App::Models().user->lives->UpdateLivesState();
        NotificationCenter::Instance();
        // Drops whatever the start itself has asked for; otherwise the exact matches in the tests
        // would find it in front of their own.
        Asked();
    }
    // "1 2026-03-04T18:00:01 Larkhaven: ..." is cut behind the time.
    static std::vector<std::string> Asked() {
        std::vector<std::string> asked = StandIn::TakeAsked("notifications");
        // "12 withdrawn" has no town in it: find gives npos then, and substr keeps the whole text.
        for (std::string& each : asked) each = each.substr(0, each.find(" Larkhaven"));
        return asked;
    }
    static void Leave() { Scene::NotifyPause(true); }
    static void Return() { Scene::NotifyPause(false); }

    NotificationCenter& center = NotificationCenter::Instance();
};

}  // namespace

TEST(NotificationCenter, RemindersKeepToTheDay) {
    struct Case {
        Date now;
        LocalNotificationData data;
        const char* planned;
    };
    auto at = [](int hour, int minute) { return Date(2026, 3, 2, hour, minute, 0, 0, DateKind::Utc); };
    const TimeSpan kEvening(18, 0, 0);
    // 08:45 and 21:44 stand as they are, while 08:44 and 21:50 are moved on by eleven hours: 21:50
    // plus four hours is 01:50, which becomes 12:50. In the last case the fourth value sets the
    // time of day: two days after 20:00 on the 2nd is the 4th, and 18:00 is planned as 18:00:01.
    const Case kCases[] = {
        {at(21, 50), {13, TimeSpan(4, 0, 0), "a"}, "13 2026-03-03T12:50:00"},
        {at(16, 0), {13, TimeSpan(4, 0, 0), "a"}, "13 2026-03-02T20:00:00"},
        {at(21, 40), {23, TimeSpan(0, 10, 0), "a"}, "23 2026-03-03T08:50:00"},
        {at(21, 34), {23, TimeSpan(0, 10, 0), "a"}, "23 2026-03-02T21:44:00"},
        {at(8, 34), {23, TimeSpan(0, 10, 0), "a"}, "23 2026-03-02T19:44:00"},
        {at(8, 35), {23, TimeSpan(0, 10, 0), "a"}, "23 2026-03-02T08:45:00"},
        {at(21, 50), {501, TimeSpan(4, 0, 0), "a"}, "501 2026-03-03T01:50:00"},  // an event's own business
        {at(20, 0), {1, TimeSpan(2, 0, 0, 0), "a", kEvening}, "1 2026-03-04T18:00:01"},
    };
    for (const Case& each : kCases) {
        ReminderGame game(each.now);
        game.center.ScheduleCustomNotifications({each.data});
        EXPECT_THAT(game.Asked(), ElementsAre(each.planned));
    }
}

TEST(NotificationCenter, LeavingAddsWhatFitsThePlayer) {
    ReminderGame game;
    game.save->maxDoneLevel.SetValue(6);
    for (int i = 0; i < 3; ++i) game.save->IncrementLoseCount(7);
    game.center.specialSeenButNotPurchased = true;
    game.center.diamondsSeenButNotPurchased = true;
    // The first date is the start that 41 announces. The second is an end only one hour away,
    // which is too near for 42.
    game.center.competitionDates = [] {
        return NotificationCenter::CompetitionDates{Date(2026, 3, 5), Date(2026, 3, 2, 13, 0)};
    };
    game.Leave();
    auto asked = game.Asked();
    for (const char* planned : {"13 2026-03-02T16:00:00", "28 2026-03-10T18:00:01", "23 2026-03-02T12:10:00",
                                "24 2026-03-02T12:10:00", "41 2026-03-05T00:00:00"})
        EXPECT_THAT(asked, Contains(planned));
    // The year in the prefix leaves room for "42 withdrawn"; just a planned one is ruled out.
    EXPECT_THAT(asked, Not(Contains(StartsWith("42 2026")))) << "less than two hours are left";
    EXPECT_THAT(asked, Not(Contains(StartsWith("26 2026")))) << "nothing was bought";

    game.Return();
    // Coming back plans the series anew for 2, 3, 5, 10, 20 and 30 days after the 2nd of March.
    // ElementsAre checks the order too: the general withdrawal must come first, or it would take
    // the new ones with it.
    EXPECT_THAT(game.Asked(),
                ElementsAre("all withdrawn", "1 2026-03-04T18:00:01", "2 2026-03-05T18:00:01", "3 2026-03-07T18:00:01",
                            "4 2026-03-12T18:00:01", "5 2026-03-22T18:00:01", "6 2026-04-01T18:00:01", "21 withdrawn"));
    game.Leave();
    EXPECT_THAT(game.Asked(), Not(Contains(StartsWith("23 ")))) << "that offer was looked at earlier";
}

TEST(NotificationCenter, OnlyLevel20BringsPlayersBack) {
    ReminderGame game;
    game.center.ScheduleDefeatLevel(19);
    EXPECT_THAT(game.Asked(), IsEmpty());
    game.center.ScheduleDefeatLevel(20);  // its first loss isn't counted yet
    EXPECT_THAT(game.Asked(), ElementsAre("12 2026-03-03T18:00:01"));
    game.center.CancelDefeatLevel(20);
    EXPECT_THAT(game.Asked(), ElementsAre("12 withdrawn"));
    game.save->IncrementLoseCount(20);
    // Planning everything anew goes by the stored loss count, so one loss at level 20 is enough
    // here without ScheduleDefeatLevel.
    game.center.ScheduleNotifications();
    EXPECT_THAT(game.Asked(), Contains("12 2026-03-03T18:00:01"));
}

TEST(NotificationCenter, FollowsLivesAndDiamonds) {
    ReminderGame game;
    const UserData& user = *App::Models().user;
    user.lives->UseLive();
    // Each also accepts an empty list. What counts is that no time is planned for 21 as long as
    // the life is merely in use.
    EXPECT_THAT(game.Asked(), Each("21 withdrawn")) << "it is lent, and may come back";
    user.lives->ResetUsedLives();
    user.lives->UpdateLivesState();
    game.Leave();
    EXPECT_THAT(game.Asked(), Contains("21 2026-03-02T12:30:00"));
    user.coins->UpdateEvent({19, ""});
    EXPECT_THAT(game.Asked(), ElementsAre("27 withdrawn"));
    // The border lies at 20: 19 just withdraws 27, while 20 withdraws it and plans it for the
    // evening seven days later.
    user.coins->UpdateEvent({20, ""});
    EXPECT_THAT(game.Asked(), ElementsAre("27 withdrawn", "27 2026-03-09T18:00:01"));
}

TEST(NotificationCenter, EventsTellOfTheirStartAndEnd) {
    ReminderGame game;
    // The start is an hour away, so 33 comes at 13:00. 34 comes two hours before the end, and
    // 15:00 less two hours is 13:00 as well.
    game.center.ScheduleGameEventNotifications(GameEventType::LevelUp, TimeSpan(1, 0, 0), TimeSpan(3, 0, 0));
    EXPECT_THAT(game.Asked(),
                ElementsAre("33 withdrawn", "34 withdrawn", "33 2026-03-02T13:00:00", "34 2026-03-02T13:00:00"));
    // It began an hour ago and ends in an hour and a half, so it is too late for both messages and
    // only the old ones are withdrawn.
    game.center.ScheduleGameEventNotifications(GameEventType::IceSculpture, -TimeSpan(1, 0, 0), TimeSpan(1, 30, 0));
    EXPECT_THAT(game.Asked(), ElementsAre("31 withdrawn", "32 withdrawn"));
    game.center.ScheduleGameEventNotifications(GameEventType::StorySale, TimeSpan(1, 0, 0), TimeSpan(3, 0, 0));
    EXPECT_THAT(game.Asked(), IsEmpty());
}

TEST(NotificationCenter, LeavesThoseAloneWhoWantNone) {
    ReminderGame game;
    game.save->notificationAllowed.SetValue(false);
    game.Leave();
    game.Return();
    game.center.ScheduleCustomNotifications({{501, TimeSpan(1, 0, 0), "a"}});
    App::Models().user->coins->UpdateEvent({20, ""});
    // Not even withdrawals go out while the setting is off, neither from the pauses nor from the
    // direct call nor from the diamonds.
    EXPECT_THAT(game.Asked(), IsEmpty());
    App::Controllers().clearProgress->OnClearedProgressData();
    EXPECT_THAT(game.Asked(), ElementsAre("all withdrawn"));
}
