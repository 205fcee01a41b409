/*
 * Checks what the statistics send to the attribution and analytics services, how a promoted game's
 * store page is opened, and which dialogs are logged. StatisticGame sets the policy answer, starts
 * the controller and throws away what the start itself sent, so a test reads just the messages of
 * its own calls. TakeAsked hands over the collected messages of one service. Store addresses land
 * in the opened list through a replaced device opener.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ads/AdsGame.h"
#include "analytics/LoggingDialogsController.h"
#include "analytics/StatisticController.h"
#include "consent/GDPRResolver.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "views/UIManager.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct StatisticGame : AdsGame {
    explicit StatisticGame(bool isPolicyAccepted = true) {
        // The policy answer comes before Init, because it decides whether the start is reported at
        // once or held back.
        App::SaveData().isPPAcepted.SetValue(isPolicyAccepted);
        statistics.Init();
        Device::SetOpener([this](const std::string& address) {
            opened.push_back(address);
            return true;
        });
        StandIn::TakeAsked("attribution");
    }
    // The opener captures this object and would otherwise outlive it.
    ~StatisticGame() { Device::SetOpener({}); }
    StatisticController& statistics = *App::Controllers().statisticController;
    std::vector<std::string> opened;
};

}  // namespace

TEST(Statistics, TellEachServiceOfItsMilestones) {
    struct Case {
        int level;
        std::vector<std::string> attribution;
        std::vector<std::string> analytics;
    };
    // Level 7 has an attribution event of its own but no extra analytics one, level 10 has both,
    // and level 30 has the analytics one only.
    for (const Case& each :
         {Case{7, {"level_up number=7", "level_up_7 number=7"}, {R"(level_up {"level":7})"}},
          Case{10, {"level_up number=10", "level_up_10 number=10"}, {R"(level_up {"level":10})", "level_10"}},
          Case{30, {"level_up number=30"}, {R"(level_up {"level":30})", "level_30"}}}) {
        StatisticGame game;
        game.statistics.LogUp(each.level);
        EXPECT_EQ(StandIn::TakeAsked("attribution"), each.attribution);
        EXPECT_EQ(StandIn::TakeAsked("analytics"), each.analytics);
    }
    // Five calls give three messages: completing level 40 adds nothing, and the two OnAdShow calls
    // together give a single ad_watched.
    StatisticGame game;
    game.statistics.LogLevelComplete(30);
    game.statistics.LogLevelComplete(40);
    App::Models().resolverGDPR->OnAcceptPP();
    game.ads.OnAdShow(true);
    game.ads.OnAdShow(false);
    EXPECT_THAT(StandIn::TakeAsked("attribution"), ElementsAre("level_30", "pp_accept", "ad_watched"));
}

TEST(Statistics, NobodyIsToldOfAPlayerWhoHasNotAcceptedThePolicy) {
    StatisticGame game(false);
    game.statistics.LogUp(1);
    game.Pass(1);
    EXPECT_THAT(StandIn::TakeAsked("attribution"), IsEmpty());
    // Accepting releases the held start first and then tells of the acceptance. The level reached
    // before that isn't sent afterwards.
    App::Models().resolverGDPR->OnAcceptPP();
    EXPECT_THAT(StandIn::TakeAsked("attribution"), ElementsAre("start", "pp_accept"));
}

TEST(Statistics, LeadToAnotherGameOnce) {
    const char* kStore = "market://details?id=lanterns";
    // Whether the service answers with a link or keeps silent, the store opens exactly once within
    // 15 seconds and the waiting dialog goes away.
    for (const char* answer : {"linked", "silent"}) {
        StatisticGame game;
        StandIn::SetAnswer("attribution", answer);
        game.statistics.CrossPromoTrackAndOpenStore("lanterns");
        EXPECT_TRUE(UIManager::DialogManager().DialogsShown()) << "something is awaited";
        game.Pass(15);
        EXPECT_THAT(game.opened, ElementsAre(kStore)) << answer;
        EXPECT_FALSE(UIManager::DialogManager().DialogsShown());
    }
    // Without a network there is nothing to wait for, so the store is opened within the call and
    // no time has to pass.
    StatisticGame game;
    Device::SetNetwork(NetworkReach::None);
    game.statistics.CrossPromoTrackAndOpenStore("lanterns");
    EXPECT_THAT(game.opened, ElementsAre(kStore));
    EXPECT_FALSE(UIManager::DialogManager().DialogsShown());
}

TEST(DialogLog, KeepsToTheConfiguration) {
    struct Case {
        Json entry;
        bool community;
        bool kitchen;
    };
    // Without a list both types are logged, and with one only those named in it. A false switch
    // wins over the list, and a switch that is absent or is text instead of a boolean counts as
    // off.
    for (const Case& each :
         {Case{{{"DialogsLogging", true}}, true, true},
          Case{{{"DialogsLogging", true}, {"dialogTypesToLog", {"Community", "Cellar"}}}, true, false},
          Case{{{"DialogsLogging", false}, {"dialogTypesToLog", {"Community"}}}, false, false},
          Case{{{"DialogsLogging", "yes"}}, false, false}, Case{Json::object(), false, false}}) {
        LoggingDialogsController log;
        log.configData = LoggingDialogsConfigData(each.entry);
        EXPECT_EQ(log.CheckCurrentDialogType(DialogTypeToLog::Community), each.community) << each.entry;
        EXPECT_EQ(log.CheckCurrentDialogType(DialogTypeToLog::Kitchen_event), each.kitchen) << each.entry;
    }
}
