/*
 * Keeps the places that the object has passed and turns them into a ribbon of quads. Each late
 * frame drops the places that have grown too old and adds the present one if it lies far enough
 * from the last. Drawing reads ages from the same clock and adds the present place as the young
 * end, without storing it.
 */
#include "engine/draw/Trail.h"

#include <algorithm>

#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"

void Trail::OnLateFrame() {
    double now = Clock::Time();
    // Places are added in order of time, so all from the first young one on are young; if there is
    // none, the list is emptied.
    auto young = std::ranges::find_if(passed_, [&](const Passed& passed) { return now - passed.time < seconds; });
    passed_.erase(passed_.begin(), young);
    Vec2 here = Place().Position().XY();
    if (passed_.empty() || (here - passed_.back().position).Length() >= spacing) passed_.push_back({here, now});
}

Rect Trail::Bounds() const {
    Vec2 low = Place().Position().XY();
    Vec2 high = low;
    for (const Passed& passed : passed_) {
        low = {std::min(low.x, passed.position.x), std::min(low.y, passed.position.y)};
        high = {std::max(high.x, passed.position.x), std::max(high.y, passed.position.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// The two edges of the ribbon at one place; `age` runs from 0 at the object to 1.
void Trail::AddAcross(Vec2 position, Vec2 along, float age) {
    // At right angles to the way: width 20 at scale 1 puts each edge 10 from the middle.
    Vec2 side = Vec2{-along.y, along.x} * (Lerp(width, endWidth, age) * Place().Scale().x / 2);
    Color shown = Lerp(color, endColor, age);
    Rect uv = picture ? picture->uv : Rect{0, 0, 1, 1};
    float across = uv.x + uv.width * (1 - age);
    edges_.push_back({position + side, shown, {across, uv.y}});
    edges_.push_back({position - side, shown, {across, uv.y + uv.height}});
}

void Trail::Draw(Brush& brush) {
    edges_.clear();
    corners_.clear();
    double now = Clock::Time();
    Vec2 here = Place().Position().XY();
    // Stays zero until two places differ; until then both edges fall together and the ribbon has
    // no area.
    Vec2 along;
    for (size_t i = 0; i < passed_.size(); ++i) {
        Vec2 next = i + 1 < passed_.size() ? passed_[i + 1].position : here;
        // From the place before to the place after, so that the ribbon turns evenly at a bend.
        Vec2 before = i > 0 ? passed_[i - 1].position : passed_[i].position;
        Vec2 way = (next - before).Normalized();
        if (way != Vec2{}) along = way;
        AddAcross(passed_[i].position, along, Clamp01(static_cast<float>(now - passed_[i].time) / seconds));
    }
    AddAcross(here, along, 0);
    // Two triangles from place to place; the last corner of each quad adds nothing.
    for (size_t first = 0; first + 3 < edges_.size(); first += 2)
        for (size_t corner : {0, 1, 2, 2, 1, 3, 2, 2}) corners_.push_back(edges_[first + corner]);
    brush.Quads(picture ? picture->texture : nullptr, corners_, blend);
}

COMPONENT(Trail, Renderer)
    .Field("seconds", &Trail::seconds)
    .Field("width", &Trail::width)
    .Field("endWidth", &Trail::endWidth)
    .Field("color", &Trail::color)
    .Field("endColor", &Trail::endColor)
    .Field("picture", &Trail::picture)
    .Field("blend", &Trail::blend)
    .Field("spacing", &Trail::spacing);
