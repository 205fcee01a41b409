#include "app/widgets/ShrinkToParent.h"

#include <algorithm>

#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"

void ShrinkToParent::OnLateFrame() {
    float room = Object().Parent()->transform.Size().y;
    Place().SetLocalScale(std::min(1.f, room / std::max(Place().Size().y, 1.f)));
}

COMPONENT(ShrinkToParent, Component);
