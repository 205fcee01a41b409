/*
 * Turns a laid-out text into coloured quads, gathered by glyph page so that letters on the same
 * page are drawn together. The layers are added from back to front: shadow, outline, letters. Each
 * layer opens its own parts, even for a page that a deeper one uses, and Draw keeps their order;
 * otherwise letters could end up under an outline.
 */
#include "engine/text/TextMesh.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/text/GlyphPages.h"
#include "engine/text/TextLayout.h"

namespace {

bool SamePlace(const Matrix& a, const Matrix& b) {
    return a.origin == b.origin && a.xAxis == b.xAxis && a.yAxis == b.yAxis && a.zAxis == b.zAxis;
}

// Takes a point of the laid-out letter along to where its corners were moved.
Vec2 FollowCorners(const Letter& letter, Vec2 point) {
    const Rect& ink = letter.ink;
    const Vec2(&c)[4] = letter.corners;
    // Points outside the ink give shares below 0 or above 1 and are carried on beyond the corners.
    // Without width or height the share is 0, which avoids a division by zero.
    float u = ink.width > 0 ? (point.x - ink.x) / ink.width : 0;
    float v = ink.height > 0 ? (point.y - ink.y) / ink.height : 0;
    // Mixes the four corners by both shares. The last term vanishes while they form a
    // parallelogram, so unmoved corners give the point back.
    return c[0] + (c[3] - c[0]) * u + (c[1] - c[0]) * v + (c[2] - c[1] - c[3] + c[0]) * (u * v);
}

}  // namespace

struct TextMesh::Layer {
    GlyphKind kind;
    float outline;
    Vec2 shift;
    std::optional<Color> color;  // none: the letters' own
};

bool TextMesh::Look::operator==(const Look& o) const {
    return color == o.color && outline == o.outline && tint == o.tint && pixels == o.pixels &&
           SamePlace(place, o.place);
}

void TextMesh::Make(const TextLayout& layout, const TextStyle& style, const Look& look) {
    parts_.clear();
    float fade = look.color.a;
    float outline = style.outline * layout.Shrunk();
    auto faded = [&](const Color& color) { return color.WithAlpha(color.a * fade) * look.tint; };
    bool hasDepth = outline > 0 && style.shadow != Vec2();  // an outline that goes on to that side
    if (style.shadowColor.a > 0 || hasDepth) {
        // Behind an outlined letter the shadow includes the outline's thickness, or it would be
        // thinner than what it belongs to.
        GlyphKind kind = outline > 0 ? GlyphKind::Silhouette : GlyphKind::Letter;
        Color color = style.shadowColor.a > 0 ? style.shadowColor : look.outline;
        Add({kind, outline, style.shadow * layout.Shrunk(), faded(color)}, layout, look);
    }
    if (outline > 0) Add({GlyphKind::Outline, outline, {}, faded(look.outline)}, layout, look);
    Add({GlyphKind::Letter, 0, {}, {}}, layout, look);
}

void TextMesh::Add(const Layer& layer, const TextLayout& layout, const Look& look) {
    size_t from = parts_.size();
    for (const Letter& letter : layout.letters) {
        float seen = letter.size * look.pixels;
        if (!letter.Seen() || seen < 1) continue;
        int size = GlyphPages::PixelSize(seen);
        // A letter of size 30 made with 60 pixels has a unit of 0.5, so an outline of 3 becomes 6
        // pixels. At least one is kept, lest a thin outline vanish.
        float unit = letter.size / static_cast<float>(size);  // of the layout, in a pixel of the glyph
        int outline = layer.outline > 0 ? std::max(1, static_cast<int>(std::lround(layer.outline / unit))) : 0;
        const GlyphPages::Glyph& glyph = GlyphPages::Get(*letter.face, letter.symbol, size, layer.kind, outline);
        if (!glyph.page) continue;

        Color color = look.color;
        // A letter's own colour replaces the text's, but still fades with it: alphas of 0.5 and
        // 0.5 give 0.25.
        if (letter.color) color = letter.color->WithAlpha(letter.color->a * look.color.a);
        color = layer.color.value_or(color * look.tint);

        Part& part = PartFor(glyph.page, from);
        for (Vec2 corner : {Vec2{0, 0}, Vec2{0, 1}, Vec2{1, 1}, Vec2{1, 0}}) {
            Vec2 point = letter.pen + (glyph.area.Position() + glyph.area.Size() * corner) * unit;
            Vec2 place = look.place.Point2(FollowCorners(letter, point) + layer.shift);
            // Pages count from the top and the layout upwards, hence 1 - corner.y: the upper
            // corners get the upper edge of the picture.
            part.corners.push_back(
                {place,
                 color,
                 {glyph.uv.x + glyph.uv.width * corner.x, glyph.uv.y + glyph.uv.height * (1 - corner.y)}});
        }
    }
}

// Searches from the layer's first part only. The reference is for one letter, as the next call may
// add a part and move the others.
TextMesh::Part& TextMesh::PartFor(const std::shared_ptr<const Texture>& page, size_t from) {
    for (size_t i = from; i < parts_.size(); ++i)
        if (parts_[i].page == page) return parts_[i];
    return parts_.emplace_back(Part{page, {}});
}

void TextMesh::Draw(Brush& brush) const {
    for (const Part& part : parts_) brush.Quads(part.page, part.corners);
}
