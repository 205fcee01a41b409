// Everything becomes quads in pixels at once, in one long list. A batch is a stretch of it that goes to the card in one
// call: it ends where texture, blending or clipping changes. The lists keep their memory from frame to frame.

#include "engine/draw/Brush.h"

#include <SDL_render.h>

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstring>
#include <span>
#include <tuple>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Texture.h"

namespace {

// x and y at once, since corners of quads are most of what is reckoned here.
using Pair [[gnu::vector_size(8)]] = float;

Pair ToPair(Vec2 v) { return {v.x, v.y}; }
// Depth is dropped: nothing here sorts by z, and quads are drawn in the order they were added.
Pair ToPair(const Vec3& v) { return {v.x, v.y}; }

// What is seen of a Matrix.
struct Flat {
    Pair xAxis;
    Pair yAxis;
    Pair origin;
};
Flat ToFlat(const Matrix& world) { return {ToPair(world.xAxis), ToPair(world.yAxis), ToPair(world.origin)}; }

SDL_FPoint ToSdl(Pair pixels) { return {pixels[0], pixels[1]}; }

// One direction of a picture with borders: three stretches. Borders shrink together when there is no room for both.
struct Slices {
    // `at` holds the four cuts in world units and `uv` the same cuts in the texture. `length` is
    // the size of one piece, so for the middle stretch it is that of a single repeat.
    float at[4];
    float length[3];
    float uv[4];
    int repeats = 1;  // of the pattern between the borders: as often as fits best, each time whole

    Slices(float start, float whole, float pictureLength, float low, float high, float uvStart, float uvLength,
           bool isPattern) {
        // With borders of 10 and 10 in a length of 10, shrink is 0.5 and the cuts are 0, 5, 5, 10.
        // The uv cuts don't shrink, so the borders are squeezed and not cropped.
        float shrink = low + high > whole ? whole / (low + high) : 1;
        float cuts[4] = {start, start + low * shrink, start + whole - high * shrink, start + whole};
        float parts[4] = {0, low / pictureLength, 1 - high / pictureLength, 1};
        for (int i = 0; i < 4; ++i) {
            at[i] = cuts[i];
            uv[i] = uvStart + uvLength * parts[i];
        }
        float pattern = pictureLength - low - high;
        // A picture of 30 with borders of 10 has a pattern of 10. Drawn 95 long, the middle is 75,
        // which rounds to 8 repeats of 9.375 each. Borders that fill the whole picture leave no
        // pattern, and the division is skipped.
        if (isPattern && pattern > 0) repeats = std::max(1, static_cast<int>(std::lround((at[2] - at[1]) / pattern)));
        // Needs the final `repeats`, which Count reads.
        for (int i = 0; i < 3; ++i) length[i] = (at[i + 1] - at[i]) / static_cast<float>(Count(i));
    }
    int Count(int slice) const { return slice == 1 ? repeats : 1; }
};

// SDL refuses a whole batch for one value outside.
float InTexture(float fraction) { return std::clamp(fraction, 0.f, 1.f); }

// Copies the bytes as they are, so ByteColor has to keep its channels in SDL's order r, g, b, a.
SDL_Color ToSdl(ByteColor color) { return std::bit_cast<SDL_Color>(color); }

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

// Finish passes runs of these to SDL as one flat array of vertices, so nothing but the four
// corners may be in here. The order must fit QuadIndices.
struct Quad {
    SDL_Vertex corners[4];  // lower left, upper left, upper right, lower right
};

// SDL's own renderer, which draws where there is no graphics card, reckons large triangles wrong and reads outside of
// their texture. It gets them in pieces, whose corners are the same on both sides.
std::vector<Quad> CutUp(std::span<const Quad> quads) {
    constexpr float kLargest = 256;  // pixels
    constexpr int kMost = 64;
    auto count = [](SDL_FPoint from, SDL_FPoint to) {
        float length = std::max(std::abs(to.x - from.x), std::abs(to.y - from.y));
        // Capped before the cast, so a huge length can't overflow the int. 600 pixels give 2 + 1 =
        // 3 pieces, and no side gets more than kMost.
        return static_cast<int>(std::min(length / kLargest, static_cast<float>(kMost - 1))) + 1;
    };
    std::vector<Quad> pieces;
    for (const auto& [corners] : quads) {
        const auto& [lowLeft, upLeft, upRight, lowRight] = corners;
        // The longer of two opposite sides decides, so that pieces stay small in skewed quads as
        // well.
        int across = std::max(count(lowLeft.position, lowRight.position), count(upLeft.position, upRight.position));
        int upwards = std::max(count(lowLeft.position, upLeft.position), count(lowRight.position, upRight.position));
        auto at = [&](int column, int row) {
            float x = static_cast<float>(column) / static_cast<float>(across);
            float y = static_cast<float>(row) / static_cast<float>(upwards);
            // Blends the four corners, first across and then upwards. Position, color and texture
            // place all use it, so they stay in step within the piece.
            auto mix = [&](auto part) {
                return std::lerp(std::lerp(part(lowLeft), part(lowRight), x), std::lerp(part(upLeft), part(upRight), x),
                                 y);
            };
            auto tone = [&](Uint8 SDL_Color::* part) {
                // The half makes the cast round to the nearest tone instead of down.
                return static_cast<Uint8>(
                    mix([&](const SDL_Vertex& one) { return static_cast<float>(one.color.*part); }) + 0.5f);
            };
            return SDL_Vertex{{mix([](const SDL_Vertex& one) { return one.position.x; }),
                               mix([](const SDL_Vertex& one) { return one.position.y; })},
                              {tone(&SDL_Color::r), tone(&SDL_Color::g), tone(&SDL_Color::b), tone(&SDL_Color::a)},
                              {mix([](const SDL_Vertex& one) { return one.tex_coord.x; }),
                               mix([](const SDL_Vertex& one) { return one.tex_coord.y; })}};
        };
        for (int row = 0; row < upwards; ++row)
            for (int column = 0; column < across; ++column)
                pieces.push_back(
                    {{at(column, row), at(column, row + 1), at(column + 1, row + 1), at(column + 1, row)}});
    }
    return pieces;
}

bool IsSoftware(SDL_Renderer* card) {
    SDL_RendererInfo info{};
    return SDL_GetRendererInfo(card, &info) == 0 && (info.flags & SDL_RENDERER_SOFTWARE);
}

// Two triangles for each quad, counted from the first corner of a batch.
const int* QuadIndices(size_t quads) {
    // Shared by all batches and only ever extended: 12 indices cover two quads, so the next one
    // starts at corner 8. The returned pointer holds until a later call needs more quads.
    static std::vector<int> indices;
    for (auto first = static_cast<int>(indices.size() / 6 * 4); indices.size() < quads * 6; first += 4)
        for (int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
    return indices.data();
}

}  // namespace

// The state behind every Brush. Draw calls put quads into `now`, Finish hands them to the card and
// swaps them into `shown`, and Repeats compares the two.
struct Brush::Batches {
    struct Batch {
        std::shared_ptr<const Texture> texture;
        Blend blend;
        SDL_Rect clip;
        // Where the batch begins in the list of quads. It ends where the next batch begins, or at
        // quadCount for the last.
        size_t firstQuad;
        std::weak_ptr<const Texture> handedOn;  // the texture, which a frame of the past doesn't keep

