#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

// Runs routines that belong to no view. Anybody can make one; it stays through changes of scene until somebody destroys
// its object, which ends them all.
class RoutineHost : public Component {
public:
    static RoutineHost& Make(const std::string& name) {
        SceneObject& object = SceneObject::Create(name);
        object.SetSurvives(true);
        return object.Add<RoutineHost>();
    }
};
