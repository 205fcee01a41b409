// What a player meets around the board: the level's screen and its dialogs.

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/grid/GridPositioner.h"
#include "board/grid/LocationGrid.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/LivesData.h"
#include "data/UserData.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Rect.h"
#include "engine/scene/Scene.h"
#include "play/LevelPlayer.h"
#include "play/ScreenPlaces.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/Location.h"
#include "screens/home/HomeScreen.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/level/PausePanel.h"
#include "screens/pause/PauseDialog.h"
#include "views/UIManager.h"

using testing::HasSubstr;

namespace {

// Plays small drawn levels, and some of the game's own, through the robot's commands and compares
// texts, dialogs, states and places with what a player should meet. A test mostly begins a level,
// clicks or swaps, lets time pass with wait and then looks, since dialogs and flying pieces take a
// while to arrive. App, LevelScreen and LocationScreenHost are reached statically, so they mean
// the game that the test's player or robot is running. The two helpers measure places on that
// screen for the layout tests.
Rect PlaceOnLevelScreen(const std::string& name) {
    return PlaceOnScreen(*LocationScreenHost::Screen()->Object().Find("Content/" + name));
}

// The points of cells (0, 0) and (1, 1) lie one cell apart in both directions, so their difference
// is a cell's size, and half of it back from the first centre is the board's corner. With centres
// at (100, 100) and (150, 150) a cell is 50 wide, the corner lies at (75, 75) and seven columns
// are 350 wide.
Rect PlaceOfTheBoard() {
    const LocationGrid& grid = *App::Location()->grid;
    const GridPositioner& board = *App::Location()->view->gridPositioner;
    Vec2 first = board.PointToGlobalPos({0, 0}).XY();
    Vec2 cell = board.PointToGlobalPos({1, 1}).XY() - first;
    Vec2 corner = first - cell * 0.5f;
    return {corner.x, corner.y, cell.x * static_cast<float>(grid.SizeX()), cell.y * static_cast<float>(grid.SizeY())};
}

}  // namespace

TEST(LevelScreen, GoalsAndMovesFollowTheBoard) {
    LevelPlayer player;
    // More hearts than one swap brings, so that the level is still being played when the labels
    // are read.
    player.Begin(30);
    EXPECT_EQ(player.Text("Moves/Count"), "5");
    EXPECT_EQ(player.Text("Goal/Count"), "30");
    player.Do("swap 2 1 2 0");
    EXPECT_EQ(player.Text("Goal/Count"), "30") << "the hearts are still flying";
    player.Do("settle");
    player.Do("wait 2");
    int left = player.Level()["goals"][0]["left"];
    // The swap's four hearts are gone at least, 30 - 4 = 26. Pieces that fell afterwards may have
    // matched more, so the label is compared with the level's own number.
    EXPECT_LE(left, 26);
    EXPECT_EQ(player.Text("Goal/Count"), std::to_string(left));
    EXPECT_EQ(player.Text("Moves/Count"), "4");
}

TEST(LevelScreen, NothingCoversTheBoardOrAnythingAroundIt) {
    for (auto [width, height] :
         {std::pair(1920, 1080), {1280, 800}, {1024, 768}, {960, 1040}, {1080, 1920}, {1170, 2532}}) {
        // The window's size is an option of the robot, so each size gets a game of its own.
        Robot robot{{.assets = ASSETS, .width = width, .height = height, .blind = true}};
        for (std::string number : {"80", "99"}) {  // four goals; ten columns
            SCOPED_TRACE(fmt::format("level {} in {} x {}", number, width, height));
            ASSERT_TRUE(robot.Do("level " + number)["ok"]);
            OrderedMap<std::string, Rect> places{{"the board", PlaceOfTheBoard()}};
            for (const char* name : {"Top/LeftBlock/Moves", "Top/LeftBlock/Goals", "RightBlock/Score",
                                     "RightBlock/Tray", "BottomBlock/PauseBlock", "Competition", "Skip"})
                places[name] = PlaceOnLevelScreen(name);
            // Pairs are met in both orders; the names are compared first because a place would
            // overlap itself.
            for (const auto& [name, place] : places)
                for (const auto& [other, otherPlace] : places)
                    EXPECT_TRUE(name == other || !Overlap(place, otherPlace)) << name << " and " << other;
        }
    }
}

