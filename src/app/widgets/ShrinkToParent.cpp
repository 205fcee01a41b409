/*
 * Scales the object by one factor each late frame so that both sides fit: 400 by 100 in 300 by 200
 * gives 0.75.
 */
#include "app/widgets/ShrinkToParent.h"

#include <algorithm>

#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"

void ShrinkToParent::OnLateFrame() {
    Vec2 room = Object().Parent()->transform.Size();
    Vec2 size = Place().Size();
    Place().SetLocalScale(std::min({1.f, room.x / std::max(size.x, 1.f), room.y / std::max(size.y, 1.f)}));
}

COMPONENT(ShrinkToParent, Component);
