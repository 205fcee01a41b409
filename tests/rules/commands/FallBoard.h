/*
 * Sets up the parts of a location that gravity needs, lets the pieces fall and turns the board
 * back into text. The constructor fills in the controller, the time table, the painter and one
 * navigation column for each x; Fall queues a GravityCommand and steps until the queue is idle;
 * Rows draws the result in the same form as the input, so a test can compare the two.
 */
#pragma once

#include <string>
#include <vector>

#include "board/grid/GravityController.h"
#include "board/grid/GridTimeTable.h"
#include "board/model/Painter.h"
#include "board/model/SpawnRestrictions.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/ETweener.h"
#include "rules/commands/GravityCommand.h"
#include "rules/match/DrawnBoard.h"
#include "rules/turn/DelayedActionInvoker.h"

// A drawn board on which pieces fall down. B is a piece that stays where it is, + one that has come in.
struct FallBoard : DrawnBoard {
    explicit FallBoard(const std::vector<std::string>& rows, bool refilled = false) : DrawnBoard(rows) {
        const LocationGrid& grid = *location->grid;
        location->delayedActionInvoker = Bus().AddHandler<DelayedActionInvoker>();
        location->gravityController = std::make_shared<GravityController>(location->grid, GravityDirection::Down);
        location->model->gridTimeTable = std::make_shared<GridTimeTable>(Point{grid.SizeX(), grid.SizeY()});
        location->model->painter = Bus().AddHandler<Painter>();
        // New pieces get only colours 6 and 7, which is how Rows knows them. A piece drawn with 6
        // or more would therefore read as one that has come in.
        location->model->painter->Initialize({6, 7});
        for (int i = 0; i < 100; ++i) location->model->painter->tipsColors.push_back(6 + i % 2);  // without matches
        location->model->spawnRestrictions = std::make_shared<SpawnRestrictions>();
        location->model->spawnRestrictions->Initialize(1);
        std::vector<GridNavigationComponent> columns(static_cast<size_t>(grid.SizeX()));
        for (int x = 0; x < grid.SizeX(); ++x) {
            GridNavigationComponent& column = columns[static_cast<size_t>(x)];
            for (int y = 0; y < grid.SizeY(); ++y) {
                // Cells are added from the bottom up, as y grows.
                column.Add({x, y});
                if (Drawn(rows, {x, y}) == 'B') Put(ElementType::SimpleBlocker, {x, y});
            }
            // New pieces start one row above the top cell. Without a spawn point the column is
            // never refilled.
            if (refilled) column.spawnPoint = Point{x, grid.SizeY()};
        }
        location->gridNavigation = std::make_shared<GridNavigation>(columns);
    }

    void Fall(bool simulation = false) {
        Queue().Add(std::make_shared<GravityCommand>(simulation), StepQueuePriority::Automatch);
        // Gives up after 600 frames, so a queue that never gets idle does not hang the test.
        // Callers who care ask the queue afterwards.
        for (int i = 0; i < 600 && Queue().IsQueueBusy(); ++i) Frames(1);
    }

    std::vector<std::string> Rows() const {
        const LocationGrid& grid = *location->grid;
        std::vector<std::string> rows;
        // The top row comes first, as in the drawing.
        for (int y = grid.SizeY() - 1; y >= 0; --y) {
            std::string& row = rows.emplace_back();
            for (int x = 0; x < grid.SizeX(); ++x) {
                const Ref<Element>& piece = grid[{x, y}];
                // A piece without a colorizer gets -1 and is drawn as B, whatever its type.
                int color = piece && piece->colorizer ? piece->colorizer->Color() : -1;
                row += !piece ? '.' : color < 0 ? 'B' : color >= 6 ? '+' : static_cast<char>('0' + color);
            }
        }
        return rows;
    }

private:
    static char Drawn(const std::vector<std::string>& rows, Point p) {
        // The last string is row 0: of three rows, y = 2 reads the first.
        return rows[rows.size() - 1 - static_cast<size_t>(p.y)][static_cast<size_t>(p.x)];
    }
};
