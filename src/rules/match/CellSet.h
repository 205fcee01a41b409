#pragma once

#include <algorithm>
#include <vector>

#include "foundation/types/Point.h"

// Cells of a board, each once, in the order in which they were added.
class CellSet {
public:
    CellSet(int sizeX, int sizeY)
        : sizeX_(sizeX), sizeY_(sizeY), contains_(static_cast<size_t>(sizeX) * static_cast<size_t>(sizeY)) {}

    const std::vector<Point>& Points() const { return points_; }
    bool Contains(Point p) const { return p.x >= 0 && p.x < sizeX_ && p.y >= 0 && p.y < sizeY_ && contains_[Index(p)]; }
    void Add(Point p) {
        if (contains_[Index(p)]) return;
        contains_[Index(p)] = true;
        points_.push_back(p);
    }
    void Remove(const std::vector<Point>& points) {
        for (Point p : points) contains_[Index(p)] = false;
        std::erase_if(points_, [this](Point p) { return !contains_[Index(p)]; });
    }
    void Clear() {
        for (Point p : points_) contains_[Index(p)] = false;
        points_.clear();
    }

    // How many cells follow this one in a row, step by step.
    int Run(Point from, Point step) const {
        int length = 0;
        for (Point p = from + step; Contains(p); p = p + step) ++length;
        return length;
    }

private:
    size_t Index(Point p) const {
        return static_cast<size_t>(p.x) * static_cast<size_t>(sizeY_) + static_cast<size_t>(p.y);
    }

    int sizeX_;
    int sizeY_;
    std::vector<bool> contains_;
    std::vector<Point> points_;
};
