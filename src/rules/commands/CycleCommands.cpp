/*
 * Closes a move: self-moving pieces move, praise is shown, blockers spread and gain, and a board
 * without moves is shuffled. Praise, the closing chain and the shuffle look at the level's state
 * when they run, so a win or a pause that came in between changes what they do. A shuffle check
 * that meets a pause or a booster queues itself again when play returns.
 */
#include "rules/commands/CycleCommands.h"

#include <cmath>
#include <ranges>

#include "board/grid/LocationGrid.h"
#include "board/model/Completion.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/Score.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "board/pieces/MoverBase.h"
#include "rules/commands/AnimateShuffleCommand.h"
#include "rules/commands/SpreadingCommand.h"
#include "rules/level/Flow.h"
#include "rules/level/HintController.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"
#include "rules/match/MatchCore.h"
#include "rules/turn/EventBus.h"
#include "rules/turn/StepQueue.h"

Routine MoveElementsCommand::Execute() {
    const LocationGrid& grid = *Loc().grid;
    // A path lists its cells from the bottom up, so the reversed walk takes the top piece first.
    for (const GridNavigationComponent& path : Loc().gridNavigation->Components())
        for (Point p : path.points | std::views::reverse)
            if (const Ref<Element>& piece = grid[p]; piece && piece->mover) piece->mover->Move();
    co_return;
}

Routine ShowComplimentCommand::Execute() {
    const LocModel& model = *Loc().model;
    // Compared with a tolerance, as the progress is a fraction: 0.99995 already counts as met.
    bool goalsMet = std::abs(model.goals->Progress() - 1) < 0.0001f;
    if (Loc().State() == LocState::Play && !model.completion->IsOver() && !goalsMet)
        LevelScreen::Current().ShowCompliment(model.score->GetComplimentLevel());
    co_return;
}

FinalizeCommand::FinalizeCommand() {
    Add(std::make_shared<SpreadingCommand>());
    Add(std::make_shared<GainingCommand>());
}

Routine FinalizeCommand::Execute() {
    if (Loc().State() == LocState::Win) co_return;  // the board has gone
    co_yield ChainCommand::Execute();
    Loc().eventBus->EndCycle();
    // Cleared last, so the chain and whatever EndCycle sets off can still read the counts of this
    // move.
    Loc().model->progress->cycleProgress.Clear();
}

Routine CheckShuffleCommand::Execute() {
    constexpr float kStartPause = 0.3f;
    LocState state = Loc().State();
    if (state == LocState::Pause || state == LocState::UseBooster) CheckWhenPlayReturns();
    // Paused and booster states leave here too, after arranging the later check.
    if (state != LocState::Play || (!always_ && HasMove())) co_return;
    EndJumps();
    bool shuffled = Loc().core->Shuffle();
    co_yield std::make_shared<AnimateShuffleCommand>(kStartPause)->Run();
    // The level is lost only if the shuffle failed and no move exists. A forced shuffle that fails
    // on a board with moves lets play go on.
    if (!shuffled && !HasMove())
        Loc().NoMoreMovies();
    else if (const auto& hint = Loc().flow->hint)
        hint->TryHint();
}

bool CheckShuffleCommand::HasMove() { return Loc().core->FindTapHint() || Loc().core->FindSwipeHint(); }

// A piece that still jumps from the last move would land in its new cell, before it is shown to go there.
void CheckShuffleCommand::EndJumps() {
    const LocationGrid& grid = *Loc().grid;
    for (Point p : grid.GetEnumerable(Layer::Match))
        if (const Ref<Element>& piece = grid[p]; piece && piece->tweener) piece->tweener->StopAllTweeners();
}

void CheckShuffleCommand::CheckWhenPlayReturns() {
    // Created empty before the handler is added, so the handler can capture it and end its own
    // subscription.
    auto waiting = std::make_shared<Subscription>();
    *waiting = Loc().OnChangeState.Add(Loc().queue.Get(), [waiting](LocState state) {
        if (state != LocState::Play) return;
        waiting->End();
        // Several pauses may each leave a waiting handler; the queue still gets one check.
        Loc().queue->AddIfNotContains(std::make_shared<CheckShuffleCommand>(), StepQueuePriority::Finalize);
    });
}
