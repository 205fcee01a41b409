/*
 * Keeps a flat list of references to tiles and compares them by address, not by cell. Add doesn't
 * look for duplicates, while Remove drops every entry of the given tile.
 */
#pragma once

#include <algorithm>
#include <vector>

#include "effects/field/CellBackCellView.h"

// The tiles of the running level's field.
class BackCellsGrid {
public:
    const std::vector<Ref<CellBackCellView>>& Cells() const { return cells_; }
    void Add(CellBackCellView& cell) { cells_.emplace_back(cell); }
    void Remove(const CellBackCellView& cell) {
        std::erase_if(cells_, [&](const Ref<CellBackCellView>& one) { return one == &cell; });
    }
    bool Contains(const CellBackCellView& cell) const {
        return std::ranges::any_of(cells_, [&](const Ref<CellBackCellView>& one) { return one == &cell; });
    }

private:
    std::vector<Ref<CellBackCellView>> cells_;
};
