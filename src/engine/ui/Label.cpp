/*
 * Lays out a text and draws it as a mesh, repeating each step only when something it depends on
 * has changed. Layout compares text, style and rectangle with the last ones; a difference makes a
 * new layout and raises version_, by which Draw knows that the mesh is stale. Draw raises
 * OnLaidOut between the two steps, so listeners can still move letters before the mesh is made.
 * Such changes last until the next layout replaces them.
 */
#include "engine/ui/Label.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/scene/ComponentType.h"
#include "engine/text/Font.h"
#include "engine/text/GlyphPages.h"
#include "engine/ui/Image.h"
#include "engine/ui/LabelStyle.h"

bool Label::Source::Update(const Label& label, const Rect& now) {
    const TextStyle& labelStyle = label;
    if (known && text == label.text && box == now && style == labelStyle) return false;
    text = label.text;
    style = labelStyle;
    box = now;
    // An assignment on purpose: it marks the source as known and reports the change at once.
    return known = true;
}

const TextLayout& Label::Layout() const {
    if (source_.Update(*this, Place().LocalRect())) {
        layout_ = LayOut(text);
        isNew_ = true;
        ++version_;
    }
    return layout_;
}

// Brings the layout up to date first, or a pending one would wipe out the caller's changes. The
// version rises with each call, not with each write, so ask again for every change instead of
// keeping the reference.
std::vector<Letter>& Label::Letters() {
    Layout();
    ++version_;
    return layout_.letters;
}

void Label::LayOutAgain() { source_.known = false; }

TextLayout Label::LayOut(std::string_view other) const { return TextLayout(other, *this, Place().LocalRect()); }

const TextLayout::Link* Label::LinkUnder(Vec2 world) const {
    return Layout().LinkAt(Place().ToLocal(Vec3(world, Place().Position().z)).XY());
}

// Each caller passes its own store, so that asking for width and height in turn doesn't discard
// the other's result.
Vec2 Label::Measure(Measured& known, float width) const {
    if (known.source.Update(*this, {0, 0, width, 0}))
        known.size = TextLayout(text, *this, known.source.box).Bounds().Size();
    return known.size;
}

float Label::PreferredWidth() const { return Measure(free_, 0).x; }
float Label::PreferredHeight() const { return Measure(wrapped_, wrap ? Place().Size().x : 0).y; }

// Letters may stand out of the rectangle, and effects move them about.
Rect Label::Bounds() const {
    Rect area = Place().LocalRect();
    Rect letters = Layout().Bounds();
    // A whole letter size is added for effects, besides the outline and the longer side of the
    // shadow.
    float margin = size + outline + std::max(std::abs(shadow.x), std::abs(shadow.y));
    Vec2 low{std::min(area.x, letters.x - margin), std::min(area.y, letters.y - margin)};
    Vec2 high{std::max(area.Right(), letters.Right() + margin), std::max(area.Top(), letters.Top() + margin)};
    const Matrix& world = Place().World();
    Vec2 from = world.Point2(low), to = from;
    for (Vec2 corner : {Vec2{low.x, high.y}, high, Vec2{high.x, low.y}}) {
        Vec2 point = world.Point2(corner);
        from = {std::min(from.x, point.x), std::min(from.y, point.y)};
        to = {std::max(to.x, point.x), std::max(to.y, point.y)};
    }
    return {from.x, from.y, to.x - from.x, to.y - from.y};
}

void Label::SetStyle(const std::shared_ptr<const LabelStyle>& style) {
    if (!style) return;
    size = style->size;
    smallest = style->smallest;
    color = style->color;
    // Outline and depth of a style are fractions of the size: 0.1 at size 40 gives 4. The outline
    // colour gets no alpha, which makes Outline() look for an image's edge colour.
    outline = style->outline * size;
    outlineColor = style->outlineColor.WithAlpha(0);
    shadow = {0, -style->depth * size};
    shadowColor = Color::Clear();
    wrap = even = style->wrap;
}

void Label::SetSize(float next) {
    // Keeps the proportions: going from 40 to 20 turns an outline of 4 into 2. From a size of 0
    // there is no ratio, so they stay as they are.
    float factor = size > 0 ? next / size : 1;
    size = next;
    outline *= factor;
    shadow = shadow * factor;
}

Color Label::Outline() const {
    if (outlineColor.a > 0) return outlineColor;
    // Below() lists the nearest first, so the closest image with an edge colour wins.
    for (const Image* image : Below())
        if (auto edge = image->Seen().edge) return *edge;
    return outlineColor.WithAlpha(1);
}

// Those of the objects around it, and what fills these objects before it: another dress of a button or a panel.
const std::vector<const Image*>& Label::Below() const {
    if (sceneVersion_ == Scene::Version()) return below_;
    sceneVersion_ = Scene::Version();
    below_.clear();
    auto add = [this](const SceneObject& object) {
        if (const auto* image = object.Get<Image>(); image && image->On()) below_.push_back(image);
    };
    // Anchors at both corners of the parent mean that the object spans it.
    auto fills = [](const Transform& place) {
        return place.AnchorMin() == Vec2{0, 0} && place.AnchorMax() == Vec2{1, 1};
    };
    add(Object());
    for (const SceneObject* at = &Object(); at->Parent(); at = at->Parent()) {
        const auto& all = at->Parent()->Children();
        // Walks backwards from the object itself, so only siblings that come before it count, the
        // nearest first.
        for (auto before = std::ranges::find(all, at); before != all.begin();)
            if (const SceneObject& other = **--before; fills(other.transform)) add(other);
        add(*at->Parent());
    }
    return below_;
}

void Label::Draw(Brush& brush) {
    Layout();
    if (isNew_) {
        // Cleared before the event, so that a new layout made by a listener is announced at the
        // next drawing.
        isNew_ = false;
        OnLaidOut.Raise(*this);
    }
    const Camera* camera = Camera::Main();
    TextMesh::Look look{color, outline > 0 ? Outline() : outlineColor, OuterTint(), ShownPlace(), 1};
    // Pixels for one unit of the label, with all scaling above it.
    look.pixels = look.place.yAxis.Length() / (camera ? camera->UnitsPerPixel() : 1);
    uint32_t glyphs = GlyphPages::Version();
    // Letters, glyph pages and look each make the mesh stale on their own.
    if (drawnVersion_ != version_ || drawnGlyphs_ != glyphs || !(drawn_ == look)) {
        mesh_.Make(layout_, *this, look);
        drawn_ = look;
        drawnVersion_ = version_;
        drawnGlyphs_ = glyphs;
    }
    mesh_.Draw(brush);
}

COMPONENT(Label, Graphic)
    .Field("style", &Label::SetStyle)
    .Field("text", &Label::text)
    .Field("font", &TextStyle::font)
    .Field("size", &Label::SetSize)
    .Field("smallest", &TextStyle::smallest)
    .Field("align", &TextStyle::align)
    .Field("vertical", &TextStyle::vertical)
    .Field("wrap", &TextStyle::wrap)
    .Field("even", &TextStyle::even)
    .Field("cut", &TextStyle::cut)
    .Field("marked", &TextStyle::marked)
    .Field("letterSpacing", &TextStyle::letterSpacing)
    .Field("lineSpacing", &TextStyle::lineSpacing)
    .Field("outline", &TextStyle::outline)
    .Field("outlineColor", &TextStyle::outlineColor)
    .Field("shadow", &TextStyle::shadow)
    .Field("shadowColor", &TextStyle::shadowColor)
    .Number("size", [](const Label& label) { return label.size; }, [](Label& label, float size) { label.size = size; });
