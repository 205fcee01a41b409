/*
 * Checks how the feeding settings are loaded, replaced and kept. Load takes what is stored, or the
 * game's own values when nothing is. ParseConfig returns true when an entry is valid and differs
 * from the current settings, and what it accepted is there for the next object that loads. A
 * rejected entry leaves the data as it was.
 */
#include "events/feeding/FeedingSettings.h"

#include <gtest/gtest.h>

#include "shop/store/ShopGame.h"

namespace {

// An item type may be given by name or as a number in text: "7" is read as ColorPrelevelBooster.
constexpr const char* kEntry = R"({"EventEnabled": true, "StartLevel": 14, "NextFoodPartInterval": 30,
    "NextFoodInterval": 240, "TutorialEnabled": false, "Awards": [
        {"Awards": [{"Type": "Diamonds", "Count": 100, "LocalizedCount": "100"}]},
        {"Awards": [{"Type": "7", "Count": 1, "LocalizedCount": "1"}]}]})";

// A merge patch removes a key whose new value is null and replaces arrays whole, so a test can
// drop a field or swap out the awards.
Json Entry(const std::string& changes = "{}") {
    Json entry = *ParseJson(kEntry);
    entry.merge_patch(*ParseJson(changes));
    return entry;
}

bool Parse(FeedingSettings& settings, const Json& entry) { return settings.ParseConfig(&entry); }

}  // namespace

TEST(FeedingSettings, TheGameHasItsOwnUntilAConfigurationComes) {
    ShopGame game;
    FeedingSettings settings;
    settings.Load();
    ASSERT_TRUE(settings.Data());
    EXPECT_EQ(settings.Data()->startLevel, 4);
    EXPECT_EQ(settings.Data()->nextFoodInterval, 720);
    EXPECT_FALSE(settings.Data()->awards.empty());
    EXPECT_FALSE(settings.ParseConfig(nullptr));
    EXPECT_TRUE(Parse(settings, Entry()));

    FeedingSettings later;
    later.Load();
    EXPECT_EQ(later.Data(), settings.Data());
    EXPECT_EQ(later.Data()->awards[1].awards[0].type, ItemType::ColorPrelevelBooster);
    EXPECT_FALSE(Parse(later, Entry())) << "nothing new";
    EXPECT_TRUE(Parse(later, Entry(R"({"StartLevel": 15})")));
}

TEST(FeedingSettings, TheOrderOfRewardsCounts) {
    ShopGame game;
    FeedingSettings settings;
    Parse(settings, Entry());
    Json entry = Entry();
    // The same two awards in another order make a different configuration, so the comparison must
    // not sort them or treat them as a set.
    std::swap(entry["Awards"][0], entry["Awards"][1]);
    EXPECT_TRUE(Parse(settings, entry));
}

TEST(FeedingSettings, WhatIsWrongChangesNothing) {
    ShopGame game;
    FeedingSettings settings;
    Parse(settings, Entry());
    auto before = settings.Data();
    // In turn: a missing interval, missing awards, an award without its inner list, and an item
    // type that does not exist.
    for (const char* changes : {R"({"NextFoodInterval": null})", R"({"Awards": null})", R"({"Awards": [{}]})",
                                R"({"Awards": [{"Awards": [{"Type": "Moon", "Count": 1, "LocalizedCount": ""}]}]})"}) {
        EXPECT_FALSE(Parse(settings, Entry(changes))) << changes;
        EXPECT_EQ(settings.Data(), before);
    }
}

TEST(FeedingSettings, DamagedOnesAreNone) {
    ShopGame game;
    // The text breaks off inside a value. Load then leaves no data instead of falling back to the
    // game's own, and a valid entry still repairs it.
    Store::SetText("Feeding.Config", "{\"EventEnabled\": tr");
    FeedingSettings settings;
    settings.Load();
    EXPECT_FALSE(settings.Data());
    EXPECT_TRUE(Parse(settings, Entry()));
}
