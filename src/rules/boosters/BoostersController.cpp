/*
 * Leads a booster from the press of its button to its effect on the board. A press goes through
 * PrepateToUseBooster, which selects a prelevel booster, opens the shop, or marks a board booster
 * as the level's selected one. UseBooster or UseBoosterSwap then builds a command for the chosen
 * cells and runs it in the level's queue. The stock goes down when that command calls back, not
 * when it starts. A booster activated while the level isn't in play waits here for the level's
 * state to change.
 */
#include "rules/boosters/BoostersController.h"

#include <utility>

#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/pieces/EInput.h"
#include "board/turn/IAsyncCommand.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "effects/explosions/DirectedExplosionCommand.h"
#include "effects/view/CellSelectorView.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Log.h"
#include "foundation/types/WorldType.h"
#include "foundation/utils/MathHelper.h"
#include "rules/boosters/BombBoosterCommand.h"
#include "rules/boosters/HummerBoosterCommand.h"
#include "rules/boosters/LineBombBoosterCommand.h"
#include "rules/boosters/SwapBoosterCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

APP_PART(BoostersController);

Event<Point, BoosterType> BoostersController::OnUseBooster;
Event<> BoostersController::OnSelectBooster;

void BoostersController::StartUseBooster() {
    // Needs a level; the pointer isn't checked here.
    App::Location()->StartUseBooster();
    OnSelectBooster();
}

void BoostersController::FinishUseBooster() { App::Location()->FinishUseBooster(); }

void BoostersController::SetupBoostersVisibility(const LocationData& data) {
    // Levels of events have numbers of their own.
    bool ofMap = data.levelData->WorldNum() == static_cast<int>(WorldType::main);
    // Boosters open by progress on the map, so an event level counts as the next map level: with
    // 14 done it is 15. The sum is made in 64 bits to keep the addition from overflowing.
    int number = ofMap ? data.Number() : MathHelper::ToInt(int64_t{App::SaveData().maxDoneLevel.Value()} + 1);
    for (const auto& booster : Models().user->boosters) {
        booster->SetBoosterAvailable(number);
        // Comes after SetBoosterAvailable to override its result.
        if (data.NonProductionEditorLevel()) booster->isAvailable = true;
    }
}

// A prelevel booster has no command on the board, so it is taken from the stock at once and
// deselected for the next level.
void BoostersController::UsePrelevelBooster(BoosterType type) {
    auto booster = Models().user->GetBoosterData(type);
    if (!booster) return;
    booster->SubBooster(1);
    booster->isSelected = false;
    Controllers().statisticController->LogBoosterSpent();
}

void BoostersController::UseBooster(Point point, BoosterType type) {
    OnUseBooster(point, type);
    // The command carries the callback that spends the booster, so one that doesn't run costs
    // nothing from the stock.
    Run(GetBoosterCommand(type, point, [this](Point at, BoosterType used) { OnBoosterUsed(at, used); }));
    Controllers().statisticController->LogBoosterSpent();
}

void BoostersController::UseBoosterSwap(Point from, Point to) {
    OnUseBooster(from, BoosterType::SwapBooster);
    Run(GetSwapCommand(from, to, [this](Point at, BoosterType used) { OnBoosterUsed(at, used); }));
}

// Takes a null command from GetBoosterCommand for types without one, and does nothing then or
// without a level.
void BoostersController::Run(std::shared_ptr<IAsyncCommand> command) {
    Location* level = App::Location();
    if (!command || !level) return;
    if (level->view->selectorView) level->view->selectorView->SetIsActive(false);
    level->queue->ExecuteSimultaniously(std::move(command), StepQueuePriority::Automatch);
}

std::shared_ptr<IAsyncCommand> BoostersController::GetBoosterCommand(BoosterType type, Point point,
                                                                     Completion completion) {
    switch (type) {
        case BoosterType::HummerBooster:
            return std::make_shared<HummerBoosterCommand>(point, std::move(completion));
        case BoosterType::BombBooster:
            return std::make_shared<BombBoosterCommand>(point, std::move(completion));
        case BoosterType::CrossBombBooster:
            return std::make_shared<CrossBombBoosterCommand>(point, std::move(completion));
        case BoosterType::HorizontalBomb: {
            // With columns counted from 0, this is one past the last: on a board 9 wide the flight
            // starts at x = 9 and goes left.
            Point start{App::Location()->grid->SizeX(), point.y};
            Point direction{-1, 0};
            // Captured by value, because the throw happens after this function has returned.
            auto boomerang = [start, direction] { DirectedExplosionCommand::ThrowBoomerang(start, direction); };
            return std::make_shared<LineBombBoosterCommand>(type, point, start, direction, boomerang,
                                                            std::move(completion), BombExplosionSound::Boomerang);
        }
        case BoosterType::VerticalBomb: {
            Point start{point.x, 0};
            auto fist = [start] { DirectedExplosionCommand::ThrowFist(start); };
            return std::make_shared<LineBombBoosterCommand>(type, point, start, Point{0, 1}, fist,
                                                            std::move(completion), BombExplosionSound::BoxingFist);
        }
        default:
            // The swap booster ends up here too, as it needs two cells and comes through
            // GetSwapCommand.
            return nullptr;
    }
}

