/*
 * Adds up points for one move against the goals of the running level that are still open. The
 * constructor gathers those goals once, and the caller then reports the matches, explosions and
 * new bombs the move makes. Matches and explosions go cell by cell through Hit, which asks Worth
 * about the pieces there and remembers the cell, so that one reached in several ways counts once.
 * Spread cloth and new bombs are added straight to the total. The board is only read, so an object
 * no longer fits once the board has changed.
 */
#include "robot/MoveWorth.h"

#include <algorithm>

#include "board/armour/TriggerArmor.h"
#include "board/config/ElementTypeMap.h"
#include "board/grid/DirectionsConfig.h"
#include "board/grid/GridNavigation.h"
#include "board/grid/LocationGrid.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "board/pieces/Bombs.h"
#include "board/pieces/Colorizer.h"
#include "rules/level/DecoratorController.h"
#include "rules/level/Location.h"
#include "rules/match/InfectingExtentions.h"

namespace {

// Only the proportions matter: three pieces of a wanted colour give 4.8, slightly more than one
// goal piece at 4.
constexpr float kGoalPiece = 4;
constexpr float kGoalColour = 1.6f;
constexpr float kBelowFish = 2.5f;

// A match beside it opens it.
bool FeelsTouch(const Element& piece) {
    // On the blocker layer all but BlockerLock open. On the match layer it is what has no colour
    // and is neither a bomb nor a drop-down.
    if (piece.point.layer == Layer::Blocker) return piece.type != ElementType::BlockerLock;
    return piece.point.layer == Layer::Match && !piece.colorizer && !ElementTypeMap::IsBomb(piece.type) &&
           !ElementTypeMap::IsDropDown(piece.type);
}

// A piece whose armour is already triggered brings its goal nothing more, so Worth leaves it out.
bool IsLit(const Element& piece) {
    auto* light = dynamic_cast<const TriggerArmor*>(piece.armor.Get());
    return light && light->IsTriggered();
}

}  // namespace

MoveWorth::MoveWorth() {
    // A goal at 5 of 5 is left out, one at 4 of 5 is kept.
    for (const Ref<IGoal>& goal : Loc().model->goals->goals)
        if (goal->Current() < goal->total) goals_.push_back(goal);
}

void MoveWorth::AddMatch(const std::vector<Point>& cells) {
    if (Wants(ElementType::BackgroundInfection)) SpreadCloth(cells);
    for (Point cell : cells) Hit(cell);
    // Neighbours that belong to the match were hit just before, so touching them adds nothing.
    for (Point cell : cells)
        for (Point side : DirectionsConfig::kDirections) Touch(cell + side);
}

void MoveWorth::AddExplosion(const std::vector<Point>& cells) {
    for (Point cell : cells) Hit(cell);
}

// A bomb that is itself a goal earns the goal's points on top: a worth of 3 becomes 7.
void MoveWorth::AddNewBomb(ElementType type, float worth) { total_ += worth + (Wants(type) ? kGoalPiece : 0); }

// What covers a goal's piece is as good as the piece.
void MoveWorth::Hit(Point cell) {
    const LocationGrid& grid = *Loc().grid;
    // Cells off the field are turned away before they are remembered; a cell already in the set
    // ends here.
    if (!grid.IsOnField(cell) || !hit_.insert(cell).second) return;
    // Pieces on all layers count, so a wanted cover over a wanted colour gives 4 + 1.6 = 5.6.
    for (const Ref<Element>& piece : grid.GetAllElementsAtXY(cell)) total_ += Worth(*piece);
    if (IsBelowFish(cell)) total_ += kBelowFish;
}

void MoveWorth::Touch(Point cell) {
    const LocationGrid& grid = *Loc().grid;
    if (!grid.IsOnField(cell)) return;
    // One piece that feels the touch is enough for the whole cell to be hit.
    if (std::ranges::any_of(grid.GetAllElementsAtXY(cell), [](const auto& piece) { return FeelsTouch(*piece); }))
        Hit(cell);
}

void MoveWorth::SpreadCloth(const std::vector<Point>& cells) {
    auto knitted = [](Point cell) { return InfectingExtentions::HasInfector(*Loc().grid, cell); };
    auto count = std::ranges::count_if(cells, knitted);
    // Cloth spreads only from a cell that has it: four cells with one knitted give 3 × 4 = 12, and
    // none or all knitted give 0.
    if (count > 0) total_ += kGoalPiece * static_cast<float>(std::ssize(cells) - count);
}

float MoveWorth::Worth(const Element& piece) const {
    // A drop-down counts only while its armour is locked; hitting a free one brings nothing.
    if (ElementTypeMap::IsDropDown(piece.type)) return Wants(piece.type) && piece.armor->isLocked ? kGoalPiece : 0;
    if (piece.type == ElementType::Simple) {
        bool wanted = std::ranges::any_of(goals_, [&](const auto& goal) { return goal->CountsPiece(piece); });
        bool bubble = Loc().decoratorController->HasDecoration(piece) == ElementType::Bubble;
        return (wanted ? kGoalColour : 0) + (bubble && Wants(ElementType::Bubble) ? kGoalPiece : 0);
    }
    bool hides =
        (piece.type == ElementType::Jelly || piece.type == ElementType::Snow) && Wants(ElementType::BackCollectable);
    // Jelly and snow also count when they aren't goals themselves, as long as BackCollectable is
    // one.
    return hides || (Wants(piece.type) && !IsLit(piece)) ? kGoalPiece : 0;
}

bool MoveWorth::Wants(ElementType type) const {
    // A goal of LinearBombs is met by any directed bomb, so its target needn't equal the type.
    return std::ranges::any_of(goals_, [type](const Ref<IGoal>& goal) {
        return goal->Target() == type ||
               (goal->Target() == ElementType::LinearBombs && DirectedBomb::IsDirectedType(type));
    });
}

bool MoveWorth::IsBelowFish(Point cell) const {
    const GridNavigation& ways = *Loc().gridNavigation;
    auto place = ways.GetNaviPosition(cell);
    if (!place) return false;
    const std::vector<Point>& way = ways.Components()[static_cast<size_t>(place->component)].points;
    // Starts one past the cell itself and looks along the rest of its path. One wanted drop-down
    // is enough, and more of them don't raise the bonus.
    return std::any_of(way.begin() + place->index + 1, way.end(), [this](Point above) {
        const Ref<Element>& piece = (*Loc().grid)[above];
        return piece && ElementTypeMap::IsDropDown(piece->type) && Wants(piece->type);
    });
}
