/*
 * Reads a weekly event's settings from JSON and checks how its model keeps lives and counts
 * levels. Entry() patches one valid configuration, and KitchenSettings either takes the result
 * whole or throws and keeps what it had. What one KitchenSettings has parsed, another gets by
 * Load(), so tests that parse begin with a ShopGame of their own.
 */
#include <gmock/gmock.h>

#include "backend/ServerTime.h"
#include "engine/base/Error.h"
#include "events/kitchen/KitchenModel.h"
#include "events/kitchen/KitchenSettings.h"
#include "shop/store/ShopGame.h"

namespace {

// The dates stand out of order, day 5 before day 2, and one names a week, which a weekly event has
// no use for. Parsing sorts them by day and sets that week to 0.
constexpr const char* kEntry = R"({"EventName": "Galley", "Enabled": true, "EventLevelBegin": 23,
    "StartDate": "2024/01/01", "Repeat": "Weekly", "Dates": [
        {"GameEventDuration": {"TimeBegin": {"Week": 3, "Day": 5, "Hour": 8, "Minute": 0}}, "Duration": 2880},
        {"GameEventDuration": {"TimeBegin": {"Day": 2, "Hour": 8, "Minute": 30}}, "Duration": 1440}],
    "Awards": [{"Type": "Diamonds", "Count": 300, "LocalizedCount": "300"}],
    "RefillTriesDuration": 60, "TutorialEnabled": true, "DisabledTimeBeforeEnd": 60})";

Json Entry(const std::string& changes = "{}") {
    Json entry = *ParseJson(kEntry);
    entry.merge_patch(*ParseJson(changes));
    return entry;
}

// For valid entries only, as ParseData() throws on others. The data is copied out before the
// settings go.
KitchenData Read(const Json& entry) {
    KitchenSettings settings;
    settings.ParseData(&entry);
    return *settings.Data();
}

}  // namespace

TEST(KitchenSettings, TheGameHasItsOwnUntilAConfigurationComes) {
    ShopGame game;
    KitchenSettings settings;
    settings.Load();
    ASSERT_TRUE(settings.Data());
    EXPECT_FALSE(settings.Data()->enabled);
    // A missing entry is refused with false and not with an exception, unlike a damaged one.
    EXPECT_FALSE(settings.ParseData(nullptr));
    Json entry = Entry();
    EXPECT_TRUE(settings.ParseData(&entry));

    KitchenSettings later;
    later.Load();
    EXPECT_EQ(later.Data(), settings.Data());
    EXPECT_EQ(later.Data()->eventName, "Galley");
    EXPECT_EQ(later.Data()->dates.front().gameEventDuration.timeBegin->day, 2u) << "in their order";
    EXPECT_EQ(later.Data()->dates.back().gameEventDuration.timeBegin->week, 0u) << "only of a month";
}

// The null removes its key by the merge patch, so that case stands for a missing value. Each
// failure must leave the earlier data in place, with no half-read mixture.
TEST(KitchenSettings, WhatIsWrongChangesNothing) {
    ShopGame game;
    KitchenSettings settings;
    Json usual = Entry();
    settings.ParseData(&usual);
    auto before = settings.Data();
    for (const char* changes : {R"({"RefillTriesDuration": null})", R"({"Repeat": "Daily"})",
                                R"({"Repeat": "Monthly"})", R"({"Repeat": "None"})", R"({"Dates": [{}]})",
                                R"({"Awards": [{"Type": "Moon", "Count": 1, "LocalizedCount": ""}]})"}) {
        Json entry = Entry(changes);
        EXPECT_THROW(settings.ParseData(&entry), Error) << changes;
        EXPECT_EQ(settings.Data(), before);
    }
}

TEST(KitchenSettings, AreTheSameUnderAnotherName) {
    ShopGame game;
    // Comparison leaves out the event's name; the changes below each have to make a difference.
    // Arrays are replaced whole by the patch, so an empty one leaves no dates or awards.
    EXPECT_EQ(Read(Entry()), Read(Entry(R"({"EventName": "Oven"})")));
    for (const char* changes : {R"({"Enabled": false})", R"({"StartDate": "2024/01/08"})", R"({"Awards": []})",
                                R"({"Dates": []})", R"({"DisabledTimeBeforeEnd": 30})"})
        EXPECT_NE(Read(Entry()), Read(Entry(changes))) << changes;
}

TEST(KitchenModel, UnlimitedHatsGoOnInTheNextIteration) {
    ShopGame game;
    KitchenModel model;
    model.unlimitedLife.Add(10);
    model.PrepareToNewIteration();
    EXPECT_TRUE(model.unlimitedLife.Runs());
}

TEST(KitchenModel, AllHatsComeBackAnHourAfterTheLastOne) {
    ShopGame game;
    KitchenModel model;
    auto goTo = [](int minute) { ServerTime::SetNow(Date(2026, 3, 2, 12, 0) + TimeSpan::FromMinutes(minute)); };
    for (int ahead : {0, 10, 1000}) {  // minutes, by which the clock was wrong when it was lost
        // One life is left, so LoseLife() takes the last one and the wait of 60 minutes begins.
        model.lifeCounter.SetValue(1);
        goTo(ahead);
        EXPECT_TRUE(model.LoseLife());
        goTo(0);
        EXPECT_FALSE(model.TakeLivesBack(60));
        // With the loss still dated at minute 1000, the lives would come back at 1060. That they
        // are back at 61 shows that a loss in the future is moved to the present.
        goTo(61);
        EXPECT_TRUE(model.TakeLivesBack(60)) << ahead;
        EXPECT_EQ(model.lifeCounter.Value(), KitchenModel::maxLifeCount);
    }
}

TEST(KitchenModel, LevelsCountFromOneInEachIteration) {
    // An iteration has five levels, as in (number - 1) % 5 + 1: 6 gives 1, and 22 gives 2.
    for (auto [number, shown] : {std::pair{1, 1}, {5, 5}, {6, 1}, {22, 2}})
        EXPECT_EQ(KitchenModel::LevelInIteration(number), shown);
}
