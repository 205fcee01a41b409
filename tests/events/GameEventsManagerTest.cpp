/*
 * Drives the events manager through whole game sessions: a configuration arrives, levels are won,
 * the game is killed and started again, and time moves on. EventsGame sets the player's level,
 * initializes the manager and feeds it entries as a server answer would. The tests then check that
 * wins, gifts, bought parts and begin times are neither lost nor granted twice, and that open
 * dialogs cope with a configuration that arrives meanwhile. Event objects are mostly asked for
 * anew after each such step.
 */
#include "events/GameEventsManager.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "backend/CloudManager.h"
#include "backend/ServerTime.h"
#include "backend/store/DataManager.h"
#include "data/config/CashedParseEventConfig.h"
#include "data/config/ParseConfigData.h"
#include "events/GameEventsConfigData.h"
#include "events/GameEventsPanelDialog.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/levelup/LevelUpGameEventDialog.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "events/story/StorySaleGameEvent.h"
#include "events/story/StorySaleGameEventDialog.h"
#include "rules/level/CompleteLevelData.h"
#include "shop/store/ShopGame.h"

namespace {

// Both the window and the player's session last 14400 minutes, ten days from 1 March, so neither
// ends during a test that moves the clock by hours.
constexpr const char* kLevelUp = R"({"enabled": true, "id": 1, "type": "LevelUp", "repeat": "None",
    "dates": [{"date": "2026-03-01T12:00:00", "duration": 14400}],
    "eventLevelBegin": 5, "levelsToWin": 3, "sessionDuration": 14400, "items": [{"Type": "Diamonds", "Count": 20}]})";

constexpr const char* kSale = R"({"enabled": true, "id": 3, "type": "StorySale", "repeat": "None",
    "dates": [{"date": "2026-03-01T12:00:00", "duration": 14400}], "eventLevelBegin": 5,
    "decorName": "a", "decorSideData": {}, "decorTopData": {}, "iconData": {}, "isFullURL": false,
    "iteration": 2, "localization": []})";

// A player of level 16, whose events have just begun.
struct EventsGame : ShopGame {
    explicit EventsGame(std::vector<std::string> entries = {kLevelUp, kSale}) : entries(std::move(entries)) { Begin(); }

    // The level comes first, as the entries ask for level 5 and more. The manager is fetched here
    // again, because this also runs after a restart.
    void Begin() {
        App::SaveData().maxDoneLevel.SetValue(16);
        manager = App::GameEventsManager();
        manager->Init();
        Configure();
    }
    // As each answer of the server does.
    void Configure() {
        // The parsed set goes to the manager and is also saved locally, so a later start can find
        // it. Update then lets the events react. Calling this twice with the same entries must
        // change nothing for the player.
        GameEventsConfigData data;
        for (const std::string& entry : entries) data.AddEvent(GameEventsConfigData::ParseGameEvent(*ParseJson(entry)));
        manager->InitConfig(data);
        CashedParseEventConfig<GameEventsConfigData>::SaveLocally(data);
        manager->Update();
    }
    // The game is killed at this moment.
    void Kill() {
        // The time is carried over the restart, so no event ends merely because the game was
        // killed. Until Begin runs, the manager member still holds the pointer from before; tests
        // that act in between ask App for the manager.
        Date now = Clock::UtcNow();
        App::DataManager()->Dispose();
        StartAgain();
        Clock::SetDate(now);
    }
    void WinLevel() const {
        // Marks the welcome as seen, so that the win can be counted without opening the dialog.
        LevelUp().Progress().showedWelcome = true;
        manager->LevelEndedEvent({.win = true});
    }
    int Wins() const { return LevelUp().Progress().winsCount; }
    // Dereferences what the manager returns, so a level event must be running. Wins and WinLevel
    // rest on the same condition.
    LevelUpGameEvent& LevelUp() const { return *manager->GetEvent<LevelUpGameEvent>(); }

    std::vector<std::string> entries;
    GameEventsManager* manager = nullptr;
};

}  // namespace

