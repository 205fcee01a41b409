#pragma once

#include <cstdint>
#include <vector>

#include "Files.h"

struct PixelRect {
    int x = 0, y = 0, width = 0, height = 0;  // from the upper left
};

// Rows from the top, red, green, blue and alpha; straight alpha.
struct Bitmap {
    int width = 0;
    int height = 0;
    std::vector<uint8_t> bytes;

    Bitmap() = default;
    Bitmap(int width, int height) : width(width), height(height), bytes(size_t(width) * height * 4) {}

    uint8_t* At(int x, int y) { return &bytes[(size_t(y) * width + x) * 4]; }
    const uint8_t* At(int x, int y) const { return &bytes[(size_t(y) * width + x) * 4]; }
    bool IsOpaque() const;
    PixelRect Visible() const;  // the smallest area outside which nothing shows; empty when nothing shows at all

    // Gives transparent pixels next to visible ones their colour, so that linear filtering doesn't draw dark rims.
    void SpreadColours(int distance);
    // An area at half its size. Where it ends within a pixel, its last row or column counts twice.
    Bitmap Half(const PixelRect& area) const;
    // Copies an area of another bitmap here, and repeats its outermost pixels around it.
    void Paste(const Bitmap& from, const PixelRect& area, int x, int y, int rim);

    static Bitmap Load(const fs::path& file);
    void SavePng(const fs::path& file) const;
    void SaveJpg(const fs::path& file) const;
};
