#include "events/GameEventsManager.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "backend/CloudManager.h"
#include "data/config/CashedParseEventConfig.h"
#include "events/GameEventsConfigData.h"
#include "events/GameEventsPanelDialog.h"
#include "events/LevelUpGameEvent.h"
#include "events/LevelUpGameEventDialog.h"
#include "events/StorySaleGameEvent.h"
#include "events/StorySaleGameEventDialog.h"
#include "shop/store/ShopGame.h"

namespace {

constexpr const char* kLevelUp = R"({"enabled": true, "id": 1, "type": "LevelUp", "repeat": "None",
    "dates": [{"date": "2026-03-01T12:00:00", "duration": 14400}],
    "eventLevelBegin": 5, "levelsToWin": 3, "sessionDuration": 14400, "items": [{"Type": "Diamonds", "Count": 20}]})";

constexpr const char* kSale = R"({"enabled": true, "id": 3, "type": "StorySale", "repeat": "None",
    "dates": [{"date": "2026-03-01T12:00:00", "duration": 14400}], "eventLevelBegin": 5,
    "decorName": "a", "decorSideData": {}, "decorTopData": {}, "iconData": {}, "isFullURL": false,
    "iteration": 2, "localization": []})";

// A player of level 16, whose events have just begun.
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
        for (const char* entry : {kLevelUp, kSale})
            data.AddEvent(GameEventsConfigData::ParseGameEvent(*ParseJson(entry)));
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

TEST(GameEventsManager, AStoryGivesItsFreePartOnceAlsoAfterANewConfiguration) {
    EventsGame game;
    auto* dialog = game.manager->GetEvent<StorySaleGameEvent>()->OpenGameEventWelcomeDialog();
    ShopGame::Pass(1);
    game.Configure("first");
    const StorySalePurchaseItem& part = *dialog->parts[0];
    int before = ShopGame::Diamonds();
    part.purchaseButton->Click();
    ShopGame::Pass(3);
    EXPECT_GT(ShopGame::Diamonds(), before);
    EXPECT_FALSE(part.Object().ActiveSelf());
    EXPECT_TRUE(game.manager->GetEvent<StorySaleGameEvent>()->Progress().IsPartBought(StorySaleProgressParts::PART_1));
}

TEST(GameEventsManager, ThePanelStillAnswersAfterANewConfiguration) {
    EventsGame game;
    game.LevelUp().OpenGameEventWelcomeDialog();
    auto* panel = UIManager::OpenDialog<GameEventsPanelDialog>();
    panel->Initialize(ShopGame::Open<LevelUpGameEventDialog>());
    ShopGame::Pass(1);
    game.Configure("first");
    auto levelUp =
        std::ranges::find(panel->events, GameEventType::LevelUp, [](const auto& one) { return one->eventType; });
    ASSERT_NE(levelUp, panel->events.end());
    (*levelUp)->button->Click();
    EXPECT_TRUE(dynamic_cast<LevelUpGameEventDialog*>(UIManager::DialogManager().TopDialog()));
}
