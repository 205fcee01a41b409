#pragma once

#include "engine/scene/SceneObject.h"

class Label;

// Hangs on the map's play button while the next level counts for the competition, and tells by how much.
class CompetitionIconMult : public Component {
public:
    Ref<SceneObject> badge;
    Ref<Label> multiplierText;
    Ref<SceneObject> elements;

protected:
    void OnEnable() override;

private:
    Routine Watch();
    void Refresh() const;
};
