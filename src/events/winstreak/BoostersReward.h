#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "foundation/types/ElementType.h"

class Image;
class Label;
class SceneObject;

// The bombs that a step of the streak brings.
class BoostersReward : public Component {
public:
    Ref<Label> levelNumber;
    Ref<SceneObject> rewards;  // has a child for each number of bombs, as Show wants it

    void Initialize(const std::vector<ElementType>& boosters, int level) const;

    // Of the children "1", "2" and so on, shows the one that has as many images as there are boosters, and the last one
    // when there are more. Answers these images in their order.
    static std::vector<Image*> Show(const SceneObject& rewards, const std::vector<ElementType>& boosters);
};
