#pragma once

#include "engine/scene/Component.h"
#include "foundation/types/ElementType.h"

class Image;

// A bomb that comes with the moves.
class PrefailRewardItem : public Component {
public:
    Ref<Image> item;

    void SetElement(ElementType type);  // Null: there is none, and it hides itself
};