TEST(GameEventsManager, AnEventThatTheConfigurationLacksGoesOnAsItWas) {
    EventsGame game;
    game.WinLevel();
    // The new parameters hold a level event with nothing but its type, and no sale at all. Neither
    // a broken entry nor a missing one may end a running event.
    ParseConfigData::ParseForThisDevice(*ParseJson(R"({"params": {"EventLevelUpConfig": {"type": "LevelUp"}}})"));
    game.manager->ReadConfig();
    game.manager->Update();
    EXPECT_EQ(game.Wins(), 1) << "its entry can't be read";
    EXPECT_TRUE(game.manager->GetEvent<StorySaleGameEvent>()) << "it has none";
    EXPECT_EQ(game.manager->ActiveEvents().size(), 2u) << "there was no sculpture before";
}

TEST(GameEventsManager, TheyBelongToTheGameThatIsPlayed) {
    EventsGame game;
    game.WinLevel();
    VellCloudMain& cloud = VellCloudMain::Instance();
    cloud.Manager().SetPlayerId("another");
    // A different player id alone raises the question which progress to keep. Until it is
    // answered, a new configuration must leave the win in place; applying the other player's
    // progress then clears it.
    cloud.EventChooseProgress();
    game.Configure();
    EXPECT_EQ(game.Wins(), 1) << "the same game, and the player is only asked";
    cloud.EventOtherPlayerApply();
    game.manager->Update();
    EXPECT_EQ(game.Wins(), 0);
}

TEST(GameEventsManager, AWinThatTheGameBrokeOffCountsOnce) {
    EventsGame game;
    game.WinLevel();
    game.Kill();
    // This win is counted before Begin has set up the events, and the second kill follows at once.
    // It must therefore be stored by itself and be added when the events return: 1 + 1 = 2. The
    // further Configure must not add it again.
    App::GameEventsManager()->CountUnfinishedWin();
    game.Kill();  // before a configuration has come
    game.Begin();
    EXPECT_EQ(game.Wins(), 2);
    game.Configure();
    EXPECT_EQ(game.Wins(), 2);
}

TEST(GameEventsManager, WhatWasWonIsGivenOnceAlsoAfterTheEvent) {
    // Two editions of one hour each, at noon on two successive days. The text carries the fields
    // of both kinds, levelsToWin with items and Gifts with its own level key, so setting the type
    // is enough to use it for either.
    constexpr const char* kEditions = R"({"id": 1, "repeat": "None", "enabled": true, "sessionDuration": 60,
        "dates": [{"date": "2026-03-02T12:00:00", "duration": 60}, {"date": "2026-03-03T12:00:00", "duration": 60}],
        "eventLevelBegin": 5, "levelsToWin": 2, "items": [{"Type": "Diamonds", "Count": 20}],
        "EventLevelBegin": 5, "Gifts": [{"Number": 1, "Level": 2, "Awards": [{"Type": "Diamonds", "Count": 20}]}]})";
    // The four ways from the second win to the next day: no restart, a restart after the win, a
    // restart with the win still unfinished, and a restart that meets an entry with another id.
    enum class Then { TheClockGoesOn, TheGameBreaksOff, TheGameBreaksOffBeforeTheResult, AnotherEditionReplacesIt };
    for (const char* type : {"LevelUp", "IceSculpture"})
        for (Then then : {Then::TheClockGoesOn, Then::TheGameBreaksOff, Then::TheGameBreaksOffBeforeTheResult,
                          Then::AnotherEditionReplacesIt}) {
            SCOPED_TRACE(type + std::to_string(static_cast<int>(then)));
            Json entry = *ParseJson(kEditions);
            entry["type"] = type;
            EventsGame game({JsonText(entry)});
            // Asks for the event on each use, since a restart or a new configuration may put
            // another object in its place. An empty list throws here instead of being read out of
            // bounds.
            auto event = [] { return App::GameEventsManager()->ActiveEvents().at(0); };
            event()->progress->showedWelcome = true;
            event()->CountWin();
            // Two wins earn the gift. The second is counted either as a finished level or as one
            // whose result was not reached.
            if (then == Then::TheGameBreaksOffBeforeTheResult)
                App::GameEventsManager()->CountUnfinishedWin();
            else
                event()->CountWin();
            // 24.2 hours lead from the first edition, which lasts one hour, into the second, about
            // 12 minutes after its noon. The moment is computed before Kill and set after it,
            // because Kill puts the old time back.
            Date nextDay = Clock::UtcNow() + TimeSpan::FromHours(24.2);
            if (then != Then::TheClockGoesOn) game.Kill();
            Clock::SetDate(nextDay);
            ShopGame::Pass(0.1);
            if (then == Then::AnotherEditionReplacesIt) {
                // The new id arrives the way a server configuration does and not through
                // Configure. The manager has to hand out the gift of id 1 although the entry now
                // names id 2.
                entry["id"] = 2;
                ParseConfigData::ParseForThisDevice(
                    Json{{"params", {{"Event" + std::string(type) + "Config", entry}}}});
                App::SaveData().maxDoneLevel.SetValue(16);
                App::GameEventsManager()->Init();
                App::GameEventsManager()->ReadConfig();
            } else if (then != Then::TheClockGoesOn) {
                game.Begin();
            }
            App::GameEventsManager()->Update();
            // The edition is over, yet the gift that was earned must still be waiting after
            // Update.
            ASSERT_TRUE(event()->HasGift());
            int before = ShopGame::Diamonds();
            if (auto* levelUp = App::GameEventsManager()->GetEvent<LevelUpGameEvent>())
                levelUp->TakeGift();
            else
                App::GameEventsManager()->GetEvent<IceSculptureGameEvent>()->TryToAddGift(nullptr);
            EXPECT_EQ(ShopGame::Diamonds(), before + 20);
            // With the gift taken, this Update moves on to the next edition. The gift is gone and
            // the welcome is due again, so the reward can't be taken twice.
            App::GameEventsManager()->Update();
            EXPECT_FALSE(event()->HasGift());
            EXPECT_FALSE(event()->progress->showedWelcome) << "the next edition has begun";
        }
}

