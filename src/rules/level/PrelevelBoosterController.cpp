/*
 * Turns the boosters set for the level into one chain of board commands, and spends the chosen
 * ones while building it. The elements of all start boosters share a single command.
 */
#include "rules/level/PrelevelBoosterController.h"

#include <vector>

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "data/BoosterData.h"
#include "effects/explosions/AddBombsCommand.h"
#include "effects/explosions/AddBoostersCommand.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/Location.h"
#include "rules/turn/ChainCommand.h"

// The spending happens in this call, not when the chain runs, so a second call would spend again.
// Win streak boosters are added without being spent or counted here.
std::shared_ptr<ChainCommand> PrelevelBoosterController::GetActionsChain() {
    const LocationData& data = *Loc().model->locationData;
    auto chain = std::make_shared<ChainCommand>();
    std::vector<ElementType> bombs;
    for (BoosterType booster : data.boostersOnStart) {
        const auto& made = BoosterData::BoosterToElements(booster);
        bombs.insert(bombs.end(), made.begin(), made.end());
        App::Controllers().boosterController->UsePrelevelBooster(booster);
        Loc().model->progress->OnBoosterUsed(booster);
    }
    if (!bombs.empty()) chain->Add(std::make_shared<AddBombsCommand>(bombs));
    if (!data.winStreakBoosters.empty()) chain->Add(std::make_shared<AddBoostersCommand>(data.winStreakBoosters));
    return chain;
}
