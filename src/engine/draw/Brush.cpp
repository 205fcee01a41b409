// Everything becomes triangles in pixels at once, in one long list. A batch is a stretch of it that goes to the card in
// one call: it ends where texture, blending or clipping changes. The lists keep their memory from frame to frame.

#include "engine/draw/Brush.h"

#include <SDL_render.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <tuple>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Texture.h"

struct Brush::Batches {
    struct Batch {
        std::shared_ptr<const Texture> texture;
        Blend blend;
        SDL_Rect clip;
        size_t firstVertex;
        size_t firstIndex;
        std::weak_ptr<const Texture> handedOn;  // the texture, which a frame of the past doesn't keep

        bool Repeats(const Batch& shown) const {
            return !texture.owner_before(shown.handedOn) && !shown.handedOn.owner_before(texture) &&
                   (!texture || texture->IsOnCard()) && blend == shown.blend && SDL_RectEquals(&clip, &shown.clip) &&
                   firstVertex == shown.firstVertex && firstIndex == shown.firstIndex;
        }
    };
    struct Lists {
        std::vector<Batch> batches;
        std::vector<SDL_Vertex> vertices;  // all that were ever needed at once; the used ones come first
        std::vector<int> indices;          // count from the first vertex of their batch
        size_t vertexCount = 0;
        size_t indexCount = 0;
    };
    Lists now;
    Lists shown;  // what was handed on last

    Rect view;
    float scale = 1;  // pixels per world unit
    std::vector<SDL_Rect> clips;
    SDL_FRect seen;  // the innermost clip

    Vec2 ToPixels(Vec2 world) const { return {(world.x - view.x) * scale, (view.Top() - world.y) * scale}; }

    bool Seen(float left, float top, float right, float bottom) const {
        return right > seen.x && left < seen.x + seen.w && bottom > seen.y && top < seen.y + seen.h;
    }

    void SetClip(const SDL_Rect& clip) {
        seen = {static_cast<float>(clip.x), static_cast<float>(clip.y), static_cast<float>(clip.w),
                static_cast<float>(clip.h)};
    }

    // Room for so many more, in a batch of that kind.
    [[gnu::always_inline]] size_t Reserve(const std::shared_ptr<const Texture>& texture, Blend blend, size_t moreVertices,
                   size_t moreIndices) {
        const auto& batches = now.batches;
        if (batches.empty() || batches.back().texture != texture || batches.back().blend != blend ||
            !SDL_RectEquals(&batches.back().clip, &clips.back()))
            BeginBatch(texture, blend);
        if (now.vertexCount + moreVertices > now.vertices.size() || now.indexCount + moreIndices > now.indices.size())
            Grow(moreVertices, moreIndices);
        return now.vertexCount - batches.back().firstVertex;
    }

    // Apart, since they are rare and Reserve is called for everything that is drawn.
    [[gnu::noinline]] void BeginBatch(const std::shared_ptr<const Texture>& texture, Blend blend) {
        now.batches.push_back({texture, blend, clips.back(), now.vertexCount, now.indexCount, {}});
    }
    [[gnu::noinline]] void Grow(size_t moreVertices, size_t moreIndices) {
        now.vertices.resize((now.vertexCount + moreVertices) * 2);
        now.indices.resize((now.indexCount + moreIndices) * 2);
    }

    SDL_Vertex* AddQuad(const std::shared_ptr<const Texture>& texture, Blend blend) {
        int first = static_cast<int>(Reserve(texture, blend, 4, 6));
        int* index = &now.indices[now.indexCount];
        for (int corner : {0, 1, 2, 0, 2, 3}) *index++ = first + corner;
        SDL_Vertex* vertex = &now.vertices[now.vertexCount];
        now.vertexCount += 4;
        now.indexCount += 6;
        return vertex;
    }

    // `area` lies in `world`; `uv` as in Picture.
    void AddPart(const std::shared_ptr<const Texture>& texture, const Rect& area, const Rect& uv, const Matrix& world,
                 SDL_Color color, Blend blend);
    void AddSlices(const Picture& picture, const Rect& area, const Matrix& world, SDL_Color color, Blend blend);
};

namespace {

// One direction of a picture with borders: three stretches. Borders shrink together when there is no room for both.
struct Slices {
    float at[4];
    float uv[4];
    int repeats = 1;  // of the pattern between the borders: as often as fits best, each time whole

