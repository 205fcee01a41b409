// The finished picture is drawn on a texture, and that on a fine grid over the window. At each corner of the grid the
// water's height is the sum of all rings there; where it slopes, the corner shows a place a little further down the
// slope.

#include "engine/draw/ScreenDistortion.h"

#include <SDL_render.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include "engine/scene/Clock.h"
#include "engine/scene/FrameLoop.h"

namespace {

constexpr int kColumns = 64;
constexpr int kRows = 36;
constexpr int kWaveSamples = 256;
constexpr float kBend = 0.02f;  // how far a slope of 1 moves the picture, in window heights
constexpr float kSteepest = 2;  // also where rings meet
constexpr float kShine = 0.3f;  // of a slope; its third power counts, so that only steep water shines

struct Water {
    ScreenDistortion::Look look;
    std::array<float, kWaveSamples + 1> wave{};  // height of a ring, -1 to 1, from its front to its end
    std::array<ScreenDistortion::Drop, ScreenDistortion::kMostDrops> drops;
    size_t dropCount = 0;
    int64_t frame = -1;  // that the drops are for

    SDL_Texture* picture = nullptr;
    int width = 0;
    int height = 0;
    std::vector<float> heights;
    std::vector<SDL_Vertex> bent;
    std::vector<SDL_Vertex> shine;
    std::vector<int> indices;

    // At a point in window heights.
    float HeightAt(Vec2 point, float aspect) const {
        float sum = 0;
        for (size_t i = 0; i < dropCount; ++i) {
            const auto& drop = drops[i];
            float distance = (point - Vec2{drop.position.x * aspect, drop.position.y}).Length();
            float sample = (drop.time - distance / look.speed) * kWaveSamples;
            if (sample <= 0 || sample >= kWaveSamples) continue;
            auto whole = static_cast<size_t>(sample);
            sum += drop.strength * Lerp(wave[whole], wave[whole + 1], sample - static_cast<float>(whole));
        }
        return sum;
    }

    void Bend() {
        auto w = static_cast<float>(width);
        auto h = static_cast<float>(height);
        float aspect = w / h;
        Vec2 cell{aspect / kColumns, 1.f / kRows};
        // One corner more on each side, for the slopes at the edges.
        constexpr int kStride = kColumns + 3;
        heights.clear();
        for (int y = -1; y <= kRows + 1; ++y)
            for (int x = -1; x <= kColumns + 1; ++x)
                heights.push_back(HeightAt({static_cast<float>(x) * cell.x, static_cast<float>(y) * cell.y}, aspect));

        const Color& light = look.reflectionColor;
        bent.clear();
        shine.clear();
        for (int y = 0; y <= kRows; ++y) {
            for (int x = 0; x <= kColumns; ++x) {
                const float* here = &heights[static_cast<size_t>((y + 1) * kStride + x + 1)];
                Vec2 slope{(here[1] - here[-1]) / (2 * cell.x), (here[kStride] - here[-kStride]) / (2 * cell.y)};
                if (slope.Length() > kSteepest) slope = slope.Normalized() * kSteepest;
                Vec2 place{static_cast<float>(x) / kColumns, 1 - static_cast<float>(y) / kRows};
                Vec2 shown = place + Vec2{slope.x / aspect, -slope.y} * (kBend * look.refraction);
                SDL_FPoint at{place.x * w, place.y * h};
                bent.push_back({at, {255, 255, 255, 255}, {Clamp01(shown.x), Clamp01(shown.y)}});
                float alpha = look.reflection * light.a * std::pow(slope.Length() * kShine, 3.f);
                ByteColor glint = light.WithAlpha(alpha);
                shine.push_back({at, {glint.r, glint.g, glint.b, glint.a}, {}});
            }
        }
    }

    void MakeIndices() {
        for (int y = 0; y < kRows; ++y)
            for (int x = 0; x < kColumns; ++x)
                for (int corner : {0, 1, kColumns + 1, 1, kColumns + 2, kColumns + 1})
                    indices.push_back(y * (kColumns + 1) + x + corner);
    }

    void DropPicture() {
        if (picture) SDL_DestroyTexture(picture);
        picture = nullptr;
    }
};
Water water;

const bool kWaterReset = FrameLoop::OnReset([] { water.dropCount = 0; });

}  // namespace

void ScreenDistortion::SetLook(const Look& look) {
    water.look = look;
    for (int i = 0; i <= kWaveSamples; ++i)
        water.wave[static_cast<size_t>(i)] = look.waveform.Evaluate(static_cast<float>(i) / kWaveSamples) * 2 - 1;
}

void ScreenDistortion::SetDrops(std::span<const Drop> drops) {
    water.dropCount = std::min(drops.size(), kMostDrops);
    std::copy_n(drops.begin(), water.dropCount, water.drops.begin());
    water.frame = Clock::FrameCount();
}

bool ScreenDistortion::Active() { return water.dropCount > 0 && water.frame == Clock::FrameCount(); }

SDL_Texture* ScreenDistortion::BeginPicture(SDL_Renderer* card) {
    if (!Active()) {
        water.DropPicture();
        return nullptr;
    }
    int width = 0;
    int height = 0;
    SDL_GetRendererOutputSize(card, &width, &height);
    if (width != water.width || height != water.height) water.DropPicture();
    if (!water.picture) {
        water.picture = SDL_CreateTexture(card, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
        SDL_SetTextureScaleMode(water.picture, SDL_ScaleModeLinear);
        water.width = width;
        water.height = height;
    }
    // A card that can't do it shows the picture as it is.
    return water.picture && SDL_SetRenderTarget(card, water.picture) == 0 ? water.picture : nullptr;
}

void ScreenDistortion::ShowPicture(SDL_Renderer* card, SDL_Texture* picture) {
    SDL_SetRenderTarget(card, nullptr);
    if (water.indices.empty()) water.MakeIndices();
    water.Bend();
    auto draw = [&](SDL_Texture* texture, const std::vector<SDL_Vertex>& vertices) {
        SDL_RenderGeometry(card, texture, vertices.data(), static_cast<int>(vertices.size()), water.indices.data(),
                           static_cast<int>(water.indices.size()));
    };
    SDL_SetTextureBlendMode(picture, SDL_BLENDMODE_NONE);
    draw(picture, water.bent);
    SDL_SetRenderDrawBlendMode(card, SDL_BLENDMODE_BLEND);
    draw(nullptr, water.shine);
}

void ScreenDistortion::Forget() { water.DropPicture(); }
