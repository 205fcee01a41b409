/*
 * Checks how JSON entries become typed event models and how a set of them is stored.
 * ParseGameEvent picks the model from the type, drops rewards that players can't own and returns
 * null for an entry it can't accept. GameEventsConfigData keeps one event for each id and must
 * survive being written and read again. The last test follows progress across the gifts that
 * remain.
 */
#include <gtest/gtest.h>

#include "events/GameEventProgress.h"
#include "events/GameEventsConfigData.h"

namespace {

// The week is given although the event repeats weekly; the parsed beginning has week 0 instead. In
// the monthly sale below, the same week 3 is kept.
constexpr const char* kLevelUp = R"({"enabled": true, "id": 1, "type": "LevelUp", "repeat": "Weekly",
    "dates": [{"timeBegin": {"week": 3, "day": 6, "hour": 22, "minute": 0}, "duration": 1800}],
    "eventLevelBegin": 5, "levelsToWin": 3, "sessionDuration": 60, "items": [{"Type": "BombBooster", "Count": 1}, {"Type": "Diamonds", "Count": 20}]})";
// The two dates are the same moment in two notations, and both must be read. The gift numbers do
// not follow the order of the levels.
constexpr const char* kSculpture = R"({"enabled": true, "id": 2, "type": "IceSculpture", "repeat": "None",
    "dates": [{"date": "12/31/2020 6:00:00 PM", "duration": 60}, {"date": "2020-12-31T18:00:00", "duration": 60}],
    "EventLevelBegin": 5, "sessionDuration": 60, "Gifts": [
        {"Number": 1, "Level": 3, "Awards": [{"Type": "Diamonds", "Count": 20}]},
        {"Number": 4, "Level": 7, "Awards": [{"Type": "Diamonds", "Count": 20}]},
        {"Number": 2, "Level": 11, "Awards": [{"Type": "BombBooster", "Count": 1}]},
        {"Number": 3, "Level": 12, "Awards": [{"Type": "Diamonds", "Count": 20}]}]})";
constexpr const char* kSale = R"({"enabled": true, "id": 3, "type": "StorySale", "repeat": "Monthly",
    "dates": [{"timeBegin": {"week": 3, "day": 6, "hour": 22, "minute": 0}, "duration": 60}], "eventLevelBegin": 5,
    "decorName": "a", "decorSideData": {"x": 3}, "decorTopData": {}, "iconData": {}, "isFullURL": false,
    "iteration": 2, "localization": [{"lang": "eng", "title": "Tale"}]})";

// The patch replaces whole arrays and removes keys set to null. The result is null when the
// changed entry is refused.
std::shared_ptr<GameEventModel> Read(const char* entry, const std::string& changes = "{}") {
    Json json = *ParseJson(entry);
    json.merge_patch(*ParseJson(changes));
    return GameEventsConfigData::ParseGameEvent(json);
}

}  // namespace

TEST(GameEventsConfig, EntriesBecomeEventsOfTheirKind) {
    auto levelUp = std::dynamic_pointer_cast<LevelUpGameEventModel>(Read(kLevelUp));
    ASSERT_TRUE(levelUp);
    EXPECT_EQ(levelUp->levelsToWin, 3);
    ASSERT_EQ(levelUp->items.size(), 1u) << "players can't own the other";
    EXPECT_EQ(levelUp->dates[0].gameEventDuration.timeBegin, (GameEventDurationTime{0, 6, 22, 0}));
    auto sculpture = std::dynamic_pointer_cast<IceSculptureGameEventModel>(Read(kSculpture));
    ASSERT_TRUE(sculpture);
    for (const DateInfo& info : sculpture->dates) EXPECT_EQ(info.date, Date(2020, 12, 31, 18));
    // Gift 1 is shown as an item of its own, while gift 4 is shown as the diamonds it holds.
    EXPECT_EQ(sculpture->GetGiftForLevel(3)->Item(), ItemType::IceSculptureGift1);
    EXPECT_EQ(sculpture->GetGiftForLevel(7)->Item(), ItemType::Diamonds);
    // The gift at level 11 held one BombBooster and nothing else, so the whole gift goes and not
    // just its content.
    EXPECT_FALSE(sculpture->GetGiftForLevel(11)) << "players can't own what is in it";
    EXPECT_FALSE(sculpture->GetGiftForLevel(3)->gifts[0].localizedCount) << "then its number says it";
    auto sale = std::dynamic_pointer_cast<StorySaleGameEventModel>(Read(kSale));
    ASSERT_TRUE(sale);
    EXPECT_EQ(sale->GetLocalization("eng")->title, "Tale");
    EXPECT_EQ(sale->dates[0].gameEventDuration.timeBegin->week, 3u);
}

