#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"

// Places objects otherwise in upright windows. Each child of `places` has the name of an object, or its path from here,
// and stands where that belongs then, and as much larger as it is itself.
class UprightPlaces : public Component {
public:
    static constexpr float kWidestUpright = 1.2f;  // width by height of the window
    static bool IsUpright();

    Ref<SceneObject> places;
    Event<> OnChange;

protected:
    void OnWake() override { Arrange(); }
    void OnFrame() override;

private:
    struct Place {
        Vec2 anchorMin, anchorMax, pivot, at, size;
        Vec3 scale;
    };
    static Place Read(const Transform& transform);
    static void Write(Transform& transform, const Place& place);
    void Arrange();

    bool isUpright_ = false;
    std::vector<std::pair<Ref<SceneObject>, Place>> usual_;  // where they stand in other windows
};
