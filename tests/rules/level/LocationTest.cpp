/*
 * Takes a Location through its states and checks what it tells the outside: the signals it sends,
 * the record of the result, the saved scores and losses, and the requests to the host and the
 * screen. Each of the ways out (completion, running out of moves, quitting) goes to a listener if
 * the signal has one. Otherwise the level turns to its host or falls back to a default. Tests that
 * call Listen therefore read the record, and the others read the diary.
 */
#include "rules/level/Location.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/config/DBLevelData.h"
#include "board/config/HeardLog.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/Score.h"
#include "data/LocalSaveData.h"
#include "effects/view/CellSelectorView.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Store.h"
#include "engine/scene/Clock.h"
#include "rules/RunningLevel.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/LevelHost.h"
#include "rules/level/LevelScreen.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The bus owns the handler, so the count lives in the fixture and is reached by pointer. The
// pointer must be set before play can end.
struct EndHearer : LocController {
    int* ends = nullptr;
    void OnEndPlay() override { ++*ends; }
};

// Writes down what the level asks of its surroundings.
struct NotingHost : LevelHost {
    explicit NotingHost(Diary& diary) : diary(diary) {}
    void Complete(const std::shared_ptr<CompleteLevelData>&) override { diary.push_back("complete"); }
    void ConfirmQuit(std::function<void()> leave) override {
        diary.push_back("confirm");
        // Keeps the answer instead of giving it, so that a test decides when the player says yes.
        answer = std::move(leave);
    }
    bool WarnBeforeQuit(std::function<void()> giveUp) override {
        // False means that there is nothing to warn of; the level then goes on without waiting for
        // an answer.
        if (!warns) return false;
        diary.push_back("warn");
        answer = std::move(giveUp);
        return true;
    }
    void BackToMap() override { diary.push_back("map"); }

    Diary& diary;
    bool warns = false;
    std::function<void()> answer;
};

struct NotingScreen : LevelScreen {
    explicit NotingScreen(Diary& diary) : diary(diary) {}
    void ClosePause() override { diary.push_back("close pause"); }

    Diary& diary;
};

struct EmptySave {
    EmptySave() { Store::Open(""); }
    ~EmptySave() { Store::Close(); }
};

}  // namespace

class LocationTest : public testing::Test {
protected:
    // Sets up level 7 in play with a score of 500 and 7 moves left, the numbers that the tests
    // expect in the records.
    LocationTest() {
        auto data = std::make_shared<DBLevelData>(nullptr);
        data->SetLevelNum(7);
        data->SetConfigData(config);
        level.location->model->locationData = std::make_shared<LocationData>(data, false);
        level.location->model->score = level.Bus().AddHandler<Score>();
        level.Bus().AddHandler<EndHearer>().ends = &endsOfPlay;
        LevelHost::SetCurrent(host);
        LevelScreen::SetCurrent(std::make_shared<NotingScreen>(diary));
        location.Play();
        location.model->score->AddScore(500);
        Progress().turns.SetValue(7);
    }
    LocProgress& Progress() { return *location.model->progress; }
    // The record goes to whoever listens.
    void Listen() {
        // Keeps a copy, so the record can still be read after the level has let go of it. Until
        // the level is complete, result has no value.
        location.OnComplete.Add(nullptr, [this](std::shared_ptr<CompleteLevelData> data) { result = *data; });
    }

    // Comes before the level, so that the save is open while the level is built and is closed only
    // after the level has been destroyed.
    EmptySave save;
    RunningLevel level;
    Location& location = *level.location;
    std::shared_ptr<LevelConfigData> config = std::make_shared<LevelConfigData>();
    Diary diary;
    std::shared_ptr<NotingHost> host = std::make_shared<NotingHost>(diary);
    std::optional<CompleteLevelData> result;
    int endsOfPlay = 0;
};

TEST_F(LocationTest, TellsOfChangesOfState) {
    std::vector<std::string> heard;
    location.OnChangeState.Add(nullptr, [&](LocState state) { heard.emplace_back(EnumName(state)); });
    location.OnPauseToggle.Add(nullptr, [&] { heard.push_back("toggle"); });
    location.Pause();
    EXPECT_EQ(Clock::Scale(), 0);
    location.Resume();
    // The level is already in play, so this call sends no signal: the list below has just one
    // change to Play.
    location.Play();
    EXPECT_THAT(heard, ElementsAre("Pause", "toggle", "Play", "toggle"));

    heard.clear();
    location.StartUseBooster();
    HeardLog log;
    // Refused with a line in the log. The clock runs on and no toggle is sent.
    location.Pause();
    EXPECT_THAT(log.lines, ElementsAre("Pause in a wrong state: UseBooster"));
    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_THAT(heard, ElementsAre("UseBooster"));
}