        bool Repeats(const Batch& shown) const {
            // Two pointers have the same owner when neither orders before the other. This works
            // even after the old texture is gone, and a new one at the same address doesn't match.
            // A texture that isn't on the card yet never counts as a repeat, so the frame is drawn
            // again.
            return !texture.owner_before(shown.handedOn) && !shown.handedOn.owner_before(texture) &&
                   (!texture || texture->IsOnCard()) && blend == shown.blend && SDL_RectEquals(&clip, &shown.clip) &&
                   firstQuad == shown.firstQuad;
        }
    };
    struct Lists {
        std::vector<Batch> batches;
        std::vector<Quad> quads{1};  // all that were ever needed at once, and one more; the used ones come first
        size_t quadCount = 0;

        bool IsFull() const { return quads.begin() + static_cast<ptrdiff_t>(quadCount) == quads.end(); }
    };
    Lists now;
    Lists shown;  // what was handed on last

    Pair upperLeft;  // of the view
    Pair scale;      // pixels per world unit; y grows downwards
    std::vector<SDL_Rect> clips;
    // Derived from clips.back() by UseClip, as are the two below; whoever alters `clips` has to
    // call it afterwards.
    Pair seenMiddle;  // of the innermost clip, doubled
    Pair seenSize;
    bool batchGoesOn = false;  // it has that clip

    // With upperLeft (0, 10) and scale (50, -50), the world point (1, 9) lands at (50, 50).
    Pair ToPixels(Pair world) const { return (world - upperLeft) * scale; }

    // Whether a box shows anything. Middles are doubled, which spares halving sizes.
    bool Seen(Pair middle, Pair size) const {
        // Two boxes overlap when their middles are closer than half the sum of their sizes; here
        // both sides are doubled. For a clip from 0 to 100, a box from 90 to 110 gives 100 < 120
        // and is seen, one from 100 to 110 gives 110 < 110 and isn't.
        auto near = __builtin_elementwise_abs(middle - seenMiddle) < size + seenSize;
        return near[0] & near[1];
    }

