/*
 * Keeps textures that come from pixels or from a file and brings them to the graphics card when
 * asked. OnCard drives it all: a file is read and decoded on another thread, its pixels are
 * collected, the SDL texture is made, and then the changed rows are sent, for a file if need be
 * over several calls. Change adds to the same range of rows. A texture is in TexturesOnCard
 * exactly while it has an SDL texture, which the destructor and LeaveCard rely on.
 */
#include "engine/draw/Texture.h"

#include <SDL_render.h>

#include <algorithm>
#include <chrono>
#include <deque>
#include <fstream>
#include <string>
#include <unordered_set>
#include <utility>

#include "engine/base/Log.h"
#include "engine/draw/Drawing.h"

namespace {

constexpr int kBytesInAFrame = 4 << 20;  // that a picture sends to the card

// Runs on the reading thread, so it works on its own copies alone. Opening at the end lets tellg
// answer the size.
std::optional<Pixels> ReadPicture(const std::string& path) {
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    if (!file) return {};
    std::string content(static_cast<size_t>(file.tellg()), '\0');
    file.seekg(0);
    if (!file.read(content.data(), static_cast<std::streamsize>(content.size()))) return {};
    return Pixels::Decode(content);
}

std::unordered_set<const Texture*>& TexturesOnCard() {
    static auto* all = new std::unordered_set<const Texture*>;  // outlives every static picture
    return *all;
}

// Files that are made use of and may be drawn soon.
std::deque<std::weak_ptr<const Texture>>& TexturesAhead() {
    // Weak, so that waiting here keeps no texture alive.
    static std::deque<std::weak_ptr<const Texture>> all;
    return all;
}

size_t textureCount = 0;

}  // namespace

Texture::Texture(int width, int height) : width_(width), height_(height) { ++textureCount; }

size_t Texture::Count() { return textureCount; }

std::shared_ptr<Texture> Texture::FromPixels(Pixels pixels) {
    std::shared_ptr<Texture> texture(new Texture(pixels.width, pixels.height));
    // The path stays empty, which marks it as made from pixels: these are kept in memory, for
    // Change and for sending them again after LeaveCard.
    texture->pixels_ = std::move(pixels);
    return texture;
}

std::shared_ptr<Texture> Texture::FromFile(std::string path, int width, int height) {
    std::shared_ptr<Texture> texture(new Texture(width, height));
    texture->file_ = std::move(path);
    TexturesAhead().push_back(texture);
    return texture;
}

Texture::~Texture() {
    --textureCount;
    if (!onCard_) return;
    TexturesOnCard().erase(this);
    SDL_DestroyTexture(onCard_);
}

void Texture::LoadAhead() {
    auto& ahead = TexturesAhead();
    for (; !ahead.empty(); ahead.pop_front()) {
        auto next = ahead.front().lock();
        // Stops at the first that isn't ready, so the files ahead are read one after another.
        // Those that are gone, on the card or failed leave the queue.
        if (next && !next->OnCard(Arrival::Soon) && !next->failed_) return;
    }
}

// The next OnCard makes them anew: from the kept pixels, or by reading the file again.
void Texture::LeaveCard() {
    for (const Texture* texture : TexturesOnCard()) {
        SDL_DestroyTexture(texture->onCard_);
        texture->onCard_ = nullptr;
    }
    TexturesOnCard().clear();
}

void Texture::Change(int x, int y, const Pixels& part) {
    // A texture from a file is refused as well, since its pixels are dropped once they are on the
    // card.
    if (!file_.empty() || x < 0 || y < 0 || x + part.width > width_ || y + part.height > height_) {
        Log::Error("A part of {} x {} at ({}, {}) doesn't fit into a texture of {} x {}.", part.width, part.height, x,
                   y, width_, height_);
        return;
    }
    for (int row = 0; row < part.height; ++row)
        std::copy_n(part.bytes.begin() + ptrdiff_t{row} * part.width * 4, ptrdiff_t{part.width} * 4,
                    pixels_.bytes.begin() + (ptrdiff_t{y + row} * width_ + x) * 4);
    // One range covers all changes: rows 0 to 10 and then 50 to 60 make 0 to 60. The start goes
    // first, as the test needs the old end.
    changedFrom_ = changedTo_ > changedFrom_ ? std::min(changedFrom_, y) : y;
    changedTo_ = std::max(changedTo_, y + part.height);
}

void Texture::Ask() const {
    // Reads only once at a time, and not again after a failure.
    if (file_.empty() || onCard_ || failed_ || reading_.valid() || !pixels_.bytes.empty()) return;
    Pixels::PrepareDecoding();
    // A future from std::async waits when it is destroyed, so a texture that goes while its file
    // is read waits for the thread.
    reading_ = std::async(std::launch::async, &ReadPicture, file_);
}

SDL_Texture* Texture::OnCard(Arrival arrival) const {
    // Arrival::Soon doesn't wait and gets nullptr until all is there; otherwise this blocks until
    // the file is read and sends all rows at once.
    if (!onCard_ && !failed_ && TakePixels(arrival)) MakeOnCard();
    if (!onCard_ || changedTo_ <= changedFrom_) return onCard_;
    int rows = changedTo_ - changedFrom_;
    // At a width of 2048 a row has 8192 bytes, so 512 rows go at a time. At least one goes,
    // however wide it is.
    if (!file_.empty() && arrival == Arrival::Soon) rows = std::min(rows, std::max(1, kBytesInAFrame / (width_ * 4)));
    SDL_Rect part{0, changedFrom_, width_, rows};
    SDL_UpdateTexture(onCard_, &part, pixels_.bytes.data() + ptrdiff_t{changedFrom_} * width_ * 4, width_ * 4);
    changedFrom_ += rows;
    if (changedFrom_ < changedTo_) return nullptr;
    // The end must return to 0, as Change keeps the larger one: an old 60 would send rows up to 60
    // for a change in row 5.
    changedFrom_ = changedTo_ = 0;
    if (!file_.empty()) pixels_ = {};
    return onCard_;
}

// False: they aren't there yet.
bool Texture::TakePixels(Arrival arrival) const {
    Ask();
    if (!reading_.valid()) return true;
    if (arrival == Arrival::Soon && reading_.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        return false;
    std::optional<Pixels> read = reading_.get();
    // Another size than announced is refused, as the upload counts with width_ and height_. The
    // pixels then stay empty, and MakeOnCard marks the failure.
    if (read && read->width == width_ && read->height == height_)
        pixels_ = std::move(*read);
    else
        Log::Error("{}: no picture of {} x {} that can be read.", file_, width_, height_);
    return true;
}

void Texture::MakeOnCard() const {
    if (!pixels_.bytes.empty()) {
        onCard_ = SDL_CreateTexture(Drawing::Card(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width_, height_);
        if (!onCard_) Log::Error("No texture of {} x {}: {}", width_, height_, SDL_GetError());
    }
    failed_ = !onCard_;
    if (failed_) return;
    SDL_SetTextureScaleMode(onCard_, SDL_ScaleModeLinear);
    TexturesOnCard().insert(this);
    // A new SDL texture has no content yet, so all rows count as changed, even if some were sent
    // to an earlier one.
    changedFrom_ = 0;
    changedTo_ = height_;
}