TEST_F(LocationTest, CountsBoostersWhileTheyAreBeingUsed) {
    // Of the four uses only the two between StartUseBooster and FinishUseBooster count.
    auto use = [] { BoostersController::OnUseBooster({}, BoosterType::HummerBooster); };
    use();
    location.StartUseBooster();
    use();
    use();
    location.FinishUseBooster();
    use();
    EXPECT_EQ(location.GetUsedBoostersCount(BoosterType::HummerBooster), 2);
    EXPECT_EQ(location.GetUsedBoostersCount(BoosterType::SwapBooster), 0);
}

TEST_F(LocationTest, AWinBringsDiamondsAndWhatWasLeftWhenTheGoalsWereMet) {
    config->isHardLevel = true;
    Listen();
    Progress().turnsSpent.SetValue(13);
    location.CompletedMode();
    EXPECT_EQ(location.State(), LocState::CompletedMode);
    location.BombToDiamonds();
    // The moves are used up after the goals were met. The record must still say 7, the number at
    // the time of CompletedMode.
    Progress().turns.SetValue(0);
    location.Win();
    ASSERT_TRUE(result);
    EXPECT_TRUE(result->win);
    EXPECT_EQ(result->diamonds, 101);
    EXPECT_EQ(result->movesLeft, 7);
    EXPECT_EQ(result->movesSpent, 13);
    EXPECT_EQ(result->score, 500);
    EXPECT_EQ(result->location->Number(), 7);
    EXPECT_EQ(endsOfPlay, 1);
    EXPECT_EQ(App::SaveData().GetScoreCount(7), 500);
    EXPECT_THAT(diary, IsEmpty()) << "whoever listens takes the place of the levels controller";
}

TEST_F(LocationTest, ALevelWithoutNumberIsWonAtOnce) {
    // The fixture made this object as a DBLevelData, which is why the cast is valid.
    static_cast<DBLevelData&>(*location.model->locationData->levelData).SetLevelNum(0);
    location.CompletedMode();
    EXPECT_EQ(location.State(), LocState::Win);
    // Nobody listens here, so the host is asked to complete the level.
    EXPECT_THAT(diary, ElementsAre("complete"));
}

TEST_F(LocationTest, ALossTellsTheMovesLeftAndNeverFewerThanNone) {
    Listen();
    // Four moves below zero are reported as 0.
    Progress().turns.SetValue(-4);
    location.Lose();
    EXPECT_EQ(result->movesLeft, 0);
    EXPECT_EQ(result->diamonds, 0);
    EXPECT_FALSE(result->win || result->isManualQuit || result->isNoMoreMoves);
    EXPECT_EQ(App::SaveData().GetLosesCount(7), 1);
    // Destroying a level also ends its play, but this one has already ended with the loss and must
    // not report it twice.
    location.Destroy();
    EXPECT_EQ(endsOfPlay, 1) << "it had ended before";
}

TEST_F(LocationTest, ABoardWithoutMovesIsLost) {
    Listen();
    location.NoMoreMovies();
    EXPECT_TRUE(result->isNoMoreMoves);
    // The fixture left 7 moves, but on a board without a possible match they are worth nothing.
    EXPECT_EQ(result->movesLeft, 0);
}

