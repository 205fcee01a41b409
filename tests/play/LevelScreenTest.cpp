// What a player meets around the board: the road from level to level, the level's screen and its dialogs.

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/config/DBLevelData.h"
#include "board/config/LocationData.h"
#include "board/grid/GridPositioner.h"
#include "board/grid/LocationGrid.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "data/UserData.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Rect.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scene.h"
#include "events/GameEventsManager.h"
#include "events/IceSculptureGameEvent.h"
#include "events/LevelUpGameEvent.h"
#include "events/lights/XmasLightsController.h"
#include "play/DrawnLevel.h"
#include "play/ScreenPlaces.h"
#include "robot/Robot.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/Location.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/level/PausePanel.h"
#include "screens/road/LocationsController.h"

using testing::HasSubstr;

namespace {

using Json = Robot::Answer;

// A swap of (2, 1) and (2, 0) puts four hearts, colour 0, side by side.
const DrawnLevel::Rows kHeartsAhead = {"1234512", "2345123", "3451234", "4512345", "5123451", "1203512", "0010123"};

std::string WriteLevel(int hearts, int moves) {
    Json level = Json::parse(DrawnLevel::Write(kHeartsAhead));
    level["GL"] = {{"MS", moves}, {"TS", {{{"E", 1}, {"C", 0}, {"CNT", hearts}}}}};
    return level.dump();
}

Rect PlaceOnLevelScreen(const std::string& name) {
    return PlaceOnScreen(*LocationScreenHost::Screen()->Object().Find("Content/" + name));
}

Rect PlaceOfTheBoard() {
    const LocationGrid& grid = *App::Location()->grid;
    const GridPositioner& board = *App::Location()->view->gridPositioner;
    Vec2 first = board.PointToGlobalPos({0, 0}).XY();
    Vec2 cell = board.PointToGlobalPos({1, 1}).XY() - first;
    Vec2 corner = first - cell * 0.5f;
    return {corner.x, corner.y, cell.x * static_cast<float>(grid.SizeX()), cell.y * static_cast<float>(grid.SizeY())};
}

// A game whose level file has three levels, each won by one swap.
struct Player {
    Player() {
        std::filesystem::create_directories(folder / "Levels");
        std::ofstream file(folder / "Levels/levels.xml");
        file << "<data>";
        for (int number = 1; number <= 3; ++number)
            file << "<level levelId=\"" << number << "\" num=\"" << number << "\">" << WriteLevel(3, 5) << "</level>";
        file << "</data>";
        file.close();
        Robot::Options options;
        options.assets = ASSETS;
        options.data = (folder / "save").string();
        options.blind = true;
        robot.emplace(options);
        robot->Prepare([this] {
            Resources::ReleaseUnused();  // other levels from an earlier test
            Resources::AddRoot(folder.string());
        });
    }
    ~Player() {
        robot.reset();
        Resources::RemoveRoot(folder.string());
        Resources::ReleaseUnused();
        std::filesystem::remove_all(folder);
    }
    Json Do(const std::string& command) {
        Json answer = robot->Do(command);
        EXPECT_TRUE(answer["ok"]) << command << ": " << answer;
        return answer;
    }
    std::string ErrorOf(const std::string& command) { return robot->Do(command).value("error", ""); }
    std::string Text(const std::string& name) { return Do("tree " + name)["tree"][0].value("text", ""); }
    Json State() { return Do("state"); }
    std::string Dialog() {
        Json dialogs = State()["dialogs"];
        return dialogs.empty() ? "" : dialogs.back().get<std::string>();
    }

    // Written down with a level of its own.
    void Begin(int hearts, int moves = 5) {
        std::string file = (folder / "level.json").string();
        std::ofstream(file) << WriteLevel(hearts, moves);
        Do("level " + file);
    }
    // With the level's only move, and without buying others.
    void Lose() {
        Do("swap 2 1 2 0");
        robot->Until([&] { return Dialog() == "PrefailDialog"; }, 9, "the offer");
        Do("wait 0.5");
        Do("key Escape");
        robot->Until([&] { return State()["level"]["state"] == "Lose"; }, 9, "the loss");
    }

    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("larkhaven-screen-" + std::to_string(getpid()));
    std::optional<Robot> robot;
};

}  // namespace

