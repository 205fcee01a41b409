#pragma once

#include "engine/scene/SceneObject.h"

class Location;

// The components of the running level: pieces, controllers, views.
class LocContextBehaviour : public Component {
public:
    // The running level; an error when none runs. Who may outlive it asks App::Location() instead.
    static Location& Loc();
};
