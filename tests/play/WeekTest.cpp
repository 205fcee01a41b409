// Somebody plays each day, with all live events on: what matters meets there.

#include <iterator>
#include <map>
#include <string>

#include <fmt/format.h>

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "data/LocalSaveData.h"
#include "events/GameEventsManager.h"
#include "events/LiveEvents.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "events/winstreak/WinStreakRunner.h"
#include "play/GamePlayer.h"
#include "rules/level/Location.h"

namespace {

// Wins() stores the streak under this key and PlayLevel looks for it, as a loss treats the streak
// unlike the other counts.
constexpr const char* kStreak = "streak";

// How a level ends. The two closed ones are wins in which the game is quit on the way, either with
// the result on the screen or before it appears.
enum class End { Won, Lost, ClosedAtTheResult, ClosedBeforeTheResult };

// Plays in visits: PlayAt starts the game, plays two levels and quits. The number of levels and
// the dialogs met live here and not in the game, so they run on through all visits.
struct DailyPlayer : GamePlayer {
    DailyPlayer() {
        for (const char* command : {"clock 2026-03-02T08:00:00Z", "set Data.MaxDoneLevel 26", "events", "bonus 1"})
            Do(command);
        // Saved before quitting, so that the first Start finds the progress and events set above.
        VellCloudHelper::Cloud().SaveLocalData();
        Do("quit");
    }

    // Opens the game at the given time and goes to the map. It serves both for a new visit and for
    // coming back after a game was closed in a level, so a game must have been quit before.
    void Start(const std::string& date) {
        Do("clock " + date);
        Do("wait 2");
        Do("click Play");
        VisitMap();
    }

    // Answers whatever comes there by itself.
    void VisitMap() {
        // Dialogs can follow one another, so it waits again after each answer and ends at the
        // first wait that leaves none open.
        AwaitScreen("MainMenuScreen");
        int asked = 0;
        for (Do("wait 4"); !Dialog().empty(); Do("wait 4")) {
            std::string dialog = Dialog();
            if (!IsOwed(dialog)) ++asked;
            Answer(dialog);
        }
        // Gifts and rewards may come in any number, but at most two others in one visit: a daily
        // bonus and two events pass, a third event fails.
        EXPECT_LE(asked, 2);
    }
    // Goes by the name: LevelUpGiftDialog is owed, LevelUpGameEventDialog isn't.
    static bool IsOwed(const std::string& dialog) {
        return dialog == "DailyBonusDialog" || dialog.find("Gift") != std::string::npos ||
               dialog.find("Reward") != std::string::npos;
    }
    void Answer(const std::string& dialog) {
        // Counted once before the first Escape, however many presses the dialog needs to go away.
        ++met[dialog];
        auto isClosed = [&] {
            Do("key Escape");
            Do("wait 1");
            return Dialog() != dialog;
        };
        robot.Until(isClosed, 30, "the end of " + dialog);
    }

    void PlayAt(int day, int hour) {
        SCOPED_TRACE(fmt::format("day {}, {}:00", day, hour));
        // The ends take turns over all visits. Seven ends against six levels a day shift the
        // pattern by one: the first day begins with entry 0, the second with entry 6.
        constexpr End kEnds[] = {
            End::Won, End::ClosedAtTheResult, End::Won, End::ClosedBeforeTheResult, End::Lost, End::Won, End::Won};
        Start(fmt::format("2026-03-{:02}T{:02}:00:00Z", day, hour));
        for (int minute : {20, 40})
            PlayLevel(kEnds[played++ % std::size(kEnds)], fmt::format("2026-03-{:02}T{:02}:{}:00Z", day, hour, minute));
        Do("quit");
    }

