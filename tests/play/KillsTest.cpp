// The game is killed while the player is given something. Nothing may be lost, and nothing come twice.

#include <vector>

#include "app/AppControllers.h"
#include "backend/VellCloudMain.h"
#include "data/BoosterData.h"
#include "data/LocalSaveData.h"
#include "events/GameEventsManager.h"
#include "events/LiveEvents.h"
#include "events/kitchen/KitchenEventRunner.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/pot/GoldenPotGameEvent.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "play/DiskWatch.h"
#include "play/GamePlayer.h"
#include "screens/chests/StarChestsManager.h"
#include "shop/catalogue/StoreData.h"
#include "shop/store/StoreController.h"

namespace {

// Runs the game through a row of gifts while the disk is watched, then starts a new game from each
// state that was seen on the disk. A table pairs a way to prepare the player with the functions
// that take its gifts, and the same functions run in the first game and again after every restart.
// So each of them must cope with a gift that has been taken already. Things() is the measure: its
// numbers after a restart must equal those at the end of the first game.
struct Player : GamePlayer {
    explicit Player(const std::string& data) : GamePlayer({.assets = ASSETS, .data = data, .blind = true}) {}
    // The config asks one win of the level event and puts the only sculpture gift at number 1, so
    // a single CountWin for each is enough to have something to take.
    void Prepare() {
        Do("set Data.MaxDoneLevel 12");
        Do("config " LEVELS R"(/../tools/backend/config.json {"EventGoldenPotConfig": {"EventLevelBegin": 1},)"
           R"("EventLevelUpConfig": {"eventLevelBegin": 2, "levelsToWin": 1}, "EventIceSculptureConfig": )"
           R"({"EventLevelBegin": 2, "Gifts": [{"Number": 1, "Level": 1, "Awards": [)"
           R"({"Type": "HummerBooster", "Count": 2}]}]}})");
        Do("wait 2");
        Do("pot 5000");
        LevelUp()->OpenGameEventWelcomeDialog();
        LevelUp()->CountWin();
        Sculpture()->ShowIceSculptureDialog();
        Sculpture()->CountWin();
        Do("wait 2");
    }
    static LevelUpGameEvent* LevelUp() { return App::GameEventsManager()->GetEvent<LevelUpGameEvent>(); }
    static IceSculptureGameEvent* Sculpture() { return App::GameEventsManager()->GetEvent<IceSculptureGameEvent>(); }
    // Diamonds, hammers and minutes without losing lives
    static std::vector<int> Things() {
        return {Diamonds(), App::Models().user->GetBoosterData(BoosterType::HummerBooster)->OwnCount(),
                VellCloudHelper::Cloud().livesUnlimitedCount};
    }
};

// If it is still there.
void BuyPot(Player& player) {
    auto pot = App::Models().store->GetDataById(GoldenPotGameEvent::kProductId);
    // After a restart the pot may have been paid for already; then its first getter gives 0, and
    // another purchase would count twice.
    if (pot->itemsGetters.begin()->second() == 0) return;
    App::Controllers().store->Purchase(pot);
    player.Do("wait 1");
    player.Do("click StandInDialog/Panel/Buttons/Buy");
}
void TakeMiddleGift(Player&) { App::StarChestsManager()->CalmRewardsFromMiddleGift(); }
void TakeGiftOfEvent(Player& player) { player.LevelUp()->TakeGift(); }
void TakeGiftOfSculpture(Player& player) { player.Sculpture()->TryToAddGift(nullptr); }

void Update(Player& player) {
    player.Do("set Data.MaxDoneLevel 5");
    player.Do("wait 1");
    App::SaveData().MarkAsUpdated();
    player.Do("wait 1");
}
// The map gives them.
void TakeLivesForUpdate(Player& player) {
    player.Do("config " LEVELS "/../tools/backend/config.json");
    player.Do("wait 1");
    player.Do("click Play");
    player.Do("wait 5");
}

// All levels of the kitchen are won.
void BakeLighthouse(Player& player) {
    // The command puts the player on level 5 and OnNextLevelKitchen goes one further, past the
    // last. The other events are null, so that none of them comes between.
    player.Do("set Data.MaxDoneLevel 30");
    player.Do("config " LEVELS R"(/../tools/backend/config.json {"EventLevelUpConfig": null,
        "EventIceSculptureConfig": null, "DecorationEventConfig": null})");
    player.Do("wait 2");
    player.Do("kitchen 5");
    LiveEvents::Get<KitchenEventRunner>().OnNextLevelKitchen();
    player.Do("wait 1");
}
void TakeAwardOfKitchen(Player& player) {
    player.Do("click Play");
    player.Do("wait 5");
    // Only the welcome needs another click to go on; with any other dialog, or none, the map has
    // done its part.
    if (player.Dialog() != "KitchenWelcomeDialog") return;
    player.Do("click KitchenWelcomeDialog/Panel/Play");
    player.Do("wait 5");
}

}  // namespace

TEST(Kills, WhatIsGivenIsGivenOnce) {
    // The table holds plain function pointers. A lambda without captures becomes one, a member
    // function does not.
    auto usual = [](Player& player) { player.Prepare(); };
    struct {
        void (*prepare)(Player&);
        std::vector<void (*)(Player&)> gifts;
    } games[] = {{usual, {&BuyPot, &TakeMiddleGift, &TakeGiftOfEvent, &TakeGiftOfSculpture}},
                 {&BakeLighthouse, {&TakeAwardOfKitchen}},
                 {&Update, {&TakeLivesForUpdate}}};
    for (const auto& [prepare, gifts] : games) {
        DiskWatch disk;
        std::vector<int> after;
        {
            Player player(disk.Data());
            prepare(player);
            // Begins after the preparation, since a state from before it would hold no gifts and
            // could never reach the same numbers.
            disk.Begin();
            for (auto take : gifts) {
                std::vector<int> before = player.Things();
                take(player);
                player.Do("wait 2");
                after = player.Things();
                // A gift that changes nothing would let the comparison below succeed without
                // proving anything.
                EXPECT_NE(before, after);
            }
        }
        // The first player is gone by now, so what its end writes comes before the watch is over.
        std::vector<std::string> moments = disk.End();
        EXPECT_GT(moments.size(), 2u);
        for (const std::string& moment : moments) {
            SCOPED_TRACE(moment);
            Player player(moment);
            player.Do("wait 7");  // the shop tells what was paid
            // All gifts are tried from the first. If the game died during the third, the first two
            // must add nothing, and the rest must fill up to the same sum.
            for (auto take : gifts) {
                take(player);
                player.Do("wait 2");
            }
            EXPECT_EQ(player.Things(), after);
        }
    }
}
