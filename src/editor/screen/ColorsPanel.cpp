/*
 * Builds one toggle for each colour and ties it to the level both ways: a click goes through the
 * controller into the level, and the level's event brings the state back to the toggle.
 */
#include "editor/screen/ColorsPanel.h"

#include "editor/root/ActiveLevelController.h"
#include "editor/root/SpritesController.h"
#include "editor/widgets/ItemsGenerator.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Toggle.h"

COMPONENT(ColorItem, Component).Needs("image", &ColorItem::image).Needs("toggle", &ColorItem::toggle);
COMPONENT(ColorsPanel, Component).Needs("generator", &ColorsPanel::generator);

void ColorItem::OnInitialize() {
    auto show = [this] { toggle->ShowValue(LevelData().colors.HasColor(color)); };
    image->SetPicture(SpritesController::GetSprite(ElementType::Simple, color));
    toggle->OnChange.Add(this, [this](bool isOn) { ActiveLevelController::SetColor(color, isOn); });
    // Changes made elsewhere show up here, too.
    LevelData().colors.ChangeColorsEvent.Add(this, show);
    show();
}

void ColorsPanel::OnInitialize() {
    uint8_t color = 0;
    for (auto* item : generator->Generate<ColorItem>(ColorsConfigData::kColorsCount)) {
        // The colour has to be set before Initialize, since the item picks its picture and first
        // state by it.
        item->color = color++;
        item->Initialize(contextData);
    }
}
