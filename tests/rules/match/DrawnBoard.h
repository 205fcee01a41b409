/*
 * Turns rows of text into a playable level, so that a test can show its board as a picture. The
 * constructor sets up the grid and the handlers on the location first, then draws the cells column
 * by column from the bottom, and last builds the navigation from the columns it gathered on the
 * way. Afterwards a test can add pieces with Put, look them up with At and question the match
 * logic through Core.
 */
#pragma once

#include <string>
#include <vector>

#include "board/grid/GravityController.h"
#include "board/grid/GridNavigation.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/model/Score.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Element.h"
#include "engine/scene/Resources.h"
#include "rules/RunningLevel.h"
#include "rules/level/Flow.h"
#include "rules/level/RestrictionsController.h"
#include "rules/match/MatchCore.h"
#include "rules/turn/RandomController.h"

// A running level on a board that is written down, the upper row first. Digits are simple pieces of that colour.
//   r c a f *  bombs: row, column, area, fly, colour      #  a hole      m  a movable blocker      .  nothing
struct DrawnBoard : RunningLevel {
    explicit DrawnBoard(const std::vector<std::string>& rows) {
        Resources::AddRoot(ASSETS);
        int width = static_cast<int>(rows.front().size());
        int height = static_cast<int>(rows.size());
        location->grid = std::make_shared<LocationGrid>(width, height);
        location->gravityController = std::make_shared<GravityController>(location->grid, GravityDirection::Down);
        location->model->score = Bus().AddHandler<Score>();
        location->flow->random = Bus().AddHandler<RandomController>();
        location->flow->restrictions = Bus().AddHandler<RestrictionsController>();
        std::vector<GridNavigationComponent> columns;
        for (int x = 0; x < width; ++x) {
            GridNavigationComponent& column = columns.emplace_back();
            for (int y = 0; y < height; ++y) {
                // The upper row is written first but y grows upwards, so the row index is turned
                // over: with three rows, y = 0 reads rows[2]. The width comes from the first row
                // alone, so there must be at least one row and none may be shorter than the first.
                char drawn = rows[static_cast<size_t>(height - 1 - y)][static_cast<size_t>(x)];
                // A hole is left out of the navigation column but is still drawn; a dot is part of
                // the column and stays without a piece.
                if (drawn != '#') column.Add({x, y});
                Draw(drawn, {x, y});
            }
        }
        location->gridNavigation = std::make_shared<GridNavigation>(columns);
    }

    Element& Put(ElementType type, Point point, int color = 0) {
        return *SpawnExtentions::SpawnAndAddElement(*location, type, point, color);
    }
    // A point given as {x, y} means the match layer; covers and backgrounds need their layer
    // named.
    Element* At(Point point) { return (*location->grid)[point].Get(); }
    MatchCore& Core() { return *location->core; }

private:
    void Draw(char drawn, Point point) {
        using enum ElementType;
        static const std::vector<std::pair<char, ElementType>> kinds = {{'r', RowBomb},   {'c', ColumnBomb},
                                                                        {'a', AreaBomb},  {'f', FlyBomb},
                                                                        {'*', ColorBomb}, {'m', MovableBlocker}};
        // The digit becomes the colour number: '7' - '0' is 7. Bombs and blockers below get the
        // default colour 0.
        if (drawn >= '0' && drawn <= '9') Put(Simple, point, drawn - '0');
        if (drawn == '#') Put(Empty, point.ToLayer(Layer::Fore));
        for (auto [letter, type] : kinds)
            if (letter == drawn) Put(type, point);
    }
};
