/*
 * Chooses a picture for a piece in steps: the layer's settings become a number, the board's view
 * is asked for that number, and the editor's own pictures come last.
 */
#include "editor/root/SpritesController.h"

#include <string>

#include "app/App.h"
#include "app/AppView.h"
#include "board/config/LayerConfigData.h"
#include "engine/base/EnumNames.h"
#include "engine/scene/Resources.h"

PicturePtr SpritesController::GetSprite(const LayerConfigData& layerConfig) {
    const ElementType element = layerConfig.element;
    // The order decides: hit points go before gravity, size and colour. Pictures count from 0, so
    // a piece with 3 hit points asks for number 2.
    if (layerConfig.hp > 0) return GetSprite(element, layerConfig.hp - 1);
    if (element == ElementType::Gravitation) return GetSprite(element, static_cast<int>(layerConfig.gravity));
    if (layerConfig.IsComplexElement()) return GetSprite(element, layerConfig.complexElementType);
    return GetSprite(element, layerConfig.color, layerConfig.isRandomColor);
}

// Some kinds look the same whatever their hit points, or have only the picture for any colour.
PicturePtr SpritesController::GetSprite(ElementType type, int value, bool isRandom) {
    const AppView& view = App::View();
    if (auto picture = view.GetSprite(type, value, isRandom)) return picture;
    if (auto picture = view.GetSprite(type, 0, true)) return picture;
    return GetDraftSprite(type);
}

// An index of 0 or more overrides the size; the default of -1 leaves the choice to it.
PicturePtr SpritesController::GetSprite(ElementType type, ComplexElementType complexType, int index) {
    return GetSprite(type, index >= 0 ? index : GetComplexElementSpriteIndex(complexType));
}

// The sizes after Null count from 1 and the pictures from 0, so a value of 3 gives 2. Null itself
// gives 0, not -1.
int SpritesController::GetComplexElementSpriteIndex(ComplexElementType complexType) {
    return complexType == ComplexElementType::Null ? 0 : static_cast<int>(complexType) - 1;
}

PicturePtr SpritesController::GetDraftSprite(ElementType type) {
    return Resources::Load<Picture>("Redactor/Sprites/" + std::string(EnumName(type)));
}