    Slices(float start, float length, float pictureLength, float low, float high, float uvStart, float uvLength,
           bool isPattern) {
        float shrink = low + high > length ? length / (low + high) : 1;
        float cuts[4] = {start, start + low * shrink, start + length - high * shrink, start + length};
        float parts[4] = {0, low / pictureLength, 1 - high / pictureLength, 1};
        for (int i = 0; i < 4; ++i) {
            at[i] = cuts[i];
            uv[i] = uvStart + uvLength * parts[i];
        }
        float pattern = pictureLength - low - high;
        if (isPattern && pattern > 0) repeats = std::max(1, static_cast<int>(std::lround((at[2] - at[1]) / pattern)));
    }
    int Count(int slice) const { return slice == 1 ? repeats : 1; }
    float Length(int slice) const { return (at[slice + 1] - at[slice]) / static_cast<float>(Count(slice)); }
};

// SDL refuses a whole batch for one value outside.
float InTexture(float fraction) { return std::clamp(fraction, 0.f, 1.f); }

Uint8 ColorByte(float channel) { return static_cast<Uint8>(Clamp01(channel) * 255 + 0.5f); }

SDL_Color ToSdl(const Color& color) {
    if (color == Color::White()) return {255, 255, 255, 255};  // most pictures are shown as they are
    return {ColorByte(color.r), ColorByte(color.g), ColorByte(color.b), ColorByte(color.a)};
}

SDL_BlendMode ToSdl(Blend blend) {
    switch (blend) {
        case Blend::Add:
            return SDL_BLENDMODE_ADD;
        case Blend::Multiply:
            return SDL_BLENDMODE_MUL;
        case Blend::Normal:
            break;
    }
    return SDL_BLENDMODE_BLEND;
}

}  // namespace

void Brush::Batches::AddPart(const std::shared_ptr<const Texture>& texture, const Rect& area, const Rect& uv,
                             const Matrix& world, SDL_Color color, Blend blend) {
    Vec2 low = ToPixels(world.Point2(area.Position()));
    Vec2 right{world.xAxis.x * area.width * scale, -world.xAxis.y * area.width * scale};
    Vec2 up{world.yAxis.x * area.height * scale, -world.yAxis.y * area.height * scale};
    // The box around all four corners.
    float left = low.x + std::min(right.x, 0.f) + std::min(up.x, 0.f);
    float top = low.y + std::min(right.y, 0.f) + std::min(up.y, 0.f);
    if (!Seen(left, top, left + std::abs(right.x) + std::abs(up.x), top + std::abs(right.y) + std::abs(up.y))) return;

    SDL_Vertex* corner = AddQuad(texture, blend);
    float uvRight = uv.x + uv.width;
    float uvBottom = uv.y + uv.height;
    corner[0] = {{low.x, low.y}, color, {uv.x, uvBottom}};
    corner[1] = {{low.x + up.x, low.y + up.y}, color, {uv.x, uv.y}};
    corner[2] = {{low.x + up.x + right.x, low.y + up.y + right.y}, color, {uvRight, uv.y}};
    corner[3] = {{low.x + right.x, low.y + right.y}, color, {uvRight, uvBottom}};
}

void Brush::Batches::AddSlices(const Picture& picture, const Rect& area, const Matrix& world, SDL_Color color,
                               Blend blend) {
    const Picture::Border& border = picture.border;
    Slices across(area.x, area.width, picture.size.x, border.left, border.right, picture.uv.x, picture.uv.width,
                  picture.repeats);
    Slices upwards(area.y, area.height, picture.size.y, border.bottom, border.top, picture.uv.y + picture.uv.height,
                   -picture.uv.height, picture.repeats);
    for (int y = 0; y < 3; ++y) {
        for (int x = 0; x < 3; ++x) {
            Rect part{across.at[x], upwards.at[y], across.Length(x), upwards.Length(y)};
            if (part.width <= 0 || part.height <= 0 || (picture.repeats && x == 1 && y == 1)) continue;
            Rect uv{across.uv[x], upwards.uv[y + 1], across.uv[x + 1] - across.uv[x],
                    upwards.uv[y] - upwards.uv[y + 1]};
            for (int i = 0; i < across.Count(x) * upwards.Count(y); ++i) {  // along one side only
                AddPart(picture.texture, part, uv, world, color, blend);
                (x == 1 ? part.x : part.y) += x == 1 ? part.width : part.height;
            }
        }
    }
}

Brush::Batches& Brush::SharedBatches() {
    static Batches batches;
    return batches;
}

Brush::Brush(const Rect& view, Vec2 pixels) : batches_(SharedBatches()) {
    batches_.now.batches.clear();
    batches_.now.vertexCount = 0;
    batches_.now.indexCount = 0;
    batches_.view = view;
    batches_.scale = pixels.y / view.height;
    batches_.clips.assign(1, {0, 0, static_cast<int>(pixels.x), static_cast<int>(pixels.y)});
    batches_.SetClip(batches_.clips.back());
}

bool Brush::Repeats() const {
    const auto& [now, shown] = std::tie(batches_.now, batches_.shown);
    auto same = [](const auto& a, const auto& b, size_t count) {
        return std::memcmp(a.data(), b.data(), count * sizeof(a[0])) == 0;
    };
    return now.vertexCount == shown.vertexCount && now.indexCount == shown.indexCount &&
           std::ranges::equal(now.batches, shown.batches, &Batches::Batch::Repeats) &&
           same(now.vertices, shown.vertices, now.vertexCount) && same(now.indices, shown.indices, now.indexCount);
}

