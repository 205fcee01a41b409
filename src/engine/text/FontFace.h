#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/base/Rect.h"

// In memory as it is on disk: reading it letter by letter takes as long as drawing the letters.
struct FontFile {
    explicit FontFile(const std::string& path);
    ~FontFile();
    FontFile(const FontFile&) = delete;
    FontFile& operator=(const FontFile&) = delete;

    void* data = nullptr;  // none when it can't be read
    size_t size = 0;
};

// One face of a font file. Measures are fractions of the font size, from the pen on the baseline; pictures of letters
// are made in any size.
class FontFace {
public:
    // None, with a log line, when the file holds no such face.
    static std::unique_ptr<FontFace> Open(const std::string& file, int index);
    ~FontFace();
    FontFace(const FontFace&) = delete;
    FontFace& operator=(const FontFace&) = delete;

    uint32_t Id() const { return id_; }  // never used twice
    float LineHeight() const { return lineHeight_; }
    float CapitalHeight() const { return capitalHeight_; }

    bool Has(char32_t symbol) const;
    struct Measures {
        float advance = 0;
        Rect ink;
    };
    const Measures& Measure(char32_t symbol);
    float Kerning(char32_t left, char32_t right);  // added between the two

    struct Bitmap {
        int left = 0;  // of the upper left corner, in pixels from the pen; upwards positive
        int top = 0;
        int width = 0;
        int height = 0;
        std::vector<uint8_t> alpha;

        // The pixel right of and below that point; none outside.
        uint8_t* At(int x, int y) {
            int column = x - left, row = top - y;
            bool inside = column >= 0 && row >= 0 && column < width && row < height;
            return inside ? &alpha[static_cast<size_t>(row * width + column)] : nullptr;
        }
    };
    // The letter in a size of so many pixels, made thicker on all sides by `outline` pixels.
    Bitmap Render(char32_t symbol, int size, int outline = 0);

private:
    explicit FontFace(const std::string& file) : file_(file) {}
    Bitmap RenderStroke(char32_t symbol, int outline);

    const FontFile file_;
    uint32_t id_ = 0;
    void* measured_ = nullptr;  // the same face twice, since changing its size costs what it has cached
    void* rendered_ = nullptr;
    float lineHeight_ = 0;
    float capitalHeight_ = 0;
    std::unordered_map<char32_t, Measures> measures_;
    std::unordered_map<uint64_t, float> kernings_;
};
