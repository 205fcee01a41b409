/*
 * Fits a picker item to the selected tool: UpdateTool hides it if the piece can't have its value,
 * lights it if the tool has that value already, and draws the tool as it would be with it.
 */
#include "editor/tools/PickerItem.h"

#include "editor/root/SpritesController.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

namespace {

PicturePtr GetSpriteFromTool(const ElementTool& tool) {
    if (tool.isRandom) return SpritesController::GetSprite(tool.type, tool.color, true);
    if (tool.size != ComplexElementType::Null) return SpritesController::GetSprite(tool.type, tool.size);
    // A health of 3 gives picture 2; below 2, the color picks it.
    return SpritesController::GetSprite(tool.type, tool.health >= 2 ? tool.health - 1 : tool.color);
}

}  // namespace

void BasePickerItem::OnWake() {
    ButtonIndicator::OnWake();
    Button().OnClick.Add(this, [this] { OnClick(); });
}

void BasePickerItem::UpdateTool(const ElementTool* tool) {
    const bool isEnabled = CheckToolIsEnabled(tool);
    Object().SetActive(isEnabled);
    SetIsActive(tool && isEnabled && IsOf(*tool));
    if (tool && isEnabled) Show(CorrectToolForItem(*tool));
}

void BasePickerItem::Show(const ElementTool& tool) const {
    itemImage->SetPicture(GetSpriteFromTool(tool));
    // The direction's number counts quarter turns: 2 gives -180 degrees. None stays unturned.
    float turns = tool.direction == Directions::None ? 0 : static_cast<float>(tool.direction);
    itemImage->Place().SetLocalAngles({0, 0, -90 * turns});
}