TEST(LevelScreen, AddedMovesCountWhenTheyHaveArrived) {
    LevelPlayer player;
    player.Begin(99);
    bool arrived = false;
    // The label has to stay at 5 while the seven are on their way and show 5 + 7 = 12 once they
    // are there. No swap is made, so nothing else changes the count.
    LocationScreenHost::Screen()->AddMoves({300, 200}, 7, [&] { arrived = true; });
    player.Do("wait 0.5");
    EXPECT_EQ(player.Text("Moves/Count"), "5");
    player.Do("wait 2.5");
    EXPECT_TRUE(arrived);
    EXPECT_EQ(player.Text("Moves/Count"), "12");
}

TEST(LevelScreen, TheRestOfAWonLevelCanBeSkipped) {
    LevelPlayer player;
    // Three hearts are fewer than the swap's four, so the first move meets the goal, and 29 of the
    // 30 moves are left for the ending that is to be skipped.
    player.Begin(3, 30);
    player.Do("swap 2 1 2 0");
    player.robot.Until([&] { return player.Level()["state"] == "CompletedMode"; }, 5, "the goal");
    player.Do("wait 4");
    EXPECT_FALSE(player.Do("tree Pause")["tree"][0]["usable"]) << "nothing is left to pause";
    player.Do("click FieldOverlay");
    player.Do("click Skip");
    Robot::Answer level = player.Level();
    // No time passes after the click on Skip: the win and the used up moves must be there at once,
    // while the dialog may take another second.
    EXPECT_EQ(level["state"], "Win");
    EXPECT_EQ(level["moves"], 0);
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "CompleteLevelDialog");
}

TEST(LevelScreen, ComplimentsGoByThemselves) {
    LevelPlayer player;
    player.Begin(99);
    // For 0 nothing may appear, whereas 3 has a text; the test needs both, or a label that never
    // shows would pass as one that has gone.
    LevelScreen::Current().ShowCompliment(0);
    EXPECT_FALSE(player.IsSeen("Compliment"));
    LevelScreen::Current().ShowCompliment(3);
    player.Do("wait 0.1");
    EXPECT_EQ(player.Text("Compliment"), "Yummy!");
    player.Do("wait 3");
    EXPECT_FALSE(player.IsSeen("Compliment"));
}

TEST(LevelScreen, AnnouncesNothingOnceItIsLeft) {
    LevelPlayer player;
    player.Begin(99);
    UIManager::ChangeScreen<HomeScreen>();
    int goneOn = 0;
    // With the screen left there is nothing to show, but the callback must still run, once and
    // without any time passing, or whoever waits for the announcement would stand still. The
    // counter rises by one for each of the three kinds, and no dialog may open over the home
    // screen.
    LevelScreen::Current().AnnounceGoals([&goneOn] { ++goneOn; }, [] {});
    EXPECT_EQ(goneOn, 1);
    EXPECT_EQ(player.Dialog(), "");
    LevelScreen::Current().AnnounceShuffle([&goneOn] { ++goneOn; });
    EXPECT_EQ(goneOn, 2);
    EXPECT_EQ(player.Dialog(), "");
    LevelScreen::Current().AnnounceCompleted([&goneOn] { ++goneOn; });
    EXPECT_EQ(goneOn, 3);
    EXPECT_EQ(player.Dialog(), "");
}

TEST(PauseDialog, StopsTheLevelAndLeadsOut) {
    LevelPlayer player;
    player.Begin(99);
    player.Do("click Pause");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Level()["state"], "Pause");
    player.Do("click PauseDialog/Panel/Continue");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "") << "nothing stays beside it either";
    EXPECT_EQ(player.Level()["state"], "Play");
    player.Do("click Pause");
    player.Do("wait 0.5");
    player.Do("click PauseDialog/Panel/Leave");
    player.Do("wait 5");
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
    // No move was made, so leaving costs no life; after a swap it does, as
    // AsksBeforeAStartedLevelIsLost shows.
    EXPECT_EQ(App::Models().user->lives->Lives(), 5);
}

TEST(PauseDialog, LiesAboveAnAnnouncementThatThenGoesOn) {
    LevelPlayer player;
    player.Begin(99);
    LevelScreen& screen = LevelScreen::Current();
    for (bool isShuffle : {false, true}) {
        if (isShuffle)
            screen.AnnounceShuffle([] {});
        else
            screen.AnnounceGoals([] {}, [] {});
        // Short enough for the pause to open while the announcement is still going on. The five
        // seconds after Continue let the rest of it run out, and then no dialog may remain and the
        // level must be in play.
        player.Do("wait 0.4");
        UIManager::OpenDialog<PauseDialog>();
        player.Do("wait 1");
        player.Do("click PauseDialog/Panel/Continue");
        player.Do("wait 5");
        EXPECT_EQ(player.Level()["state"], "Play");
        EXPECT_EQ(player.Dialog(), "");
    }
    player.Do("swap 2 1 2 0");
}