TEST_F(LocationTest, OutOfMovesTheOfferIsDeclinedUntilSomebodyMakesIt) {
    Listen();
    location.Prelose();
    EXPECT_EQ(location.State(), LocState::Pause);
    // The level is paused, yet these frames have to carry the offer to its end, so the waiting
    // can't depend on the stopped clock.
    level.Frames(60);
    EXPECT_EQ(location.State(), LocState::Lose);
    // The offer counts even though it was declined.
    EXPECT_EQ(result->continues, 1);
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST_F(LocationTest, OutOfMovesAListenerMakesTheOffer) {
    std::vector<int> offers;
    location.OnPreLose.Add(nullptr, [&](int number) { offers.push_back(number); });
    for (int i = 0; i < 2; ++i) {
        location.Prelose();
        level.Frames(60);
        // With a listener the level doesn't lose by itself; it stays paused until somebody resumes
        // it. Each further offer gets the next number.
        EXPECT_EQ(location.State(), LocState::Pause);
        location.Resume();
    }
    EXPECT_THAT(offers, ElementsAre(1, 2));
}

// One way to quit: how far the level has come, whether the host has something to warn of, the
// notes expected in the diary, and whether quitting counts as a loss.
struct QuitCase {
    const char* name;
    int movesSpent;
    bool warns;
    std::vector<std::string> asked;  // and answered with yes
    bool lost;
};

class QuitTest : public LocationTest, public testing::WithParamInterface<QuitCase> {};

TEST_P(QuitTest, AsksWhatIsAtStake) {
    const QuitCase& quit = GetParam();
    Listen();
    Progress().turnsSpent.SetValue(quit.movesSpent);
    host->warns = quit.warns;
    location.Pause();
    // A yes may bring up the next question, as when the warning follows the confirmation. So each
    // answer is taken out before it is called, and the loop goes on until no new one has been
    // stored.
    location.ShowQuit();
    while (auto answer = std::exchange(host->answer, {})) answer();
    EXPECT_EQ(diary, quit.asked);
    EXPECT_EQ(result.has_value(), quit.lost);
    // Without a loss there is no record, and reading it below would be invalid.
    if (!quit.lost) return;
    EXPECT_TRUE(result->isManualQuit);
    EXPECT_EQ(result->movesLeft, 7);
    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_EQ(endsOfPlay, 1);
}

// A spent move brings the confirmation and a warning host brings the warning, in that order. With
// neither, the player goes straight to the map and nothing is lost.
INSTANTIATE_TEST_SUITE_P(All, QuitTest,
                         testing::Values(QuitCase{"BeforeTheFirstMove", 0, false, {"map"}, false},
                                         QuitCase{"Later", 1, false, {"confirm", "close pause"}, true},
                                         QuitCase{"WithLights", 0, true, {"warn", "close pause"}, true},
                                         QuitCase{
                                             "LaterWithLights", 1, true, {"confirm", "warn", "close pause"}, true}),
                         [](const auto& test) { return test.param.name; });

TEST_F(LocationTest, ListenersTakeTheQuittingOver) {
    location.OnQuit.Add(nullptr, [&] { diary.push_back("quit"); });
    location.OnCustomExit.Add(nullptr, [&](std::function<void()> lose) {
        diary.push_back("custom exit");
        lose();
    });
    location.ShowQuit();
    // No move has been spent, but a used booster also makes the level count as begun, so the
    // second attempt takes the other exit.
    Progress().OnBoosterUsed(BoosterType::HummerBooster);
    location.ShowQuit();
    EXPECT_THAT(diary, ElementsAre("quit", "custom exit", "close pause", "complete"));
}

TEST_F(LocationTest, TheListenerMayBuildTheNextLevelAtOnce) {
    Ref<SceneObject> container = level.location->view->elementsPool->Container();
    std::weak_ptr<Location> old = level.location;
    location.OnComplete.Add(nullptr, [&](const auto&) {
        // The listener destroys the level while Lose is still running, and the fixture gives up
        // its pointer too. The level has to keep itself alive until that call is over.
        location.Destroy();
        App::SetLocation(std::make_shared<Location>());
        level.location = nullptr;
    });
    location.Lose();
    // The loss is saved all the same. From here on the member location may refer to an object that
    // is gone, so only the save and the two observers are read.
    EXPECT_EQ(App::SaveData().GetLosesCount(7), 1);
    level.Frames(3);
    EXPECT_FALSE(container);
    EXPECT_TRUE(old.expired());
}

TEST_F(LocationTest, DestroyedInTheMiddleOfABoosterPlayEnds) {
    location.StartUseBooster();
    // The location leaves the App, but the fixture still holds the object, so it can be asked
    // below.
    location.Destroy();
    EXPECT_EQ(endsOfPlay, 1);
    EXPECT_EQ(App::Location(), nullptr);
    // A destroyed level must no longer hear of boosters, so its count stays at 0.
    BoostersController::OnUseBooster({}, BoosterType::HummerBooster);
    EXPECT_EQ(location.GetUsedBoostersCount(BoosterType::HummerBooster), 0);
}
