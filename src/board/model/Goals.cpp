/*
 * Works out how far each goal has come from the counters in the level's progress. Most goals look
 * their counter up whenever Current is called, so nothing has to be kept in step. The goal for
 * swapped bombs instead sums its counters in OnStep and answers with that sum until the next step.
 */
#include "board/model/Goals.h"

#include <algorithm>
#include <set>

#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/pieces/Bombs.h"
#include "board/pieces/Colorizer.h"
#include "rules/level/Location.h"
#include "rules/match/ReactionsConfig.h"

float IGoal::Progress() const {
    // A goal that asks for nothing counts as done, which also avoids dividing by zero. The cap is
    // needed because Current can overshoot: 12 of 10 gives 1, not 1.2.
    return total == 0 ? 1 : std::min(1.f, static_cast<float>(Current()) / static_cast<float>(total));
}

void RemoveSimpleGoal::Initialize(int goalColor, int goalTotal) {
    color = goalColor;
    total = goalTotal;
}

int RemoveSimpleGoal::Current() const { return Loc().model->progress->totalDestroyedColors.Total(color); }

bool RemoveSimpleGoal::CountsPiece(const Element& piece) const {
    return piece.type == ElementType::Simple && piece.colorizer && piece.colorizer->Color() == color;
}

void RemoveByTypeGoal::Initialize(ElementType goalElement, int goalTotal) {
    type = goalElement;
    total = goalTotal;
}

int RemoveByTypeGoal::Current() const {
    const auto& destroyed = Loc().model->progress->totalDestroyedElements;
    // Column and row bombs are counted apart, so a goal for line bombs adds both: 3 columns and 2
    // rows make 5.
    if (type != ElementType::LinearBombs) return destroyed.Total(type);
    return destroyed.Total(ElementType::ColumnBomb) + destroyed.Total(ElementType::RowBomb);
}

bool RemoveByTypeGoal::CountsPiece(const Element& piece) const {
    return piece.type == type || (type == ElementType::LinearBombs && DirectedBomb::IsDirectedType(piece.type));
}

void SwipeBombsGoal::Initialize(ElementType firstType, ElementType secondType, int goalTotal) {
    type1 = firstType;
    type2 = secondType;
    total = goalTotal;
}

void SwipeBombsGoal::OnStep() {
    auto bothWays = [](ElementType type) {
        return DirectedBomb::IsDirectedType(type) ? std::vector{type, DirectedBomb::GetOtherType(type)}
                                                  : std::vector{type};
    };
    const LocModel& model = *Loc().model;
    // Two line bombs give four ordered pairs, and several may lead to the same command. The set
    // keeps each command once, so its total isn't added twice.
    std::set<const GyperExplosionCommand*> commands;
    for (ElementType first : bothWays(type1))
        for (ElementType second : bothWays(type2)) commands.insert(model.reactions->FindGyperCommand({first, second}));
    // The totals cover the whole level, so the sum starts from zero at each step.
    current_ = 0;
    for (const GyperExplosionCommand* command : commands)
        current_ += model.progress->totalExecutedGyperReactions.Total(command);
}

void TriggersGoal::Initialize(ElementType goalElement, int goalTotal) {
    elementType = goalElement;
    total = goalTotal;
}

int TriggersGoal::Current() const { return Loc().model->progress->totalTriggeredElements.Total(elementType); }
