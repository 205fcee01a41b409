#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/SceneObject.h"

// A number of wins on the way of the streak.
class ProgressPoint : public Component {
public:
    enum class PointState { Open, Lock, Done };  // where the player stands, ahead, passed

    OrderedMap<PointState, Ref<SceneObject>> states;

    SceneObject* SetState(PointState state) const;  // the object that shows it; none when there is none
};
