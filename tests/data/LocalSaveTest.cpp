/*
 * Tests what the local save keeps, changes and clears between runs of the game. The tests write
 * through LocalSaveData or straight into the store, call StartAgain or Fetch to load again, and
 * compare values or stored keys. OpenMap gives the map a single level of a chosen version, on
 * which the count of losses depends, so it has to be called again after StartAgain before losses
 * of that level are looked up.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <pugixml.hpp>

#include "SavedGame.h"
#include "board/config/LevelsMapHubData.h"
#include "data/BoosterData.h"
#include "data/MapData.h"
#include "data/UserData.h"
#include "foundation/saved/PlayerPrefsHelper.h"

namespace {

const Date kStart(2024, 12, 20, 18, 0, 0, 0, DateKind::Utc);

// A level map with one level in the given version.
void OpenMap(int levelNum, int version) {
    pugi::xml_document file;
    auto level = file.append_child("data").append_child("level");
    level.append_attribute("num") = levelNum;
    level.append_attribute("version") = version;
    // A new hub replaces the last, so a second call acts like an update of the level file.
    App::Models().map->hub = std::make_shared<LevelsMapHubData>("Production");
    // On failure this returns from OpenMap, but the calling test goes on.
    ASSERT_TRUE(App::Models().map->hub->InitLevelsFromXML(file));
}

}  // namespace

TEST(LocalSave, FirstRunGivesWhatANewPlayerHas) {
    SavedGame game(kStart);
    for (const auto& booster : App::Models().user->boosters) EXPECT_EQ(booster->count.Value(), 3);
    EXPECT_EQ(game.save->installDate.Value(), kStart);
    EXPECT_EQ(game.daysActive, 1);
    EXPECT_FALSE(game.save->LastSessionOver5Days());
    EXPECT_FALSE(game.save->IsUpdatedVersion());

    // From 18:00 to 6:00 the date changes, yet it is still one active day; daysActive adds up over
    // the runs of a game.
    game.StartAgain(kStart.AddDays(0.5), 6);
    EXPECT_EQ(game.save->installDate.Value(), kStart);
    EXPECT_EQ(game.daysActive, 1);
    EXPECT_TRUE(game.save->IsUpdatedVersion());
    game.StartAgain(kStart.AddDays(0.6), 6);
    EXPECT_FALSE(game.save->IsUpdatedVersion());
}

TEST(LocalSave, LongAbsenceCountsForPlayersOfSomeLevels) {
    struct Case {
        double days;
        int maxDoneLevel;
        bool isLong;
    };
    // Exactly 5 days and level 4 are enough; one level less, a tenth of a day less or a clock set
    // back aren't.
    for (const Case& one : {Case{5, 4, true}, Case{5, 3, false}, Case{4.9, 4, false}, Case{-5, 4, false}}) {
        SavedGame game(kStart);
        game.save->maxDoneLevel.SetValue(one.maxDoneLevel);
        game.StartAgain(kStart.AddDays(one.days));
        EXPECT_EQ(game.save->LastSessionOver5Days(), one.isLong) << one.days << " days, level " << one.maxDoneLevel;
    }
}

TEST(LocalSave, ScoresAndBoostersAreThereInTheNextRun) {
    SavedGame game;
    // Asking isn't without effect: the first answer for a level is -1, and the next one is 0.
    EXPECT_EQ(game.save->GetScoreCount(7), -1);
    EXPECT_EQ(game.save->GetScoreCount(7), 0);
    game.save->SetScoreCount(7, 1200);
    game.save->SetScoreCount(1234, 300);
    // The last score counts, not the best: 900 + 300 gives the total of 1200.
    game.save->SetScoreCount(7, 900);
    App::Models().user->GetBoosterData(BoosterType::HummerBooster)->SubBooster(2);

    game.StartAgain(kStart);
    EXPECT_EQ(game.save->GetScoreCount(7), 900);
    EXPECT_EQ(game.save->GetTotalScore(), 1200);
    EXPECT_EQ(App::Models().user->GetBoosterData(BoosterType::HummerBooster)->count.Value(), 1);
    // Numbers are filled up to three digits, and longer ones stay whole.
    EXPECT_THAT(PlayerPrefsHelper::GetStringArray("LevelsScoreKeys"),
                testing::ElementsAre("Level.007.Data", "Level.1234.Data"));
    EXPECT_EQ(Store::GetInt("Data.Booster_1"), 1);
}

TEST(LocalSave, LossesBelongToTheLevelsVersion) {
    SavedGame game;
    OpenMap(7, 2);
    game.save->IncrementLoseCount(7);
    game.save->IncrementLoseCount(7);
    // The map has no level 70, so its key gets version -1.
    game.save->IncrementLoseCount(70);
    EXPECT_EQ(game.save->GetLosesCount(7), 2);

    OpenMap(7, 3);
    EXPECT_EQ(game.save->GetLosesCount(7), 0);
    game.save->IncrementLoseCount(7);
    game.StartAgain(kStart);
    EXPECT_EQ(game.save->GetLosesCount(70), 1) << "of a level that the map doesn't have";
    // The entry for version 2 of level 7 is gone from the table, not just passed over.
    EXPECT_THAT(PlayerPrefsHelper::GetStringArray("LevelLosesKeys"),
                testing::ElementsAre("Level.070.Data_Version-1", "Level.007.Data_Version3"));

    OpenMap(7, 3);
    EXPECT_EQ(game.save->GetLosesCount(7), 1);
    game.save->ClearLosesCount(7);
    EXPECT_EQ(game.save->GetLosesCount(7), 0);
    EXPECT_EQ(game.save->GetLosesCount(70), 1);
}

TEST(LocalSave, TablesThatDontMatchAreReadUpToTheShorter) {
    SavedGame game;
    PlayerPrefsHelper::SetStringArray("LevelsScoreKeys", {"Level.001.Data", "Level.002.Data"});
    // Two keys have one value here, and the two loss values below have no key; Fetch must take
    // what pairs up and not read past the shorter end.
    PlayerPrefsHelper::SetIntArray("LevelsScoreValue", {50});
    PlayerPrefsHelper::SetStringArray("LevelLosesKeys", {});
    PlayerPrefsHelper::SetIntArray("LevelLosesValue", {1, 2});
    game.save->Fetch();
    EXPECT_EQ(game.save->GetScoreCount(1), 50);
    EXPECT_EQ(game.save->GetTotalScore(), 50);
}

TEST(LocalSave, ClearingProgressKeepsTheRest) {
    SavedGame game;
    LocalSaveData& save = *game.save;
    int told = 0;
    save.maxDoneLevel.SetValue(12);
    save.maxDoneLevel.OnUpdate.Add(nullptr, [&] { ++told; });
    save.musicEnabled.SetValue(false);
    save.boostersTipsShown.Set(7, true);
    save.SetScoreCount(3, 10);
    BoosterData& hammer = *App::Models().user->GetBoosterData(BoosterType::HummerBooster);
    BoosterData& line = *App::Models().user->GetBoosterData(BoosterType::HorizontalBomb);
    // 3 - 3 = 0 is raised to the 3 of a new player by clearing, while 3 + 4 = 7 stays.
    hammer.SubBooster(3);
    line.AddBooster(4);

    save.ClearSavedData(false);
    EXPECT_EQ(save.maxDoneLevel.Value(), 0);
    // Clearing progress sets the value back without calling its listeners.
    EXPECT_EQ(told, 0);
    EXPECT_FALSE(save.musicEnabled.Value());
    EXPECT_FALSE(save.boostersTipsShown.Get(7));
    EXPECT_EQ(save.GetTotalScore(), 0);
    EXPECT_EQ(hammer.count.Value(), 3) << "no fewer than a new player has";
    EXPECT_EQ(line.count.Value(), 7) << "and nothing is taken away";
}

TEST(LocalSave, ClearingAllKeepsWhatThePlayerPaidFor) {
    SavedGame game;
    LocalSaveData& save = *game.save;
    save.purchasesCount.SetValue(2);
    save.sessionCount.SetValue(9);
    save.musicEnabled.SetValue(false);
    save.isPPAcepted.SetValue(true);
    // Moved so that the install date, which clearing sets anew, can be told from the first one.
    Clock::SetDate(kStart.AddDays(3));

    save.ClearSavedData(true);
    EXPECT_EQ(save.purchasesCount.Value(), 2);
    EXPECT_EQ(save.sessionCount.Value(), 9);
    EXPECT_TRUE(save.musicEnabled.Value());
    EXPECT_FALSE(save.isPPAcepted.Value());
    EXPECT_EQ(save.installDate.Value(), kStart.AddDays(3));
    EXPECT_EQ(save.lastRatedVersion.Value(), -1);
}

TEST(LocalSave, AnOlderPlayerMovesTheInstallDate) {
    SavedGame game(kStart);
    // A later date is stored for its player but leaves the install date alone; only an earlier one
    // moves it. For a player without a stored date GetCreateTime returns its second argument.
    game.save->SetCreateTime("late", kStart.AddDays(2));
    EXPECT_EQ(game.save->installDate.Value(), kStart);
    game.save->SetCreateTime("early", kStart.AddDays(-100));
    EXPECT_EQ(game.save->installDate.Value(), kStart.AddDays(-100));

    game.StartAgain(kStart);
    EXPECT_EQ(LocalSaveData::GetCreateTime("late", kStart), kStart.AddDays(2));
    EXPECT_EQ(LocalSaveData::GetCreateTime("unknown", kStart), kStart);
}
