#pragma once

#include <cstdint>
#include <memory>

#include "engine/base/Rect.h"

class FontFace;
class Texture;

// What a picture of a letter is for. An outline has no middle, so that it doesn't show through a letter that fades; a
// silhouette has one.
enum class GlyphKind : uint8_t { Letter, Outline, Silhouette };

// White pictures of letters on pages that fill up on demand.
class GlyphPages {
public:
    struct Glyph {
        std::shared_ptr<const Texture> page;  // none for what can't be seen
        Rect uv;                              // x and y are the upper left corner, as fractions of the page
        Rect area;                            // in pixels of the glyph, from the pen on the baseline
    };
    // `size` is one of those that PixelSize answers. The glyph is valid while Version stays the same.
    static const Glyph& Get(FontFace& face, char32_t symbol, int size, GlyphKind kind, int outline);
    // The size in which letters are made that are seen with so many pixels: there are few, so that a text that grows
    // doesn't need new letters in every frame.
    static int PixelSize(float seen);

    // Grows when all pages were dropped because there were too many.
    static uint32_t Version();
};
