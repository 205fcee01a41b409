/*
 * Opens a font file through SDL_ttf and gives measures, kerning and pictures of its symbols. The
 * file is mapped into memory and two fonts read from it: one stays at a fixed large size for
 * measuring, the other changes its size and outline with each picture. Measures and kernings are
 * kept once found, while pictures are made anew on each call. Whoever needs a picture again has to
 * keep it.
 */
#include "engine/text/FontFace.h"

#include <SDL_ttf.h>
#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace {

// Measured at a size so large that whole pixels are exact enough.
constexpr int kMeasuredSize = 1000;

TTF_Font* Ttf(void* font) { return static_cast<TTF_Font*>(font); }

TTF_Font* OpenFace(const FontFile& file, int index) {
    if (!file.data) TTF_SetError("there is no such file");
    // The reader doesn't copy the bytes, so the mapping must outlive the font. The 1 in the next
    // call hands the reader over to the font, which closes it.
    SDL_RWops* reader = file.data ? SDL_RWFromConstMem(file.data, static_cast<int>(file.size)) : nullptr;
    TTF_Font* font = reader ? TTF_OpenFontIndexRW(reader, 1, kMeasuredSize, index) : nullptr;
    // Hinting would shift edges to whole pixels of this one size, and the measures are meant to
    // hold for all sizes.
    if (font) TTF_SetFontHinting(font, TTF_HINTING_NONE);
    return font;
}

}  // namespace

FontFile::FontFile(const std::string& path) {
    int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat facts{};
    // An empty file is left out because a mapping of length zero fails; data then stays null, as
    // for a missing file.
    if (file >= 0 && fstat(file, &facts) == 0 && facts.st_size > 0) {
        void* mapped = mmap(nullptr, static_cast<size_t>(facts.st_size), PROT_READ, MAP_PRIVATE, file, 0);
        if (mapped != MAP_FAILED) {
            data = mapped;
            size = static_cast<size_t>(facts.st_size);
        }
    }
    // The mapping stays valid without the descriptor.
    if (file >= 0) close(file);
}

FontFile::~FontFile() {
    if (data) munmap(data, size);
}

std::unique_ptr<FontFace> FontFace::Open(const std::string& file, int index) {
    // The library counts how often it was begun; each face ends it once.
    if (TTF_Init() != 0) {
        Log::Error("Fonts can't be used: {}", TTF_GetError());
        return nullptr;
    }
    static uint32_t lastId = 0;
    // From here on the destructor calls TTF_Quit, so the early return below also balances
    // TTF_Init.
    std::unique_ptr<FontFace> face(new FontFace(file));
    face->id_ = ++lastId;
    face->measured_ = OpenFace(face->file_, index);
    face->rendered_ = OpenFace(face->file_, index);
    if (!face->measured_ || !face->rendered_) {
        Log::Error("The font {} (face {}) can't be read: {}", file, index, TTF_GetError());
        return nullptr;
    }
    face->lineHeight_ = static_cast<float>(TTF_FontLineSkip(Ttf(face->measured_))) / kMeasuredSize;
    // Needs measured_ to be open already, since Measure reads from it.
    face->capitalHeight_ = face->Measure('H').ink.Top();
    return face;
}

// Both fonts go before the library ends, and before file_, which is unmapped after this body has
// run.
FontFace::~FontFace() {
    if (measured_) TTF_CloseFont(Ttf(measured_));
    if (rendered_) TTF_CloseFont(Ttf(rendered_));
    TTF_Quit();
}

bool FontFace::Has(char32_t symbol) const { return TTF_GlyphIsProvided32(Ttf(measured_), symbol) != 0; }

const FontFace::Measures& FontFace::Measure(char32_t symbol) {
    auto [known, isNew] = measures_.try_emplace(symbol);
    if (!isNew) return known->second;
    int left = 0, right = 0, bottom = 0, top = 0, advance = 0;
    TTF_GlyphMetrics32(Ttf(measured_), symbol, &left, &right, &bottom, &top, &advance);
    auto fraction = [](int pixels) { return static_cast<float>(pixels) / kMeasuredSize; };
    // The ink starts at its lower left corner: left 50, right 650, bottom -10 and top 700 become x
    // 0.05, y -0.01, width 0.6 and height 0.71.
    known->second = {fraction(advance),
                     {fraction(left), fraction(bottom), fraction(right - left), fraction(top - bottom)}};
    return known->second;
}

