/*
 * Places children row by row in cells of a fixed size, with each row centred by itself and the
 * block of rows centred in the height. The number of columns must be above zero, since the code
 * divides by it.
 */
#include "shop/store/BoosterGrid.h"

#include <algorithm>

#include "engine/scene/ComponentType.h"

COMPONENT(BoosterGrid, LayoutGroup)
    .Field("cell", &BoosterGrid::cell)
    .Field("spacing", &BoosterGrid::spacing)
    .Field("columns", &BoosterGrid::columns);

float BoosterGrid::Length(int cells, LayoutAxis axis) const {
    bool isWidth = axis == LayoutAxis::Width;
    float gap = isWidth ? spacing.x : spacing.y;
    // Two cells of 80 with a gap of 10 take 170, as no gap follows the last.
    return static_cast<float>(cells) * ((isWidth ? cell.x : cell.y) + gap) - gap;
}

LayoutWish BoosterGrid::Wish(LayoutAxis axis) const {
    int count = static_cast<int>(Placed().size());
    int cells = axis == LayoutAxis::Width ? std::min(count, columns) : (count + columns - 1) / columns;
    // An empty grid would otherwise ask for minus one gap.
    float length = cells > 0 ? Length(cells, axis) : 0;
    return {length, length, 0};
}

void BoosterGrid::Apply(LayoutAxis axis) {
    bool isWidth = axis == LayoutAxis::Width;
    Vec2 room = Place().Size();
    int count = static_cast<int>(Placed().size());
    int rows = (count + columns - 1) / columns;
    for (int i = 0; i < count; ++i) {
        int row = i / columns;
        int inRow = std::min(columns, count - row * columns);
        float size = isWidth ? cell.x : cell.y;
        float free = isWidth ? room.x - Length(inRow, axis) : room.y - Length(rows, axis);
        float before = Length((isWidth ? i % columns : row) + 1, axis) - size;
        PlaceChild(*Placed()[static_cast<size_t>(i)], axis, free / 2 + before, size);
    }
}
