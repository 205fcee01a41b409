/*
 * Feeds JSON replies to ParseConfigData and checks what it makes of absent, mistyped and broken
 * values. The platform's own block comes back as an object, while the other entries of "params"
 * are kept by the class and read through its static getters, so each parse changes what those
 * getters give. The last tests cover RateUsData cached in the store and the texts that
 * ServerConfigHelper builds from translations.
 */
#include "data/config/ParseConfigData.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/config/HeardLog.h"
#include "data/SavedGame.h"
#include "data/abtests/ABTestingModel.h"
#include "data/config/CashedParseEventConfig.h"
#include "data/config/ServerConfigHelper.h"
#include "foundation/localisation/Language.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// With the platform's settings and other entries.
ParseConfigData Read(const std::string& block, const std::string& entries = "") {
    // The entries stand beside "config_android", not inside it, and the comma is added only if
    // there are some, as JSON allows none at the end.
    std::string text = R"({"params": {"config_android": )" + block + (entries.empty() ? "" : ", ") + entries + "}}";
    return ParseConfigData::ParseJsonAndroid(ParseJson(text).value()).value();
}

}  // namespace

TEST(ParseConfig, WhatIsAbsentOrOfAWrongTypeReadsAsItsDefault) {
    SavedGame game;
    // Both blocks must give the same values: one has no settings at all, and the other has each of
    // them with a type or text that can't be used.
    for (const char* block :
         {"{}", R"({"levelsVersion": "new", "version": [], "forceupdate": null, "giveRewardAfterUpdate": "perhaps",
                    "noAdsBadge": {}, "ppDate": null, "fsAds": 5, "defaultBoosters": {}, "promoGames": "a",
                    "communityNotifications": 1, "testStoreVersions": "[1,"})"}) {
        ParseConfigData config = Read(block);
        EXPECT_EQ(config.LevelsVersion(), -1);
        EXPECT_EQ(config.Version(), -1);
        EXPECT_FALSE(config.ForceUpdate());
        // These two switches are on by default, unlike ForceUpdate and CommunityNotifications.
        EXPECT_TRUE(config.GiveRewardAfterUpdate());
        EXPECT_TRUE(config.ShowNoAdsBadge());
        EXPECT_EQ(config.PpDate(), "00010101");
        EXPECT_TRUE(config.FsAds().empty());
        EXPECT_TRUE(config.DefaultBoosters().empty());
        EXPECT_THAT(config.PromoGames(), IsEmpty());
        EXPECT_THAT(config.TestStoreVersions(), IsEmpty());
        EXPECT_FALSE(config.CommunityNotifications());
    }
}

TEST(ParseConfig, ReadsNumbersAsTextsAndTextsAsNumbers) {
    SavedGame game;
    // A number may come as text or with a fraction of zero, a date as a number, and a list as a
    // text that holds JSON.
    ParseConfigData config = Read(R"({"levelsVersion": "40", "version": 120.0, "ppDate": 20210305,
        "promoGames": ["a", 5], "testStoreVersions": "[120, 121]"})");
    EXPECT_EQ(config.LevelsVersion(), 40);
    EXPECT_EQ(config.Version(), 120);
    EXPECT_EQ(config.PpDate(), "20210305");
    EXPECT_THAT(config.PromoGames(), ElementsAre("a", "5"));
    EXPECT_THAT(config.TestStoreVersions(), ElementsAre(120, 121));
}

TEST(ParseConfig, AReplyForAnotherPlatformStillBringsItsEntries) {
    SavedGame game;
    EXPECT_FALSE(ParseConfigData::ParseJsonAndroid({{"error", "no"}}));
    // A reply without "params" leaves no full config behind.
    EXPECT_FALSE(ParseConfigData::FullConfig());
    Json reply = *ParseJson(R"({"params": {"config_android": {}, "RateUs": {"enabled": true}}})");
    // There is no block for iOS here, so no config comes back, but "RateUs" is taken from the same
    // reply and can be read below.
    EXPECT_FALSE(ParseConfigData::ParseJsonIos(reply));
    EXPECT_FALSE(ParseConfigData::ParseJsonAndroid(Json::array())) << "which changes nothing";
    auto rating = ParseConfigData::GetRateUsData();
    ASSERT_TRUE(rating);
    EXPECT_TRUE(rating->enabled);
    // Absent from the entry, which stays usable: the field reads as 0.
    EXPECT_EQ(rating->startLevel, 0);
}

