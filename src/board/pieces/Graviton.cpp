/*
 * Moves a falling piece diagonally within the grid. A slide has to pass the geometry check, then
 * the rules against sliding back or into another piece's path, and last the check that the target
 * is empty; only then does the grid change.
 */
#include "board/pieces/Graviton.h"

#include "board/grid/GravityController.h"
#include "board/grid/GridNavigation.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "board/pieces/MoveWay.h"
#include "rules/level/Location.h"

bool Graviton::DownStairs(Point destination, const MoveWay* way) {
    Point gravity = (*Loc().gravityController)[element->point];
    Point position = element->point;
    if (destination != position + gravity.LeftDiagonal() && destination != position + gravity.RightDiagonal())
        return false;
    return !ForbiddenDownStairs(destination, way) && GotoPoint(destination);
}

// A piece doesn't slide back onto its own way, nor into a cell that another piece is about to fall into.
bool Graviton::ForbiddenDownStairs(Point position, const MoveWay* way) const {
    const GridNavigation& navigation = *Loc().gridNavigation;
    auto target = navigation.GetNaviPosition(position);
    if (!target) return true;
    // Within one component, a passed cell with index 4 bars index 4 and above, while 3 stays open.
    // Without a way nothing is barred here.
    for (int i = 0; way && i < way->Count(); ++i) {
        auto passed = navigation.GetNaviPosition((*way)[i].position);
        if (passed && passed->component == target->component && target->index >= passed->index) return true;
    }
    Point previous = navigation.FindPreviousPoint(position);
    if (!Loc().grid->Exist(previous)) return false;
    Ref<Element> above = (*Loc().grid)[previous];
    return above && above->graviton;
}

bool Graviton::Empty(Point point) {
    const LocationGrid& grid = *Loc().grid;
    return grid.Exist(point) && !grid[point];
}

bool Graviton::GotoPoint(Point destination) {
    if (!Empty(destination)) return false;
    Move(element->point, destination);
    return true;
}

void Graviton::Move(Point from, Point to) {
    LocationGrid& grid = *Loc().grid;
    // The piece is fetched before its old cell is cleared, and it never stands in two cells at
    // once.
    Ref<Element> piece = grid[from];
    grid.Set(from, nullptr);
    grid.Set(to, piece);
}