// The library tells only the old kind of kerning, which our fonts lack, but it uses the new kind when it measures a
// text: what a pair's width lacks is its kerning.
float FontFace::Kerning(char32_t left, char32_t right) {
    constexpr char32_t kFirstIdeograph = 0x2E80;  // from there on, letters keep their distance
    if (left >= kFirstIdeograph || right >= kFirstIdeograph) return 0;
    // The left symbol fills the upper half of the key, so "AV" and "VA" are kept apart. The 0
    // stored here stays when the text can't be measured or the difference is too small.
    auto [known, isNew] = kernings_.try_emplace(uint64_t{left} << 32 | right, 0.f);
    if (!isNew) return known->second;
    std::string pair;
    AppendSymbol(pair, left);
    AppendSymbol(pair, right);
    int width = 0;
    if (TTF_SizeUTF8(Ttf(measured_), pair.c_str(), &width, nullptr) != 0) return 0;
    const Measures& first = Measure(left);
    const Measures& second = Measure(right);
    // The width that the pair would have without kerning, including ink that sticks out before the
    // first pen position or past the last advance. With advances of 0.7 and 0.65 and no such ink
    // it is 1.35; a measured width of 1290 pixels then means a kerning of -0.06.
    float apart = first.advance + std::max(second.advance, second.ink.Right()) - std::min(0.f, first.ink.x);
    float kerning = static_cast<float>(width) / kMeasuredSize - apart;
    // Up to 2.5 pixels at the measured size count as rounding.
    if (std::abs(kerning) > 0.0025f) known->second = kerning;
    return known->second;
}

FontFace::Bitmap FontFace::Render(char32_t symbol, int size, int outline) {
    if (TTF_SetFontSize(Ttf(rendered_), size) != 0) return {};
    Bitmap letter = RenderStroke(symbol, 0);
    if (outline <= 0 || letter.alpha.empty()) return letter;

    // The stroke runs along the letter's edge and can leave its middle empty.
    Bitmap whole = RenderStroke(symbol, outline);
    // Both pictures count from the same pen position, so one pair of coordinates finds the same
    // spot in each. The larger alpha wins, which keeps the stroke's soft edge.
    for (int y = letter.top; y > letter.top - letter.height; --y)
        for (int x = letter.left; x < letter.left + letter.width; ++x)
            if (uint8_t* to = whole.At(x, y)) *to = std::max(*to, *letter.At(x, y));
    return whole;
}

FontFace::Bitmap FontFace::RenderStroke(char32_t symbol, int outline) {
    TTF_Font* font = Ttf(rendered_);
    // The font remembers its outline, so it is set each time, also back to 0.
    TTF_SetFontOutline(font, outline);
    int left = 0, right = 0, bottom = 0, top = 0, advance = 0;
    TTF_GlyphMetrics32(font, symbol, &left, &right, &bottom, &top, &advance);
    SDL_Surface* surface =
        right > left && top > bottom ? TTF_RenderGlyph32_Blended(font, symbol, {255, 255, 255, 255}) : nullptr;
    if (!surface) return {};

    // With an outline, the library's measures begin at the letter's own left edge and baseline, and its surface is made
    // larger to the left and above, too.
    Bitmap bitmap{left - outline, top - outline, right - left, top - bottom, {}};
    // Where the ink begins in the surface, whose rows count down from the ascent: with an ascent
    // of 40 and a top of 34 it is row 6. Ink left of the pen begins in column 0.
    int fromX = std::max(0, left);
    int fromY = std::max(0, TTF_FontAscent(font) - top);
    // Measures and surface can differ, so the copy is cut to what the surface holds, else it would
    // read past its end.
    bitmap.width = std::min(bitmap.width, surface->w - fromX);
    bitmap.height = std::min(bitmap.height, surface->h - fromY);
    if (bitmap.width > 0 && bitmap.height > 0) {
        bitmap.alpha.reserve(static_cast<size_t>(bitmap.width * bitmap.height));
        for (int y = 0; y < bitmap.height; ++y) {
            // The pitch is in bytes and may include padding, so the row is found before the
            // pointer turns into one to pixels.
            const auto* row = static_cast<const uint8_t*>(surface->pixels) + (y + fromY) * surface->pitch;
            const auto* pixel = reinterpret_cast<const uint32_t*>(row) + fromX;
            // Blended surfaces hold alpha in the top byte; the colour is white throughout and
            // isn't kept.
            for (int x = 0; x < bitmap.width; ++x) bitmap.alpha.push_back(static_cast<uint8_t>(pixel[x] >> 24));
        }
    }
    SDL_FreeSurface(surface);
    return bitmap;
}
