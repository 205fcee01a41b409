/*
 * Keeps a list of the areas that are switched on, and tells whether a point of the world lies in
 * an area's box.
 */
#include "engine/ui/TouchArea.h"

#include <cmath>

#include "engine/scene/ComponentType.h"

namespace {

std::vector<TouchArea*>& TouchAreasThatAreOn() {
    static std::vector<TouchArea*> areas;
    return areas;
}

}  // namespace

const std::vector<TouchArea*>& TouchArea::AllOn() { return TouchAreasThatAreOn(); }

void TouchArea::OnEnable() { TouchAreasThatAreOn().push_back(this); }

void TouchArea::OnDisable() { std::erase(TouchAreasThatAreOn(), this); }

bool TouchArea::Covers(Vec2 world) const {
    std::optional<Vec2> local = Place().World().ToFlat(world);
    // Twice the distance against the full size: a width of 160 reaches 80 to either side of the
    // offset, edges included.
    return local && std::abs(local->x - offset.x) * 2 <= size.x && std::abs(local->y - offset.y) * 2 <= size.y;
}

COMPONENT(TouchArea, Component).Field("size", &TouchArea::size).Field("offset", &TouchArea::offset);
