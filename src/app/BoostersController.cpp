/*
 * Takes a booster from its button to the running level, and tells the player's data and the
 * level's progress when it has been used. ActivateBooster prepares a booster at once or keeps it
 * until the level plays. UseBooster and UseBoosterSwap announce the use and pass a command to Run,
 * which puts it on the level's queue. The completion made for that command leads back to
 * OnBoosterUsed.
 */
#include "app/BoostersController.h"

#include <utility>

#include "app/App.h"
#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/turn/IAsyncCommand.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "effects/view/CellSelectorView.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Log.h"
#include "foundation/types/WorldType.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

Event<Point, BoosterType> BoostersController::OnUseBooster;
Event<> BoostersController::OnSelectBooster;

void BoostersController::StartUseBooster() {
    App::Location()->StartUseBooster();
    OnSelectBooster();
}

void BoostersController::FinishUseBooster() { App::Location()->FinishUseBooster(); }

void BoostersController::SetupBoostersVisibility(const LocationData& data) {
    // Levels of events have numbers of their own.
    bool ofMap = data.levelData->WorldNum() == static_cast<int>(WorldType::main);
    // Outside the main world the level after the last one done decides: with maxDoneLevel at 12,
    // boosters are judged as for level 13.
    int number = ofMap ? data.Number() : App::SaveData().maxDoneLevel.Value() + 1;
    for (const auto& booster : Models().user->boosters) booster->SetBoosterAvailable(number);
}

void BoostersController::UsePrelevelBooster(BoosterType type) {
    auto booster = Models().user->GetBoosterData(type);
    if (!booster) return;
    booster->SubBooster(1);
    // The choice is cleared together with the one taken, so it doesn't carry over to the next
    // level.
    booster->isSelected = false;
}

void BoostersController::UseBooster(Point point, BoosterType type) {
    // Raised before the command is made, so listeners can't take it as proof that the booster was
    // spent.
    OnUseBooster(point, type);
    Run(GetBoosterCommand(type, point, [this](Point at, BoosterType used) { OnBoosterUsed(at, used); }));
}

void BoostersController::UseBoosterSwap(Point from, Point to) {
    OnUseBooster(from, BoosterType::SwapBooster);
    Run(GetSwapCommand(from, to, [this](Point at, BoosterType used) { OnBoosterUsed(at, used); }));
}

void BoostersController::Run(std::shared_ptr<IAsyncCommand> command) {
    Location* level = App::Location();
    // Checked before the selector is touched: without a command or a level the view stays as it
    // is.
    if (!command || !level) return;
    if (level->view->selectorView) level->view->selectorView->SetIsActive(false);
    level->queue->ExecuteSimultaniously(std::move(command), StepQueuePriority::Automatch);
}

// Boosters can't do anything on the board yet: their commands are still to come.
std::shared_ptr<IAsyncCommand> BoostersController::GetBoosterCommand(BoosterType, Point, Completion) { return nullptr; }
std::shared_ptr<IAsyncCommand> BoostersController::GetSwapCommand(Point, Point, Completion) { return nullptr; }

void BoostersController::OnBoosterUsed(Point, BoosterType type) {
    // The two steps don't depend on each other: the booster's data is told even if the level has
    // gone meanwhile, and the progress even if the player has no data for this type.
    if (auto booster = Models().user->GetBoosterData(type)) booster->UseBooster();
    if (Location* level = App::Location()) level->model->progress->OnBoosterUsed(type);
}

void BoostersController::OnPressAddButton(BoosterData& data) { data.AddMoreBoosters(); }

void BoostersController::PrepateToUseBooster(BoosterData& data) {
    if (data.IsPreleveBooster())
        data.SelectPrelevelBooster();
    else
        data.InitUseBooster();
}

std::shared_ptr<BoosterData> BoostersController::GetTipBooster(int boosterId) const {
    return Models().user->GetTipBooster(boosterId);
}

void BoostersController::AddFakeBooster(BoosterData* data) {
    if (data)
        data->AddFakeBooster();
    else
        Log::Error("Try add fake to Zerro Booster");
}

void BoostersController::ActivateBooster(BoosterType type) {
    auto booster = Models().user->GetBoosterData(type);
    if (!booster) return;
    Location* level = App::Location();
    // A prelevel booster needs no running level; the others need one that is in the Play state
    // right now.
    if (booster->IsPreleveBooster() || (level && level->State() == LocState::Play)) {
        PrepateToUseBooster(*booster);
        return;
    }
    if (!level) return;
    // There is one slot: a later call replaces the booster that waits, and the old subscription
    // ends first, so that one change of state isn't handled twice.
    activeBoosterData_ = std::move(booster);
    levelState_.End();
    levelState_ += level->OnChangeState.Add(this, [this](LocState state) { OnChangeState(state); });
}

void BoostersController::OnChangeState(LocState state) {
    // These states only prolong the wait. The first other state ends it, and the booster is
    // prepared only if that state is Play.
    if (state == LocState::Assign || state == LocState::UseBooster || state == LocState::Pause) return;
    levelState_.End();
    // The slot is emptied before the booster is prepared, so a new ActivateBooster from there
    // finds it free.
    auto booster = std::exchange(activeBoosterData_, nullptr);
    if (state == LocState::Play) PrepateToUseBooster(*booster);
}
