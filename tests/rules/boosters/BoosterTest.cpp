/*
 * Checks how boosters are chosen, bought, spent, delayed and unlocked, without real dialogs.
 * BoosterGame puts a level with its own queue and bus in place, and FakeDialogs writes down which
 * dialogs open and close, so a test reads in heard what a player would have seen. The tests drive
 * the controller and move the level between its states, since many answers depend on whether it
 * plays. Only the last test needs the queue to run, and so it adds a small grid and lets frames
 * pass.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/AppControllers.h"
#include "board/config/DBLevelData.h"
#include "board/config/LocationData.h"
#include "board/config/TipModel.h"
#include "board/grid/GridNavigation.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "data/BoosterData.h"
#include "data/SavedGame.h"
#include "data/UserData.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/ILocActionsContainer.h"
#include "rules/level/LevelHost.h"
#include "rules/level/Location.h"
#include "rules/level/PreUserMoveActionsController.h"
#include "rules/turn/ChainCommand.h"
#include "rules/turn/EventBus.h"
#include "rules/turn/SimpleCommands.h"
#include "rules/turn/StepQueue.h"

namespace {

struct FakeDialogs : BoosterDialogs {
    bool OpenUse(BoosterData&, std::function<void()> onClose) override {
        heard.push_back("use");
        close = std::move(onClose);
        return true;
    }
    bool CloseUse(const BoosterData&) override {
        // With nothing open it reports false and writes nothing down.
        if (!close) return false;
        heard.push_back("close");
        // Emptied before it is called, so a callback that closes again finds nothing open instead
        // of running twice.
        std::exchange(close, nullptr)();
        return true;
    }
    void OpenBuy(BoosterData&) override { heard.push_back("buy"); }

    std::vector<std::string> heard;
    std::function<void()> close;
};

// The base is constructed first and the members next, so the saved game stands before hammer and
// colour are looked up in the user's data. Both are references: a test sees at once what the
// controller changes.
struct BoosterGame : SavedGame {
    BoosterGame() {
        BoosterDialogs::SetCurrent(dialogs);
        level->queue = SceneObject::Create().Add<StepQueue>();
        level->eventBus = SceneObject::Create().Add<EventBus>();
        level->model->locationData = std::make_shared<LocationData>(std::make_shared<DBLevelData>(nullptr), false);
        App::SetLocation(level);
    }
    // The current dialogs are shared by the whole program, so they are taken out before the next
    // test.
    ~BoosterGame() { BoosterDialogs::SetCurrent(nullptr); }

    static BoosterData& Mine(BoosterType type) { return *App::Models().user->GetBoosterData(type); }

    std::shared_ptr<FakeDialogs> dialogs = std::make_shared<FakeDialogs>();
    std::shared_ptr<Location> level = std::make_shared<Location>();
    BoosterData& hammer = Mine(BoosterType::HummerBooster);
    BoosterData& colour = Mine(BoosterType::ColorPrelevelBooster);
    BoostersController& boosters = *App::Controllers().boosterController;
};

}  // namespace

// The same call chooses and puts back. While the level plays, the first one opens the dialog and
// sets the three flags, the second closes it and clears them.
TEST(Booster, IsChosenAndPutBackWhileTheLevelPlays) {
    BoosterGame game;
    game.boosters.PrepateToUseBooster(game.hammer);
    EXPECT_TRUE(game.dialogs->heard.empty()) << "the level doesn't play yet";
    game.level->Play();
    game.boosters.PrepateToUseBooster(game.hammer);
    EXPECT_EQ(game.level->model->selectedBooster, BoosterType::HummerBooster);
    EXPECT_TRUE(game.hammer.isSelected && game.hammer.isUpper && game.hammer.isAnimated);
    game.boosters.PrepateToUseBooster(game.hammer);
    EXPECT_FALSE(game.hammer.isSelected || game.hammer.isUpper || game.hammer.isAnimated);
    EXPECT_THAT(game.dialogs->heard, testing::ElementsAre("use", "close"));
    // Choosing alone costs nothing: the three from the start are still there.
    EXPECT_EQ(game.hammer.count.Value(), 3);
}

TEST(Booster, IsBoughtWhenNoneIsLeft) {
    BoosterGame game;
    // Five are taken from three, and the count stops at zero.
    game.hammer.SubBooster(5);
    game.colour.SubBooster(3);
    EXPECT_EQ(game.hammer.count.Value(), 0);
    game.boosters.PrepateToUseBooster(game.hammer);
    EXPECT_TRUE(game.dialogs->heard.empty());
    // With none left, the hammer waits for a playing level before it is offered for sale; a
    // booster for the start of a level is offered at once.
    game.boosters.PrepateToUseBooster(game.colour);
    EXPECT_THAT(game.dialogs->heard, testing::ElementsAre("buy")) << "those for the start of a level at any time";
    game.level->Play();
    game.boosters.PrepateToUseBooster(game.hammer);
    EXPECT_THAT(game.dialogs->heard, testing::ElementsAre("buy", "buy"));
}

// Selected and then used, the booster costs one in all: three become two.
TEST(Booster, ForTheStartIsSelectedAndUsedUp) {
    BoosterGame game;
    game.boosters.PrepateToUseBooster(game.colour);
    EXPECT_TRUE(game.colour.isSelected);
    game.boosters.UsePrelevelBooster(BoosterType::ColorPrelevelBooster);
    EXPECT_FALSE(game.colour.isSelected);
    EXPECT_EQ(game.colour.count.Value(), 2);
}

TEST(Booster, WaitsUntilTheLevelPlays) {
    BoosterGame game;
    game.level->Play();
    game.level->Pause();
    // A request during a pause is held back, not dropped; Resume opens the dialog.
    game.boosters.ActivateBooster(BoosterType::HummerBooster);
    EXPECT_TRUE(game.dialogs->heard.empty());
    game.level->Resume();
    EXPECT_THAT(game.dialogs->heard, testing::ElementsAre("use"));

    game.level->Pause();
    game.boosters.ActivateBooster(BoosterType::VerticalBomb);
    // The loss comes between the request and Resume, so the waiting booster is dropped and heard
    // keeps its one entry from above.
    game.level->OnChangeState(LocState::Lose);
    game.level->Resume();
    EXPECT_THAT(game.dialogs->heard, testing::ElementsAre("use")) << "the level has ended before";
}

TEST(Booster, ComesWithItsLevel) {
    BoosterGame game;
    // Applies a level's number and world and lists what is then open, in the order of the user's
    // boosters, which ElementsAre compares too.
    auto available = [&](int levelNum, int world) {
        auto data = std::make_shared<DBLevelData>(nullptr);
        data->SetLevelNum(levelNum);
        data->SetWorldNum(world);
        game.boosters.SetupBoostersVisibility(LocationData(data, false));
        std::vector<BoosterType> types;
        for (const auto& booster : App::Models().user->boosters)
            if (booster->isAvailable) types.push_back(booster->type);
        return types;
    };
    using enum BoosterType;
    EXPECT_THAT(available(9, 0), testing::ElementsAre());
    EXPECT_THAT(available(25, 0), testing::ElementsAre(HummerBooster, FlyPlusLinePrelevelBooster,
                                                       AreaPlusLinePrelevelBooster, ColorPrelevelBooster));
    // The number 300 is far past 25, where four are open, yet one is expected: in world 1 the
    // saved progress of 9 decides.
    game.save->maxDoneLevel.SetValue(9);
    EXPECT_THAT(available(300, 1), testing::ElementsAre(HummerBooster)) << "levels of events are none of the map";
}

// A booster taken along is paid for only after the host's action has run. When decided is set, the
// action ends the level and the count stays; otherwise one is gone after the frames.
TEST(Booster, TakenIntoALevelIsSpentAfterWhatEventsDoThereAndOnlyIfTheLevelGoesOn) {
    struct EventHost : LevelHost, ILocActionsContainer {
        void AddActionsBeforeMoves(std::vector<std::shared_ptr<ILocActionsContainer>>& actions) override {
            // Points to the host without owning it, as the empty shared_ptr has no count to share.
            // An owning pointer made from this would delete the host a second time. The host
            // therefore has to outlive the list.
            actions.emplace_back(std::shared_ptr<void>(), this);
        }
        std::shared_ptr<ChainCommand> GetActionsChain() override {
            auto chain = std::make_shared<ChainCommand>();
            // The action is read when the chain is asked for, so it has to be set before the cycle
            // ends.
            chain->Add(std::make_shared<CustomCommand>(action));
            return chain;
        }
        std::function<void()> action;
    };
    for (bool decided : {false, true}) {
        SCOPED_TRACE(decided);
        BoosterGame game;
        game.level->grid = std::make_shared<LocationGrid>(1, 1);
        game.level->gridNavigation = std::make_shared<GridNavigation>(std::vector<GridNavigationComponent>());
        game.level->model->locationData->boostersOnStart = {BoosterType::ColorPrelevelBooster};
        game.level->model->tipsModel = std::make_shared<TipModel>(*game.level->model->locationData->levelData);
        game.level->model->tipsModel->isShowed = true;
        game.level->OnComplete.Add(nullptr, [](const auto&) {});
        game.level->Play();

        int before = game.colour.count.Value();
        auto host = std::make_shared<EventHost>();
        host->action = [&] {
            EXPECT_EQ(game.colour.count.Value(), before);
            if (decided) game.level->NoMoreMovies();
        };
        LevelHost::SetCurrent(host);
        // The handler has to be on the bus before EndCycle, which sets the actions off; the frames
        // then let the queue work through them.
        game.level->eventBus->AddHandler<PreUserMoveActionsController>();
        game.level->eventBus->EndCycle();
        World::Frames(10);
        EXPECT_EQ(game.colour.count.Value(), decided ? before : before - 1);
        // The action refers to variables of this pass, so the host must not stay current beyond
        // it.
        LevelHost::SetCurrent(nullptr);
    }
}