TEST(GameEventsManager, NoWinTakesAGiftOfTheSculptureAway) {
    EventsGame game({R"({"enabled": true, "id": 2, "type": "IceSculpture", "repeat": "None", "EventLevelBegin": 5,
        "dates": [{"date": "2026-03-02T12:00:00", "duration": 300}], "sessionDuration": 60, "Gifts": [
        {"Number": 1, "Level": 1, "Awards": [{"Type": "Diamonds", "Count": 20}]},
        {"Number": 2, "Level": 2, "Awards": [{"Type": "Diamonds", "Count": 30}]},
        {"Number": 3, "Level": 4, "Awards": [{"Type": "Diamonds", "Count": 50}]}]})"});
    auto* sculpture = game.manager->GetEvent<IceSculptureGameEvent>();
    sculpture->Progress().showedWelcome = true;
    // Three wins pass the gifts at levels 1 and 2 before either has been taken, and fall short of
    // the one at 4.
    for (int win = 0; win < 3; ++win) sculpture->CountWin();
    // Each call hands out one gift in the order of the levels, 20 and then 30. After that it
    // returns null and adds nothing.
    for (int diamonds : {20, 30, 0, 0}) {
        int before = ShopGame::Diamonds();
        EXPECT_EQ(sculpture->TryToAddGift(nullptr) != nullptr, diamonds > 0);
        EXPECT_EQ(ShopGame::Diamonds(), before + diamonds);
    }
}

TEST(GameEventsManager, NoOneWinsLevelsForAnEmptyGift) {
    Json entry = *ParseJson(kLevelUp);
    // The inner pairs form one object and the outer braces an array around it, so this is a list
    // with a single item.
    entry["items"] = {{{"Type", "BombBooster"}, {"Count", 1}}};
    EventsGame game({JsonText(entry)});
    EXPECT_FALSE(game.manager->GetEvent<LevelUpGameEvent>()) << "players can't own what is in it";
}

TEST(GameEventsManager, AnEventKeepsItsRecordWhenOneOfItsKindEndsAsItBegins) {
    auto levelUp = [](int id, const char* begin) {
        Json entry = *ParseJson(kLevelUp);
        entry["id"] = id;
        entry["dates"] = {{{"date", begin}, {"duration", 60}}};
        return JsonText(entry);
    };
    // The event that begins at 13:00 stands first in the list, ahead of the one that ends at that
    // same moment. Both are of one kind, so the end of one must not erase what the other has just
    // recorded.
    EventsGame game({levelUp(2, "2026-03-02T13:00:00"), levelUp(1, "2026-03-02T12:00:00")});
    Clock::SetDate(Clock::UtcNow() + TimeSpan::FromHours(1));
    ShopGame::Pass(0.1);
    game.manager->Update();
    ASSERT_EQ(game.LevelUp().Model().id, 2);
    Date begin = game.LevelUp().Progress().timeBeginInDateTime;
    game.Kill();
    Clock::SetDate(Clock::UtcNow() + TimeSpan::FromMinutes(10));
    game.Begin();
    // Had the record been lost, the event would have begun anew ten minutes later and the times
    // would differ.
    EXPECT_EQ(game.LevelUp().Progress().timeBeginInDateTime, begin);
}

