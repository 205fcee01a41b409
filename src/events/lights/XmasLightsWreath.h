#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

// The wreath with its three lights.
class XmasLightsWreath : public Component {
public:
    std::vector<Ref<SceneObject>> lights;  // lit, in their order; what shows without them is dark glass

    void Show(int lit);
    void LightUp(int lit);  // the last of them now
    void GoOut(int lit);    // one after the other, from the last
    Vec3 LightPosition(size_t number) const { return lights[number]->transform.Position(); }

private:
    void Stop();
};
