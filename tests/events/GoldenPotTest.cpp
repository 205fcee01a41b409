/*
 * Takes a pot of diamonds through its whole life: configured, filled by won levels, offered, then
 * paid out or emptied when its time is over. PotGame adds the pot's manager to a ShopGame, and its
 * helpers move the clock, restart the game or give it another configuration. What a test sees of
 * the pot comes from the manager's current event, so it needs Init() and a configuration, or
 * InitFromCache(), first. After every Restart() the tests fetch the manager anew, through Begin()
 * or from App, before they ask for the pot.
 */
#include <gtest/gtest.h>

#include "app/ClearProgressController.h"
#include "backend/CloudManager.h"
#include "backend/store/DataManager.h"
#include "events/pot/GoldenPotEventDialog.h"
#include "events/pot/GoldenPotHelperDialog.h"
#include "events/pot/GoldenPotManager.h"
#include "shop/store/ShopGame.h"

namespace {

// The cases change single keys of this by a merge patch, and their numbers follow from it: a
// simple level won with 3 moves left brings 5 + 2 * 3 = 11 diamonds, one with 10 moves is cut from
// 25 to 20.
constexpr const char* kConfig = R"({"enabled": true, "id": 1, "maxValue": 300, "minValue": 100, "EventLevelBegin": 16,
    "fullDurationHrs": 24, "rewards": [{"level": "simple", "min": 5, "move": 2, "max": 20},
                                       {"level": "tips", "min": 1, "move": 0, "max": 1}]})";

// A player of level 16, with a pot for 300 diamonds that can be bought from 100 on.
struct PotGame : ShopGame {
    PotGame() { Begin(); }

    // Also brings the pot back after a Restart(). The level is set first and just meets
    // EventLevelBegin; with 15 no pot would begin.
    void Begin() {
        App::SaveData().maxDoneLevel.SetValue(16);
        manager = App::GoldenPotManager();
        manager->Init();
        Configure();
    }
    // The model is built from a pointer to the local entry, which lives until Update() is through.
    void Configure(const char* config = kConfig) {
        Json entry = *ParseJson(config);
        manager->InitConfig(GoldenPotGameEventModel::OfConfig(&entry));
        manager->Update();
    }
    // The time is read before the old game is torn down and set once the new one stands, so
    // hoursLater counts from the old game's time, whatever clock the new one begins with.
    void Restart(double hoursLater, const char* shop = "bought") {
        Date then = Clock::UtcNow() + TimeSpan::FromHours(hoursLater);
        App::DataManager()->Dispose();
        StartAgain(shop);
        Clock::SetDate(then);
    }
    // Hours count from a fixed noon and not from the present: GoTo(30) after GoTo(1) lands at hour
    // 30, and GoTo(1) after hour 30 goes back.
    static void GoTo(double hour) {
        Clock::SetDate(Date(2026, 3, 2, 12, 0, 0, 0, DateKind::Utc) + TimeSpan::FromHours(hour));
        Pass(0.1);
    }

    // Needs an event that has begun. GameEvent() is null without a configuration, below the level
    // or while the pot is off, so tests of these cases ask the manager instead.
    GoldenPotGameEvent& Pot() const { return *manager->GameEvent(); }
    // Full, and on offer.
    GoldenPotEventDialog* Offer() const {
        Pot().ShowPotDialog()->Close();  // the welcome
        // The first 150 pass the minimum of 100, the second reach the maximum of 300 and start the
        // pot's time.
        Pot().AddReal(150);
        Pot().AddReal(150);
        Pass(1);
        auto* dialog = Pot().ShowPotDialog();
        Pass(1);
        return dialog;
    }
    // Update() follows the jump, so the number is what the manager leaves in the pot at that hour.
    int DiamondsAt(double hour) const {
        GoTo(hour);
        manager->Update();
        return Diamonds();
    }
    // Hides ShopGame::Diamonds(), the player's own count, which tests must therefore call by its
    // full name.
    int Diamonds() const { return Pot().Progress().currentValue; }
    PotState State() const { return Pot().Progress().currentState; }

