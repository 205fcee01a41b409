/*
 * Tests the controllers that accompany a running level, one at a time. The fixture fills in by
 * hand the parts of the location that they use and starts play. The tests then add a controller,
 * to the message bus or to the queue's object, and move it on by ending or starting a cycle, by
 * changing the state of the level or by letting frames run. Results are read from the state, the
 * queue, the diary or the list of handlers still on the bus.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/armour/BaseArmor.h"
#include "board/config/DBLevelData.h"
#include "board/config/HeardLog.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocationData.h"
#include "board/config/TipModel.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/Score.h"
#include "board/model/SpawnExtentions.h"
#include "board/model/TypeSpawnRestriction.h"
#include "board/pieces/EInput.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/Simple.h"
#include "effects/explosions/AddBombsCommand.h"
#include "effects/view/Bubble.h"
#include "engine/base/Store.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Resources.h"
#include "rules/RunningLevel.h"
#include "rules/level/DecoratorController.h"
#include "rules/level/Flow.h"
#include "rules/level/HintController.h"
#include "rules/level/LevelHost.h"
#include "rules/level/PauseController.h"
#include "rules/level/PreUserMoveActionsController.h"
#include "rules/level/PrelevelBoosterController.h"
#include "rules/level/RestrictionsController.h"
#include "rules/level/TipsLocationController.h"
#include "rules/turn/ChainCommand.h"
#include "rules/turn/SimpleCommands.h"
#include "views/UIManager.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Opens the store for the lifetime of the object, so that a test that fails half way closes it
// too.
struct StoreInMemory {
    StoreInMemory() { Store::Open(""); }
    ~StoreInMemory() { Store::Close(); }
};

}  // namespace

// A level in play on a grid of a single cell. Tests that need more room replace the grid.
class ControllersTest : public testing::Test {
protected:
    ControllersTest() {
        auto data = std::make_shared<DBLevelData>(nullptr);
        data->SetConfigData(std::make_shared<LevelConfigData>());
        location.model->locationData = std::make_shared<LocationData>(data, false);
        location.model->tipsModel = std::make_shared<TipModel>(*data);
        location.flow->hint = level.Bus().AddHandler<HintController>();
        location.grid = std::make_shared<LocationGrid>(1, 1);
        location.gridNavigation = std::make_shared<GridNavigation>(std::vector<GridNavigationComponent>());
        location.Play();
    }

    // Has to stay the first member: members are made in this order and destroyed in reverse, so
    // the store is open before the level exists and closes after it has gone.
    StoreInMemory store;
    RunningLevel level;
    Location& location = *level.location;
};

TEST_F(ControllersTest, DialogsPauseTheLevelUntilTheLastIsClosed) {
    auto& pause = location.queue->Object().Add<PauseController>();
    // The tips dialog is part of play and doesn't pause the level.
    pause.OnDialogOpened("TipsDialog");
    EXPECT_EQ(location.State(), LocState::Play);
    UIManager::DialogManager().DialogChanged("PauseDialog");
    pause.OnDialogOpened("ShopDialog");
    EXPECT_EQ(location.State(), LocState::Pause);
    // This alone doesn't end the pause. The level goes on when the dialog manager reports that the
    // dialog has closed.
    pause.OnDialogClosed(true);
    EXPECT_EQ(location.State(), LocState::Pause);
    UIManager::DialogManager().DialogClosed("ShopDialog");
    EXPECT_EQ(location.State(), LocState::Play);

    // The level was paused before the dialog opened, so closing the dialog must not resume it.
    location.Pause();  // by somebody else
    pause.OnDialogOpened("PauseDialog");
    pause.OnDialogClosed(false);
    EXPECT_EQ(location.State(), LocState::Pause);
    location.Resume();
    // A level in which a booster is being used can't be paused, so the dialog leaves the state
    // alone.
    location.StartUseBooster();
    pause.OnDialogOpened("PauseDialog");
    EXPECT_EQ(location.State(), LocState::UseBooster);
}

TEST_F(ControllersTest, ClaimedColoursAreFreeAgainAfterTheMove) {
    auto& restrictions = level.Bus().AddHandler<RestrictionsController>();
    // A colour claimed twice is listed once, in the order of the first claims, and a single
    // release frees it.
    for (int color : {3, 1, 3}) restrictions.ColorBombRestrict(color);
    EXPECT_THAT(restrictions.GetColorBombRestrictions(), ElementsAre(3, 1));
    restrictions.ColorBombRelease(3);
    EXPECT_THAT(restrictions.GetColorBombRestrictions(), ElementsAre(1));
    level.Bus().EndCycle();
    EXPECT_THAT(restrictions.GetColorBombRestrictions(), IsEmpty());
}

TEST_F(ControllersTest, BoostersTakenAlongBecomeBombs) {
    location.model->locationData->boostersOnStart = {BoosterType::ColorPrelevelBooster,
                                                     BoosterType::AreaPlusLinePrelevelBooster};
    EXPECT_FALSE(location.model->progress->HasBegun());
    auto chain = PrelevelBoosterController().GetActionsChain();
    // Both boosters share one command. The check must stop the test if it fails, since the next
    // line reads the first element.
    ASSERT_EQ(chain->commands.size(), 1u);
    EXPECT_THAT(dynamic_cast<AddBombsCommand&>(*chain->commands[0]).Types(),
                ElementsAre(ElementType::ColorBomb, ElementType::AreaBomb, ElementType::RowBomb));
    // Asking for the chain is enough to make the level count as begun; the command hasn't run yet.
    EXPECT_TRUE(location.model->progress->HasBegun());
}

TEST_F(ControllersTest, ActionsBeforeTheFirstMoveWaitForTheTipsAndRunOnce) {
    // Counts how often its command runs. The command keeps a plain pointer to the container, so
    // the host has to hold the container until the queue is done.
    struct Actions : ILocActionsContainer {
        explicit Actions(int& taken) : taken(taken) {}
        std::shared_ptr<ChainCommand> GetActionsChain() override {
            auto chain = std::make_shared<ChainCommand>();
            chain->Add(std::make_shared<CustomCommand>([this] { ++taken; }));
            return chain;
        }
        int& taken;
    };
    struct EventHost : LevelHost {
        void AddActionsBeforeMoves(std::vector<std::shared_ptr<ILocActionsContainer>>& actions) override {
            actions.push_back(container);
        }
        std::shared_ptr<ILocActionsContainer> container;
    };
    int taken = 0;
    auto host = std::make_shared<EventHost>();
    host->container = std::make_shared<Actions>(taken);
    LevelHost::SetCurrent(host);
    level.Bus().AddHandler<PreUserMoveActionsController>();
    level.Bus().EndCycle();
    // The tips haven't been shown yet, so the end of a cycle queues nothing.
    EXPECT_EQ(level.Queue().Count(), 0);

    // The flag has to be set before the hint is skipped: the commands are queued during SkipHint,
    // without another cycle.
    location.model->tipsModel->isShowed = true;
    location.flow->hint->SkipHint();
    EXPECT_EQ(level.Queue().Count(), 2);
    EXPECT_FALSE(level.Bus().Contains<PreUserMoveActionsController>());
    location.Pause();
    // The controller has left the bus by now, so this cycle can't queue the actions a second time,
    // which the final count of 1 confirms.
    level.Bus().EndCycle();
    level.Frames(5);
    EXPECT_EQ(taken, 0) << "what it shows would lie above the pause";
    location.Resume();
    level.Frames(5);
    EXPECT_EQ(taken, 1);
}

TEST_F(ControllersTest, TipsAreShownAtTheirMoves) {
    // A tip with a step for the start of the level and none after one move. It says that it hasn't
    // ended, so what finishes it here is the missing step.
    struct Steps : LevelTip {
        explicit Steps(Diary& diary) : diary(diary) {}
        void Initialize() override {}
        bool IsTipEnded() const override { return false; }
        std::shared_ptr<ICommand> NextStep(int movesSpent) override {
            if (movesSpent == 1) return nullptr;
            return std::make_shared<CustomCommand>([this] { diary.push_back("tip"); });
        }
        bool DisabledHints() const override { return true; }
        // The empty braces give an optional without a value, not an empty list of colours.
        std::optional<std::vector<int>> Colors() const override { return {}; }
        Diary& diary;
    };
    TipModel& tips = *location.model->tipsModel;
    tips.levelTip = std::make_shared<Steps>(level.diary);
    level.Bus().AddHandler<TipsLocationController>();
    level.Bus().EndCycle();
    // Input is blocked and the hint locked as soon as the step is queued. The tip itself appears
    // with the next frame.
    EXPECT_TRUE(EInput::OfLevel().isBlocked);
    EXPECT_TRUE(location.flow->hint->hintIsLocked && tips.hintChanged);
    EXPECT_FALSE(tips.isShowed);
    level.Frames(1);
    EXPECT_THAT(level.diary, ElementsAre("tip"));

    location.model->progress->turnsSpent.SetValue(1);
    // NextStep returns null for one move spent, which marks the tips as shown.
    level.Bus().EndCycle();
    EXPECT_TRUE(tips.isShowed);
    // The controller stays on the bus after a cycle started with false and leaves it after one
    // started with true.
    level.Bus().StartCycle(false);
    EXPECT_TRUE(level.Bus().Contains<TipsLocationController>());
    level.Bus().StartCycle(true);
    EXPECT_FALSE(level.Bus().Contains<TipsLocationController>());
}

// Adds what bubbles need: the assets, a grid of 4 by 4 and a score.
class DecoratorTest : public ControllersTest {
protected:
    DecoratorTest() {
        Resources::AddRoot(ASSETS);
        location.grid = std::make_shared<LocationGrid>(4, 4);
        location.model->score = level.Bus().AddHandler<Score>();
    }
    // The list of roots is shared by the whole program, so the root has to be taken out again for
    // the tests that follow.
    ~DecoratorTest() override { Resources::RemoveRoot(ASSETS); }

    void Restrict(int maxOnField, int minSkip, int maxSkip) {
        TypeConfigData config;
        config.maxOnField = maxOnField;
        config.minSkipItems = minSkip;
        config.maxSkipItems = maxSkip;
        decorator.SetSpawnRestrictions(std::make_shared<TypeSpawnRestriction>(config));
    }
    Element& Spawn() {
        // Making a piece and announcing it are two steps. The bubble comes with OnSpawn, so a
        // piece from GetElement alone has none.
        Element& piece = *SpawnExtentions::GetElement(location, ElementType::Simple, 0, Directions::Up);
        SpawnExtentions::OnSpawn(piece);
        return piece;
    }
    bool Has(const Element& piece) { return decorator.HasDecoration(piece) == ElementType::Bubble; }

    // Made after the base fixture but before the constructor's body, so the controller exists
    // before the larger grid and the score are set.
    DecoratorController& decorator = location.queue->Object().Add<DecoratorController>();
};

TEST_F(DecoratorTest, OneInEverySoManyPiecesComesInABubble) {
    EXPECT_FALSE(Has(Spawn())) << "without a setting there are none";
    Restrict(3, 3, 4);
    std::string found;
    for (int i = 0; i < 12; ++i) found += Has(Spawn()) ? 'o' : '.';
    // The limits 3 and 4 put a bubble on every third piece here: the first, fourth and seventh.
    // The tenth would be next, but three bubbles are still on the field.
    EXPECT_EQ(found, "o..o..o.....") << "and at most three at once";
}

TEST_F(DecoratorTest, ABubbleGoesWithItsPiece) {
    // These limits leave no gap, so both pieces spawned below carry a bubble.
    Restrict(10, 0, 1);
    Element& burst = Spawn();
    Element& taken = Spawn();
    ASSERT_EQ(decorator.AllDecors().size(), 2u);
    auto* bubble = burst.Object().GetInChildren<Bubble>();
    ASSERT_TRUE(bubble);
    burst.renderer->SetSortingOrder(12);
    // The bubble is drawn one step above its piece and has to follow when the order of the piece
    // changes.
    EXPECT_EQ(bubble->renderer->SortingOrder(), 13);

    // A piece destroyed through its armour takes the bubble along, and the bubble counts among the
    // destroyed elements.
    burst.armor->DestroySelf(ElementType::Null);
    EXPECT_FALSE(bubble->Object().ActiveSelf());
    EXPECT_EQ(location.model->progress->totalDestroyedElements.Total(ElementType::Bubble), 1);

    taken.Destroy();  // without a hit
    EXPECT_THAT(decorator.AllDecors(), IsEmpty());
    // OnSpawn isn't called for this piece, so a bubble found on it could only be left over from an
    // earlier one.
    Element& again = *SpawnExtentions::GetElement(location, ElementType::Simple, 0, Directions::Up);
    EXPECT_FALSE(Has(again));
    EXPECT_FALSE(again.Object().GetInChildren<Bubble>());
}

TEST_F(DecoratorTest, OnlySimplePiecesCarryBubbles) {
    Element& box = *SpawnExtentions::GetElement(location, ElementType::Dummy, 0, Directions::Up);
    // Made after the piece, so that only what the decorator logs is compared.
    HeardLog log;
    decorator.AddDecorationTo(ElementType::Bubble, box);
    EXPECT_THAT(log.lines, ElementsAre("Cannot add decoration to non simple element"));
}
