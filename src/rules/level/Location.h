#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "board/turn/LevelMemory.h"
#include "board/turn/LocState.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Event.h"
#include "foundation/types/BoosterType.h"

class DecoratorController;
class DelayedActionInvoker;
class EventBus;
class GravityController;
class GridNavigation;
class LocModel;
class LocationGrid;
class MatchCore;
class PauseController;
class StepQueue;
struct CompleteLevelData;
struct Flow;
struct ViewGroup;

// The level being played, App::Location(); at most one at a time. The builders make it, fill its parts and call Play.
// Its scene objects live under the container of the view's pool and go with that.
class Location : public std::enable_shared_from_this<Location> {
public:
    Event<LocState> OnChangeState;
    Event<> OnPauseToggle;  // after OnChangeState, when the level plays or is paused now

    // While somebody listens to one of these, it takes the place of what the level does by itself.
    Event<std::shared_ptr<CompleteLevelData>> OnComplete;  // the end; by itself it goes to the levels controller
    Event<int> OnPreLose;                       // out of moves, the how manieth time; by itself a continue offer
    Event<> OnQuit;                             // left before anything was spent; by itself back to the map
    Event<std::function<void()>> OnCustomExit;  // left later; the action loses the level; by itself a question

    std::shared_ptr<LocationGrid> grid;
    std::shared_ptr<GridNavigation> gridNavigation;
    Ref<StepQueue> queue;
    Ref<EventBus> eventBus;
    const std::shared_ptr<MatchCore> core;
    Ref<DelayedActionInvoker> delayedActionInvoker;
    Ref<PauseController> pauseController;
    const std::shared_ptr<LocModel> model;
    const std::shared_ptr<ViewGroup> view;
    std::shared_ptr<GravityController> gravityController;
    Ref<DecoratorController> decoratorController;
    const std::shared_ptr<Flow> flow;
    LevelMemory memory;
    int continuesUsed = 0;  // bought

    Location();
    ~Location();

    LocState State() const { return state_; }
    int DiamondsCount() const { return winDiamondsCount_; }
    int GetUsedBoostersCount(BoosterType type) const;

    void Play();
    void StartUseBooster();  // boosters count as used between these two
    void FinishUseBooster();

    bool CanPause() const;
    void Pause();
    void Resume();

    void CompletedMode();  // all goals are met
    void FastComplete();   // skips the rest of that, and wins
    void BombToDiamonds();
    void Prelose();  // out of moves, while a match could still be made

    void Win();
    void Lose();
    void NoMoreMovies();  // no match can be made any more
    void ShowQuit();      // the player asks to leave
    void Destroy();

private:
    struct Ending {
        bool win = false;
        bool manualQuit = false;  // the player wanted it
        bool noMoreMoves = false;
    };
    void SetState(LocState state);
    void SetBaseDiamonds();
    int CountBombs() const;
    void HideSelector();
    void HideBoard();
    void EndAsLost();
    void Complete(Ending ending);
    bool WarnBeforeQuit();
    void TryToLose();
    void Leave();

    LocState state_ = LocState::Assign;
    LocState stateBeforePause_ = LocState::Assign;
    int preloseCount_ = 0;
    int winDiamondsCount_ = 0;
    std::optional<int> turnsLeftOnWin_;
    OrderedMap<BoosterType, int> usedInternalBoosters_;
    Subscription boosterUse_;
};