TEST(ParseConfig, OneBadEntryCostsOnlyItself) {
    SavedGame game;
    Log::SetEcho(false);
    // Nearly every list below mixes entries that can be used with ones that can't, to show that
    // the good ones survive their neighbours.
    ParseConfigData config = Read(R"({
        "defaultBoosters": [{"type": "Broom", "count": 1}, 7, {"type": "SwapBooster", "count": 5}],
        "fsAds": {"gameover": {"interval": 60}, "interlevel": {"interval": 30, "networks": [["x"], ["en"]]},
                  "dailybonus": {"interval": 0, "networks": [[]]}}})",
                                  R"(
        "FileStorageConfig": {"Files": [{"Name": "a"}, {"Name": "levels", "Url": "l.xml", "GlobalUrlName": "Here"}],
                              "GlobalUrls": [3, {"Name": "Here", "Url": "https://here/"}]},
        "rewardedAds": {"levelMap": {"startLevel": 1, "count": 2, "reward": 3}, "moreLives": {}, "LevelMap":
                        {"startLevel": 4, "count": 5, "reward": 6}},
        "AwesomeDealConfig": {"product": "p", "start": "whenever"},
        "ABFeatureTestingConfig": {"enabled": true, "tests": [{"id": 1}, {"name": "", "id": 2, "groups": 3,
            "onlyForNewUsers": false, "startTime": "soon", "endTime": "2025/01/02 03:04:05"}]},
        "starterPacksOffers": {"AvailableFromLevel": 5, "Offers": [
            {"Id": 3, "Type": "StarterPack1", "Duration": "24:00:00", "Delay": "1:30:00", "Price": "2.99",
             "NewPrice": 1.99, "Discount": 30, "Items": [{"Type": "Diamonds", "Count": 5}]},
            {"Id": 1, "Type": "StarterPack9"},
            {"Id": 2, "Type": "StarterPack2", "Duration": "1.00:00:00", "Delay": "0:00:00", "Price": "", "NewPrice": "",
             "Discount": 0, "Items": [{"Type": "BombBooster", "Count": 1}, {"Type": "Lives", "Count": 1}]},
            {"Id": 4, "Type": "StarterPack3", "Duration": "1.00:00:00", "Delay": "0:00:00", "Price": "", "NewPrice": "",
             "Discount": 0, "Items": [{"Type": "SwapBooster", "Count": 1}]}]})");
    Log::SetEcho(true);

    std::vector<DefaultBoostersData> boosters = config.DefaultBoosters();
    // "Broom" is no known type and 7 is no object, so one of three is left.
    ASSERT_EQ(boosters.size(), 1u);
    EXPECT_EQ(boosters[0].boosterType, BoosterType::SwapBooster);

    AdsConfigData ads;
    ads.SetAdsData(config.FsAds());
    // Has an interval but no networks, so the whole place is dropped, while the other two places
    // stay.
    EXPECT_FALSE(ads.gameoverAdsData);
    EXPECT_TRUE(ads.completeLevelAdsData->HasEnhance());
    EXPECT_FALSE(ads.completeLevelAdsData->IsCrossPromo());
    // An interval of 0 is accepted, and a single empty group of networks makes this a cross
    // promotion.
    EXPECT_TRUE(ads.dailyBonusAdsData->IsCrossPromo());

    EXPECT_EQ(ParseConfigData::GetFileStorageConfigData().FileUrl("levels", "v2/"), "https://here/v2/l.xml");
    // A file without an address gives an empty text.
    EXPECT_EQ(ParseConfigData::GetFileStorageConfigData().FileUrl("a", ""), "");
    EXPECT_EQ(ParseConfigData::RewardedAds()->Get(RewardedAd::LevelMap)->reward, 3);
    // "levelMap" and "LevelMap" are two different keys. The second isn't a known place, so its
    // reward of 6 ends up under Default and leaves the 3 of the first alone.
    EXPECT_EQ(ParseConfigData::RewardedAds()->Get(RewardedAd::Default)->reward, 6) << "names count letter by letter";
    EXPECT_FALSE(ParseConfigData::RewardedAds()->Get(RewardedAd::MoreLives));
    EXPECT_FALSE(ParseConfigData::IapSale());

    ABFeatureTestingConfig tests = *ParseConfigData::GetABFeatureTestingConfig();
    // The test with nothing but an id is dropped. The other stays although its start can't be
    // read: that becomes the earliest date, while the end is read as written.
    ASSERT_EQ(tests.tests.size(), 1u);
    EXPECT_EQ(tests.tests[0].startTime, Date::Min());
    EXPECT_EQ(tests.tests[0].endTime, Date(2025, 1, 2, 3, 4, 5));

    StarterPacksOffers packs = ParseConfigData::GetStarterPacksConfigData().starterPacksOffers;
    // Ids 2 and 3 remain of four. Id 1 has an unknown type and none of the other fields, and id 4
    // has a single item that is left out.
    ASSERT_EQ(packs.packs.size(), 2u) << "one holds nothing that players can own";
    // Packs are ordered by id: 3 comes first in the reply but second here.
    EXPECT_EQ(packs.packs[0].id, 2);
    // One of the two items is left out, and the pack stays for the sake of the other.
    EXPECT_EQ(packs.packs[0].items.size(), 1u);
    // "24:00:00" has more hours than a day's clock can show and is held at the last second of the
    // day. A full day is written "1.00:00:00".
    EXPECT_EQ(packs.packs[1].duration, TimeSpan(23, 59, 59));
    EXPECT_EQ(packs.packs[1].newPrice, "1.99");
    // Items carry the type of their pack as their source.
    EXPECT_EQ(packs.packs[1].items[0].source, "StarterPack1");
}

