// Fills and tiles show a part of the picture: a convex shape that begins as the rectangle of what the page holds and is
// cut by lines, one after the other.

#include "engine/ui/Image.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/draw/Brush.h"
#include "engine/scene/ComponentType.h"

namespace {

// Points are in the picture's own fractions, from its lower left corner.
struct CutPicture {
    // A line that crosses a convex shape takes away at least one point and adds two, so each cut
    // adds at most one. No shape here is cut more than twice, which makes six points at most.
    std::array<Vec2, 12> points;
    int count = 4;

    // The page may hold less than the whole picture: with a size of 100 and a part from 10 to 90,
    // the shape runs from 0.1 to 0.9. The points must go round in order, as Cut and Draw take
    // neighbours for edges.
    explicit CutPicture(const Picture& picture) {
        Vec2 low = {picture.part.x / picture.size.x, picture.part.y / picture.size.y};
        Vec2 high = {picture.part.Right() / picture.size.x, picture.part.Top() / picture.size.y};
        points[0] = low;
        points[1] = {low.x, high.y};
        points[2] = high;
        points[3] = {high.x, low.y};
    }

    // Keeps the side of the line through `at` to which `towards` points.
    void Cut(Vec2 at, Vec2 towards) {
        std::array<Vec2, 12> kept;
        int keptCount = 0;
        for (int i = 0; i < count; ++i) {
            Vec2 from = points[static_cast<size_t>(i)];
            Vec2 to = points[static_cast<size_t>((i + 1) % count)];
            float fromSide = Dot(from - at, towards);
            float toSide = Dot(to - at, towards);
            // Points on the line itself are kept. If nothing lies on the wanted side, count
            // becomes 0 and Draw does nothing.
            if (fromSide >= 0) kept[static_cast<size_t>(keptCount++)] = from;
            // The edge crosses the line. One side is negative and the other isn't, so the divisor
            // can't be zero: sides of 3 and -1 put the new point at 3/4 of the way.
            if ((fromSide < 0) != (toSide < 0))
                kept[static_cast<size_t>(keptCount++)] = Lerp(from, to, fromSide / (fromSide - toSide));
        }
        points = kept;
        count = keptCount;
    }

    void Draw(Brush& brush, const Picture& picture, const Rect& area, const Matrix& world, const Color& shown) const {
        // Heights grow upwards in the picture but downwards on the page, hence the 1 minus in the
        // second coordinate.
        auto corner = [&](int i) -> Vertex {
            Vec2 point = points[static_cast<size_t>(i)];
            Vec2 onPage = point * picture.size - picture.part.Position();
            return {world.Point2(area.Position() + point * area.Size()),
                    shown,
                    {picture.uv.x + onPage.x / picture.part.width * picture.uv.width,
                     picture.uv.y + (1 - onPage.y / picture.part.height) * picture.uv.height}};
        };
        // Quads around the first point. The last one is a triangle when there is no more.
        for (int i = 1; i + 1 < count; i += 2)
            brush.Quads(picture.texture,
                        std::array{corner(0), corner(i), corner(i + 1), corner(std::min(i + 2, count - 1))});
    }
};

// Clockwise from the top.
Vec2 RoundDirection(float turns) { return {std::sin(turns * 2 * kPi), std::cos(turns * 2 * kPi)}; }

}  // namespace

const Picture& Image::Seen() const {
    static const PicturePtr kPlain = Picture::White();
    if (!picture) return *kPlain;
    if (picture->pressed && OuterState() == ControlState::Pressed) return *picture->pressed;
    if (picture->off && OuterState() == ControlState::Off) return *picture->off;
    return *picture;
}

// Measures `picture`, not Seen(), so the area stays the same when a control shows its pressed
// picture. A picture of 100 by 50 in a square of 200 is scaled by min(2, 4) and becomes 200 by
// 100, in the middle.
Rect Image::Area() const {
    Rect area = Place().LocalRect();
    if (!keepAspect || !picture || picture->size.x <= 0 || picture->size.y <= 0) return area;
    float scale = std::min(area.width / picture->size.x, area.height / picture->size.y);
    Vec2 size = picture->size * scale;
    Vec2 low = area.Center() - size / 2;
    return {low.x, low.y, size.x, size.y};
}

void Image::Draw(Brush& brush) {
    Color shown = Shown();
    if (shown.a <= 0) return;
    const Picture& seen = Seen();
    Matrix world = ShownPlace();
    Rect area = Area();
    bool whole = kind == ImageKind::Stretched || (kind == ImageKind::Tiled ? !picture : fill >= 1);
    // Only whole pictures may lack a size: CutPicture divides by it, and the loops in DrawTiles
    // would never advance with steps of zero.
    if (whole)
        brush.Draw(seen, area, world, shown);
    else if (seen.size.x <= 0 || seen.size.y <= 0 || seen.part.width <= 0 || seen.part.height <= 0)
        return;
    else if (kind == ImageKind::Tiled)
        DrawTiles(brush, area, world, shown);
    else if (fill > 0)
        DrawFill(brush, area, world, shown);
}

