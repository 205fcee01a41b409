// The developers' tools, in a running game.

#include <gmock/gmock.h>

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "app/App.h"
#include "data/LocalSaveData.h"
#include "debug/DebugTools.h"
#include "debug/DebugUI.h"
#include "debug/console/ConsoleTab.h"
#include "debug/console/LogItem.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "events/LiveEvents.h"
#include "events/kitchen/KitchenEventRunner.h"
#include "foundation/localisation/Language.h"
#include "play/MapPlayer.h"

using testing::IsEmpty;

namespace {

// Given as the third argument of MapPlayer, this makes a game that has the developers' tools. A
// player made without it gets no model from DebugTools, as the first test checks.
const Robot::Options kDeveloper{.assets = ASSETS, .blind = true, .developer = true};

// Gathers the text of every message that is neither Info nor Warning for as long as the object
// lives. The log keeps a pointer to this very object, so it must not be copied or moved, and the
// destructor has to end the listening before the memory goes.
struct ErrorsLogged {
    ErrorsLogged() : listening(Log::Listen(&Note, this)) {}
    ~ErrorsLogged() { Log::StopListening(listening); }
    static void Note(void* self, const LogMessage& message) {
        if (message.kind != LogKind::Info && message.kind != LogKind::Warning)
            static_cast<ErrorsLogged*>(self)->errors.push_back(message.text);
    }
    // Stands before listening because members are initialised in this order: the vector must exist
    // when Log::Listen is handed this.
    std::vector<std::string> errors;
    int listening;
};

// Walks every root of the scene and takes the text of each console row, in the order of the scene
// tree. The list is empty when there are no rows, so whoever calls back() on it needs a console
// that shows something.
std::vector<std::string> ShownMessages() {
    std::vector<std::string> messages;
    for (const SceneObject* root : Scene::Roots())
        for (const LogItem* row : root->GetAllInChildren<LogItem>()) messages.push_back(row->messageText->text);
    return messages;
}

}  // namespace

TEST(DebugTools, AreNotInThePlayersGame) {
    MapPlayer player(30);
    int diamonds = GamePlayer::Diamonds();
    // In a developer's game these keys have effects: below, BackQuote opens and closes the console
    // and H asks for a shuffle.
    for (const char* key : {"BackQuote", "Q", "Plus", "S", "R", "H", "T"}) player.Do("key " + std::string(key));
    player.Do("wait 1");
    EXPECT_EQ(GamePlayer::Diamonds(), diamonds);
    EXPECT_EQ(DebugTools::Model(), nullptr);
    EXPECT_FALSE(player.IsSeen("DebugTools"));
}

// On the map and in a level. Only what is meant to fail does.
TEST(DebugTools, EveryActionDoesNoHarm) {
    for (const char* place : {"map", "level"}) {
        SCOPED_TRACE(place);
        MapPlayer player(30, {}, kDeveloper);
        ErrorsLogged log;
        int count = 0;
        for (const auto& view : DebugTools::Model()->viewsList) {
            auto action = std::dynamic_pointer_cast<DebugActionDataBase>(view);
            // An entry that is no action gets the title "Throw" so that the next line skips it
            // too. Real "Throw" actions fail on purpose, and "Clear data" has a test of its own.
            std::string title = action ? action->Title() : "Throw";
            if (title.starts_with("Throw") || title == "Clear data") continue;
            SCOPED_TRACE(title);
            // An action may have ended the level, so one is begun again whenever there is no
            // location. The std::string makes this a comparison of text, not of pointers.
            if (place == std::string("level") && !App::Location()) player.Do("level 12");
            // The lambda holds its own shared_ptr, which keeps the action alive until it has been
            // carried out.
            Answers::Post([action] { action->Execute(); });
            player.Do("wait 0.5");
            // Emptying the list at each check lets an error count against the action that caused
            // it and not against the next one as well.
            EXPECT_THAT(std::exchange(log.errors, {}), IsEmpty());
            ++count;
        }
        // Without this the test would also pass if the list were empty or nearly everything in it
        // were skipped.
        EXPECT_GT(count, 100);
    }
}

TEST(DebugTools, ALevelEndsOnce) {
    for (const char* end : {"Complete", "Predefeat", "Defeat"}) {
        SCOPED_TRACE(end);
        MapPlayer player(30, {}, kDeveloper);
        player.Do("level 31");
        ErrorsLogged log;
        // The second round gives the same command while the dialog of the first is still open.
        // There must be one dialog after each round, not two.
        for (int i = 0; i < 2; ++i) {
            player.Do("debug " + std::string(end));
            player.Do("wait 4");
            EXPECT_EQ(player.Do("state")["dialogs"].size(), 1u);
        }
        EXPECT_THAT(log.errors, IsEmpty());
    }
}

TEST(DebugTools, AShuffleWaitsUntilAllHasFallen) {
    MapPlayer player(30, {}, kDeveloper);
    player.Do("level 12");
    auto pieces = [&] { return player.Do("board")["cells"].size(); };
    const size_t all = pieces();
    player.Do("booster HummerBooster 3 3");
    // The gap has to be there before the key is pressed. On a full board the shuffle would have
    // nothing to wait for, and the test would prove nothing.
    player.robot.Until([&] { return pieces() < all; }, 5, "the gap");
    player.Do("key H");
    player.robot.Until([&] { return player.Dialog() == "ReshuffleAnnounceDialog"; }, 9, "the shuffle");
    // Counted at the moment the announcement is first seen: the board is full again, so the
    // shuffle held back until the refill was over.
    EXPECT_EQ(pieces(), all);
    player.Do("settle");
}

