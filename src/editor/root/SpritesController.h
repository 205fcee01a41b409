#pragma once

#include "engine/draw/Picture.h"
#include "foundation/types/ComplexElementType.h"
#include "foundation/types/ElementType.h"

class LayerConfigData;

// What stands for pieces in the editor: the pictures of the board, and for what has none there one of the editor's own.
class SpritesController {
public:
    static PicturePtr GetSprite(const LayerConfigData& layerConfig);
    static PicturePtr GetSprite(ElementType type, int value, bool isRandom = false);
    // Of a piece that may have several sizes. With an index of 0 or more that picture of its list.
    static PicturePtr GetSprite(ElementType type, ComplexElementType complexType, int index = -1);
    static int GetComplexElementSpriteIndex(ComplexElementType complexType);
    static PicturePtr GetDraftSprite(ElementType type);
};
