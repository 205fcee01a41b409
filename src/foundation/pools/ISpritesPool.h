#pragma once

#include "engine/draw/Picture.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/ItemType.h"

// The pictures of board pieces, by kind and by colour or state. None where there is no picture.
class ISpritesPool {
public:
    virtual ~ISpritesPool() = default;
    virtual PicturePtr GetElementSprite(ElementType type, int index) const = 0;
    // With `isRandom`, the picture that stands for any colour of the kind, if it has one.
    virtual PicturePtr GetSprite(ElementType type, int index, bool isRandom) const = 0;
    virtual PicturePtr GetItemSprite(ItemType itemType) const = 0;
    // Replaces a picture that is there; false when there is none.
    virtual bool AssignSprite(PicturePtr sprite, ElementType elementType, int index) = 0;
};
