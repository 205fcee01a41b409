/*
 * Drives one level from play through pauses and booster use to its end, and reports the result.
 * State changes go through SetState, which tells the listeners. A win passes through
 * CompletedMode, and either its controller or FastComplete leads on to Win; a loss passes through
 * EndAsLost. Both roads meet in Complete, which builds the record, hands it over and then writes
 * the save. Where an event has a listener, that listener is called in place of the level host.
 */
#include "rules/level/Location.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "board/config/ElementTypeMap.h"
#include "board/config/LocationData.h"
#include "board/grid/LocationGrid.h"
#include "board/model/Completion.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/Score.h"
#include "board/pieces/EInput.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "data/AppConfig.h"
#include "data/LocalSaveData.h"
#include "effects/view/CellSelectorView.h"
#include "effects/view/LocationBackground.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/boosters/BoostersController.h"
#include "rules/end/CompleteModeController.h"
#include "rules/end/ShowPrefailDialog.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/Flow.h"
#include "rules/level/LevelHost.h"
#include "rules/level/LevelScreen.h"
#include "rules/match/MatchCore.h"
#include "rules/turn/EventBus.h"
#include "rules/turn/StepQueue.h"

Location::Location()
    : core(std::make_shared<MatchCore>()),
      model(std::make_shared<LocModel>()),
      view(std::make_shared<ViewGroup>()),
      flow(std::make_shared<Flow>()) {}

// The booster handler holds a bare pointer to this level, so its subscription must not outlive it.
Location::~Location() { boosterUse_.End(); }

// Setting the current state again does nothing, so listeners hear of real changes only. The last
// line reads the member and not the argument, because a listener of OnChangeState may already have
// moved the level on.
void Location::SetState(LocState state) {
    if (state == state_) return;
    state_ = state;
    OnChangeState(state);
    if (state_ == LocState::Play || state_ == LocState::Pause) OnPauseToggle();
}

void Location::Play() {
    SetState(LocState::Play);
    eventBus->BeginPlay();
    Clock::SetScale(1);
    LevelHost::Current().StartLevel();
}

void Location::StartUseBooster() {
    SetState(LocState::UseBooster);
    boosterUse_.End();
    // Counting lasts until FinishUseBooster, Complete or Destroy ends the subscription. A second
    // start replaces the first, so one use is still counted once.
    boosterUse_ =
        BoostersController::OnUseBooster.Add([this](Point, BoosterType type) { ++usedInternalBoosters_[type]; });
}

void Location::FinishUseBooster() {
    SetState(LocState::Play);
    boosterUse_.End();
}

int Location::GetUsedBoostersCount(BoosterType type) const {
    const int* count = usedInternalBoosters_.Find(type);
    return count ? *count : 0;
}

// Pause itself is not in the list: pausing twice would store Pause as the state to return to, and
// Resume could then never leave it.
bool Location::CanPause() const {
    return state_ == LocState::Play || state_ == LocState::Lose || state_ == LocState::Win;
}

void Location::Pause() {
    if (!CanPause()) {
        Log::Error("Pause in a wrong state: {}", EnumName(state_));
        return;
    }
    // Must be read before SetState overwrites it; Resume and Leave go back to this state.
    stateBeforePause_ = state_;
    Clock::SetScale(0);
    SetState(LocState::Pause);
}

void Location::Resume() {
    Clock::SetScale(1);
    SetState(stateBeforePause_);
}

// A level whose number is 0 or less wins at once. Others go on under CompleteModeController, with
// the score to expect announced first if nobody listens to OnComplete.
void Location::CompletedMode() {
    HideSelector();
    SetState(LocState::CompletedMode);
    LevelScreen::Current().ShowOverlay();
    SetBaseDiamonds();
    // Kept from this moment, because Complete reports it as the moves left, whatever becomes of
    // the counter afterwards.
    turnsLeftOnWin_ = model->progress->turns.Value();
    if (model->locationData->Number() <= 0) return Win();
    if (OnComplete.Empty())
        LevelHost::Current().GoalsMet(model->score->AfterFastComplete(CountBombs(), model->completion->Data().Value()));
    eventBus->AddHandler<CompleteModeController>().Initialize();
}

void Location::FastComplete() {
    if (state_ != LocState::CompletedMode) CompletedMode();  // live events hear of the met goals
    // CompletedMode may have won by itself, as it does for numbers of 0 or less. Going on would
    // complete the level a second time.
    if (state_ == LocState::Win) return;
    queue->Stop();
    eventBus->Stop();
    LevelScreen::Current().StopSounds();
    model->score->FastCountOnComplete(CountBombs(), model->completion->Data());
    LevelScreen::Current().CloseDialogs();
    SetBaseDiamonds();
    Win();
}

int Location::CountBombs() const {
    int bombs = 0;
    for (const Ref<Element>& element : grid->GetAllElementsOnLayer(Layer::Match))
        if (ElementTypeMap::IsBomb(element->type)) ++bombs;
    return bombs;
}

// Assigns and doesn't add: when FastComplete calls this after CompletedMode, the count starts over
// from the base, without what BombToDiamonds added in between.
void Location::SetBaseDiamonds() {
    bool hard = model->locationData->IsHard();
    winDiamondsCount_ = hard ? AppConfig::HardLevelBaseDiamonds : AppConfig::SimpleLevelBaseDiamonds;
}

void Location::BombToDiamonds() { ++winDiamondsCount_; }

void Location::Prelose() {
    HideSelector();
    Pause();
    // Raised before it is passed on, so the first offer gets 1. The same count ends up as the
    // continues in the record.
    ++preloseCount_;
    if (!OnPreLose.Empty())
        OnPreLose(preloseCount_);
    else
        queue->Add(std::make_shared<ShowPrefailDialog>(preloseCount_), StepQueuePriority::Automatch);
}