TEST(PauseDialog, WaitsForWhoLeavesTheGameOnAPhone) {
    for (bool isPhone : {false, true}) {
        LevelPlayer player;
        player.Do("set Data.MaxDoneLevel 1");
        if (isPhone) player.Do("service platform Android");
        player.Do("level 2");
        // The same absence is tried on both: on Android the pause is open when the player returns,
        // elsewhere no dialog is.
        player.Do("away 5");
        player.Do("wait 0.5");
        EXPECT_EQ(player.Dialog(), isPhone ? "PauseDialog" : "");
    }
}

TEST(PauseDialog, AsksBeforeAStartedLevelIsLost) {
    LevelPlayer player;
    player.Begin(99);
    player.Do("swap 2 1 2 0");
    player.Do("settle");
    player.Do("click Pause");
    player.Do("wait 0.5");
    player.Do("click PauseDialog/Panel/Leave");
    player.Do("wait 0.5");
    EXPECT_TRUE(player.Do("tree ConfirmDialog/Panel/Above/Icons/Lives")["tree"][0]["on"]) << "a life is lent";
    // Escape takes back the question but not the pause beneath it, so Leave has to be clicked a
    // second time.
    player.Do("key Escape");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "PauseDialog");
    player.Do("click PauseDialog/Panel/Leave");
    player.Do("wait 0.5");
    // No is the answer that gives the level up. The lent life is then lost: 5 - 1 = 4.
    player.Do("click ConfirmDialog/Panel/Buttons/No");
    player.Do("wait 5");
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
    EXPECT_EQ(player.Dialog(), "");
    EXPECT_EQ(App::Models().user->lives->Lives(), 4);
}

TEST(PauseDialog, KeepsWhetherHintsAreWanted) {
    LevelPlayer player;
    for (bool isOff : {false, true}) {
        player.Begin(99);
        player.Do("click Pause");
        player.Do("wait 0.5");
        // An empty error means that the Off mark was found, so it must be missing in the first
        // round and be there in the second.
        EXPECT_EQ(player.ErrorOf("tree PauseDialog/Panel/Hint/Off").empty(), isOff);
        if (isOff) break;
        player.Do("click PauseDialog/Panel/Hint");
        // The next Begin starts the game again with the same save folder, so the second round
        // shows that the choice outlives the game that it was made in.
        player.Do("quit");
    }
}

TEST(ConfirmExitDialog, LosesTheLevelThatItHasStopped) {
    for (const char* answer : {"Yes", "No"}) {
        LevelPlayer player;
        player.Begin(99);
        // Opened by its name, with no pause before it, so the dialog itself has to stop the level.
        player.Do("dialog ConfirmExitDialog");
        EXPECT_EQ(player.Level()["state"], "Pause");
        player.Do(std::string("click ConfirmExitDialog/Panel/Buttons/") + answer);
        player.Do("wait 0.5");
        // Yes plays on and No loses the level; the first letter is enough to tell the two answers
        // apart.
        EXPECT_EQ(player.Level()["state"], answer[0] == 'Y' ? "Play" : "Lose");
    }
}

TEST(PausePanel, IsClosedByTheNextMove) {
    LevelPlayer player;
    player.Begin(99);
    LocationScreenHost::Screen()->pausePanel->Show();
    player.Do("wait 0.5");
    player.Do("swap 0 3 0 4");  // no match: it costs nothing
    player.Do("wait 1");
    EXPECT_FALSE(player.IsSeen("PausePanel"));
}