TEST(Road, LeadsFromHomeOverTheFirstLevelToTheMapAndOn) {
    Player player;
    EXPECT_EQ(player.State()["screen"], "HomeScreen");
    player.Do("wait 1");
    player.Do("click Play");
    for (int level = 1; level <= 3; ++level) {
        player.Do("wait 5");
        EXPECT_EQ(player.Text("Score/Level"), std::to_string(level));
        player.Do("swap 2 1 2 0");
        player.Do("play");
        EXPECT_EQ(player.Do("get Data.MaxDoneLevel")["value"], level);
        player.Do("wait 2");
        player.Do("click CompleteLevelDialog/Panel/Next");
        player.Do("wait 2");
        EXPECT_EQ(player.State()["screen"], "MainMenuScreen");
        EXPECT_THAT(player.ErrorOf("click Play/Face"), HasSubstr("covered")) << "the star comes first";
        player.Do("wait 3");
        EXPECT_EQ(player.Text("Play/Level/Text"), "Level " + std::to_string(level + 1));
        player.Do("click Play/Face");
        if (level == 3) break;
        player.Do("wait 0.5");
        player.Do("click PreLevelDialog/Panel/Play");
    }
    player.Do("wait 3");
    EXPECT_EQ(player.State()["screen"], "MainMenuScreen") << "there are no more levels";
}

TEST(Road, WithoutLivesThePlayerHearsWhenTheNextOneComes) {
    Player player;
    player.Do("set Data.MaxDoneLevel 1");
    player.Do("wait 1");
    player.Do("click Play");
    player.Do("wait 5");
    LivesData& lives = *App::Models().user->lives;
    while (lives.Lives() > 0) {
        lives.UseLive();
        lives.ResetUsedLives();
    }
    player.Do("click Play/Face");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "MoreLivesDialog");
    EXPECT_THAT(player.Text("MoreLivesDialog/Panel/Night/Timer"), testing::ContainsRegex("30:00|29:5"));
}

// Of whoever has written into the save.
TEST(Road, GoesOnWithAnyNumbersInTheSave) {
    for (const char* number : {"2147483647", "-2147483648"}) {
        Player player;
        for (const char* key : {"Data.MaxDoneLevel ", "Data.Booster_1 ", "Data.Booster_4 "})
            player.Do("set " + std::string(key) + number);
        player.Do("wait 1");
        player.Do("click Play");
        player.Do("wait 5");
        bool isNew = number[0] == '-';
        EXPECT_EQ(player.State()["screen"], isNew ? "LocationScreen" : "MainMenuScreen");
        App::Models().user->GetBoosterData(BoosterType::HummerBooster)->AddBooster(1);
        App::Controllers().boosterController->SetupBoostersVisibility(
            LocationData(std::make_shared<DBLevelData>(nullptr), false));
    }
}

TEST(Road, ALossIsFollowedByAnotherTry) {
    Player player;
    player.Begin(99, 1);
    player.Lose();
    EXPECT_THAT(player.ErrorOf("click Slot1/Booster"), HasSubstr("covered"));
    player.Do("key Escape");
    EXPECT_EQ(player.Dialog(), "") << "the player sees first how it ended";
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "PreLevelDialog");
    EXPECT_EQ(player.Text("PreLevelDialog/Panel/Ribbon/Text"), "Not this time");
    EXPECT_EQ(player.Do("get Data.MaxDoneLevel")["value"], nullptr);
    player.Do("click PreLevelDialog/Panel/Play");
    player.Do("wait 5");
    Json level = player.State()["level"];
    EXPECT_EQ(level["state"], "Play");
    EXPECT_EQ(level["moves"], 1);
}

