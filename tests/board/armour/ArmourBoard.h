/*
 * Sets up a level in which armour can be tested without a real level layout. The constructor
 * replaces the grid, then builds navigation and gravity on it, and adds the handlers that hits
 * rely on. Tests then fill single cells with Put and look at the result with On and Progress.
 */
#pragma once

#include <string>
#include <vector>

#include "board/armour/BaseArmor.h"
#include "board/grid/GravityController.h"
#include "board/grid/GridNavigation.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/Score.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Element.h"
#include "engine/base/EnumNames.h"
#include "engine/scene/Resources.h"
#include "rules/RunningLevel.h"
#include "rules/turn/DelayedActionInvoker.h"

// A running level with an empty board of eight by eight cells, and pieces from their real templates.
struct ArmourBoard : RunningLevel {
    ArmourBoard() {
        Resources::AddRoot(ASSETS);
        // Comes before gravity, which is given this very grid.
        location->grid = std::make_shared<LocationGrid>(8, 8);
        std::vector<GridNavigationComponent> columns(8);
        // Each column lists its cells from y = 0 upwards, and gravity is directed down.
        for (int x = 0; x < 8; ++x)
            for (int y = 0; y < 8; ++y) columns[static_cast<size_t>(x)].Add({x, y});
        location->gridNavigation = std::make_shared<GridNavigation>(columns);
        location->gravityController = std::make_shared<GravityController>(location->grid, GravityDirection::Down);
        location->model->score = Bus().AddHandler<Score>();
        location->delayedActionInvoker = Bus().AddHandler<DelayedActionInvoker>();
    }

    Element& Put(ElementType type, Point point, Directions direction = Directions::Up,
                 ComplexElementType size = ComplexElementType::Null) {
        return *SpawnExtentions::SpawnAndAddElement(*location, type, point, 0, false, direction, size);
    }
    // Spawning gives the armour its usual hit points first; initialising it again replaces them.
    Element& Put(ElementType type, Point point, int hp) {
        Element& piece = Put(type, point);
        piece.armor->Initialize(hp);
        return piece;
    }
    // Both conditions are needed: a piece may have left its cell while still visible, and a cell
    // may by now hold another piece.
    bool On(Element& piece) { return piece.Object().Active() && (*location->grid)[piece.point] == &piece; }
    LocProgress& Progress() { return *location->model->progress; }
};
