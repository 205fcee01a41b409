/*
 * Plays a built level to its end and compares what its host was asked for, and in which order.
 * DialogHost writes each request into the level's diary and answers dialogs at once, so a test
 * only has to call Win, Lose or Prelose and let frames run for the routines in between.
 * EndingLevel must build the level before it makes its own host the current one.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "effects/view/LocationBackground.h"
#include "rules/BuiltLevel.h"
#include "rules/end/ShowPrefailDialog.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/LevelHost.h"

using testing::ElementsAre;

namespace {

struct DialogHost : LevelHost {
    explicit DialogHost(Diary& diary) : diary(diary) {}
    Routine OfferContinue(int count) override {
        diary.push_back("continue " + std::to_string(count));
        co_return;
    }
    bool ShowMovesTutorial(std::function<void()> shown, std::function<void()>) override {
        diary.push_back("tutorial");
        shown();
        return true;
    }
    void LogMovesTutorial(const char* step) override { diary.push_back(step); }
    void LevelEnded(const std::shared_ptr<CompleteLevelData>&) override { diary.push_back("ended"); }
    void ShowWin(const std::shared_ptr<CompleteLevelData>&) override { diary.push_back("win"); }
    // Declines at once, which is why "map" directly follows the retry note in a lost level.
    void OfferRetry(const std::shared_ptr<LocationData>& level, std::function<void()> declined) override {
        diary.push_back(level->isFail ? "retry after a loss" : "retry");
        declined();
    }
    void GoToMap() override { diary.push_back("map"); }

    Diary& diary;
};

struct EndingLevel : BuiltLevel {
    EndingLevel() : BuiltLevel({"012", "120"}) {
        Task(ElementType::Simple, 1);
        Build();
        LevelHost::SetCurrent(std::make_shared<DialogHost>(diary));
    }
};

}  // namespace

TEST(LevelEnd, AWinShowsItsResultAndALossOffersAnotherTry) {
    EndingLevel level;
    level.Level().Win();
    level.Frames(30);
    EXPECT_THAT(level.diary, ElementsAre("ended", "win"));
    EXPECT_TRUE(level.Level().view->background->Object().Active()) << "only the board has gone";
    EXPECT_FALSE(App::Models().map->lastLevelWon);

    // The host of this second level replaces the first one as the current host, so the notes of
    // the loss land in lost.diary.
    EndingLevel lost;
    lost.Level().Lose();
    lost.Frames(30);
    EXPECT_THAT(lost.diary, ElementsAre("ended", "retry after a loss", "map"));
}

TEST(LevelEnd, TheOfferToGoOnExplainsItselfOnce) {
    EndingLevel level;
    level.Frames(2);
    level.Level().Prelose();
    level.Frames(30);
    EXPECT_THAT(level.diary, ElementsAre("continue 1", "tutorial", "MovesTutorial_start"));
    EXPECT_TRUE(App::SaveData().movesTutorialWasShown.Value());
    level.diary.clear();
    level.Level().Resume();
    level.Level().Prelose();
    level.Frames(30);
    // The count goes on from 1 to 2, while the tutorial stays away because the first offer has
    // marked it as shown.
    EXPECT_THAT(level.diary, ElementsAre("continue 2"));
    level.diary.clear();
    level.Level().Resume();
    level.Level().Lose();
    // No frames run after Lose, so these four notes have to be written within the call itself.
    EXPECT_EQ(level.diary, (Diary{"ended", "retry after a loss", "map", "MovesTutorial_loss"}));
}
