/*
 * Runs the festive lights through their cycle of on and off periods and through won, lost and
 * abandoned levels. The state goes from NotAvailable to Available by time and level, and to Active
 * once the welcome has been shown. From then on wins add up to three. LevelStarted puts them at
 * stake in willFailWins, and LevelCompleted settles them.
 */
#include <gtest/gtest.h>

#include "app/ClearProgressController.h"
#include "backend/store/DataManager.h"
#include "board/config/DBLevelData.h"
#include "board/config/LocationData.h"
#include "events/lights/XmasLightsController.h"
#include "events/lights/XmasLightsEventDialogs.h"
#include "shop/store/ShopGame.h"
#include "views/DialogsQueue.h"

namespace {

using State = XmasLightsData::EventState;

// A player of level 20. The lights are on for a day from the beginning, then off for a day.
struct LightsGame : ShopGame {
    static inline const Date kBegin{2026, 3, 2, 12, 0, 0, 0, DateKind::Utc};

    LightsGame() { Begin(); }

    // The lights begin 300 ms after kBegin, so the half second that passes afterwards is longer
    // than that gap. The constructor has already called this once; a later call puts another
    // configuration in place. After StartAgain it must be called again, as it also fetches the
    // controller.
    void Begin(int duration = 24, int delay = 24, int startLevel = 5) {
        App::SaveData().maxDoneLevel.SetValue(20);
        lights = App::Controllers().xmasLightsController;
        lights->InitWithConfig({true, kBegin.ToLocal() + TimeSpan::FromMilliseconds(300), duration, delay, startLevel});
        Pass(0.5);
    }
    // A failed ASSERT leaves just this helper, and the test that called it goes on.
    void Welcome() const {
        lights->data->OnWelcomeDialogShown();
        ASSERT_TRUE(lights->data->IsActive());
    }
    // Sets the clock to an hour counted from kBegin, then lets time pass so that the state can
    // catch up before it is read.
    State At(double hour) const {
        Clock::SetDate(kBegin + TimeSpan::FromHours(hour));
        Pass(0.5);
        return lights->data->State();
    }
    // A new level, as far as the lights notice it.
    int Play(bool win) const {
        if (lights->data->WinsValue() > 0) lights->LevelStarted();
        // A win is reported twice but may add just one, which the counts 1, 2, 3 confirm.
        if (win) lights->LevelCompleted(win);  // the goals are met; the result says it again
        lights->LevelCompleted(win);
        return lights->data->WinsValue();
    }

    std::shared_ptr<XmasLightsController> lights;
};

}  // namespace

TEST(FestiveLights, ComeAndGo) {
    LightsGame game;
    EXPECT_EQ(game.At(1), State::Available);
    game.Welcome();
    game.lights->data->SetWins(2);
    EXPECT_EQ(game.At(23.9), State::Active);
    EXPECT_EQ(game.lights->data->WinsValue(), 2);
    EXPECT_EQ(game.At(24.1), State::NotAvailable);
    EXPECT_EQ(game.At(47.9), State::NotAvailable);
    // On for 24 hours and off for 24 makes a cycle of 48. At 48.1 the next one has begun, with a
    // new welcome due and the two wins gone.
    EXPECT_EQ(game.At(48.1), State::Available) << "again, with a welcome";
    EXPECT_EQ(game.lights->data->WinsValue(), 0);
}

TEST(FestiveLights, AnotherPlayerBeginsInTheDark) {
    LightsGame game;
    game.At(1);
    game.Welcome();
    game.lights->data->SetWins(2);
    // Puts the two wins at stake, so that clearing the progress has to drop willFailWins as well.
    game.lights->LevelStarted();
    App::Controllers().clearProgress->ClearProgressFBDisconnect();
    App::SaveData().maxDoneLevel.SetValue(30);
    EXPECT_EQ(game.At(2), State::Available) << "with a welcome";
    EXPECT_EQ(game.lights->data->WinsValue(), 0);
    EXPECT_EQ(game.lights->willFailWins, 0);
}

// The player has stayed in a level until they were over.
TEST(FestiveLights, WelcomeNobodyTooLate) {
    for (bool inTime : {true, false}) {
        LightsGame game;
        game.At(inTime ? 23.9 : 24.1);
        App::Controllers().mainMenuDialogsQueue->ShowDialogs();
        EXPECT_EQ(ShopGame::Open<XmasLightsWelcomeEventDialog>() != nullptr, inTime);
    }
}

TEST(FestiveLights, NeedALevelAndATime) {
    // The player has done level 20, so a start at 21 is too high while 20 itself is enough. A
    // cycle without any length gives no lights, but a delay of 0 after a day of light is allowed.
    struct {
        int duration, delay, level;
        State state;
    } cases[] = {{24, 24, 21, State::NotAvailable}, {0, 0, 5, State::NotAvailable}, {24, 0, 20, State::Available}};
    for (const auto& [duration, delay, level, state] : cases) {
        LightsGame game;
        game.Begin(duration, delay, level);
        EXPECT_EQ(game.At(1), state) << duration << " " << delay << " " << level;
    }
}

TEST(FestiveLights, GrowWithEachWinAndGoOutWithALoss) {
    LightsGame game;
    EXPECT_EQ(game.At(1), State::Available);
    EXPECT_EQ(game.Play(true), 0) << "not welcomed yet";
    game.Welcome();
    for (int expected : {1, 2, 3, 3}) EXPECT_EQ(game.Play(true), expected);
    EXPECT_FALSE(game.lights->animatePlusWin) << "the wreath was full";
    // With three wins the level starts with them at stake, and the loss takes them all.
    EXPECT_EQ(game.Play(false), 0);
    EXPECT_EQ(game.lights->willFailWins, 0);
    EXPECT_EQ(game.Play(true), 1);
}

TEST(FestiveLights, AreAtStakeOnceTheyHaveComeIntoALevel) {
    LightsGame game;
    game.At(1);
    game.Welcome();
    auto level = std::make_shared<DBLevelData>(nullptr);
    level->SetLevelNum(21);
    // The second round shows that a finished level ends the stake: it is false again until the
    // next LevelStarted.
    for (int wins : {1, 2}) {
        game.lights->data->SetWins(wins);
        EXPECT_FALSE(game.lights->IsAtStake({level, false})) << "those of the last level have come back";
        game.lights->LevelStarted();
        EXPECT_TRUE(game.lights->IsAtStake({level, false}));
        game.lights->LevelCompleted(true);
    }
}

TEST(FestiveLights, AreLostWithALevelThatIsNeverFinished) {
    LightsGame game;
    game.At(1);
    game.Welcome();
    game.lights->data->SetWins(2);
    game.lights->LevelStarted();
    EXPECT_EQ(game.lights->willFailWins, 2);
    // The moment is kept and set again after the restart, so the lights are still in the same
    // period. The welcome is remembered, but the wins of the unfinished level are lost.
    Date now = Clock::UtcNow();
    game.StartAgain();
    Clock::SetDate(now);
    game.Begin();
    EXPECT_TRUE(game.lights->data->IsActive());
    EXPECT_EQ(game.lights->data->WinsValue(), 0);
}