    // Closed games go on at `later`.
    void PlayLevel(End end, const std::string& later) {
        // Taken before the level, to be compared with the counts after it, which for a closed game
        // are read once it has been opened again.
        std::map<std::string, int> before = Wins();
        int level = App::SaveData().NextLevel();
        Do("click Play/Face");
        robot.Until([this] { return IsSeen("PreLevelDialog/Panel/Play"); }, 9, "the dialog before the level");
        Do("wait 1");
        Do("click PreLevelDialog/Panel/Play");
        robot.Until([this] { return App::Location() && Level()["state"] == "Play"; }, 20, "the level");
        Do("settle");
        if (end == End::Lost)
            Lose();
        else
            Win(end, later);
        // A level whose goals were met is won, also if the game was closed before the result.
        bool isWon = end != End::Lost;
        EXPECT_EQ(App::SaveData().NextLevel(), isWon ? level + 1 : level);
        std::map<std::string, int> after = Wins();
        // An event that has finished in between has no count and is passed over. After a win each
        // count is one higher; after a loss a streak of 3 falls to 0, while 5 wins of the
        // sculpture stay 5.
        for (const auto& [event, wins] : before)
            if (after.contains(event)) EXPECT_EQ(after[event], isWon ? wins + 1 : event == kStreak ? 0 : wins) << event;
    }
    void Lose() {
        App::Location()->Lose();
        // After a loss the dialog for another try opens; closing it leads back to the map, where
        // new dialogs may wait.
        robot.Until([this] { return IsSeen("PreLevelDialog/Panel/Close"); }, 30, "the next try");
        Do("wait 1");
        Do("click PreLevelDialog/Panel/Close");
        VisitMap();
    }
    void Win(End end, const std::string& later) {
        App::Location()->CompletedMode();
        if (end != End::ClosedBeforeTheResult) {
            robot.Until([this] { return IsSeen("CompleteLevelDialog"); }, 30, "the result");
            Do("wait 4");
        }
        if (end != End::Won) {
            Do("quit");
            // The reopened game must make up for what the closed one didn't show, and Start
            // answers those dialogs on the map.
            return Start(later);
        }
        while (Screen() == "LocationScreen") {
            std::string dialog = Dialog();
            // These dialogs don't pass through Answer, so gifts are counted here. The wait below
            // lets each one go before its name is read again, or it would count twice.
            if (IsOwed(dialog)) ++met[dialog];
            Do(dialog == "GameEventsPanelDialog" ? "click Blocker" : "key Escape");
            Do("wait 6");
        }
        VisitMap();
    }

    // That count now: an event that the player has finished has none.
    static std::map<std::string, int> Wins() {
        std::map<std::string, int> wins;
        const GameEventsManager& events = *App::GameEventsManager();
        if (auto* levelUp = events.GetEvent<LevelUpGameEvent>(); levelUp && levelUp->IsActive())
            wins["level up"] = levelUp->Progress().winsCount;
        if (auto* sculpture = events.GetEvent<IceSculptureGameEvent>(); sculpture && sculpture->IsActive())
            wins["sculpture"] = sculpture->Progress().winsCount;
        const auto& streak = LiveEvents::Get<WinStreakRunner>();
        if (streak.IsEventActive()) wins[kStreak] = streak.winStreakModel.streakValue.Value();
        return wins;
    }

    int played = 0;
    std::map<std::string, int> met;  // dialogs that came by themselves
};

}  // namespace

TEST(Week, EveryLevelCountsAndEveryGiftArrivesOnce) {
    DailyPlayer player;
    // Four days with three visits of two levels make 24 levels. Three of them are lost, the 5th,
    // 12th and 19th, and 21 are won.
    for (int day : {2, 3, 4, 5})
        for (int hour : {8, 13, 20}) player.PlayAt(day, hour);
    // One bonus for each of the four days, though each day has three visits.
    EXPECT_EQ(player.met["DailyBonusDialog"], 4);
    EXPECT_EQ(player.met["LevelUpGiftDialog"], 1);
    EXPECT_EQ(player.met["IceSculptureGiftDialog"], 3);
    EXPECT_EQ(player.met["LevelUpGameEventDialog"], 1);
    // A week after the first day the event greets the player once more, so its count goes from 1
    // to 2.
    player.PlayAt(9, 8);
    EXPECT_EQ(player.met["LevelUpGameEventDialog"], 2) << "it begins anew in the next week";
}