    GoldenPotManager* manager = nullptr;
};

}  // namespace

TEST(GoldenPot, BeginsAtItsLevelAndWithAWholeConfiguration) {
    PotGame game;
    EXPECT_TRUE(game.Pot().IsActive());
    // A null in a merge patch removes the key, so the last case has no maxValue at all. The
    // minimum must be above 0 and below the maximum: 300 of 300 is refused too.
    struct {
        const char* changes;
        bool begins;
    } cases[] = {{R"({})", true},
                 {R"({"EventLevelBegin": 17})", false},
                 {R"({"enabled": false})", false},
                 {R"({"minValue": 300})", false},
                 {R"({"minValue": 0})", false},
                 {R"({"maxValue": null})", false}};
    for (const auto& [changes, begins] : cases) {
        PotGame other;
        // The constructor has already begun a pot with the usual configuration; it has to go
        // before the changed one is tried.
        App::Controllers().clearProgress->OnClearedProgressData();
        Json entry = *ParseJson(kConfig);
        entry.merge_patch(*ParseJson(changes));
        other.Configure(JsonText(entry).c_str());
        EXPECT_EQ(other.manager->GameEvent() != nullptr, begins) << changes;
    }
}

TEST(GoldenPot, FillsWithWonLevels) {
    // Traced with kConfig: 95 + 5 reaches the minimum of 100, and 295 takes only the 5 that still
    // fit. With tips the reward is 1 whatever the moves, even on a hard level. A hard level
    // without tips brings 0, as kConfig lists only simple and tips.
    struct {
        int before;
        bool tips, hard;
        int moves;
        int added;
        PotState after;
    } cases[] = {{0, false, false, 3, 11, PotState::NotEnough},
                 {0, false, false, 10, 20, PotState::NotEnough},
                 {95, false, false, 0, 5, PotState::MinValueCollected},
                 {295, false, false, 3, 5, PotState::Full},
                 {300, false, false, 3, 0, PotState::Full},
                 {50, true, true, 9, 1, PotState::NotEnough},
                 {50, false, true, 9, 0, PotState::NotEnough}};
    for (const auto& one : cases) {
        PotGame game;
        game.Pot().AddReal(one.before);
        PotState before = game.State();
        PotChange change = game.Pot().Add(one.tips, one.hard, one.moves);
        EXPECT_EQ(change.addedAmount, one.added) << one.before;
        EXPECT_EQ(change.nowAmount, one.before + one.added);
        EXPECT_EQ(change.stateBefore, before);
        EXPECT_EQ(game.State(), one.after);
    }
}

TEST(GoldenPot, IsEmptiedWhenItHasBeenFullForItsTime) {
    PotGame game;
    game.Pot().AddReal(150);
    game.Pot().AddReal(150);
    game.GoTo(23.9);
    game.manager->Update();
    EXPECT_EQ(game.Diamonds(), 300);
    // 23.9 + 0.2 hours pass the 24 of the configuration, so the pot's time must have gone on
    // through the restart.
    game.Restart(0.2);
    game.Begin();
    EXPECT_EQ(game.Diamonds(), 0);
    EXPECT_EQ(game.State(), PotState::NotEnough);
}

