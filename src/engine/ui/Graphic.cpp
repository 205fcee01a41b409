#include "engine/ui/Graphic.h"

#include <algorithm>

#include "engine/scene/ComponentType.h"

namespace {

std::vector<Graphic*>& AllGraphics() {
    static auto* all = new std::vector<Graphic*>;  // outlives every scene
    return *all;
}

}  // namespace

Graphic::Graphic() : number_(AllGraphics().size()) { AllGraphics().push_back(this); }

Graphic::~Graphic() {
    auto& all = AllGraphics();
    all[number_] = all.back();
    all[number_]->number_ = number_;
    all.pop_back();
}

const std::vector<Graphic*>& Graphic::All() { return AllGraphics(); }

Rect Graphic::Bounds() const {
    Vec3 corners[4];
    Place().WorldCorners(corners);
    auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    auto [bottom, top] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return {left, bottom, right - left, top - bottom};
}

bool Graphic::Covers(Vec2 world) const {
    const Matrix& place = Place().World();
    float area = place.xAxis.x * place.yAxis.y - place.xAxis.y * place.yAxis.x;
    if (area == 0) return false;  // squeezed to nothing
    Vec2 to = world - place.origin.XY();
    Vec2 local{(to.x * place.yAxis.y - to.y * place.yAxis.x) / area,
               (to.y * place.xAxis.x - to.x * place.xAxis.y) / area};
    return Place().LocalRect().Contains(local);
}

COMPONENT(Graphic, Renderer)
    .Field("color", &Graphic::color)
    .Field("touchable", &Graphic::touchable)
    .Channels<&Graphic::color>();
