/*
 * Keeps a list of the living graphics and tells where each lies in the world and whether a point
 * meets it.
 */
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
    // The last entry moves into the gap, which spares a search but changes the order, so its
    // number_ must follow it. When this graphic is the last one, the two lines just rewrite its
    // own entry before it goes.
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
    std::optional<Vec2> local = Place().World().ToFlat(world);
    return local && Place().LocalRect().Contains(*local);
}

COMPONENT(Graphic, Renderer)
    .Field("color", &Graphic::color)
    .Field("touchable", &Graphic::touchable)
    .Channels<&Graphic::color>();
