/*
 * Keeps pictures of letters on shared textures, so that text can be drawn from few of them. Get
 * looks a glyph up by face, symbol, size, outline and kind; when it is new, MakeGlyphs has the
 * face draw it and PutOnPage finds room and copies it there. Nothing is removed singly: once the
 * last allowed page has been begun, the first call of Version in a later frame drops everything.
 * Who keeps glyphs must compare Version's number and get them again when it has changed.
 */
#include "engine/text/GlyphPages.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <unordered_map>
#include <vector>

#include "engine/draw/Texture.h"
#include "engine/scene/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "engine/text/FontFace.h"

namespace {

constexpr int kPageSize = 1024;
// At 4 bytes a pixel, twelve pages take 48 MiB. It isn't a hard limit: within a frame more may be
// added.
constexpr size_t kMostPages = 12;
constexpr int kLargestGlyph = 256;

struct GlyphKey {
    // The face's number rather than its address, which a later face could get again.
    uint32_t face;
    char32_t symbol;
    uint16_t size;
    uint8_t outline;
    GlyphKind kind;
    bool operator==(const GlyphKey&) const = default;
};
struct GlyphKeyHash {
    size_t operator()(const GlyphKey& key) const {
        uint64_t high = uint64_t{key.face} << 32 | key.symbol;
        // Size, outline and kind have bits of their own here, so different keys differ before they
        // are mixed.
        uint64_t low = uint64_t{key.size} << 16 | uint64_t{key.outline} << 8 | static_cast<uint64_t>(key.kind);
        return static_cast<size_t>((high * 0x9E3779B97F4A7C15u ^ low) * 0xD6E8FEB86659FD93u >> 16);
    }
};

// Letters stand in rows as high as their first one.
struct GlyphRow {
    int top;
    int height;
    int used;
};
struct GlyphPage {
    std::shared_ptr<Texture> texture;
    std::vector<GlyphRow> rows;
    int used = 0;