TEST(Road, ALevelThatIsBeingLeftShowsNoResult) {
    for (double moment : {0.0, 0.1, 0.2, 0.3}) {
        Player player;
        player.Begin(99, 1);
        player.Lose();
        player.Do("wait " + std::to_string(moment));
        App::Controllers().locations->Play(App::Models().map->GetLocationByNum(WorldType::main, 2));
        player.Do("wait 5");
        EXPECT_EQ(player.Dialog(), "") << moment;
        EXPECT_EQ(player.State()["level"]["state"], "Play") << moment;
    }
}

TEST(Road, ALostLevelCostsALifeThatComesBack) {
    Player player;
    auto lives = [&] { return App::Models().user->lives->Lives(); };
    player.Do("level 2");
    player.Do("swap 2 1 2 0");
    player.Do("play");
    player.Do("wait 1");
    EXPECT_EQ(lives(), 5);
    player.Begin(99, 1);
    player.Lose();
    player.Do("wait 2");
    EXPECT_EQ(lives(), 4);
    player.Do("quit");
    player.Do("wait 1");
    EXPECT_EQ(lives(), 4);
    player.Do("away 1900");
    player.Do("wait 1");
    EXPECT_EQ(lives(), 5);
}

TEST(Road, AWinCountsAlsoWhenTheGameIsLeftBeforeItsResult) {
    for (bool whileTheMoveGoesOn : {false, true}) {
        Player player;
        player.Do("level 2");
        player.Do("swap 2 1 2 0");
        auto level = [&] { return player.State()["level"]; };
        auto met = [&] { return level()["goals"][0]["left"] == 0; };
        auto told = [&] { return level()["state"] == "CompletedMode"; };
        player.robot->Until([&] { return whileTheMoveGoesOn ? met() : told(); }, 5, "the goal");
        EXPECT_EQ(told(), !whileTheMoveGoesOn);
        player.Do("quit");
        EXPECT_EQ(player.Do("get Data.MaxDoneLevel")["value"], 2) << whileTheMoveGoesOn;
    }
}

TEST(Road, AWinCountsOnceAlsoWhenTheGameIsKilledBeforeItsResult) {
    Player player;
    player.Do("set Data.MaxDoneLevel 1");
    player.Do(
        R"(events {"EventLevelUpConfig": {"eventLevelBegin": 1}, "EventIceSculptureConfig": {"EventLevelBegin": 1}})");
    player.Do("lights 0");
    App::Controllers().xmasLightsController->data->OnWelcomeDialogShown();
    for (const auto& event : App::GameEventsManager()->ActiveEvents()) {
        event->progress->showedWelcome = true;
        event->ProgressOfGameEventHasUpdatedEvent();
    }
    player.Do("level 2");
    player.Do("swap 2 1 2 0");
    player.robot->Until([&] { return player.State()["level"]["state"] == "CompletedMode"; }, 5, "the goal");
    player.Do("wait 0.1");
    std::filesystem::path save = player.folder / "save";
    std::filesystem::path killed = player.folder / "killed";
    std::filesystem::copy(save, killed, std::filesystem::copy_options::recursive);
    player.Do("quit");
    std::filesystem::remove_all(save);
    std::filesystem::rename(killed, save);
    player.Do("clock 2026-03-02T12:10:00");
    EXPECT_EQ(player.Do("get Data.MaxDoneLevel")["value"], 2);
    EXPECT_EQ(App::Models().user->lives->Lives(), 5);
    EXPECT_GT(App::SaveData().FindScore(2), 0);
    EXPECT_EQ(App::Controllers().xmasLightsController->data->WinsValue(), 1);
    player.Do("wait 1");
    EXPECT_EQ(App::GameEventsManager()->GetEvent<LevelUpGameEvent>()->Progress().winsCount, 1);
    EXPECT_EQ(App::GameEventsManager()->GetEvent<IceSculptureGameEvent>()->Progress().winsCount, 1);
    player.Do("quit");
    player.Do("set Data.MaxDoneLevel 1");
    EXPECT_EQ(player.Do("get Data.MaxDoneLevel")["value"], 1) << "the win was taken up twice";
}

