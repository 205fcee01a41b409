#pragma once

#include <vector>

constexpr int kLargestPage = 2048;

struct PixelSize {
    int width = 0, height = 0;
};

struct PackedPages {
    struct Place {
        int page = 0, x = 0, y = 0;
    };
    std::vector<PixelSize> pages;
    std::vector<Place> places;  // one per size that was asked for
};

// Places rectangles side by side on few and small pages. None may be larger than a page.
PackedPages PackPages(const std::vector<PixelSize>& sizes);
