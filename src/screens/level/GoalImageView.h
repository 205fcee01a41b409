#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/SceneObject.h"
#include "foundation/types/ElementType.h"

// The picture of each kind of piece that a goal can be about.
using ElementTypeToImageDictionary = OrderedMap<ElementType, Ref<SceneObject>>;

// The icon of a goal. Its template has one object for each kind, all off.
class GoalImageView : public Component {
public:
    ElementTypeToImageDictionary elementTypesToDictionary;

    void Initialize(ElementType elementType, int color);
};
