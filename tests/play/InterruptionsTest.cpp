// Whatever comes between, a level goes on, and what was paid for arrives.

#include <gmock/gmock.h>

#include <algorithm>
#include <functional>

#include "ads/StandInAdDialog.h"
#include "app/AppControllers.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "data/BoosterData.h"
#include "data/MapData.h"
#include "events/kitchen/KitchenPreDefeatDialog.h"
#include "events/lights/XmasLightsController.h"
#include "foundation/types/WorldType.h"
#include "play/GamePlayer.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"
#include "screens/loader/LoaderScreens.h"
#include "views/UIManager.h"
#include "views/transitions/AlphaTransition.h"

namespace {

// The tests begin 0, 0.1, 0.2 and so on after the start and then repeat at this distance. A start
// at 0.3 gives 0.3, 1.4 and 2.5, so the runs together fill the gaps that each leaves.
constexpr float kBetween = 1.1f;  // seconds, so that it comes at every moment in the end

struct InterruptedPlayer : GamePlayer {
    struct Interruption {
        const char* name;
        std::function<void(InterruptedPlayer&)> come;
    };
    // The list is made once and shared by both tests. The pause button is clicked through the
    // robot itself, as it may not be there at that moment, which Do() would count as a failure.
    static const std::vector<Interruption>& Interruptions() {
        static const std::vector<Interruption> all = {
            {"pause", [](auto& player) { player.robot.Do("click PauseBlock/Pause"); }},
            {"back key", [](auto& player) { player.Do("key Escape"); }},
            {"an advertisement after a while away",
             [](auto& player) {
                 player.Do("away 5");
                 auto* ad = UIManager::OpenDialog<StandInAdDialog, AlphaTransition>(DialogOrderLevel::OverAll);
                 // The advertisement lies above all other dialogs and has nothing to call when it
                 // closes.
                 ad->Initialize({.seconds = 1, .leftAfter = 1, .closed = {}});
             }},
        };
        return all;
    }

    InterruptedPlayer() {
        Do("set Data.MaxDoneLevel 30");
        Do("wait 1");
    }
    // Goes on playing, as a player would.
    void GoOn() {
        // Tries for at most 20 times 0.25 seconds, so a dialog that never closes can't hang the
        // test. Continue may be missing while only the advertisement is open, hence no Do() here.
        for (int i = 0; i < 20 && (IsSeen("PauseDialog") || IsSeen("StandInAdDialog")); ++i) {
            robot.Do("click PauseDialog/Panel/Continue");
            Do("wait 0.25");
        }
    }
    // The order matters: the location is touched only when the state has already told that a level
    // is being played.
    bool IsReady() { return Dialog().empty() && Level()["state"] == "Play" && !App::Location()->queue->IsQueueBusy(); }
    int Bombs() {
        Robot::Answer board = Do("board")["cells"];
        return static_cast<int>(std::ranges::count_if(
            board, [](const auto& cell) { return cell["type"].template get<std::string>().ends_with("Bomb"); }));
    }
};

}  // namespace

TEST(Interruptions, ALevelBeginsWithAllThatThePlayerBrings) {
    InterruptedPlayer player;
    player.Do("lights 3");
    XmasLightsData& lights = *App::Controllers().xmasLightsController->data;
    lights.OnWelcomeDialogShown();
    auto booster = App::Models().user->GetBoosterData(BoosterType::AreaPlusLinePrelevelBooster);
    for (const auto& interruption : InterruptedPlayer::Interruptions()) {
        for (float first = 0; first < kBetween; first += 0.1f) {
            SCOPED_TRACE(testing::Message() << interruption.name << " after " << first);
            // The wins and the booster are set back in each round, so that all begin alike and
            // what one round uses up isn't missing in the next.
            lights.SetWins(3);
            booster->count.SetValue(2);
            auto level = App::Models().map->GetLocationByNum(WorldType::main, 31);
            level->boostersOnStart = {booster->type};
            level->winStreakBoosters = {ElementType::AreaBomb, ElementType::FlyBomb};
            UIManager::ChangeScreen<LocationLoaderScreen>()->Initialize(level);
            player.robot.Until([] { return App::Location() && App::Location()->State() == LocState::Play; }, 9,
                               "the level");
            player.robot.Pass(first);
            // The count has to go from 2 to 1: at 2 the booster hasn't been used yet, and at 0 it
            // would have been taken twice.
            auto isReady = [&] { return booster->count.Value() == 1 && player.IsReady(); };
            // The interruptions stop as soon as the level is ready, or after 30 of them, when the
            // check below fails and shows the state.
            for (int i = 0; i < 30 && !isReady(); ++i) {
                interruption.come(player);
                player.GoOn();
                player.robot.Pass(kBetween);
            }
            EXPECT_TRUE(isReady()) << player.Do("state") << App::Location()->queue->ToString();
            EXPECT_GE(player.Bombs(), 4);
            EXPECT_EQ(lights.WinsValue(), 0);
        }
    }
}

// Which takes about a second, and then the offer goes by itself.
TEST(Interruptions, BoughtMovesArrive) {
    InterruptedPlayer player;
    player.Do("level 31");
    // Kept outside the loops, so that the kitchen's offer answers OnPreLose in all rounds of the
    // second half, until it is ended below.
    Subscription kitchen;
    for (std::string offer : {"PrefailDialog", "KitchenPreDefeatDialog"}) {
        if (offer == "KitchenPreDefeatDialog")
            kitchen = App::Location()->OnPreLose.Add(
                [](int count) { UIManager::OpenDialog<KitchenPreDefeatDialog>()->Initialize(count); });
        for (const auto& interruption : InterruptedPlayer::Interruptions()) {
            // The offer needs about a second, so these moments lie before, during and after its
            // going.
            for (float first = 0; first < 1.5f; first += 0.1f) {
                SCOPED_TRACE(testing::Message() << offer << ", " << interruption.name << " after " << first);
                InterruptedPlayer::SetDiamonds(2000);
                // The moves are set to none before the defeat is announced, so the 5 expected
                // below can only be the bought ones.
                App::Location()->model->progress->turns.SetValue(0);
                App::Location()->Prelose();
                player.AwaitDialog(offer);
                // The price is read while the offer is open, since it goes away after the click.
                int price = std::stoi(player.Text("PlayOn/Price"));
                player.Do("click PlayOn");
                player.robot.Pass(first);
                interruption.come(player);
                player.GoOn();
                player.robot.Pass(8);
                EXPECT_TRUE(player.IsReady()) << player.Do("state") << App::Location()->queue->ToString();
                // Exact numbers catch both losses and doubles: moves that arrived twice would make
                // 10, and a second payment would lower the balance further.
                EXPECT_EQ(player.Level()["moves"], 5);
                EXPECT_EQ(InterruptedPlayer::Diamonds(), 2000 - price);
            }
        }
    }
    kitchen.End();
}