// What holds while it fills, what comes then, and what is left 30 and 60 hours later.
TEST(GoldenPot, HasItsTimeOnlyWhileItIsFullAndOn) {
    // In the second case the pot fills while there is no duration, and a later one of 24 hours
    // gives it no end. In the third, 300 of 600 is no longer full. In the last, the pot is off
    // when its 24 hours pass; they begin anew when it is on again at hour 30, and are over by hour
    // 60.
    struct {
        const char* first;
        const char* next;
        const char* last;
        int after30, after60;
    } cases[] = {{"{}", "{}", "{}", 0, 0},
                 {R"({"fullDurationHrs": 0})", "{}", "{}", 300, 300},
                 {"{}", R"({"maxValue": 600})", R"({"maxValue": 600})", 300, 300},
                 {"{}", R"({"enabled": false})", "{}", 300, 0}};
    for (const auto& [first, next, last, after30, after60] : cases) {
        PotGame game;
        auto configure = [&game](const char* changes) {
            Json entry = *ParseJson(kConfig);
            entry.merge_patch(*ParseJson(changes));
            game.manager = App::GoldenPotManager();
            game.manager->Init();
            game.Configure(JsonText(entry).c_str());
        };
        // Drops the pot that the constructor began, so that it fills under the first configuration
        // of the case.
        App::Controllers().clearProgress->OnClearedProgressData();
        configure(first);
        game.Pot().AddReal(150);
        game.Pot().AddReal(150);
        game.Restart(0);
        configure(next);
        game.Restart(30);
        configure(last);
        EXPECT_EQ(game.Diamonds(), after30) << first << next;
        game.Restart(30);
        configure(last);
        EXPECT_EQ(game.Diamonds(), after60) << first << next;
    }
}

// Until the game knows better, it goes by a device's clock that may be wrong.
TEST(GoldenPot, WaitsForTheRightTime) {
    PotGame game;
    game.Offer();
    game.Restart(30);
    game.manager = App::GoldenPotManager();
    // The cached configuration is enough to show the pot, but not to empty it: at hour 30 its 24
    // hours seem over, and it still holds 300.
    game.manager->InitFromCache();
    EXPECT_EQ(game.DiamondsAt(30), 300);
    PotGame::GoTo(1);
    // From Init() on the clock counts. It was set back to hour 1 before, so the pot survives hour
    // 2 and is emptied by hour 30.
    game.manager->Init();
    EXPECT_EQ(game.DiamondsAt(2), 300);
    EXPECT_EQ(game.DiamondsAt(30), 0);
}

TEST(GoldenPot, GivesItsDiamondsToWhoBuysIt) {
    PotGame game;
    // Not full, but above the minimum of 100, so it can be bought already.
    game.Pot().AddReal(150);
    int before = ShopGame::Diamonds();
    auto* dialog = game.Pot().ShowPotDialog();
    ASSERT_TRUE(dialog);
    EXPECT_TRUE(dialog->contextData.isWelcome);
    dialog->Close();
    ShopGame::Pass(1);
    // The first dialog was the welcome; only the second call brings the offer with its button.
    dialog = game.Pot().ShowPotDialog();
    ShopGame::Pass(1);
    dialog->buyButton->Click();
    ShopGame::Pass(1);
    ShopGame::Agree();
    ShopGame::Pass(1);
    EXPECT_EQ(ShopGame::Diamonds(), before + 150);
    EXPECT_EQ(game.Diamonds(), 0);
}

// The game was ended between payment and diamonds, and the pot's time is over meanwhile.
TEST(GoldenPot, KeepsWhatIsPaid) {
    PotGame game;
    auto* dialog = game.Offer();
    int before = ShopGame::Diamonds();
    StandIn::SetAnswer("shop", "unfinished");
    dialog->buyButton->Click();
    ShopGame::Pass(1);
    ShopGame::Agree();
    // Another player's progress would empty an unpaid pot, as would hour 30. A paid one must
    // outlast both until its diamonds are delivered.
    VellCloudMain::Instance().EventOtherPlayerApply();
    EXPECT_EQ(game.DiamondsAt(30), 300);
    // The new game's shop answers as usual, so the open purchase is completed without another
    // click.
    game.Restart(0);
    game.Begin();
    ShopGame::Pass(1);
    EXPECT_EQ(ShopGame::Diamonds(), before + 300);
    EXPECT_EQ(game.Diamonds(), 0);
}