    bool Place(int width, int height, int& x, int& y) {
        // A row takes heights from three quarters of its own up to all of it: one of 40 takes 30
        // to 40. Lower letters would waste too much of it.
        for (GlyphRow& row : rows)
            if (height <= row.height && height * 4 >= row.height * 3 && row.used + width <= kPageSize) {
                x = row.used;
                y = row.top;
                row.used += width;
                return true;
            }
        // Just the height is checked for a new row; the caller must make sure that the width fits
        // a page.
        if (used + height > kPageSize) return false;
        x = 0;
        y = used;
        rows.push_back({used, height, width});
        used += height;
        return true;
    }
};

struct GlyphStock {
    std::unordered_map<GlyphKey, GlyphPages::Glyph, GlyphKeyHash> glyphs;
    std::vector<GlyphPage> pages;
    uint32_t version = 1;
    int64_t fullSince = -1;  // the frame in which the last allowed page was begun
};
GlyphStock& Stock() {
    static GlyphStock stock;
    return stock;
}

void DropGlyphs() {
    Stock().glyphs.clear();
    Stock().pages.clear();
    Stock().fullSince = -1;
    // Tells those who keep glyphs that their places on the pages are void.
    ++Stock().version;
}
[[maybe_unused]] const bool kGlyphReset = FrameLoop::OnReset(&DropGlyphs);

// Takes the middle out of a letter's silhouette, up to a pixel from its edge: the letter itself covers that.
void CutMiddle(FontFace::Bitmap& whole, FontFace::Bitmap letter) {
    auto solid = [&letter](int x, int y) {
        const uint8_t* alpha = letter.At(x, y);
        return alpha && *alpha == 255;
    };
    for (int y = letter.top; y > letter.top - letter.height; --y)
        for (int x = letter.left; x < letter.left + letter.width; ++x) {
            // All four neighbours must be solid too, and what lies outside the letter isn't: of a
            // solid square of 3 by 3 pixels, just the centre is cleared.
            bool middle = solid(x, y) && solid(x - 1, y) && solid(x + 1, y) && solid(x, y - 1) && solid(x, y + 1);
            if (uint8_t* pixel = middle ? whole.At(x, y) : nullptr) *pixel = 0;
        }
}

// An outline that nearly closes the eye of a 4 leaves a speck that looks like a fault: closes those.
void CloseSpecks(FontFace::Bitmap& whole, int size) {
    // At size 60 holes of up to 24 pixels are closed; below size 13 this is 0 and none are.
    const size_t speck = static_cast<size_t>(size * size / 150);
    std::vector<bool> known(whole.alpha.size());
    std::vector<int> hole;
    // Collects each connected area of pixels that aren't fully solid, with `hole` serving as both
    // the result and the queue. Half-clear edge pixels belong to the area, so closing it leaves no
    // pale ring. An area that reaches the picture's border is the outside and stays.
    for (int start = 0; start < whole.width * whole.height; ++start) {
        bool open = false;
        hole.clear();
        auto visit = [&](int x, int y) {
            if (x < 0 || y < 0 || x >= whole.width || y >= whole.height) {
                open = true;
                return;
            }
            auto at = static_cast<size_t>(y * whole.width + x);
            if (known[at] || whole.alpha[at] == 255) return;
            known[at] = true;
            hole.push_back(static_cast<int>(at));
        };
        visit(start % whole.width, start / whole.width);
        for (size_t i = 0; i < hole.size(); ++i) {
            int x = hole[i] % whole.width, y = hole[i] / whole.width;
            visit(x - 1, y);
            visit(x + 1, y);
            visit(x, y - 1);
            visit(x, y + 1);
        }
        if (open || hole.size() > speck) continue;
        for (int at : hole) whole.alpha[static_cast<size_t>(at)] = 255;
    }
}

// With a clear pixel on all sides, so that letters don't mix when the page is filtered.
Pixels Framed(const FontFace::Bitmap& bitmap) {
    Pixels pixels{bitmap.width + 2, bitmap.height + 2, {}};
    // Clear pixels are white too, else filtering would mix a dark rim into the letters' edges.
    pixels.bytes.assign(static_cast<size_t>(pixels.width * pixels.height) * 4, 255);
    for (size_t i = 3; i < pixels.bytes.size(); i += 4) pixels.bytes[i] = 0;
    for (int y = 0; y < bitmap.height; ++y)
        for (int x = 0; x < bitmap.width; ++x)
            pixels.bytes[static_cast<size_t>((y + 1) * pixels.width + x + 1) * 4 + 3] =
                bitmap.alpha[static_cast<size_t>(y * bitmap.width + x)];
    return pixels;
}

std::shared_ptr<Texture> NewPage() {
    Pixels pixels{kPageSize, kPageSize, {}};
    pixels.bytes.assign(static_cast<size_t>(kPageSize * kPageSize) * 4, 255);
    for (size_t i = 3; i < pixels.bytes.size(); i += 4) pixels.bytes[i] = 0;
    return Texture::FromPixels(std::move(pixels));
}

GlyphPages::Glyph PutOnPage(const FontFace::Bitmap& bitmap) {
    Pixels pixels = Framed(bitmap);
    // A space, or a picture too large for a page even when empty, yields a glyph without a
    // texture. It is stored like the others, so it isn't drawn again.
    if (bitmap.alpha.empty() || pixels.width > kPageSize || pixels.height > kPageSize) return {};
    auto& pages = Stock().pages;
    int x = 0, y = 0;
    auto page =
        std::ranges::find_if(pages, [&](GlyphPage& one) { return one.Place(pixels.width, pixels.height, x, y); });
    if (page == pages.end()) {
        pages.push_back({NewPage(), {}, 0});
        page = pages.end() - 1;
        page->Place(pixels.width, pixels.height, x, y);
        // Compares for equality, so that pages added later in the same frame don't move the mark.
        if (pages.size() == kMostPages) Stock().fullSince = Clock::FrameCount();
    }
    page->texture->Change(x, y, pixels);

    auto share = [](int of) { return static_cast<float>(of) / kPageSize; };
    auto width = static_cast<float>(pixels.width), height = static_cast<float>(pixels.height);
    // The place on the page as shares of its size, then the place around the pen, a pixel wider on
    // each side. A letter with left 3, top 30 and height 40 gets x 2, y -11 and height 42.
    return {page->texture,
            {share(x), share(y), share(pixels.width), share(pixels.height)},
            {static_cast<float>(bitmap.left - 1), static_cast<float>(bitmap.top + 1) - height, width, height}};
}

// What outlines a letter usually goes with its silhouette, and drawing the stroke takes longest by far: both are made.
void MakeGlyphs(FontFace& face, GlyphKey key) {
    FontFace::Bitmap whole = face.Render(key.symbol, key.size, key.outline);
    if (key.kind == GlyphKind::Letter || key.outline <= 0) {
        Stock().glyphs.emplace(key, PutOnPage(whole));
        return;
    }
    CloseSpecks(whole, key.size);
    key.kind = GlyphKind::Silhouette;
    // Stored before the middle is cut out, since both kinds come from the same picture.
    Stock().glyphs.emplace(key, PutOnPage(whole));
    if (!whole.alpha.empty()) CutMiddle(whole, face.Render(key.symbol, key.size));
    key.kind = GlyphKind::Outline;
    Stock().glyphs.emplace(key, PutOnPage(whole));
}

}  // namespace

const GlyphPages::Glyph& GlyphPages::Get(FontFace& face, char32_t symbol, int size, GlyphKind kind, int outline) {
    GlyphKey key{face.Id(), symbol, static_cast<uint16_t>(size), static_cast<uint8_t>(std::clamp(outline, 0, 255)),
                 kind};
    // The returned reference outlives later additions to the map, but not the dropping of all
    // glyphs.
    auto known = Stock().glyphs.find(key);
    if (known == Stock().glyphs.end()) {
        MakeGlyphs(face, key);
        known = Stock().glyphs.find(key);
    }
    return known->second;
}

int GlyphPages::PixelSize(float seen) {
    // Each a fifth larger than the one before it.
    static const auto kSizes = [] {
        std::array<int, 17> sizes{};
        // From 16 to 256, doubling every four steps: 16, 19, 23, 27, 32 and so on.
        for (size_t i = 0; i < sizes.size(); ++i)
            sizes[i] = static_cast<int>(std::lround(kLargestGlyph * std::pow(2.0, (static_cast<double>(i) - 16) / 4)));
        return sizes;
    }();
    // The next size up, so that letters are shrunk rather than blown up: 70 gives 76. Above 256
    // the largest has to do.
    auto size = std::ranges::lower_bound(kSizes, seen, {}, [](int one) { return static_cast<float>(one); });
    return size == kSizes.end() ? kLargestGlyph : *size;
}

// Only between frames: within one, everybody's letters must stay.
uint32_t GlyphPages::Version() {
    // When the last page was begun in frame 500, calls in that frame change nothing and the first
    // one in frame 501 drops the glyphs.
    if (Stock().fullSince >= 0 && Stock().fullSince < Clock::FrameCount()) DropGlyphs();
    return Stock().version;
}
