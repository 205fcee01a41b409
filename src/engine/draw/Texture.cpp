#include "engine/draw/Texture.h"

#include <SDL_render.h>

#include <algorithm>
#include <optional>
#include <unordered_set>
#include <utility>

#include "engine/base/Log.h"
#include "engine/draw/Drawing.h"
#include "engine/scene/Resources.h"

namespace {

std::unordered_set<const Texture*>& TexturesOnCard() {
    static auto* all = new std::unordered_set<const Texture*>;  // outlives every static picture
    return *all;
}

}  // namespace

Texture::Texture(int width, int height) : width_(width), height_(height) {}

std::shared_ptr<Texture> Texture::FromPixels(Pixels pixels) {
    std::shared_ptr<Texture> texture(new Texture(pixels.width, pixels.height));
    texture->pixels_ = std::move(pixels);
    return texture;
}

std::shared_ptr<Texture> Texture::FromFile(std::string name, int width, int height) {
    std::shared_ptr<Texture> texture(new Texture(width, height));
    texture->file_ = std::move(name);
    return texture;
}

Texture::~Texture() {
    if (!onCard_) return;
    TexturesOnCard().erase(this);
    SDL_DestroyTexture(onCard_);
}

void Texture::LeaveCard() {
    for (const Texture* texture : TexturesOnCard()) {
        SDL_DestroyTexture(texture->onCard_);
        texture->onCard_ = nullptr;
    }
    TexturesOnCard().clear();
}

void Texture::Change(int x, int y, const Pixels& part) {
    if (pixels_.bytes.empty() || x < 0 || y < 0 || x + part.width > width_ || y + part.height > height_) {
        Log::Error("A part of {} x {} at ({}, {}) doesn't fit into a texture of {} x {}.", part.width, part.height, x,
                   y, width_, height_);
        return;
    }
    for (int row = 0; row < part.height; ++row)
        std::copy_n(part.bytes.begin() + ptrdiff_t{row} * part.width * 4, ptrdiff_t{part.width} * 4,
                    pixels_.bytes.begin() + (ptrdiff_t{y + row} * width_ + x) * 4);
    changedFrom_ = changedTo_ > changedFrom_ ? std::min(changedFrom_, y) : y;
    changedTo_ = std::max(changedTo_, y + part.height);
}

SDL_Texture* Texture::OnCard() const {
    if (!onCard_ && !failed_) Upload();
    if (onCard_ && changedTo_ > changedFrom_) {
        SDL_Rect rows{0, changedFrom_, width_, changedTo_ - changedFrom_};
        SDL_UpdateTexture(onCard_, &rows, pixels_.bytes.data() + ptrdiff_t{changedFrom_} * width_ * 4, width_ * 4);
        changedFrom_ = changedTo_ = 0;
    }
    return onCard_;
}

void Texture::Upload() const {
    std::optional<Pixels> read;
    if (!file_.empty()) {
        auto content = Resources::ReadFile(file_);
        read = content ? Pixels::Decode(*content) : std::nullopt;
        if (!read) Log::Error("{}: no picture that can be read.", file_);
    }
    const Pixels& source = read ? *read : pixels_;
    if (!source.bytes.empty())
        onCard_ = SDL_CreateTexture(Drawing::Card(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, source.width,
                                    source.height);
    failed_ = !onCard_;
    if (failed_) {
        if (!source.bytes.empty()) Log::Error("No texture of {} x {}: {}", source.width, source.height, SDL_GetError());
        return;
    }
    SDL_UpdateTexture(onCard_, nullptr, source.bytes.data(), source.width * 4);
    SDL_SetTextureScaleMode(onCard_, SDL_ScaleModeLinear);
    TexturesOnCard().insert(this);
    changedFrom_ = changedTo_ = 0;
}