void Image::DrawTiles(Brush& brush, const Rect& area, const Matrix& world, const Color& shown) const {
    Vec2 size = Seen().size;
    for (float y = area.y; y < area.Top(); y += size.y) {
        for (float x = area.x; x < area.Right(); x += size.x) {
            CutPicture tile(Seen());
            // How much of this tile fits, in its own fractions. In an area 250 wide, the third
            // tile of 100 begins at 200 and gets 0.5, so its left half is kept.
            Vec2 end{(area.Right() - x) / size.x, (area.Top() - y) / size.y};
            if (end.x < 1) tile.Cut(end, {-1, 0});
            if (end.y < 1) tile.Cut(end, {0, -1});
            tile.Draw(brush, Seen(), {x, y, size.x, size.y}, world, shown);
        }
    }
}

// The fill only grows what lies between the borders: a width of 200 with ends of 20 each is 40 +
// 0.5 * 160 = 120 at half fill. The result never exceeds the area, even when that is smaller than
// both ends.
Rect Image::BarArea(const Rect& area) const {
    const Picture::Border& border = picture->border;
    auto length = [&](float whole, float ends) { return std::min(whole, ends + fill * (whole - ends)); };
    Rect bar = area;
    if (kind == ImageKind::FromLeft || kind == ImageKind::FromRight)
        bar.width = length(area.width, border.left + border.right);
    else
        bar.height = length(area.height, border.bottom + border.top);
    // These two kinds grow from the far edge, so the bar is moved to end there.
    if (kind == ImageKind::FromRight) bar.x = area.Right() - bar.width;
    if (kind == ImageKind::FromTop) bar.y = area.Top() - bar.height;
    return bar;
}

void Image::DrawFill(Brush& brush, const Rect& area, const Matrix& world, const Color& shown) const {
    const Picture& seen = Seen();
    // A bar with borders is drawn smaller instead of cut, so that both ends stay visible. Round
    // fills ignore the borders.
    if (seen.border.Any() && kind != ImageKind::Round && kind != ImageKind::RoundBack)
        return brush.Draw(seen, BarArea(area), world, shown);
    CutPicture part(seen);
    switch (kind) {
        case ImageKind::FromLeft:
            part.Cut({fill, 0}, {-1, 0});
            break;
        case ImageKind::FromRight:
            part.Cut({1 - fill, 0}, {1, 0});
            break;
        case ImageKind::FromBottom:
            part.Cut({0, fill}, {0, -1});
            break;
        case ImageKind::FromTop:
            part.Cut({0, 1 - fill}, {0, 1});
            break;
        default: {
            // Up to half a turn is one convex piece between two lines through the middle.
            float start = fillStart / 360 - (kind == ImageKind::RoundBack ? fill : 0);
            // Each line keeps the side a quarter turn further on from the piece's start, or back
            // from its end. Round with a fill of 0.75 from the top first draws the right half,
            // where both directions are 0.25; then directions 0.75 and 0.5 leave the lower left
            // quarter. RoundBack has begun earlier by the fill, so that it ends at fillStart.
            for (float done = 0; done < fill; done += 0.5f) {
                CutPicture piece(seen);
                piece.Cut({0.5f, 0.5f}, RoundDirection(start + done + 0.25f));
                piece.Cut({0.5f, 0.5f}, RoundDirection(start + std::min(done + 0.5f, fill) - 0.25f));
                piece.Draw(brush, seen, area, world, shown);
            }
            // The pieces are already drawn; going on would draw the uncut `part` over them.
            return;
        }
    }
    part.Draw(brush, seen, area, world, shown);
}

// The middle of a picture with borders can stretch, so it asks only for room for its ends.
float Image::PreferredWidth() const {
    if (!picture) return 0;
    return picture->border.Any() ? picture->border.left + picture->border.right : picture->size.x;
}

float Image::PreferredHeight() const {
    if (!picture) return 0;
    return picture->border.Any() ? picture->border.bottom + picture->border.top : picture->size.y;
}

COMPONENT(Image, Graphic)
    .Field("picture", &Image::picture)
    .Field("kind", &Image::kind)
    .Field("fill", &Image::fill)
    .Field("fillStart", &Image::fillStart)
    .Field("keepAspect", &Image::keepAspect)
    .Number("fill", [](const Image& image) { return image.fill; }, [](Image& image, float fill) { image.fill = fill; });