bool Brush::Finish(bool complete) {
    if (batches_.clips.size() > 1) Log::Error("{} clipping areas weren't ended.", batches_.clips.size() - 1);
    SDL_Renderer* card = Drawing::Card();
    auto& [batches, vertices, indices, vertexCount, indexCount] = batches_.now;
    for (const Batches::Batch& batch : batches)
        if (batch.texture) batch.texture->Ask();  // all at once
    auto arrival = complete ? Texture::Arrival::Now : Texture::Arrival::Soon;
    bool all = true;
    for (size_t i = 0; i < batches.size(); ++i) {
        Batches::Batch& batch = batches[i];
        bool last = i + 1 == batches.size();
        size_t vertexEnd = last ? vertexCount : batches[i + 1].firstVertex;
        size_t indexEnd = last ? indexCount : batches[i + 1].firstIndex;
        SDL_Texture* texture = batch.texture ? batch.texture->OnCard(arrival) : nullptr;
        if (batch.texture && !batch.texture->IsOnCard()) all = false;
        if (vertexEnd == batch.firstVertex || (batch.texture && !texture)) continue;
        if (texture)
            SDL_SetTextureBlendMode(texture, ToSdl(batch.blend));
        else
            SDL_SetRenderDrawBlendMode(card, ToSdl(batch.blend));
        SDL_RenderSetClipRect(card, &batch.clip);
        SDL_RenderGeometry(card, texture, &vertices[batch.firstVertex], static_cast<int>(vertexEnd - batch.firstVertex),
                           &indices[batch.firstIndex], static_cast<int>(indexEnd - batch.firstIndex));
    }
    SDL_RenderSetClipRect(card, nullptr);
    for (Batches::Batch& batch : batches) batch.handedOn = std::exchange(batch.texture, nullptr);
    std::swap(batches_.now, batches_.shown);
    return all;
}

void Brush::Draw(const Picture& picture, const Matrix& world, const Color& color, Blend blend) {
    if (color.a <= 0) return;
    Vec2 low = picture.part.Position() - picture.pivot * picture.size;
    batches_.AddPart(picture.texture, {low.x, low.y, picture.part.width, picture.part.height}, picture.uv, world,
                     ToSdl(color), blend);
}

void Brush::Draw(const Picture& picture, const Rect& area, const Matrix& world, const Color& color, Blend blend) {
    if (color.a <= 0 || picture.size.x <= 0 || picture.size.y <= 0) return;
    SDL_Color shown = ToSdl(color);
    if (!picture.border.Any()) {
        Vec2 stretch{area.width / picture.size.x, area.height / picture.size.y};
        Vec2 low = area.Position() + picture.part.Position() * stretch;
        Vec2 size = picture.part.Size() * stretch;
        batches_.AddPart(picture.texture, {low.x, low.y, size.x, size.y}, picture.uv, world, shown, blend);
        return;
    }
    batches_.AddSlices(picture, area, world, shown, blend);
}

void Brush::Quad(const std::shared_ptr<const Texture>& texture, const Vertex (&corners)[4], Blend blend) {
    static constexpr int kIndices[] = {0, 1, 2, 0, 2, 3};
    Triangles(texture, corners, kIndices, blend);
}

void Brush::Triangles(const std::shared_ptr<const Texture>& texture, std::span<const Vertex> vertices,
                      std::span<const int> indices, Blend blend) {
    if (vertices.empty() || indices.empty()) return;
    size_t first = batches_.Reserve(texture, blend, vertices.size(), indices.size());
    SDL_Vertex* out = &batches_.now.vertices[batches_.now.vertexCount];
    float left = INFINITY, top = INFINITY, right = -INFINITY, bottom = -INFINITY;
    for (const Vertex& vertex : vertices) {
        Vec2 at = batches_.ToPixels(vertex.position);
        left = std::min(left, at.x);
        right = std::max(right, at.x);
        top = std::min(top, at.y);
        bottom = std::max(bottom, at.y);
        *out++ = {{at.x, at.y}, ToSdl(vertex.color), {InTexture(vertex.uv.x), InTexture(vertex.uv.y)}};
    }
    if (!batches_.Seen(left, top, right, bottom)) return;
    int* index = &batches_.now.indices[batches_.now.indexCount];
    for (int corner : indices) *index++ = static_cast<int>(first) + corner;
    batches_.now.vertexCount += vertices.size();
    batches_.now.indexCount += indices.size();
}

void Brush::PushClip(const Rect& world) {
    Vec2 upperLeft = batches_.ToPixels({world.x, world.Top()});
    Vec2 lowerRight = batches_.ToPixels({world.Right(), world.y});
    // Rounded, so that areas that touch each other in the world do so on screen.
    int x = static_cast<int>(std::lround(upperLeft.x));
    int y = static_cast<int>(std::lround(upperLeft.y));
    SDL_Rect area{x, y, static_cast<int>(std::lround(lowerRight.x)) - x,
                  static_cast<int>(std::lround(lowerRight.y)) - y};
    SDL_Rect clip{};
    if (!SDL_IntersectRect(&area, &batches_.clips.back(), &clip)) clip.w = clip.h = 0;
    batches_.clips.push_back(clip);
    batches_.SetClip(clip);
}

void Brush::PopClip() {
    if (batches_.clips.size() < 2) {
        Log::Error("A clipping area was ended that hadn't begun.");
        return;
    }
    batches_.clips.pop_back();
    batches_.SetClip(batches_.clips.back());
}