TEST(GameEventsConfig, WhatIsWrongMakesNoEvent) {
    // An unknown item such as Moon refuses the whole event, unlike a known one that players can't
    // own, which is left out. Hours end at 23, a length can't be negative, and an icon name must
    // not lead out of its folder.
    for (const auto& [entry, changes] : {
             std::pair{kLevelUp, R"({"eventLevelBegin": null})"},
             {kLevelUp, R"({"type": "XmasLight"})"},
             {kLevelUp, R"({"items": [{"Type": "Moon", "Count": 1}]})"},
             {kLevelUp, R"({"repeat": "Daily"})"},
             {kLevelUp, R"({"dates": [{"timeBegin": {"day": 6, "hour": 24, "minute": 0}, "duration": 60}]})"},
             {kLevelUp, R"({"dates": [{"timeBegin": {"day": 6, "hour": 22, "minute": 0}, "duration": -60}]})"},
             {kSculpture, R"({"Gifts": null})"},
             {kSculpture,
              R"({"Gifts": [{"Number": 1, "Level": 3, "Awards": []}, {"Number": 2, "Level": 3, "Awards": []}]})"},
             {kSale, R"({"iconName": "../../save"})"},
         })
        EXPECT_FALSE(Read(entry, changes)) << changes;
    // An empty list of gifts is valid, while a missing one is not.
    EXPECT_TRUE(Read(kSculpture, R"({"Gifts": []})"));
}

TEST(GameEventsConfig, AnEventTakesThePlaceOfOneWithItsId) {
    GameEventsConfigData data;
    for (const char* entry : {kLevelUp, kSculpture, kLevelUp}) data.AddEvent(Read(entry));
    ASSERT_EQ(data.events.size(), 2u);
    // The later event with id 1 comes after the sculpture, so it did not take over the earlier
    // one's position in the list.
    EXPECT_EQ(data.events.back()->id, 1);
}

TEST(GameEventsConfig, ItIsKeptWhole) {
    GameEventsConfigData data;
    for (const char* entry : {kLevelUp, kSculpture, kSale}) data.AddEvent(Read(entry));
    GameEventsConfigData read;
    ASSERT_TRUE(ReadJson(WriteJson(data), read));
    // Comparing the written text covers every field that is written, without needing equality for
    // each model.
    EXPECT_EQ(WriteJson(read), WriteJson(data));
    // The list holds pointers to the base type, so reading must recreate the right kind from the
    // stored entry.
    EXPECT_TRUE(dynamic_cast<StorySaleGameEventModel*>(read.events.back().get()));
}

TEST(GameEventsConfig, TheSculptureCountsFromGiftToGift) {
    auto model = std::dynamic_pointer_cast<IceSculptureGameEventModel>(Read(kSculpture));
    // Gifts remain at levels 3, 7 and 12, as the one at 11 is dropped. With 5 wins the step runs
    // from 3 to 7, giving 2 of 4; with 7 it runs to 12, giving 0 of 5. Past the last gift both
    // values are 0.
    for (const auto& [wins, value, max] : {std::array{0, 0, 3}, {5, 2, 4}, {7, 0, 5}, {12, 0, 0}}) {
        auto progress = model->GetCurrentGifValueAndMax(wins);
        EXPECT_EQ(progress.value, value) << wins;
        EXPECT_EQ(progress.max, max) << wins;
    }
}