TEST(Road, ThePlayedLevelIsWrittenDown) {
    Player player;
    player.Do("level 2");
    Json record;
    Subscription sent =
        App::Controllers().locations->OnStatistics.Add([&](Json& finished) { record = Json::parse(finished.dump()); });
    player.Do("swap 2 1 2 0");
    player.Do("play");
    EXPECT_EQ(record["levelNum"], 2);
    EXPECT_EQ(record["maxDoneLevel"], 2);
    EXPECT_EQ(record["levelMode"], 1);
    EXPECT_EQ(record["movesLeft"], 4);
    EXPECT_EQ(record["continues"], Json({0, 0, 0, 0}));
    EXPECT_EQ(record["goals"][0][0], 1) << "colours count from 1";
    EXPECT_GE(record["goals"][0][1], 3);
}

TEST(LevelScreen, GoalsAndMovesFollowTheBoard) {
    Player player;
    player.Begin(30);
    EXPECT_EQ(player.Text("Moves/Count"), "5");
    EXPECT_EQ(player.Text("Goal/Count"), "30");
    player.Do("swap 2 1 2 0");
    EXPECT_EQ(player.Text("Goal/Count"), "30") << "the hearts are still flying";
    player.Do("settle");
    player.Do("wait 2");
    int left = player.State()["level"]["goals"][0]["left"];
    EXPECT_LE(left, 26);
    EXPECT_EQ(player.Text("Goal/Count"), std::to_string(left));
    EXPECT_EQ(player.Text("Moves/Count"), "4");
}

TEST(LevelScreen, NothingCoversTheBoardOrAnythingAroundIt) {
    for (auto [width, height] : {std::pair(1920, 1080), {1280, 800}, {1024, 768}, {960, 1040}, {1170, 2532}}) {
        Robot robot{{.assets = ASSETS, .width = width, .height = height, .blind = true}};
        for (std::string number : {"80", "99"}) {  // four goals; ten columns
            SCOPED_TRACE(fmt::format("level {} in {} x {}", number, width, height));
            ASSERT_TRUE(robot.Do("level " + number)["ok"]);
            OrderedMap<std::string, Rect> places{{"the board", PlaceOfTheBoard()}};
            for (const char* name : {"LeftBlock/Moves", "LeftBlock/Goals", "RightBlock/Score", "RightBlock/Tray",
                                     "BottomBlock/PauseBlock", "Competition", "Skip"})
                places[name] = PlaceOnLevelScreen(name);
            for (const auto& [name, place] : places)
                for (const auto& [other, otherPlace] : places)
                    EXPECT_TRUE(name == other || !Overlap(place, otherPlace)) << name << " and " << other;
        }
    }
}

TEST(LevelScreen, AddedMovesCountWhenTheyHaveArrived) {
    Player player;
    player.Begin(99);
    bool arrived = false;
    LocationScreenHost::Screen()->AddMoves({300, 200}, 7, [&] { arrived = true; });
    player.Do("wait 0.5");
    EXPECT_EQ(player.Text("Moves/Count"), "5");
    player.Do("wait 2.5");
    EXPECT_TRUE(arrived);
    EXPECT_EQ(player.Text("Moves/Count"), "12");
}

TEST(LevelScreen, TheRestOfAWonLevelCanBeSkipped) {
    Player player;
    player.Begin(3, 30);
    player.Do("swap 2 1 2 0");
    player.robot->Until([&] { return player.State()["level"]["state"] == "CompletedMode"; }, 5, "the goal");
    player.Do("wait 4");
    EXPECT_FALSE(player.Do("tree Pause")["tree"][0]["usable"]) << "nothing is left to pause";
    player.Do("click FieldOverlay");
    player.Do("click Skip");
    Json level = player.State()["level"];
    EXPECT_EQ(level["state"], "Win");
    EXPECT_EQ(level["moves"], 0);
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "CompleteLevelDialog");
}

