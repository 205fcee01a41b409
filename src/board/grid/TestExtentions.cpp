/*
 * Answers yes-or-no questions about cells from what stands on their layers, changing nothing.
 */
#include "board/grid/TestExtentions.h"

#include "board/grid/LocationGrid.h"
#include "board/pieces/EInput.h"
#include "board/pieces/Element.h"

bool TestExtentions::IsInvisible(const LocationGrid& grid, Point point) {
    const Ref<Element>& fore = grid[point.ToLayer(Layer::Fore)];
    const Ref<Element>& match = grid[point.ToLayer(Layer::Match)];
    // A hole on one of the two layers isn't enough; both must hold one.
    return fore && match && fore->type == ElementType::Empty && match->type == ElementType::Empty;
}

bool TestExtentions::CanSwipe(const LocationGrid& grid, Point from, Point to) {
    return CanSwipe(grid, from) && CanSwipe(grid, to) && !grid.IsEmpty(from) && !grid.IsEmpty(to);
}

bool TestExtentions::CanSwipe(const LocationGrid& grid, Point point) {
    // Contains comes first because reading a slot off the board throws. A cover rules out the
    // swipe whatever its type.
    if (!grid.Contains(point) || grid[point.ToLayer(Layer::Blocker)]) return false;
    const Ref<EInput>& input = grid[point]->input;
    return input && input->swipeEnabled;
}
