#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// A picture in memory: rows from the top, four bytes a pixel (red, green, blue, alpha; straight alpha).
struct Pixels {
    int width = 0;
    int height = 0;
    std::vector<uint8_t> bytes;

    static void PrepareDecoding();                               // before the first Decode outside the main thread
    static std::optional<Pixels> Decode(std::string_view file);  // PNG or JPG; none when it is neither, or too large
    std::string EncodePng() const;
    std::string EncodeJpg(int quality = 90) const;
};
