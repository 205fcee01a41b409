// The dialogs before a level and after a won one.

#include <gmock/gmock.h>

#include <algorithm>
#include <ranges>

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocationData.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/MapData.h"
#include "data/UserData.h"
#include "engine/ui/Label.h"
#include "play/MapPlayer.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/CompleteLevelData.h"
#include "screens/complete/CompleteLevelDialog.h"
#include "screens/goals/GoalsHelper.h"
#include "screens/home/HomeScreen.h"
#include "screens/level/GoalItemView.h"
#include "screens/map/MainMenuScreen.h"
#include "screens/prelevel/PreLevelDialog.h"
#include "screens/prelevel/PrelevelGoalsContainer.h"
#include "views/UIManager.h"

namespace {

// Without the dialog's name in front, unlike the paths from Booster(): the tests find both ways of
// writing a path.
constexpr const char* kInfo = "Boosters/Info/Content/Text";

std::string Booster(int slot) {
    return "PreLevelDialog/Panel/Content/Boosters/Slot" + std::to_string(slot) + "/Booster";
}

// Starts on the map with the given number of levels done and opens the dialog at once, so a test
// begins with it on top. Open() can be called again after the dialog has been closed.
struct PreLevelPlayer : MapPlayer {
    explicit PreLevelPlayer(int doneLevels) : MapPlayer(doneLevels) { Open(); }
    void Open() {
        Do("click Play/Face");
        Do("wait 0.5");
        // One Escape is sent for whatever lies there instead of the dialog. Two such dialogs in a
        // row would leave the second one open, and the test would go on with the wrong one.
        if (Dialog() != "PreLevelDialog") Do("key Escape");  // a tutorial
    }
    void Tap(const std::string& name) {
        Do("click " + name);
        Do("wait 1");
    }
};

// Takes the place of the real booster dialogs and writes down which type was asked for, so that a
// test can check the way to the shop without opening one.
struct ShopNoticed : BoosterDialogs {
    void OpenBuy(BoosterData& booster) override { wanted.push_back(booster.type); }
    std::vector<BoosterType> wanted;
};

}  // namespace

// With 11 levels done, the boosters of levels 14 and 18 are both still locked.
TEST(PreLevelDialog, LockedBoostersTellTheirLevel) {
    PreLevelPlayer player(11);
    EXPECT_THAT(player.Text(Booster(1) + "/Locked/Level"), testing::HasSubstr("14")) << "when the 13th is done";
    player.Tap(Booster(1));
    EXPECT_THAT(player.Text(kInfo), testing::HasSubstr("14"));
    // The text is a toggle: the first tap shows it, the second on the same slot hides it. The
    // third brings it back, so that the tap on slot 2 finds it open and has to change it from 14
    // to 18 instead of closing it.
    player.Tap(Booster(1));
    EXPECT_FALSE(player.IsSeen(kInfo));
    player.Tap(Booster(1));
    player.Tap(Booster(2));
    EXPECT_THAT(player.Text(kInfo), testing::HasSubstr("18"));
    // The taps above must have left no choice behind, and a locked booster must not offer to be
    // bought either.
    for (int slot : {1, 2, 3}) {
        EXPECT_FALSE(player.IsSeen(Booster(slot) + "/Selected"));
        EXPECT_FALSE(player.IsSeen(Booster(slot) + "/Controls/Add"));
    }
}

TEST(PreLevelDialog, ChosenBoostersComeAlongAndAreTakenFromThePlayer) {
    PreLevelPlayer player(30);
    auto booster = App::Models().user->GetBoosterData(BoosterType::AreaPlusLinePrelevelBooster);
    // The stock is set before the tap because an empty booster would lead to the shop instead of
    // being chosen. Two of them make it visible that exactly one is taken: 2 - 1 = 1.
    booster->count.SetValue(2);
    player.Tap(Booster(2));
    EXPECT_TRUE(player.IsSeen(Booster(2) + "/Selected"));
    player.Tap("PreLevelDialog/Panel/Close");
    player.Open();
    EXPECT_TRUE(player.IsSeen(Booster(2) + "/Selected")) << "a choice that wasn't played stays";
    player.Do("click PreLevelDialog/Panel/Play");
    // Long enough for the level to load and for the boosters to land on the board, which is read
    // further down.
    player.Do("wait 8");
    EXPECT_EQ(player.Do("state")["level"]["state"], "Play");
    EXPECT_EQ(booster->count.Value(), 1);
    // The choice is used up with the booster. Were the flag left on, the next dialog would open
    // with the booster chosen again.
    EXPECT_FALSE(booster->isSelected);
    Robot::Answer board = player.Do("board");
    auto has = [&](const char* type) {
        return std::ranges::any_of(board["cells"], [&](const auto& cell) { return cell["type"] == type; });
    };
    EXPECT_TRUE(has("AreaBomb"));
    // The line piece may lie either way, so one of the two directions is enough.
    EXPECT_TRUE(has("RowBomb") || has("ColumnBomb"));
}