    void UseClip() {
        const SDL_Rect& clip = clips.back();
        seenSize = {static_cast<float>(clip.w), static_cast<float>(clip.h)};
        seenMiddle = Pair{static_cast<float>(clip.x), static_cast<float>(clip.y)} * 2 + seenSize;
        // A clip that is begun and ended without any drawing in between doesn't split the batch.
        batchGoesOn = !now.batches.empty() && SDL_RectEquals(&now.batches.back().clip, &clip);
    }

    // Whoever draws fills the next quad and adds it.
    SDL_Vertex* NextQuad() { return now.quads[now.quadCount].corners; }
    // The corners must be filled in already. BeginBatch notes quadCount before it rises, so this
    // quad is the first of the new batch. Growing at once afterwards keeps one quad free for
    // NextQuad.
    void AddQuad(const std::shared_ptr<const Texture>& texture, Blend blend) {
        if (!batchGoesOn || now.batches.back().texture != texture || now.batches.back().blend != blend)
            BeginBatch(texture, blend);
        ++now.quadCount;
        if (now.IsFull()) Grow();
    }
    // Apart, since they are rare.
    [[gnu::noinline]] void BeginBatch(const std::shared_ptr<const Texture>& texture, Blend blend) {
        now.batches.push_back({texture, blend, clips.back(), now.quadCount, {}});
        batchGoesOn = true;
    }
    // Moves the quads in memory, so a pointer from NextQuad is good only until AddQuad.
    [[gnu::noinline]] void Grow() { now.quads.resize(now.quadCount * 2); }

