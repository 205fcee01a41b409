#include "events/GameEventsManager.h"

#include <gtest/gtest.h>

#include "backend/CloudManager.h"
#include "data/config/CashedParseEventConfig.h"
#include "events/GameEventsConfigData.h"
#include "events/LevelUpGameEvent.h"
#include "shop/store/ShopGame.h"

namespace {

constexpr const char* kLevelUp = R"({"enabled": true, "id": 1, "type": "LevelUp", "repeat": "None",
    "dates": [{"date": "2026-03-01T12:00:00", "duration": 14400}],
    "eventLevelBegin": 5, "levelsToWin": 3, "sessionDuration": 14400, "items": [{"Type": "Diamonds", "Count": 20}]})";

// A player of level 16, whose level-up event has just begun.
struct EventsGame : ShopGame {
    EventsGame() {
        App::SaveData().maxDoneLevel.SetValue(16);
        manager->Init();
        Configure("first");
    }
    // As each answer of the server does.
    void Configure(const std::string& player) {
        VellCloudMain::Instance().playerId = player;
        GameEventsConfigData data{.playerId = player};
        data.AddEvent(GameEventsConfigData::ParseGameEvent(*ParseJson(kLevelUp)));
        manager->InitConfig(data);
        CashedParseEventConfig<GameEventsConfigData>::SaveLocally(data);
        manager->Update();
    }
    LevelUpGameEvent& LevelUp() const { return *manager->GetEvent<LevelUpGameEvent>(); }

    GameEventsManager* manager = App::GameEventsManager();
};

}  // namespace

TEST(GameEventsManager, AnotherPlayerBeginsAnewOnce) {
    EventsGame game;
    game.LevelUp().IncreaseWins();
    game.Configure("first");
    EXPECT_EQ(game.LevelUp().Progress().winsCount, 1);

    VellCloudMain::Instance().playerId = "second";
    VellCloudMain::Instance().Manager().OnNewPlayerId("second");
    game.manager->Update();
    EXPECT_EQ(game.LevelUp().Progress().winsCount, 0);
    game.LevelUp().IncreaseWins();
    VellCloudMain::Instance().EventChooseProgress();
    game.Configure("second");
    EXPECT_EQ(game.LevelUp().Progress().winsCount, 1);
}