// The answer takes so long that the player tries again, and buys something else besides.
TEST(GoldenPot, IsPaidOnce) {
    PotGame game;
    auto* dialog = game.Offer();
    int before = ShopGame::Diamonds();
    StandIn::SetAnswer("shop", "late");
    dialog->buyButton->Click();
    ShopGame::Pass(1);
    ShopGame::Agree();
    ShopGame::Pass(10);
    // Set after the first payment was agreed to, so it meets only the other product. That refusal
    // must not release the pot, whose own answer is still to come.
    StandIn::SetAnswer("shop", "declined");
    game.Buy(StorePurchaseType::DiamondsPack1);
    ShopGame::Agree();
    EXPECT_EQ(game.DiamondsAt(30), 300);
    dialog->buyButton->Click();
    ShopGame::Pass(1);
    // The second click opens no second payment while the first may still succeed.
    EXPECT_FALSE(ShopGame::Open<StandInDialog>());
    ShopGame::Pass(5);
    EXPECT_EQ(ShopGame::Diamonds(), before + 300);
    EXPECT_EQ(game.Diamonds(), 0);
    EXPECT_FALSE(game.store->MayBePaid(GoldenPotGameEvent::kProductId));
}

TEST(GoldenPot, IsEmptiedInTimeWhenItCouldntBePaid) {
    for (const char* shop : {"cancelled", "off", "silent"}) {
        PotGame game;
        game.Restart(0, shop);
        game.Begin();
        auto* dialog = game.Offer();
        dialog->buyButton->Click();
        // Long enough for the silent shop to count as unpaid as well; otherwise the pot would
        // still be held at hour 30.
        ShopGame::Pass(12);
        EXPECT_EQ(game.DiamondsAt(30), 0) << shop;
        StandIn::SetAnswer("shop", "bought");
        // The shop would sell now, but the failed attempt must not be taken up again.
        game.store->Initialize();
        ShopGame::Pass(2);
        EXPECT_FALSE(ShopGame::Open<StandInDialog>()) << shop << ": nobody pays for an empty pot";
    }
}

TEST(GoldenPot, BelongsToTheGameThatIsPlayed) {
    PotGame game;
    game.Pot().AddReal(150);
    VellCloudMain& cloud = VellCloudMain::Instance();
    cloud.Manager().SetPlayerId("another");
    cloud.EventChooseProgress();
    game.manager->Update();
    EXPECT_EQ(game.Diamonds(), 150) << "the same game, and the player is only asked";
    cloud.EventOtherPlayerApply();
    game.manager->Update();
    EXPECT_EQ(game.Diamonds(), 0);
}

TEST(GoldenPot, GoesOnWithoutAConfiguration) {
    PotGame game;
    game.Pot().AddReal(150);
    game.Restart(1);
    game.manager = App::GoldenPotManager();
    // Without a configuration Update() makes no event; InitFromCache() then finds the one from
    // before the restart.
    game.manager->Update();
    EXPECT_FALSE(game.manager->GameEvent());
    game.manager->InitFromCache();
    EXPECT_EQ(game.Diamonds(), 150);
}

TEST(GoldenPot, KeepsItsDiamondsWhileItIsOff) {
    PotGame game;
    game.Pot().AddReal(150);
    game.Restart(1);
    game.manager = App::GoldenPotManager();
    // An empty model switches the event off, yet the 150 stay saved and return with the next
    // configuration.
    game.manager->InitConfig({});
    game.manager->Update();
    EXPECT_FALSE(game.manager->GameEvent());
    game.Configure();
    EXPECT_EQ(game.Diamonds(), 150);
}

// The full pot's time ends while the player reads how it works.
TEST(GoldenPot, IsntSoldEmpty) {
    PotGame game;
    auto* dialog = game.Offer();
    ASSERT_TRUE(dialog->buyButton->Object().ActiveSelf());
    dialog->infoButton->Click();
    ShopGame::Pass(1);
    auto* help = ShopGame::Open<GoldenPotHelperDialog>();
    ASSERT_TRUE(help);
    PotGame::GoTo(30);
    game.manager->Update();
    help->Close();
    ShopGame::Pass(1);
    // Looked up again, since the pointer from before the help need not be the dialog that is open
    // now.
    dialog = ShopGame::Open<GoldenPotEventDialog>();
    ASSERT_TRUE(dialog);
    EXPECT_FALSE(dialog->buyButton->Object().ActiveSelf());
    EXPECT_EQ(dialog->contextData.current, 0);
}