TEST(PreLevelDialog, AnEmptyBoosterLeadsToTheShop) {
    PreLevelPlayer player(30);
    auto shop = std::make_shared<ShopNoticed>();
    // Put in place while the dialog is already open, so the tap has to ask for the current dialogs
    // at that moment and not keep those from its opening.
    BoosterDialogs::SetCurrent(shop);
    // The count changes under an open dialog, and the sign for adding is expected right after it,
    // without a wait or another opening.
    App::Models().user->GetBoosterData(BoosterType::ColorPrelevelBooster)->count.SetValue(0);
    EXPECT_TRUE(player.IsSeen(Booster(3) + "/Controls/Add"));
    player.Tap(Booster(3));
    EXPECT_THAT(shop->wanted, testing::ElementsAre(BoosterType::ColorPrelevelBooster));
    EXPECT_FALSE(player.IsSeen(Booster(3) + "/Selected"));
}

TEST(PreLevelDialog, ShowsThreeGoals) {
    PreLevelPlayer player(11);
    const auto& container = *dynamic_cast<PreLevelDialog&>(*UIManager::DialogManager().TopDialog()).goalsContainer;
    // Fills the container of the open dialog anew and returns the texts of the views this added.
    // Views from earlier fillings may still be among the children, so their number is taken first
    // and that many are skipped. This relies on new views being appended at the end.
    auto counts = [&](const GoalsHelper::Goals& goals) {
        size_t before = container.Object().Children().size();
        container.Initialize(goals);
        std::vector<std::string> texts;
        for (const SceneObject* view : container.Object().Children() | std::views::drop(before))
            if (view->ActiveSelf()) texts.push_back(view->Get<GoalItemView>()->text->text);
        return texts;
    };
    SimpleLocGoalData hearts{ElementType::Simple, 20};
    EXPECT_THAT(counts({hearts}), testing::ElementsAre("20"));
    // Four goals go in and the first three come out in their order: the last one, another 20, is
    // dropped.
    EXPECT_THAT(counts({hearts, {ElementType::BoxWithDonutsBlocker, 16}, hearts, hearts}),
                testing::ElementsAre("20", "16", "20"));
}

TEST(PreLevelDialog, IsDressedAndPlayedAsAnEventWants) {
    PreLevelPlayer player(11);
    auto& dialog = dynamic_cast<PreLevelDialog&>(*UIManager::DialogManager().TopDialog());
    EXPECT_TRUE(player.IsSeen("PreLevelDialog/Panel/Lark"));
    dialog.SetDecoration("Harvest");
    EXPECT_FALSE(player.IsSeen("PreLevelDialog/Panel/Lark"));
    bool isPlayed = false;
    bool isClosed = false;
    // With this action set, a click on Play calls it instead of starting the level, which is why
    // the screen at the end is still the map.
    dialog.onPlayClickAction = [&] { isPlayed = true; };
    dialog.onCloseAction = [&] { isClosed = true; };
    player.Tap("PreLevelDialog/Panel/Play");
    EXPECT_TRUE(isPlayed);
    EXPECT_FALSE(isClosed) << "only those who don't play close it";
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
}

// With 890 levels done there is none left to play, so the button opens this dialog in place of the
// one before a level.
TEST(Map, WithAllLevelsDoneTheButtonSaysSo) {
    MapPlayer player(890);
    player.Do("click Play/Face");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "AllLevelsDoneDialog");
}

TEST(Map, AfterTheLastLevelItSaysSoOnce) {
    MapPlayer player(890);
    // Gives the map a reason of its own to show the dialog, besides the click on Play. Both ask
    // for it here, and a single Escape has to leave none behind.
    App::Models().map->lastLevelWon = true;
    auto& map = dynamic_cast<MainMenuScreen&>(*UIManager::ScreenManager().CurrentScreen());
    map.SetBusyForChildDialogsChange(true);
    player.Do("click Play/Face");
    map.ShowQueuedDialog();
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "AllLevelsDoneDialog");
    player.Do("key Escape");
    player.Do("wait 2");
    EXPECT_EQ(player.Dialog(), "");
}

TEST(CompleteLevelDialog, LeadsOnWhenTheLarkHasJumped) {
    MapPlayer player;
    player.Do("dialog CompleteLevelDialog");
    player.Do("wait 0.1");
    // The button is held back at first. A second later it must be there, as the click below needs
    // it.
    EXPECT_FALSE(player.IsSeen("CompleteLevelDialog/Panel/Next"));
    player.Do("wait 1");
    EXPECT_EQ(player.Text("Score/Points"), "49850");
    player.Do("click CompleteLevelDialog/Panel/Next");
    player.Do("wait 3");
    EXPECT_EQ(player.Dialog(), "");
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
}

TEST(CompleteLevelDialog, StillLeadsOnWhenAnotherScreenWasComing) {
    MapPlayer player;
    // This change of screen is already under way when the dialog is closed, so the dialog's own
    // way to the map can't be taken at first.
    UIManager::ChangeScreen<HomeScreen>(nullptr, 1);
    auto* dialog = UIManager::OpenDialog<CompleteLevelDialog>();
    auto won = std::make_shared<CompleteLevelData>();
    won->location = App::Models().map->GetLocationByNum(WorldType::main, 2);
    dialog->Initialize(won);
    dialog->Close();
    player.Do("wait 4");
    // If the other screen hadn't won, the second Close() would prove nothing, so the test stops
    // here.
    ASSERT_EQ(player.Screen(), "HomeScreen");
    // The same dialog is closed again after four seconds. The first Close() must therefore neither
    // destroy it nor mark it as done, or the player would be stuck with it on the home screen.
    dialog->Close();
    player.Do("wait 3");
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
}
