/*
 * Collects pieces by walking the fall paths of one layer and filtering what stands there. The
 * searches by colour and decoration start from AllOn for the match layer and then strike out what
 * doesn't fit, which keeps the path order. Searches by type filter during the walk, and the one
 * without a layer repeats it for each searched layer. The fall paths and decorations belong to the
 * running level, so the grid passed in should be its own.
 */
#include "board/grid/SearchExtentions.h"

#include <algorithm>

#include "board/grid/LocationGrid.h"
#include "board/turn/LocContext.h"
#include "rules/level/DecoratorController.h"
#include "rules/level/Location.h"
#include "rules/match/InfectingExtentions.h"
#include "rules/match/MatchExtentions.h"

std::vector<Ref<Element>> SearchExtentions::AllOn(const LocationGrid& grid, Layer layer, bool includeInvisibles) {
    std::vector<Ref<Element>> all;
    // The slot is tested first, since a path cell may be empty on this layer.
    for (Point point : grid.GetEnumerable(layer))
        if (grid[point] && (includeInvisibles || !TestExtentions::IsInvisible(grid, point))) all.push_back(grid[point]);
    return all;
}

std::vector<Ref<Element>> SearchExtentions::FindElements(const LocationGrid& grid, std::vector<ElementType> types,
                                                         Layer layer) {
    std::vector<Ref<Element>> found;
    for (Point point : grid.GetEnumerable(layer)) {
        const Ref<Element>& one = grid[point];
        // The order of `types` has no effect on the result; the cells decide it.
        if (one && std::ranges::find(types, one->type) != types.end() && !TestExtentions::IsInvisible(grid, point))
            found.push_back(one);
    }
    return found;
}

std::vector<Ref<Element>> SearchExtentions::FindElements(const LocationGrid& grid, ElementType type, Layer layer) {
    return FindElements(grid, std::vector{type}, layer);
}

std::vector<Ref<Element>> SearchExtentions::FindElements(const LocationGrid& grid, std::vector<ElementType> types) {
    std::vector<Ref<Element>> found;
    for (Layer layer : kSearchedLayers)
        for (Ref<Element>& one : FindElements(grid, types, layer)) found.push_back(std::move(one));
    return found;
}

std::vector<Ref<Element>> SearchExtentions::FindColorfullElements(const LocationGrid& grid, bool includeBlocked) {
    std::vector<Ref<Element>> found = AllOn(grid, Layer::Match);
    std::erase_if(found, [&](const Ref<Element>& one) {
        // The blocker test runs only for coloured pieces, and only when blocked ones are unwanted.
        return !one->colorizer || (!includeBlocked && InfectingExtentions::HasBlocker(grid, one->point));
    });
    return found;
}

std::vector<Ref<Element>> SearchExtentions::FindElementsOfColor(const LocationGrid& grid, int color) {
    std::vector<Ref<Element>> found = AllOn(grid, Layer::Match);
    // The colour comes from the match rules rather than from the colorizer, so this can differ
    // from filtering FindColorfullElements by colour.
    std::erase_if(found, [&](const Ref<Element>& one) { return MatchExtentions::GetColor(grid, one->point) != color; });
    return found;
}

std::vector<Ref<Element>> SearchExtentions::FindDecorations(const LocationGrid& grid) {
    const DecoratorController& decorator = *LocContext::Loc().decoratorController;
    std::vector<Ref<Element>> found = AllOn(grid, Layer::Match);
    std::erase_if(found, [&](const Ref<Element>& one) { return decorator.HasDecoration(*one) != ElementType::Bubble; });
    return found;
}

std::vector<Point> SearchExtentions::FindEmptyCells(const LocationGrid& grid, Layer layer) {
    std::vector<Point> found;
    // Only the slot on this layer counts: a cell with a cover but no piece is empty on the match
    // layer.
    for (Point point : grid.GetEnumerable(layer))
        if (!grid[point]) found.push_back(point);
    return found;
}
