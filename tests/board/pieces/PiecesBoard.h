/*
 * Prepares a board of eight by eight cells on which pieces can fall, be tapped and be matched,
 * without loading a level. The constructor fills in the parts of the location that the armour
 * board doesn't set, and the tests then put pieces on it with Simple or the inherited Put. Tests
 * read positions through PositionOf, in the same local units as Point::ToVector.
 */
#pragma once

#include <memory>
#include <vector>

#include "board/armour/ArmourBoard.h"
#include "board/grid/GravityController.h"
#include "board/grid/GridNavigation.h"
#include "board/grid/GridTimeTable.h"
#include "board/model/Completion.h"
#include "board/model/LocGoalsList.h"
#include "board/model/Painter.h"
#include "board/model/SpawnRestrictions.h"
#include "board/pieces/EInput.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "effects/view/CellErrorView.h"
#include "effects/view/CellSelectorView.h"
#include "rules/level/Flow.h"
#include "rules/turn/RandomController.h"

// The same, with columns to fall in, moves left, and a selector for the player's taps.
struct PiecesBoard : ArmourBoard {
    PiecesBoard() {
        // Each column lists its cells from the bottom, y 0, to the top, y 7. New pieces enter at y
        // 8, one cell above the board.
        std::vector<GridNavigationComponent> columns(8);
        for (int x = 0; x < 8; ++x) {
            for (int y = 0; y < 8; ++y) columns[x].points.push_back({x, y});
            columns[x].passablePoints.resize(8);
            columns[x].spawnPoint = Point{x, 8};
        }
        location->gridNavigation = std::make_shared<GridNavigation>(columns);
        location->gravityController = std::make_shared<GravityController>(location->grid, GravityDirection::Down);
        location->model->gridTimeTable = std::make_shared<GridTimeTable>(Point{8, 8});
        // The turns are set before Completion receives them, so the counter and the limit of 10
        // agree from the start.
        Progress().turns.SetValue(10);
        location->model->completion = Bus().AddHandler<Completion>();
        location->model->completion->Initialize(Progress().turns, 10, CompletionType::TurnBased);
        location->flow->random = Bus().AddHandler<RandomController>();
        location->model->goals = std::make_shared<LocGoalsList>();
        location->model->painter = Bus().AddHandler<Painter>();
        // Simple pieces have colour 0 unless a test says otherwise, and that is one of these five.
        location->model->painter->Initialize({0, 1, 2, 3, 4});
        location->model->spawnRestrictions = std::make_shared<SpawnRestrictions>();
        location->view->selectorView = Pool().GetObject<CellSelectorView>("Prefabs/Elements/CellSelector");
        location->view->cellErrorView = Pool().GetObject<CellErrorView>("Prefabs/Elements/CellErrorView");
    }

    PoolsCache& Pool() { return *location->view->elementsPool; }
    // Spawns the piece and puts it on the grid in one step, so its point is set when the test gets
    // it. The reference remains valid only as long as the piece's object does.
    Element& Simple(Point point, int color = 0) {
        return *SpawnExtentions::SpawnAndAddElement(*location, ElementType::Simple, point, color);
    }
};

inline Vec3 PositionOf(const Element& piece) { return piece.Place().LocalPosition(); }
