// What all live events with a machine rely on, shown by a fair that is open at times.

#include <gmock/gmock.h>

#include <memory>
#include <utility>
#include <vector>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "boot/Main.h"
#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"
#include "events/EventRunner.h"
#include "play/MapPlayer.h"

using testing::ElementsAre;

namespace {

// Runs a small event with two states and records when its machine begins anew. The tests change
// the shared Fair and let frames pass; the closed state notes the entry it began with, waits for
// the fair to open and hands over to the open state, which ends when the fair closes. Machines
// come and go, but the Fair belongs to the runner, so the list of runs spans all of them.
struct Fair {
    int entry = 1;  // that is kept
    bool isOpen = false;
    bool isBroken = false;
    std::vector<int> runs;  // the entry of each
};

struct OpenState : IState {
    explicit OpenState(Fair& fair) : fair(fair) {}
    Routine Execute() override {
        while (fair.isOpen) co_yield NextFrame{};
    }
    Fair& fair;
};

struct ClosedState : IState {
    explicit ClosedState(Fair& fair) : fair(fair) {}
    Routine Execute() override {
        // Noted before the setup, so a run that fails there is counted too.
        fair.runs.push_back(fair.entry);
        co_yield SetUp();
        if (fair.isBroken) co_return;
        while (!fair.isOpen) co_yield NextFrame{};
        BeginExit<OpenState>();
    }
    Routine SetUp() {
        if (fair.isBroken) throw Error("the stalls fell over");
        co_yield NextFrame{};
    }
    Fair& fair;
};

struct FairMachine : StateMachine {
    explicit FairMachine(Fair& fair) {
        // The closed state leaves for OpenState by its type alone, so the machine has to know that
        // state beforehand.
        AddState(std::make_shared<OpenState>(fair));
        SetState(std::make_shared<ClosedState>(fair));
    }
};

struct FairRunner : EventRunner {
    FairRunner() : EventRunner("EventFairConfig") {}
    bool TakeEntry(const Json& entry) override { return std::exchange(fair.entry, entry["number"]) != fair.entry; }
    std::shared_ptr<StateMachine> MakeMachine() override { return std::make_shared<FairMachine>(fair); }
    // Closes the fair, so that the machine made afterwards stays in its first state.
    void ClearProgress() override { fair.isOpen = false; }
    Fair fair;
};

struct LiveEvents : testing::Test {
    // Declared first, so that the game is there before the runner's object is created in its
    // scene, and outlives the references below.
    MapPlayer player;
    FairRunner& runner = SceneObject::Create("Fair").Add<FairRunner>();
    Fair& fair = runner.fair;

    void Configure(int number) {
        const Json entry{{"number", number}};
        runner.ParseConfig(&entry);
        player.Do("wait 0.2");
    }
    void Open(bool isOpen) {
        fair.isOpen = isOpen;
        player.Do("wait 0.2");
    }
};

TEST_F(LiveEvents, ANewEntryCountsAtOnceUntilTheEventHasBegun) {
    player.Do("wait 0.2");
    Configure(2);
    // The same entry again must not begin another run: the list stays at 1, 2.
    Configure(2);
    EXPECT_THAT(fair.runs, ElementsAre(1, 2));
    EXPECT_FALSE(runner.IsEventActive());

    Open(true);
    EXPECT_TRUE(runner.IsEventActive());
    // The entry changes while the fair is open, but the running event is left alone; 3 shows up as
    // a run after closing.
    Configure(3);
    EXPECT_THAT(fair.runs, ElementsAre(1, 2));
    Open(false);
    EXPECT_THAT(fair.runs, ElementsAre(1, 2, 3));

    runner.ParseConfig(nullptr);
    // A text where a number belongs. Like the missing entry before it, it must not lead to a new
    // run.
    const Json damaged{{"number", "many"}};
    runner.ParseConfig(&damaged);
    player.Do("wait 0.2");
    EXPECT_THAT(fair.runs, ElementsAre(1, 2, 3));
}

TEST_F(LiveEvents, BeginOnceAndWhenTheServerHasAnswered) {
    ConfigFetch& config = Main::Current().config;
    ConfigFetch::Failure fail;
    // Stands in for a server that does not answer and keeps the failure callback for later. It is
    // put in place before any time passes, as the event would otherwise begin at the first wait.
    config.getConfig = [&](const auto&, const auto& failure) { fail = failure; };
    config.Begin();
    player.Do("wait 1");
    runner.RerunStateMachine();
    player.Do("wait 1");
    EXPECT_THAT(fair.runs, ElementsAre());
    // After the third failure the waiting is over and the event begins with the entry it has. It
    // does so once, although a rerun was asked for in the meantime.
    for (int tries = 3; tries > 0; --tries) fail();
    player.Do("wait 1");
    EXPECT_THAT(fair.runs, ElementsAre(1));
}

TEST_F(LiveEvents, BeginAnewWithThePlayer) {
    Open(true);
    // The fair was open with one run noted. Clearing the progress closes it and begins a second
    // run with the same entry, hence 1, 1.
    App::Controllers().clearProgress->OnClearedProgressData();
    player.Do("wait 0.2");
    EXPECT_FALSE(runner.IsEventActive());
    EXPECT_THAT(fair.runs, ElementsAre(1, 1));
}

TEST_F(LiveEvents, AfterAnErrorTheyWaitForAnotherScreen) {
    fair.isBroken = true;
    // Many frames pass in this second, yet the failed run is not tried again; mending the fair is
    // not enough either, it takes the change to the level's screen.
    player.Do("wait 1");
    EXPECT_THAT(fair.runs, ElementsAre(1));
    fair.isBroken = false;
    player.Do("level 1");
    EXPECT_THAT(fair.runs, ElementsAre(1, 1));
}

}  // namespace