TEST(LevelScreen, ComplimentsGoByThemselves) {
    Player player;
    player.Begin(99);
    LevelScreen::Current().ShowCompliment(0);
    EXPECT_THAT(player.ErrorOf("tree Compliment"), HasSubstr("Nothing on screen"));
    LevelScreen::Current().ShowCompliment(3);
    player.Do("wait 0.1");
    EXPECT_EQ(player.Text("Compliment"), "Yummy!");
    player.Do("wait 3");
    EXPECT_THAT(player.ErrorOf("tree Compliment"), HasSubstr("Nothing on screen"));
}

TEST(Road, ALossCanBeLeftForTheMap) {
    Player player;
    player.Begin(99, 1);
    player.Lose();
    player.Do("wait 2");
    player.Do("touch 5 5");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "PreLevelDialog") << "it isn't closed by chance";
    player.Do("click PreLevelDialog/Panel/Close");
    player.Do("wait 5");
    EXPECT_EQ(player.State()["screen"], "MainMenuScreen");
}

TEST(Road, AnotherTryWithoutLivesLeadsToTheMap) {
    Player player;
    player.Begin(99, 1);
    player.Lose();
    player.Do("wait 2");
    LivesData& lives = *App::Models().user->lives;
    while (lives.Lives() > 0) {
        lives.UseLive();
        lives.ResetUsedLives();
    }
    player.Do("click PreLevelDialog/Panel/Play");
    player.Do("wait 5");
    EXPECT_EQ(player.State()["screen"], "MainMenuScreen");
}

TEST(PauseDialog, StopsTheLevelAndLeadsOut) {
    Player player;
    player.Begin(99);
    player.Do("click Pause");
    player.Do("wait 0.5");
    EXPECT_EQ(player.State()["level"]["state"], "Pause");
    player.Do("click PauseDialog/Panel/Continue");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "") << "nothing stays beside it either";
    EXPECT_EQ(player.State()["level"]["state"], "Play");
    player.Do("click Pause");
    player.Do("wait 0.5");
    player.Do("click PauseDialog/Panel/Leave");
    player.Do("wait 5");
    EXPECT_EQ(player.State()["screen"], "MainMenuScreen");
    EXPECT_EQ(App::Models().user->lives->Lives(), 5);
}

TEST(PauseDialog, AsksBeforeAStartedLevelIsLost) {
    Player player;
    player.Begin(99);
    player.Do("swap 2 1 2 0");
    player.Do("settle");
    player.Do("click Pause");
    player.Do("wait 0.5");
    player.Do("click PauseDialog/Panel/Leave");
    player.Do("wait 0.5");
    EXPECT_TRUE(player.Do("tree ConfirmDialog/Panel/Icons/Lives")["tree"][0]["on"]) << "a life is lent";
    player.Do("key Escape");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "PauseDialog");
    player.Do("click PauseDialog/Panel/Leave");
    player.Do("wait 0.5");
    player.Do("click ConfirmDialog/Panel/Buttons/No");
    player.Do("wait 5");
    EXPECT_EQ(player.State()["screen"], "MainMenuScreen");
    EXPECT_EQ(player.Dialog(), "");
    EXPECT_EQ(App::Models().user->lives->Lives(), 4);
}

TEST(PauseDialog, KeepsWhetherHintsAreWanted) {
    Player player;
    for (bool isOff : {false, true}) {
        player.Begin(99);
        player.Do("click Pause");
        player.Do("wait 0.5");
        EXPECT_EQ(player.ErrorOf("tree PauseDialog/Panel/Hint/Off").empty(), isOff);
        if (isOff) break;
        player.Do("click PauseDialog/Panel/Hint");
        player.Do("quit");
    }
}

TEST(ConfirmExitDialog, LosesTheLevelThatItHasStopped) {
    for (const char* answer : {"Yes", "No"}) {
        Player player;
        player.Begin(99);
        player.Do("dialog ConfirmExitDialog");
        EXPECT_EQ(player.State()["level"]["state"], "Pause");
        player.Do(std::string("click ConfirmExitDialog/Panel/Buttons/") + answer);
        player.Do("wait 0.5");
        EXPECT_EQ(player.State()["level"]["state"], answer[0] == 'Y' ? "Play" : "Lose");
    }
}