TEST(InLevelBoosters, AreUsedThroughTheirButtonAndCanBePutBack) {
    LevelPlayer player;
    player.Begin(99);
    player.Do("click Slot1/Booster");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "UseBoosterDialog");
    EXPECT_EQ(player.Level()["state"], "UseBooster");
    EXPECT_THAT(player.ErrorOf("click Slot2/Booster"), HasSubstr("covered"));
    // A second click on the same button puts the booster back. The badge still says 3 afterwards:
    // one is taken off for its use on the board, not for picking it up.
    player.Do("click Slot1/Booster");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "");
    EXPECT_EQ(player.Level()["state"], "Play");
    EXPECT_EQ(player.Text("Slot1/Booster/Controls/Badge/Count"), "3");

    player.Do("click Slot1/Booster");
    player.Do("wait 0.5");
    player.Do("tap 3 3");
    player.Do("settle");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "");
    EXPECT_EQ(player.Text("Slot1/Booster/Controls/Badge/Count"), "2");
    // Using it took one off the badge, 3 - 1 = 2, but none of the level's moves.
    EXPECT_EQ(player.Level()["spent"], 0);
    player.Do("click Slot2/Booster");  // the screen is back in front
    player.Do("wait 0.5");
    // Begun while the second booster is chosen but not yet used, so its badge must not have gone
    // down.
    player.Begin(99);
    EXPECT_EQ(player.Text("Slot2/Booster/Controls/Badge/Count"), "3") << "a new level doesn't go on with it";
}

TEST(InLevelBoosters, AnEmptyOneCanBeBought) {
    LevelPlayer player;
    player.Do("set Data.Booster_1 0");
    player.Begin(99);
    // With none left, the button leads to the offer instead of to the board, and refusing it with
    // Escape sets the level going again.
    player.Do("click Slot1/Booster");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "BuyBoosterDialog");
    player.Do("key Escape");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Level()["state"], "Play");
}

TEST(InLevelBoosters, ALockedOneTellsItsLevel) {
    LevelPlayer player;
    player.Do("level 1");
    player.Do("click Slot1/Booster");
    player.Do("wait 0.5");
    EXPECT_THAT(player.Text("BoosterInfo/Content/Text"), HasSubstr("10"));
    // Another slot's button changes the text of the bubble that is open; a second click on the
    // same one closes it.
    player.Do("click Slot2/Booster");
    player.Do("wait 1");
    EXPECT_THAT(player.Text("BoosterInfo/Content/Text"), HasSubstr("26"));
    player.Do("click Slot2/Booster");
    player.Do("wait 0.5");
    EXPECT_FALSE(player.IsSeen("BoosterInfo"));
    EXPECT_EQ(player.Dialog(), "");
}

TEST(InLevelBoosters, InUprightWindowsTheBubbleStandsAboveTheButton) {
    Robot robot{{.assets = ASSETS, .width = 1170, .height = 2532, .blind = true}};
    ASSERT_TRUE(robot.Do("level 1")["ok"]);
    for (std::string slot : {"Slot1", "Slot3"}) {
        ASSERT_TRUE(robot.Do("click " + slot + "/Booster")["ok"]);
        robot.Do("wait 0.5");
        Rect button = PlaceOnLevelScreen("RightBlock/" + slot);
        Rect bubble = PlaceOnLevelScreen("RightBlock/BoosterInfo/Content");
        EXPECT_FALSE(Overlap(button, bubble)) << slot;
        // Here y grows upwards, so the greater one is the higher. Sideways the two centres may
        // differ by one unit at most.
        EXPECT_GT(bubble.y, button.y) << slot;
        EXPECT_NEAR(bubble.Center().x, button.Center().x, 1) << slot;
        robot.Do("wait 3");
    }
}

TEST(SwapBooster, UncoversTheChosenPieceAndThoseThatItCanBeSwappedWith) {
    LevelPlayer player;
    player.Begin(99);
    // Made by hand and given straight to the controller, so the test does not depend on what the
    // slots hold.
    BoosterData swap(BoosterType::SwapBooster);
    swap.count.SetValue(1);
    swap.isAvailable = true;
    App::Controllers().boosterController->PrepateToUseBooster(swap);
    player.Do("wait 0.5");
    SceneObject* shadow = Scene::Find("UI/SwapBoosterDialog(Clone)/Shadow");
    ASSERT_TRUE(shadow);
    EXPECT_EQ(shadow->Children().size(), 5) << "the board, and a strip on each side of it";

    // After a tap the one piece over the board has given way to a piece for each cell, beside the
    // four strips: 4 + 49 = 53. Those named Corners(Clone) are the holes, and the active children
    // of a hole are its corners that show.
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
    // The chosen cell and its neighbours to the right and below form an L of three holes. The
    // chosen one has a single free outer corner, as its other sides run on into the neighbours;
    // each neighbour ends an arm and has two.
    EXPECT_THAT(cornersOf(0, 6), testing::ElementsAre(1, 2, 2)) << "in the upper left corner of the board";
}
