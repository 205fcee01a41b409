/*
 * Keeps one value per cell in a single vector, column after column. Both look-ups go through
 * Index, which checks the bounds, and ResizeTo builds a second grid and moves it over this one.
 */
#pragma once

#include <algorithm>
#include <vector>

#include "engine/base/Error.h"
#include "foundation/types/Point.h"

// A value for each cell, whatever the layer. A look-up outside is an Error.
template <class T>
class Base2DGrid {
public:
    // Values are value-initialized, so numbers start at 0. Neither side of the size may be
    // negative, as Area casts them to size_t.
    explicit Base2DGrid(Point size) : size_(size), items_(Area(size)) {}

    Point Size() const { return size_; }
    bool Exist(Point p) const { return p.x >= 0 && p.x < size_.x && p.y >= 0 && p.y < size_.y; }

    T& operator[](Point p) { return items_[Index(p)]; }
    const T& operator[](Point p) const { return items_[Index(p)]; }

    // Keeps what fits; new cells begin empty.
    void ResizeTo(Point newSize) {
        Base2DGrid resized(newSize);
        // Stops at the smaller size on each axis, since a look-up outside either grid throws.
        for (int x = 0; x < std::min(size_.x, newSize.x); ++x)
            for (int y = 0; y < std::min(size_.y, newSize.y); ++y) resized[{x, y}] = (*this)[{x, y}];
        *this = std::move(resized);
    }

private:
    static size_t Area(Point size) { return static_cast<size_t>(size.x) * static_cast<size_t>(size.y); }
    size_t Index(Point p) const {
        if (!Exist(p)) throw Error(p.ToString() + " is outside the grid");
        // In a grid 3 wide and 4 high, {2, 1} is item 2 * 4 + 1 = 9.
        return static_cast<size_t>(p.x) * static_cast<size_t>(size_.y) + static_cast<size_t>(p.y);
    }

    Point size_;
    std::vector<T> items_;
};
