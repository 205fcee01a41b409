/*
 * Creates the reactions, the goal list and the progress counters, so they exist as soon as a model
 * does.
 */
#include "board/model/LocModel.h"

#include "board/model/LocGoalsList.h"
#include "board/model/LocProgress.h"
#include "rules/match/ReactionsConfig.h"

LocModel::LocModel()
    : reactions(std::make_shared<ReactionsConfig>()),
      goals(std::make_shared<LocGoalsList>()),
      progress(std::make_shared<LocProgress>()) {}
LocModel::~LocModel() = default;