    // `area` lies in `place`; `uv` as in Picture. Inline, so that all of them stay in registers.
    [[gnu::always_inline]] void AddPart(const std::shared_ptr<const Texture>& texture, Rect area, Rect uv, Flat place,
                                        const Color& color, Blend blend) {
        Pair low = ToPixels(place.xAxis * area.x + place.yAxis * area.y + place.origin);
        // The edges are directions, so they are scaled without subtracting upperLeft. Corners
        // follow by adding them, which also holds for turned or skewed axes.
        Pair right = place.xAxis * area.width * scale;
        Pair up = place.yAxis * area.height * scale;
        // The sum is the doubled middle of the quad, and the absolute edges add up to the size of
        // the box around it. Low (10, 20), right (30, 0) and up (0, -10) give (50, 30) and (30,
        // 10).
        if (!Seen(low + low + up + right, __builtin_elementwise_abs(right) + __builtin_elementwise_abs(up))) return;

        SDL_Vertex* corner = NextQuad();
        SDL_Color shown = ToSdl(color);
        float uvRight = uv.x + uv.width;
        float uvBottom = uv.y + uv.height;
        // In the texture y grows downwards, so the lower corners take uvBottom.
        corner[0] = {ToSdl(low), shown, {uv.x, uvBottom}};
        corner[1] = {ToSdl(low + up), shown, {uv.x, uv.y}};
        corner[2] = {ToSdl(low + up + right), shown, {uvRight, uv.y}};
        corner[3] = {ToSdl(low + right), shown, {uvRight, uvBottom}};
        AddQuad(texture, blend);
    }
    [[gnu::always_inline]] void AddPicture(const Picture& picture, Rect area, Flat place, const Color& color,
                                           Blend blend) {
        Pair right = place.xAxis * area.width * scale;
        Pair up = place.yAxis * area.height * scale;
        // The cross product of the edges is the area in pixels: (30, 0) and (0, -10) give 300.
        // Taking it absolute makes mirrored pictures count alike. Below the picture's limit its
        // half-size version is drawn.
        bool isSmall = std::abs(right[0] * up[1] - right[1] * up[0]) < picture.half.pixels;
        AddPart(isSmall ? picture.half.texture : picture.texture, area, isSmall ? picture.half.uv : picture.uv, place,
                color, blend);
    }
    void AddSlices(const Picture& picture, const Rect& area, Flat place, const Color& color, Blend blend);
};

void Brush::Batches::AddSlices(const Picture& picture, const Rect& area, Flat place, const Color& color, Blend blend) {
    const Picture::Border& border = picture.border;
    Slices across(area.x, area.width, picture.size.x, border.left, border.right, picture.uv.x, picture.uv.width,
                  picture.repeats);
    // Slices run from the bottom up while uv.y is at the top, so the texture range starts at its
    // lower end and has a negative length.
    Slices upwards(area.y, area.height, picture.size.y, border.bottom, border.top, picture.uv.y + picture.uv.height,
                   -picture.uv.height, picture.repeats);
    for (int y = 0; y < 3; ++y) {
        for (int x = 0; x < 3; ++x) {
            Vec2 low{across.at[x], upwards.at[y]};
            Vec2 size{across.length[x], upwards.length[y]};
            // Missing borders and a middle without room give empty slices. A repeated pattern is a
            // frame only, and its centre stays open.
            if (size.x <= 0 || size.y <= 0 || (picture.repeats && x == 1 && y == 1)) continue;
            Rect uv{across.uv[x], upwards.uv[y + 1], across.uv[x + 1] - across.uv[x],
                    upwards.uv[y] - upwards.uv[y + 1]};
            // With the centre left out, at most one of the two counts below is above 1, so one
            // direction of steps is enough: to the right in the middle column, upwards in the
            // others.
            Vec2 step = x == 1 ? Vec2{size.x, 0} : Vec2{0, size.y};
            for (int left = across.Count(x) * upwards.Count(y); left > 0; --left, low += step)  // along one side only
                AddPart(picture.texture, {low.x, low.y, size.x, size.y}, uv, place, color, blend);
        }
    }
}

Brush::Batches& Brush::SharedBatches() {
    // A single instance for all brushes, so only one Brush can be in use at a time: making another
    // discards what the first has collected.
    static Batches batches;
    return batches;
}

Brush::Brush(const Rect& view, Vec2 pixels) : batches_(SharedBatches()) {
    batches_.now.batches.clear();
    batches_.now.quadCount = 0;
    batches_.upperLeft = {view.x, view.Top()};
    // One factor for both axes, taken from the height. A view 10 high on 500 pixels gives 50
    // pixels per unit, with y turned round.
    batches_.scale = Pair{1, -1} * (pixels.y / view.height);
    // The lowest entry covers the whole target and stays until the next Brush; UseClip and Finish
    // rely on it.
    batches_.clips.assign(1, {0, 0, static_cast<int>(pixels.x), static_cast<int>(pixels.y)});
    batches_.UseClip();
}

// Has to be asked before Finish, which takes the textures out of the batches and swaps the lists.
// Comparing bytes may miss equal pictures, such as 0 against -0, but never takes different quads
// for the same.
bool Brush::Repeats() const {
    const auto& [now, shown] = std::tie(batches_.now, batches_.shown);
    return now.quadCount == shown.quadCount &&
           std::ranges::equal(now.batches, shown.batches, &Batches::Batch::Repeats) &&
           std::memcmp(now.quads.data(), shown.quads.data(), now.quadCount * sizeof(Quad)) == 0;
}

bool Brush::Finish(bool complete) {
    if (batches_.clips.size() > 1) Log::Error("{} clipping areas weren't ended.", batches_.clips.size() - 1);
    SDL_Renderer* card = Drawing::Card();
    auto& [batches, quads, quadCount] = batches_.now;
    for (const Batches::Batch& batch : batches)
        if (batch.texture) batch.texture->Ask();  // all at once
    auto arrival = complete ? Texture::Arrival::Now : Texture::Arrival::Soon;
    bool all = true;
    bool isSoftware = IsSoftware(card);
    for (size_t i = 0; i < batches.size(); ++i) {
        Batches::Batch& batch = batches[i];
        // At least 1, because each BeginBatch is followed by a quad, so shown.front() below
        // exists.
        size_t count = (i + 1 < batches.size() ? batches[i + 1].firstQuad : quadCount) - batch.firstQuad;
        SDL_Texture* texture = batch.texture ? batch.texture->OnCard(arrival) : nullptr;
        if (batch.texture && !batch.texture->IsOnCard()) all = false;
        // A texture that isn't available is left out of this frame; drawn without it, the quads
        // would appear as plain colored areas.
        if (batch.texture && !texture) continue;
        if (texture)
            SDL_SetTextureBlendMode(texture, ToSdl(batch.blend));
        else
            SDL_SetRenderDrawBlendMode(card, ToSdl(batch.blend));
        bool isWhole = SDL_RectEquals(&batch.clip, &batches_.clips.front());  // clipping to that costs for nothing
        SDL_RenderSetClipRect(card, isWhole ? nullptr : &batch.clip);
        std::span<const Quad> shown(&quads[batch.firstQuad], count);
        // Declared outside the condition, since `shown` may point into it until the draw call is
        // done.
        std::vector<Quad> pieces;
        if (isSoftware && texture) shown = pieces = CutUp(shown);
        SDL_RenderGeometry(card, texture, shown.front().corners, static_cast<int>(shown.size() * 4),
                           QuadIndices(shown.size()), static_cast<int>(shown.size() * 6));
    }
    SDL_RenderSetClipRect(card, nullptr);
    // From here on the batch only watches its texture and doesn't keep it alive, yet Repeats can
    // still tell which one it was.
    for (Batches::Batch& batch : batches) batch.handedOn = std::exchange(batch.texture, nullptr);
    std::swap(batches_.now, batches_.shown);
    return all;
}

void Brush::Draw(const Picture& picture, Vec2 at, Vec2 xAxis, Vec2 yAxis, const Color& color, Blend blend) {
    if (color.a <= 0) return;
    // Moves the pivot, a fraction of the size, onto `at`. A size of 100 x 50 with pivot (0.5, 0.5)
    // and a part at (10, 0) starts at (-40, -25).
    Vec2 low = picture.part.Position() - picture.pivot * picture.size;
    batches_.AddPicture(picture, {low.x, low.y, picture.part.width, picture.part.height},
                        {ToPair(xAxis), ToPair(yAxis), ToPair(at)}, color, blend);
}

void Brush::Draw(const Picture& picture, const Rect& area, const Matrix& world, const Color& color, Blend blend) {
    // An empty picture size would be a divisor further down.
    if (color.a <= 0 || picture.size.x <= 0 || picture.size.y <= 0) return;
    if (picture.border.Any()) return batches_.AddSlices(picture, area, ToFlat(world), color, blend);
    Vec2 stretch{area.width / picture.size.x, area.height / picture.size.y};
    // The part keeps its place within the stretched picture. Size 100 x 50 drawn on 200 x 50
    // stretches x by 2, so a part from 10 to 90 reaches from 20 to 180.
    Vec2 low = area.Position() + picture.part.Position() * stretch;
    Vec2 size = picture.part.Size() * stretch;
    batches_.AddPicture(picture, {low.x, low.y, size.x, size.y}, ToFlat(world), color, blend);
}

void Brush::Quads(const std::shared_ptr<const Texture>& texture, std::span<const Vertex> corners, Blend blend) {
    // Four corners make a quad, in order around its edge; fewer than four left over at the end are
    // ignored.
    for (; corners.size() >= 4; corners = corners.subspan(4)) {
        Pair at[4];
        for (size_t i = 0; i < 4; ++i) at[i] = batches_.ToPixels(ToPair(corners[i].position));
        Pair from = at[0];
        Pair to = at[0];
        for (Pair corner : at) {
            from = __builtin_elementwise_min(from, corner);
            to = __builtin_elementwise_max(to, corner);
        }
        // The sum of both extremes is the doubled middle that Seen expects.
        if (!batches_.Seen(from + to, to - from)) continue;
        SDL_Vertex* out = batches_.NextQuad();
        for (size_t i = 0; i < 4; ++i)
            out[i] = {ToSdl(at[i]), ToSdl(corners[i].color), {InTexture(corners[i].uv.x), InTexture(corners[i].uv.y)}};
        batches_.AddQuad(texture, blend);
    }
}

void Brush::PushClip(const Rect& world) {
    // World y grows upwards and pixel y downwards, so the world's top gives the smaller pixel y.
    Pair upperLeft = batches_.ToPixels({world.x, world.Top()});
    Pair lowerRight = batches_.ToPixels({world.Right(), world.y});
    // Rounded, so that areas that touch each other in the world do so on screen.
    int x = static_cast<int>(std::lround(upperLeft[0]));
    int y = static_cast<int>(std::lround(upperLeft[1]));
    // The size is the difference of rounded edges, not a rounded size. Areas from 10.4 to 20.6 and
    // from 20.6 to 30.4 become 10 to 21 and 21 to 30, without gap or overlap.
    SDL_Rect area{x, y, static_cast<int>(std::lround(lowerRight[0])) - x,
                  static_cast<int>(std::lround(lowerRight[1])) - y};
    SDL_Rect clip{};
    // An area outside of the current one becomes an empty clip and is pushed all the same, so that
    // each PopClip finds its partner.
    if (!SDL_IntersectRect(&area, &batches_.clips.back(), &clip)) clip.w = clip.h = 0;
    batches_.clips.push_back(clip);
    batches_.UseClip();
}

void Brush::PopClip() {
    if (batches_.clips.size() < 2) {
        Log::Error("A clipping area was ended that hadn't begun.");
        return;
    }
    batches_.clips.pop_back();
    batches_.UseClip();
}
