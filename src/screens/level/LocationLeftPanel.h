#pragma once

#include "engine/scene/SceneObject.h"

// What stands left of the board.
class LocationLeftPanel : public Component {
public:
    Ref<SceneObject> movesRect;
    Ref<SceneObject> goalsRect;
};
