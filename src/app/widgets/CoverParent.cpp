/*
 * Takes the larger of both ratios: a 100 by 100 object in a 200 by 100 parent is doubled.
 */
#include "app/widgets/CoverParent.h"

#include <algorithm>

#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"

void CoverParent::OnLateFrame() {
    Vec2 room = Object().Parent()->transform.Size();
    Vec2 size = Place().Size();
    Place().SetLocalScale(std::max(room.x / std::max(size.x, 1.f), room.y / std::max(size.y, 1.f)));
}

COMPONENT(CoverParent, Component);