std::shared_ptr<IAsyncCommand> BoostersController::GetSwapCommand(Point from, Point to, Completion completion) {
    return std::make_shared<SwapBoosterCommand>(from, to, std::move(completion));
}

void BoostersController::OnBoosterUsed(Point, BoosterType type) {
    if (auto booster = Models().user->GetBoosterData(type)) {
        booster->SubBooster(1);
        // The flag is read and cleared in one step, so the level's booster mode is finished once
        // for a booster from a tip.
        if (std::exchange(booster->isTipsBooster, false)) {
            FinishUseBooster();
            booster->OnDialogHide();
        }
    }
    // The level may be gone by the time the command reports, so it is checked again.
    if (Location* level = App::Location()) level->model->progress->OnBoosterUsed(type);
}

bool BoostersController::CanUseBooster(const BoosterData& data) {
    if (data.IsPreleveBooster()) return true;
    const Location* level = App::Location();
    // A busy queue means the board is still changing, and a booster would meet cells that are
    // about to move.
    return level && level->State() == LocState::Play && !level->queue->IsQueueBusy();
}

void BoostersController::OnPressAddButton(BoosterData& data) {
    if (CanUseBooster(data)) BoosterDialogs::Current().OpenBuy(data);
}

// Prelevel boosters are switched on and off while there is stock, and lead to the shop without it.
// The others go on to InitUseBooster, which checks the stock itself.
void BoostersController::PrepateToUseBooster(BoosterData& data) {
    if (!data.IsPreleveBooster())
        InitUseBooster(data);
    else if (data.count.Value() > 0)
        data.ToggleSelection();
    else
        OnPressAddButton(data);
}

void BoostersController::InitUseBooster(BoosterData& data) {
    // CloseUse is asked first: when it returns true, the press has done its work and nothing new
    // is selected.
    if (BoosterDialogs::Current().CloseUse(data) || !CanUseBooster(data)) return;
    if (data.count.Value() <= 0) {
        OnPressAddButton(data);
        return;
    }
    // A booster from a tip starts without the dialog. For the others a dialog that doesn't open
    // ends the attempt before anything is marked as selected. The callback holds a reference, so
    // the data must live as long as the dialog.
    if (data.isTipsBooster)
        StartUseBooster();
    else if (!BoosterDialogs::Current().OpenUse(data, [&data] { data.OnDialogHide(); }))
        return;
    // The level is there, since CanUseBooster has found it in play for a board booster.
    App::Location()->model->selectedBooster = data.type;
    EInput::OfLevel().isFirstSwapClick = true;
    data.ShowInUse();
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

// Uses the booster now if it is a prelevel one or the level is in play. Otherwise it is kept until
// OnChangeState sees the level in play; without a level the request is dropped.
void BoostersController::ActivateBooster(BoosterType type) {
    auto booster = Models().user->GetBoosterData(type);
    if (!booster) return;
    Location* level = App::Location();
    if (booster->IsPreleveBooster() || (level && level->State() == LocState::Play)) {
        PrepateToUseBooster(*booster);
        return;
    }
    if (!level) return;
    activeBoosterData_ = std::move(booster);
    // Ends an earlier wait, so of two boosters activated before play the later one is used.
    levelState_.End();
    levelState_ += level->OnChangeState.Add(this, [this](LocState state) { OnChangeState(state); });
}

void BoostersController::OnChangeState(LocState state) {
    // These states keep the booster waiting. Play uses it, and the remaining ones give it up.
    if (state == LocState::Assign || state == LocState::UseBooster || state == LocState::Pause) return;
    // Stops listening before the booster is used, because using one can change the level's state
    // and lead back here with no booster kept.
    levelState_.End();
    // The local pointer keeps the data alive during the call below, while the member is already
    // free for another.
    auto booster = std::exchange(activeBoosterData_, nullptr);
    if (state == LocState::Play) PrepateToUseBooster(*booster);
}
