/*
 * Builds the level's navigation from its data, then walks each path in it to tell the pipes which
 * points come before and after them. The navigation must be stored first, because the refresh
 * reads it back from the level, and the decor grid must already hold the pipes.
 */
#include "rules/builders/InitGridNavigationCommand.h"

#include <algorithm>
#include <optional>

#include "board/armour/Pipe.h"
#include "board/grid/GridNavigation.h"
#include "board/grid/NavigationExtensions.h"
#include "effects/field/DecorGrid.h"
#include "effects/view/ViewGroup.h"
#include "rules/level/Location.h"

Routine InitGridNavigationCommand::Execute() {
    Loc().gridNavigation = std::make_shared<GridNavigation>(NavigationExtensions::GetGridNavigation(*levelData_));
    RefreshPipes();
    co_return;
}

void InitGridNavigationCommand::RefreshPipes() {
    std::vector<Pipe*> pipes = Loc().view->decorGrid->FindAssembliesOfType<Pipe>();
    for (const GridNavigationComponent& path : Loc().gridNavigation->Components()) {
        std::vector<Point> points = path.GetAllPoints();
        // On a path A, B, C a pipe at B gets A and C, while one at A gets no previous point.
        for (size_t i = 0; i < points.size(); ++i) {
            auto pipe = std::ranges::find_if(pipes, [&](const Pipe* one) { return one->point == points[i]; });
            if (pipe == pipes.end()) continue;
            (*pipe)->Refresh(i > 0 ? std::optional(points[i - 1]) : std::nullopt,
                             i + 1 < points.size() ? std::optional(points[i + 1]) : std::nullopt);
        }
    }
}