void Location::Win() {
    HideSelector();
    HideBoard();
    SetState(LocState::Win);
    eventBus->EndPlay();
    Complete({.win = true});
}

void Location::HideBoard() {
    // Loops over a copy of the children, so that a change to the container's own list during the
    // switching can't upset the loop.
    if (SceneObject* container = view->elementsPool->Container())
        for (SceneObject* child : std::vector(container->Children())) child->SetActive(false);
    LevelScreen::Current().HidePanels();
    // The background's parent may be among the children just switched off, so it is turned on
    // again last.
    if (view->background) view->background->Object().Parent()->SetActive(true);
}

// Whoever gives up with all goals met has won.
void Location::Lose() {
    if (Completion::GoalsMet()) return CompletedMode();
    EndAsLost();
    turnsLeftOnWin_ = model->progress->turns.Value();
    Complete({});
}

void Location::NoMoreMovies() {
    EndAsLost();
    Complete({.noMoreMoves = true});
}

void Location::EndAsLost() {
    HideSelector();
    SetState(LocState::Lose);
    eventBus->EndPlay();
}

void Location::HideSelector() {
    if (view->selectorView) view->selectorView->SetIsActive(false);
}

// The record is handed over first: the listener may still ask for what the save says of the level so far.
void Location::Complete(Ending ending) {
    auto self = shared_from_this();  // whoever hears of the end may take the level down
    boosterUse_.End();
    const auto& progress = model->progress;
    auto result = std::make_shared<CompleteLevelData>();
    result->diamonds = winDiamondsCount_;
    result->score = model->score ? model->score->data.Value() : 0;
    result->movesSpent = progress->turnsSpent.Value();
    // Without a stored count this gives 0, and a negative one such as -3 becomes 0 as well.
    result->movesLeft = std::max(turnsLeftOnWin_.value_or(0), 0);  // a timed level counts no moves down from anywhere
    // Points at the member inside progress and shares ownership of the whole of it, so the record
    // stays valid after the level has gone.
    result->usedBoosters = {progress, &progress->totalUsedBoosters};
    result->win = ending.win;
    result->isManualQuit = ending.manualQuit;
    result->isNoMoreMoves = ending.noMoreMoves;
    result->location = model->locationData;
    result->continues = preloseCount_;

    if (!OnComplete.Empty())
        OnComplete(result);
    else
        LevelHost::Current().Complete(result);

    // Only levels of the map touch the save: a win clears the losses and stores the score, any
    // other ending adds one loss.
    if (result->location->IsOfMap()) {
        LocalSaveData& save = App::SaveData();
        int number = result->location->Number();
        if (result->win) {
            save.ClearLosesCount(number);
            save.SetScoreCount(number, result->score);
        } else {
            save.IncrementLoseCount(number);
        }
    }
    if (ShowPrefailDialog::InMovesTutorial())
        LevelHost::Current().LogMovesTutorial(result->win ? "MovesTutorial_win" : "MovesTutorial_loss");
    LevelHost::Current().LogLevelComplete(*result);
}

// Once the level has begun, leaving has to be confirmed and then counts as an ending. Before that
// the player simply goes back, and no record is made unless WarnBeforeQuit steps in.
void Location::ShowQuit() {
    if (model->progress->HasBegun()) {
        // The callback owns the level, so it can still be answered after others have let go of it.
        auto tryToLose = [self = shared_from_this()] { self->TryToLose(); };
        if (!OnCustomExit.Empty())
            OnCustomExit(tryToLose);
        else
            LevelHost::Current().ConfirmQuit(tryToLose);
        return;
    }
    if (WarnBeforeQuit()) return;
    if (!OnQuit.Empty())
        OnQuit();
    else
        LevelHost::Current().BackToMap();
}

bool Location::WarnBeforeQuit() {
    // True means that the caller must stop here; the callback then finishes the job through Leave.
    return LevelHost::Current().WarnBeforeQuit([self = shared_from_this()] { self->Leave(); });
}

void Location::TryToLose() {
    if (!WarnBeforeQuit()) Leave();
}

// Undoes the pause first, so that the ending is announced from the state the level had before it.
// A player who quits with all goals met still wins, by way of FastComplete.
void Location::Leave() {
    LevelScreen::Current().ClosePause();
    Clock::SetScale(1);
    SetState(stateBeforePause_);
    if (Completion::GoalsMet()) return FastComplete();
    EndAsLost();
    turnsLeftOnWin_ = model->progress->turns.Value();
    Complete({.manualQuit = true});
}

// May run before the builders have filled the level, hence the null checks on its parts.
void Location::Destroy() {
    boosterUse_.End();
    if (queue) queue->Stop();
    // Win and EndAsLost have already ended play on the bus, and in Assign it hasn't begun, so
    // those states are left out.
    bool plays = state_ == LocState::Play || state_ == LocState::UseBooster || state_ == LocState::Pause ||
                 state_ == LocState::CompletedMode;
    if (plays && eventBus) eventBus->EndPlay();
    // The level may go while paused, and a scale of 0 would stay in force for whatever comes next.
    Clock::SetScale(1);
    if (grid)
        for (const Ref<Element>& piece : grid->GetAllElements())
            if (piece->tweener) piece->tweener->StopAllTweeners();
    if (view->elementsPool) {
        // Off at once: until it is gone it would go on asking for its level.
        if (SceneObject* container = view->elementsPool->Container()) container->SetActive(false);
        view->elementsPool->Destroy();
    }
    // Whoever is being called by this level still comes back to it.
    Answers::Post([self = shared_from_this()] {});
    // A level that has already taken this one's place must not be cleared.
    if (App::Location() == this) App::SetLocation(nullptr);
}
