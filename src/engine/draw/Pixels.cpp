/*
 * Turns PNG and JPG files into rows of RGBA bytes and back, by way of SDL surfaces. Decoding reads
 * the size from the file's header first and refuses what doesn't fit, before SDL_image reserves
 * memory for the picture. Encoding lets SDL_image write to a stream whose callbacks append to a
 * std::string. A failure comes back as no value or as an empty text.
 */
#include "engine/draw/Pixels.h"

#include <SDL_image.h>

#include <memory>

#include "engine/base/Log.h"

namespace {

// Larger pictures are no use to the game, and their sender may just want to fill the memory.
constexpr int kLongestSide = 8192;
constexpr int64_t kMostPixels = 4096 * 4096;

using SurfacePtr = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

struct PictureSize {
    int width = 0;
    int height = 0;
    // A side of 0 doesn't fit, so the empty size that SizeOfPng and SizeOfJpg answer for a broken
    // header is refused too. 8192 x 2048 just fits, 8192 x 2049 doesn't.
    bool Fits() const {
        return width > 0 && height > 0 && width <= kLongestSide && height <= kLongestSide &&
               int64_t{width} * height <= kMostPixels;
    }
};

// 00 00 01 00 gives 256. Four bytes from 80 00 00 00 up come out negative, which Fits refuses.
int BigEndian(std::string_view bytes) {
    unsigned number = 0;
    for (char byte : bytes) number = number << 8 | static_cast<uint8_t>(byte);
    return static_cast<int>(number);
}

bool IsPng(std::string_view file) { return file.starts_with("\x89PNG\r\n\x1a\n"); }
bool IsJpg(std::string_view file) { return file.starts_with("\xff\xd8\xff"); }

PictureSize SizeOfPng(std::string_view file) {
    if (file.size() < 24 || file.substr(12, 4) != "IHDR") return {};
    return {BigEndian(file.substr(16, 4)), BigEndian(file.substr(20, 4))};
}

// The size stands in the first "start of frame" among the segments.
PictureSize SizeOfJpg(std::string_view file) {
    // Starts behind the two bytes of the start marker. With at + 9 inside the file, the reads
    // below, up to at + 8, are too.
    for (size_t at = 2; at + 9 <= file.size() && file[at] == '\xff';) {
        auto kind = static_cast<uint8_t>(file[at + 1]);
        if (kind == 0xff) {  // padding
            ++at;
            continue;
        }
        // The three kinds left out lie in the range but start no frame.
        bool startsFrame = kind >= 0xc0 && kind <= 0xcf && kind != 0xc4 && kind != 0xc8 && kind != 0xcc;
        // The height stands before the width.
        if (startsFrame) return {BigEndian(file.substr(at + 7, 2)), BigEndian(file.substr(at + 5, 2))};
        // The length counts its own two bytes but not the marker's: a segment at 2 with length 16
        // is followed by one at 20.
        at += 2 + static_cast<size_t>(BigEndian(file.substr(at + 2, 2)));
    }
    return {};
}

// The surface must be RGBA32. Its pitch may be more than width * 4, so the rows are copied one by
// one, without the padding.
Pixels CopyRows(const SDL_Surface& surface) {
    Pixels pixels{surface.w, surface.h, {}};
    size_t row = static_cast<size_t>(surface.w) * 4;
    pixels.bytes.reserve(row * static_cast<size_t>(surface.h));  // pages are large: they aren't filled twice
    for (int y = 0; y < surface.h; ++y) {
        const auto* from = static_cast<const uint8_t*>(surface.pixels) + static_cast<ptrdiff_t>(y) * surface.pitch;
        pixels.bytes.insert(pixels.bytes.end(), from, from + row);
    }
    return pixels;
}

// Lets SDL write into a text.
size_t SDLCALL AppendToText(SDL_RWops* stream, const void* data, size_t size, size_t count) {
    static_cast<std::string*>(stream->hidden.unknown.data1)->append(static_cast<const char*>(data), size * count);
    return count;
}
// Writing only appends, so the position is always the size. Asking for it works, a real move is
// refused with -1.
Sint64 SDLCALL TellText(SDL_RWops* stream, Sint64 offset, int from) {
    auto size = static_cast<Sint64>(static_cast<std::string*>(stream->hidden.unknown.data1)->size());
    return offset == 0 && from != RW_SEEK_SET ? size : -1;
}

// Needs width * height * 4 bytes. The surface borrows them and the stream points at the local
// text, so neither may outlive the call.
template <class Save>
std::string Encode(const Pixels& pixels, const Save& save) {
    std::string file;
    if (pixels.width <= 0 || pixels.height <= 0) return file;
    SurfacePtr surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(pixels.bytes.data()), pixels.width,
                                                          pixels.height, 32, pixels.width * 4, SDL_PIXELFORMAT_RGBA32),
                       &SDL_FreeSurface);
    SDL_RWops* stream = SDL_AllocRW();
    stream->type = SDL_RWOPS_UNKNOWN;
    stream->hidden.unknown.data1 = &file;
    stream->size = [](SDL_RWops* self) { return TellText(self, 0, RW_SEEK_END); };
    stream->seek = &TellText;
    stream->read = nullptr;
    stream->write = &AppendToText;
    stream->close = nullptr;
    bool saved = surface && save(surface.get(), stream) == 0;
    // Frees the stream's struct alone. The save functions are told with 0 not to close it, as it
    // has no close callback.
    SDL_FreeRW(stream);
    if (!saved) Log::Error("A picture of {} x {} can't be encoded: {}", pixels.width, pixels.height, SDL_GetError());
    return saved ? file : std::string();
}

}  // namespace

void Pixels::PrepareDecoding() {
    static const int kReady = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    (void)kReady;
}

std::optional<Pixels> Pixels::Decode(std::string_view file) {
    bool png = IsPng(file);
    if (!png && !IsJpg(file)) return {};
    if (!(png ? SizeOfPng(file) : SizeOfJpg(file)).Fits()) return {};
    // The stream reads the caller's bytes in place, so it is closed only after loading.
    SDL_RWops* stream = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    SurfacePtr raw(png ? IMG_LoadPNG_RW(stream) : IMG_LoadJPG_RW(stream), &SDL_FreeSurface);
    SDL_RWclose(stream);
    if (!raw) return {};
    // CopyRows needs four bytes a pixel; a JPG, which has no alpha, takes the way through the
    // conversion.
    if (raw->format->format == SDL_PIXELFORMAT_RGBA32) return CopyRows(*raw);
    SurfacePtr surface(SDL_ConvertSurfaceFormat(raw.get(), SDL_PIXELFORMAT_RGBA32, 0), &SDL_FreeSurface);
    if (!surface) return {};
    return CopyRows(*surface);
}

std::string Pixels::EncodePng() const {
    return Encode(*this, [](SDL_Surface* surface, SDL_RWops* to) { return IMG_SavePNG_RW(surface, to, 0); });
}

std::string Pixels::EncodeJpg(int quality) const {
    return Encode(*this, [&](SDL_Surface* surface, SDL_RWops* to) { return IMG_SaveJPG_RW(surface, to, 0, quality); });
}