TEST(DebugTools, TheDialogBeforeALevelFollowsTheNextOneWithItsEvents) {
    MapPlayer player(30, {}, kDeveloper);
    player.Do("events");
    player.Do("wait 3");
    // One Escape for each dialog that the events have opened, with time for it to close before the
    // next is looked at.
    while (!player.Dialog().empty()) {
        player.Do("key Escape");
        player.Do("wait 1.5");
    }
    DebugTools::UI()->Hide();
    player.Do("wait 0.2");
    player.Do("click Row/Play");
    player.AwaitDialog("GameEventsPanelDialog");
    player.Do("debug Next Level");
    player.Do("wait 1.5");
    EXPECT_EQ(player.Do("state")["dialogs"], (Robot::Answer{"PreLevelDialog", "GameEventsPanelDialog"}));
    // The player has done 30 levels, so 31 was next. The action completes that one, and the dialog
    // beneath has to move on to 32.
    EXPECT_THAT(player.Text("PreLevelDialog/Panel/Normal/Ribbon/Text"), testing::HasSubstr("32"));
}

// The action is named after the language that is spoken now and switches to the one after it: from
// Ger to Fra, from Ukr to Eng.
TEST(DebugTools, LanguagesFollowTheOneThatIsSpoken) {
    MapPlayer player(1, {}, kDeveloper);
    player.Do("speak Ger");
    player.Do("debug LangChange: Ger");
    EXPECT_EQ(Language::Type(), LanguagesList::Fra);
    player.Do("speak Ukr");
    player.Do("debug LangChange: Ukr");
    EXPECT_EQ(Language::Type(), LanguagesList::Eng);
}

TEST(DebugTools, AnErrorOpensTheConsoleOnce) {
    MapPlayer player(1, {}, kDeveloper);
    player.Do("debug Throw exception");
    player.Do("wait 0.2");
    ASSERT_TRUE(player.IsSeen("DebugTabs"));
    EXPECT_THAT(ShownMessages().back(), testing::HasSubstr("[Exception] Test exception"));
    player.Do("key BackQuote");
    player.Do("wait 0.2");
    EXPECT_FALSE(player.IsSeen("DebugTabs"));
    // Any new message gives the console an occasion to look again at what was logged. An error
    // that was already shown must not open it a second time.
    Log::Info("It goes on.");
    player.Do("wait 0.2");
    EXPECT_FALSE(player.IsSeen("DebugTabs")) << "the error was seen";
}

TEST(DebugTools, TheConsoleHasRowsOnlyForWhatIsInView) {
    MapPlayer player(1, {}, kDeveloper);
    // Echo belongs to the log and not to this player, so it is switched on again before the test
    // ends.
    Log::SetEcho(false);
    for (int i = 1; i <= 5000; ++i) Log::Info("line {}", i);
    player.Do("key BackQuote");
    player.Do("wait 0.2");
    DebugTools::UI()->ShowConsole();
    player.Do("wait 0.2");
    EXPECT_EQ(ShownMessages().back(), "line 5000");
    // Rows exist for the visible part alone: 5000 messages, but fewer than 30 rows.
    EXPECT_LT(ShownMessages().size(), 30u);
    Log::Info("line 5001");
    Log::Write(LogKind::Exception, "Row: " + std::string(ConsoleTab::IGNORE_LOG_PREFIX) + "it failed");
    player.Do("wait 0.2");
    Log::SetEcho(true);
    EXPECT_EQ(ShownMessages().back(), "line 5001") << "the newest stays in view, but for what the console itself says";
}

TEST(DebugTools, ClearedDataMakesANewPlayer) {
    MapPlayer player(1, {}, kDeveloper);
    // Progress that can be lost; otherwise the 1 that is expected below might simply be what the
    // player began with.
    player.Do("debug +15 Levels");
    std::string id = Device::UniqueId();
    // Lies in a folder of its own, so clearing has to remove folders with their contents and not
    // just single files.
    ASSERT_TRUE(Files::Write(Files::DataFolder() + "/old/file", "text"));
    player.Do("debug Clear data");
    player.Do("wait 1");
    EXPECT_FALSE(Files::Exists(Files::DataFolder() + "/old"));
    EXPECT_NE(Device::UniqueId(), id);
    EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 1) << "with which the robot begins";
    EXPECT_TRUE(player.IsSeen("HomeScreen"));
    player.Do("click Play");
    player.Do("wait 2");
}

TEST(DebugTools, OpenedLevelsHaveScores) {
    MapPlayer player(20, {}, kDeveloper);
    player.Do("debug Next Level");
    EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 21);
    // The score is checked against a range, both ends included, because the action doesn't promise
    // an exact one.
    EXPECT_THAT(App::SaveData().FindScore(21), testing::AllOf(testing::Ge(1000), testing::Le(15000)));
    // 790 is 100 short of the 890 levels there are. Starting from all of them, 15 more would make
    // 905, so the last action has to stop at 890.
    player.Do("debug All Levels -100");
    EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 790);
    player.Do("debug All Levels");
    EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 890);
    player.Do("debug +15 Levels");
    EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 890) << "there are no more";
}

TEST(DebugTools, ClearKitchenClearsTheKitchen) {
    MapPlayer player(20, {}, kDeveloper);
    // Taken before the clearing and read after it, so the action must reset this model in place
    // and not put another one there.
    KitchenModel& kitchen = LiveEvents::Get<KitchenEventRunner>().kitchenModel;
    kitchen.WinLevel();
    player.Do("debug Clear Kitchen");
    EXPECT_EQ(kitchen.currentLevel.Value(), 1);
}