TEST(GameEventsManager, AStoryGivesItsFreePartOnceAlsoAfterANewConfiguration) {
    EventsGame game;
    auto* dialog = game.manager->GetEvent<StorySaleGameEvent>()->OpenGameEventWelcomeDialog();
    ShopGame::Pass(1);
    // The dialog is already open when the same entries arrive again. Its button must still work
    // and must record the purchase in the event that the manager holds now.
    game.Configure();
    const StorySalePurchaseItem& part = *dialog->parts[0];
    int before = ShopGame::Diamonds();
    part.purchaseButton->Click();
    // Gives the purchase time to finish before the diamonds and the offer are looked at.
    ShopGame::Pass(3);
    EXPECT_GT(ShopGame::Diamonds(), before);
    EXPECT_FALSE(part.offer->ActiveSelf());
    // The event is fetched again, because the purchase has to show in the current one and not just
    // in the dialog.
    EXPECT_TRUE(game.manager->GetEvent<StorySaleGameEvent>()->Progress().IsPartBought(StorySaleProgressParts::PART_1));
}

TEST(GameEventsManager, AStoryClosesWithItsSale) {
    EventsGame game;
    game.manager->GetEvent<StorySaleGameEvent>()->OpenGameEventWelcomeDialog();
    ShopGame::Pass(1);
    Json next = *ParseJson(kSale);
    // Another iteration stands for other packs under the same id. The event has to stay, but the
    // dialog shows the former packs and must close.
    next["iteration"] = 3;
    // The sale is the last of the default entries, so the level event remains as it was.
    game.entries.back() = JsonText(next);
    game.Configure();
    game.manager->Update();
    ASSERT_TRUE(game.manager->GetEvent<StorySaleGameEvent>()) << "it has other packs";
    ShopGame::Pass(1);
    EXPECT_FALSE(ShopGame::Open<StorySaleGameEventDialog>());
}

TEST(GameEventsManager, ASculptureGoesOnBehindThePlayersTime) {
    EventsGame game({R"({"enabled": true, "id": 2, "type": "IceSculpture", "repeat": "None", "EventLevelBegin": 5,
        "dates": [{"date": "2026-03-02T12:00:00", "duration": 300}], "sessionDuration": 60, "Gifts": []})"});
    auto* sculpture = game.manager->GetEvent<IceSculptureGameEvent>();
    // The window lasts 300 minutes but the player's session 60, and at first the shorter one is
    // what remains.
    EXPECT_NEAR(sculpture->GetEventTime().TotalMinutes(), 60, 1);
    // After 90 minutes the session is over while the window is still open, so the time left is now
    // counted to the end of the window: 300 - 90 = 210.
    ServerTime::SetNow(Clock::UtcNow() + TimeSpan::FromMinutes(90));
    EXPECT_NEAR(sculpture->GetEventTime().TotalMinutes(), 210, 1);
}

TEST(GameEventsManager, ThePanelStillAnswersAfterANewConfiguration) {
    EventsGame game;
    game.LevelUp().OpenGameEventWelcomeDialog();
    auto* panel = UIManager::OpenDialog<GameEventsPanelDialog>();
    // The panel is tied to the dialog that is open, so the level event's dialog has to be opened
    // before it.
    panel->Initialize(ShopGame::Open<LevelUpGameEventDialog>());
    ShopGame::Pass(1);
    // The panel's entries were made before this configuration, and their buttons must lead to the
    // event as it is now.
    game.Configure();
    auto levelUp =
        std::ranges::find(panel->events, GameEventType::LevelUp, [](const auto& one) { return one->eventType; });
    // Stops the test when there is no such entry, as the end iterator must not be dereferenced.
    ASSERT_NE(levelUp, panel->events.end());
    (*levelUp)->button->Click();
    EXPECT_TRUE(dynamic_cast<LevelUpGameEventDialog*>(UIManager::DialogManager().TopDialog()));
}