TEST(PausePanel, IsClosedByTheNextMove) {
    Player player;
    player.Begin(99);
    LocationScreenHost::Screen()->pausePanel->Show();
    player.Do("wait 0.5");
    player.Do("swap 0 3 0 4");  // no match: it costs nothing
    player.Do("wait 1");
    EXPECT_THAT(player.ErrorOf("tree PausePanel"), HasSubstr("Nothing on screen"));
}

TEST(InLevelBoosters, AreUsedThroughTheirButtonAndCanBePutBack) {
    Player player;
    player.Begin(99);
    player.Do("click Slot1/Booster");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "UseBoosterDialog");
    EXPECT_EQ(player.State()["level"]["state"], "UseBooster");
    EXPECT_THAT(player.ErrorOf("click Slot2/Booster"), HasSubstr("covered"));
    player.Do("click Slot1/Booster");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "");
    EXPECT_EQ(player.State()["level"]["state"], "Play");
    EXPECT_EQ(player.Text("Slot1/Booster/Controls/Badge/Count"), "3");

    player.Do("click Slot1/Booster");
    player.Do("wait 0.5");
    player.Do("tap 3 3");
    player.Do("settle");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "");
    EXPECT_EQ(player.Text("Slot1/Booster/Controls/Badge/Count"), "2");
    EXPECT_EQ(player.State()["level"]["spent"], 0);
    player.Do("click Slot2/Booster");  // the screen is back in front
    player.Do("wait 0.5");
    player.Begin(99);
    EXPECT_EQ(player.Text("Slot2/Booster/Controls/Badge/Count"), "3") << "a new level doesn't go on with it";
}

TEST(InLevelBoosters, AnEmptyOneCanBeBought) {
    Player player;
    player.Do("set Data.Booster_1 0");
    player.Begin(99);
    player.Do("click Slot1/Booster");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "BuyBoosterDialog");
    player.Do("key Escape");
    player.Do("wait 0.5");
    EXPECT_EQ(player.State()["level"]["state"], "Play");
}

TEST(InLevelBoosters, ALockedOneTellsItsLevel) {
    Player player;
    player.Do("level 1");
    player.Do("click Slot1/Booster");
    player.Do("wait 0.5");
    EXPECT_THAT(player.Text("BoosterInfo/Content/Text"), HasSubstr("10"));
    player.Do("click Slot2/Booster");
    player.Do("wait 1");
    EXPECT_THAT(player.Text("BoosterInfo/Content/Text"), HasSubstr("26"));
    player.Do("click Slot2/Booster");
    player.Do("wait 0.5");
    EXPECT_THAT(player.ErrorOf("tree BoosterInfo"), HasSubstr("Nothing on screen"));
    EXPECT_EQ(player.Dialog(), "");
}

TEST(SwapBooster, UncoversTheChosenPieceAndThoseThatItCanBeSwappedWith) {
    Player player;
    player.Begin(99);
    BoosterData swap(BoosterType::SwapBooster);
    swap.count.SetValue(1);
    swap.isAvailable = true;
    App::Controllers().boosterController->PrepateToUseBooster(swap);
    player.Do("wait 0.5");
    SceneObject* shadow = Scene::Find("UI/SwapBoosterDialog(Clone)/Shadow");
    ASSERT_TRUE(shadow);
    EXPECT_EQ(shadow->Children().size(), 5) << "the board, and a strip on each side of it";

    auto cornersOf = [&](int x, int y) {  // that are seen of the holes' corners
        player.Do("tap " + std::to_string(x) + " " + std::to_string(y));
        player.Do("wait 0.1");
        std::vector<size_t> corners;
        for (const SceneObject* piece : shadow->Children()) {
            if (piece->Name() != "Corners(Clone)") continue;
            corners.push_back(static_cast<size_t>(
                std::ranges::count_if(piece->Children(), [](const SceneObject* one) { return one->Active(); })));
        }
        EXPECT_EQ(shadow->Children().size(), 4 + 7 * 7);
        return corners;
    };
    EXPECT_THAT(cornersOf(0, 6), testing::ElementsAre(1, 2, 2)) << "in the upper left corner of the board";
}
