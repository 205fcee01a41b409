#pragma once

#include "engine/scene/SceneObject.h"
#include "social/competition/CompetitionElement.h"

class Label;

// Hangs on the map's play button while the next level counts for the competition, and tells by how much.
class CompetitionIconMult : public Component {
public:
    Ref<SceneObject> badge;
    Ref<Label> multiplierText;
    CompetitionElement::Pictures elements;

protected:
    void OnEnable() override;

private:
    Routine Watch();
    void Refresh() const;
};
