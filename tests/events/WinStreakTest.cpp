/*
 * Checks which boosters a streak of wins brings and when the weekly event is open. Tests change
 * one valid entry and pass it through SetConfigValues(), which takes an entry whole or answers
 * false and keeps the old values. The opening times are read against ServerTime, which the last
 * test sets itself.
 */
#include <gmock/gmock.h>

#include <vector>

#include "backend/ServerTime.h"
#include "events/winstreak/WinStreakSettings.h"

using testing::ElementsAre;
using enum ElementType;

namespace {

// Uses update() and not a merge patch: each key given replaces the old value whole, and a null
// would stay as a value.
Json Entry(const char* changes = "{}") {
    Json entry = *ParseJson(R"({"enabled": true, "startLevel": 26,
        "dates": [{"GameEventDuration": {"TimeBegin": {"Day": 6, "Hour": 8, "Minute": 0}}, "Duration": 2880}],
        "streakBoosters": [{"StreakLevel": 1, "Boosters": ["RowBomb"]},
                           {"StreakLevel": 3, "Boosters": ["RowBomb", "AreaBomb"]}]})");
    entry.update(*ParseJson(changes));
    return entry;
}

WinStreakSettings Settings(const char* changes = "{}") {
    WinStreakSettings settings;
    EXPECT_TRUE(settings.SetConfigValues(Entry(changes)));
    return settings;
}

}  // namespace

TEST(WinStreak, TheLastStepThatWasReachedHolds) {
    // A step holds from its level until the next one is reached, and -1 means none yet. For 3 and
    // 1 in this order, streak 3 gives index 1, so the steps are sorted by level before they are
    // counted.
    struct {
        std::vector<int> steps;
        int streak;
        int step;
    } cases[] = {
        {{1, 3}, 0, -1}, {{1, 3}, 1, 0}, {{1, 3}, 2, 0}, {{1, 3}, 3, 1}, {{1, 3}, 9, 1}, {{3, 1}, 3, 1}, {{0}, 0, 0},
    };
    for (const auto& [levels, streak, step] : cases) {
        Json steps = Json::array();
        for (int level : levels) steps.push_back({{"StreakLevel", level}, {"Boosters", {"RowBomb"}}});
        Json changes{{"streakBoosters", steps}};
        EXPECT_EQ(Settings(JsonText(changes).c_str()).GetStreakBoostersIndex(streak), step)
            << testing::PrintToString(levels) << " " << streak;
    }
}

TEST(WinStreak, BringsOnlyBombs) {
    // The list may also come as a string that holds JSON. Of its four boosters only FlyBomb stays:
    // names must match in case, 7 is no name, and Jelly is no bomb.
    auto settings = Settings(
        R"({"streakBoosters": "[{\"StreakLevel\": 1, \"Boosters\": [\"rowbomb\", \"FlyBomb\", 7, \"Jelly\"]}]"})");
    EXPECT_THAT(*settings.GetStreakBoosters(1), ElementsAre(FlyBomb));
}

TEST(WinStreak, ADamagedEntryChangesNothing) {
    auto settings = Settings();
    for (const char* damage : {R"({"enabled": "maybe"})", R"({"dates": 7})", R"({"dates": [{"Duration": 60}]})",
                               R"({"streakBoosters": []})", R"({"streakBoosters": [{"StreakLevel": 1}]})"})
        EXPECT_FALSE(settings.SetConfigValues(Entry(damage))) << damage;
    EXPECT_FALSE(settings.SetConfigValues(Json()));
    // Still the values of the first, valid entry, with its two steps.
    EXPECT_TRUE(settings.Enabled());
    EXPECT_EQ(settings.RewardBoosters().size(), 2u);
}

TEST(WinStreak, IsOpenInItsWeeklyWindow) {
    auto settings = Settings();
    struct {
        int day;  // the 7th is a Saturday
        int hour;
        double hoursLeft;
    } cases[] = {{7, 7, 0}, {7, 8, 48}, {9, 7, 1}, {9, 8, 0}, {14, 9, 47}};
    // 2880 minutes are 48 hours, from Saturday the 7th at 8:00 to Monday the 9th at 8:00. The
    // first moment belongs to the window, the last does not: at 8:00 on the 9th nothing is left. A
    // week later, at 9:00 on the 14th, 47 hours remain.
    for (auto [day, hour, left] : cases) {
        ServerTime::SetNow(Date(2026, 3, day, hour, 0, 0, 0, DateKind::Utc));
        EXPECT_EQ(settings.IsOpen(), left > 0) << day << " " << hour;
        EXPECT_EQ(settings.TimeLeft().TotalHours(), left) << day << " " << hour;
    }
}