TEST(ParseConfig, TheSampleIsWhole) {
    SavedGame game;
    Json sample = ParseJson(*Files::Read(TEST_DATA "/../../tools/backend/config.json")).value();
    // Has to exist before the sample is parsed, so that it hears the lines that parsing writes.
    // The last check wants none of them.
    HeardLog log;
    // Both platforms are read from the same sample, so it needs a block for each. The getters
    // after the loop show the entries as the second parse left them.
    for (auto config : {ParseConfigData::ParseJsonIos(sample), ParseConfigData::ParseJsonAndroid(sample)}) {
        ASSERT_TRUE(config);
        EXPECT_FALSE(config->FsAds().empty());
        EXPECT_FALSE(config->DefaultBoosters().empty());
        EXPECT_TRUE(config->CommunityNotifications());
        // The ids and the games are two lists that belong together, so their lengths must agree.
        EXPECT_EQ(config->PromoIDs().size(), config->PromoGames().size());
    }
    EXPECT_TRUE(ParseConfigData::RewardedAds());
    EXPECT_TRUE(ParseConfigData::IapSale());
    EXPECT_TRUE(ParseConfigData::GetRateUsData());
    EXPECT_EQ(ParseConfigData::GetStarterPacksConfigData().starterPacksOffers.packs.size(), 3u);
    EXPECT_NE(ParseConfigData::GetFileStorageConfigData().FileUrl("levels", ""), "");
    EXPECT_FALSE(ParseConfigData::GetABFeatureTestingConfig()->tests.empty());
    EXPECT_THAT(log.lines, IsEmpty());
}

TEST(ParseConfig, AMissingEntryEndsTheTestsAndABrokenOneDoesnt) {
    SavedGame game;
    // Entries start with their own comma here, because they are pasted right after the empty
    // platform block. Every call parses a new reply, so it also shows what becomes of the entry
    // from the call before.
    auto read = [](const char* entries) {
        ParseConfigData::ParseJsonAndroid(
            *ParseJson(std::string(R"({"params": {"config_android": {})") + entries + "}}"));
        return ParseConfigData::GetABFeatureTestingConfig();
    };
    ASSERT_TRUE(read(""));
    // With no entry there is still a config, with the tests turned off. A broken entry gives no
    // config at all, so a caller can tell the two apart.
    EXPECT_FALSE(read("")->enabled);
    EXPECT_FALSE(read(R"(, "ABFeatureTestingConfig": {"enabled": "maybe"})"));
    EXPECT_FALSE(read(R"(, "ABFeatureTestingConfig": [])"));
}

TEST(ParseConfig, PartsOfItOutliveTheRun) {
    SavedGame game;
    using Cache = CashedParseEventConfig<RateUsData>;
    // Nothing has been stored yet, which gives an empty result and not a config of defaults.
    EXPECT_FALSE(Cache::LoadLocalCachedData());
    Cache::SaveLocally({.enabled = true, .startLevel = 7, .repeatLevel = 3});
    // The stored keys start with capitals, unlike those in the server's reply, and this text is
    // what a later run has to read.
    EXPECT_EQ(Store::GetText("Models.RateUsData"), R"({"Enabled":true,"StartLevel":7,"RepeatLevel":3})");
    EXPECT_EQ(Cache::LoadLocalCachedData()->startLevel, 7);
    Log::SetEcho(false);
    // A text that isn't whole JSON reads as if nothing were stored.
    Store::SetText("Models.RateUsData", "{");
    EXPECT_FALSE(Cache::LoadLocalCachedData());
    Log::SetEcho(true);
}

TEST(ServerConfigHelper, TranslatesKeysInBraces) {
    // The translation itself holds an opening brace. Inserted text must not be searched again, or
    // that brace would pair up with the closing one of the second key.
    Language::SetTranslations(LanguagesList::Eng, {{.key = "MIN", .langVec = {"min {"}}});
    EXPECT_EQ(ServerConfigHelper::GetLocalizedCount({{"LocalizedLanguageCount", "30 {MIN}, {MIN}"}}),
              "30 min {, min {");
    // A closing brace before an opening one encloses no key, so the text stays as it is.
    EXPECT_EQ(ServerConfigHelper::InsertTranslations("} 5 {"), "} 5 {");
    // Without a text to translate, the plain count is used and written out as text. With neither,
    // the result is empty.
    EXPECT_EQ(ServerConfigHelper::GetLocalizedCount({{"LocalizedCount", 30}}), "30");
    EXPECT_EQ(ServerConfigHelper::GetLocalizedCount(Json::object()), "");
}
