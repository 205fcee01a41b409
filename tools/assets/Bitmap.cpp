/*
 * Measures, shrinks, pads, loads and saves pictures held as four bytes a pixel. Colour and alpha
 * are kept apart throughout: colours are averaged by how visible they are, and transparent pixels
 * keep or get a colour that filtering can use.
 */
#include "Bitmap.h"

#include <stb_image.h>
#include <stb_image_write.h>

#include <algorithm>
#include <array>
#include <cstring>
#include <stdexcept>

bool Bitmap::IsOpaque() const {
    // Alpha is the fourth byte of each pixel, so the walk starts at 3.
    for (size_t i = 3; i < bytes.size(); i += 4) {
        if (bytes[i] != 255) return false;
    }
    return true;
}

PixelRect Bitmap::Visible() const {
    int left = width, top = height, right = -1, bottom = -1;
    for (int y = 0; y < height; y++) {
        for (int x = 0; x < width; x++) {
            if (At(x, y)[3] == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x);
            top = std::min(top, y);
            // Rows come in rising order, so the last one with something visible wins without a
            // comparison.
            bottom = y;
        }
    }
    // Still -1 when no pixel was visible. Otherwise both ends count: columns 2 to 5 give a width
    // of 5 - 2 + 1 = 4.
    if (right < 0) return {};
    return {left, top, right - left + 1, bottom - top + 1};
}

// Each step colours the ring of pixels that touch coloured ones, with the average of those
// neighbours, so `distance` is the width of the rim in pixels. Alpha stays 0.
void Bitmap::SpreadColours(int distance) {
    std::vector<uint8_t> coloured(size_t(width) * height);
    for (size_t i = 0; i < coloured.size(); i++) coloured[i] = bytes[i * 4 + 3] != 0;
    for (int step = 0; step < distance; step++) {
        // Neighbours are looked up in the state before the step. Otherwise a pixel just filled
        // would feed the next one, and a colour would run along a whole row in one step.
        const std::vector<uint8_t> before = coloured;
        for (int y = 0; y < height; y++) {
            for (int x = 0; x < width; x++) {
                if (before[size_t(y) * width + x]) continue;
                std::array<int, 3> sum{};
                int count = 0;
                for (int near_y = std::max(0, y - 1); near_y <= std::min(height - 1, y + 1); near_y++) {
                    for (int near_x = std::max(0, x - 1); near_x <= std::min(width - 1, x + 1); near_x++) {
                        if (!before[size_t(near_y) * width + near_x]) continue;
                        for (int channel = 0; channel < 3; channel++) sum[channel] += At(near_x, near_y)[channel];
                        count++;
                    }
                }
                if (count == 0) continue;
                for (int channel = 0; channel < 3; channel++) At(x, y)[channel] = uint8_t(sum[channel] / count);
                coloured[size_t(y) * width + x] = 1;
            }
        }
    }
}

Bitmap Bitmap::Half(const PixelRect& area) const {
    // Rounds up, so an area 5 wide gives 3 columns, and the last one reads column 4 twice.
    Bitmap half((area.width + 1) / 2, (area.height + 1) / 2);
    for (int y = 0; y < half.height; y++) {
        for (int x = 0; x < half.width; x++) {
            std::array<int, 4> sum{};
            std::array<int, 3> plain{};  // for what is transparent: its colour reaches into what isn't
            for (int corner = 0; corner < 4; corner++) {
                const uint8_t* from = At(area.x + std::min(2 * x + corner % 2, area.width - 1),
                                         area.y + std::min(2 * y + corner / 2, area.height - 1));
                for (int channel = 0; channel < 3; channel++) {
                    sum[channel] += from[channel] * from[3];
                    plain[channel] += from[channel];
                }
                sum[3] += from[3];
            }
            uint8_t* to = half.At(x, y);
            // Weighted by alpha, so transparent pixels don't tint the result. One opaque pixel
            // with red 255 among three transparent ones gives (65025 + 127) / 255 = 255, with
            // alpha (255 + 2) / 4 = 64.
            for (int channel = 0; channel < 3; channel++)
                to[channel] = uint8_t(sum[3] ? (sum[channel] + sum[3] / 2) / sum[3] : plain[channel] / 4);
            to[3] = uint8_t((sum[3] + 2) / 4);
        }
    }
    return half;
}

// The area's corner lands on x, y and the rim lies outside it, so the target needs `rim` more
// pixels on each side; At checks no bounds. For a width of 4 and a rim of 1 the columns read are
// 0, 0, 1, 2, 3, 3. Pixels are replaced, not blended.
void Bitmap::Paste(const Bitmap& from, const PixelRect& area, int x, int y, int rim) {
    for (int row = -rim; row < area.height + rim; row++) {
        for (int column = -rim; column < area.width + rim; column++) {
            const int fromX = area.x + std::clamp(column, 0, area.width - 1);
            const int fromY = area.y + std::clamp(row, 0, area.height - 1);
            std::memcpy(At(x + column, y + row), from.At(fromX, fromY), 4);
        }
    }
}

Bitmap Bitmap::Load(const fs::path& file) {
    int width = 0, height = 0;
    // The 4 asks for four channels whatever the file has, so the pixels fill `bytes` exactly.
    stbi_uc* pixels = stbi_load(file.c_str(), &width, &height, nullptr, 4);
    if (!pixels) throw std::runtime_error("not a picture: " + file.string());
    Bitmap bitmap(width, height);
    std::memcpy(bitmap.bytes.data(), pixels, bitmap.bytes.size());
    stbi_image_free(pixels);
    return bitmap;
}

void Bitmap::SavePng(const fs::path& file) const {
    if (!stbi_write_png(file.c_str(), width, height, 4, bytes.data(), width * 4)) {
        throw std::runtime_error("can't write " + file.string());
    }
}

void Bitmap::SaveJpg(const fs::path& file) const {
    constexpr int kQuality = 93;
    // JPEG has no alpha, so what was transparent shows its plain colour.
    if (!stbi_write_jpg(file.c_str(), width, height, 4, bytes.data(), kQuality)) {
        throw std::runtime_error("can't write " + file.string());
    }
}
