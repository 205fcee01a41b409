#include "editor/tools/PickerItems.h"

#include <algorithm>

#include "editor/tools/PickerLimitations.h"
#include "editor/tools/PickerPanels.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"

COMPONENT(BasePickerItem, ButtonIndicator).Needs("itemImage", &BasePickerItem::itemImage);
COMPONENT(ColorPickerItem, BasePickerItem).Field("value", &ColorPickerItem::pickerValue);
COMPONENT(CountPickerItem, BasePickerItem).Field("value", &CountPickerItem::pickerValue);
COMPONENT(DirectionPickerItem, BasePickerItem).Field("value", &DirectionPickerItem::pickerValue);
COMPONENT(SizePickerItem, BasePickerItem).Field("value", &SizePickerItem::pickerValue);
COMPONENT(ElementPickerItem, BasePickerItem)
    .Field("type", &ElementPickerItem::SetElementType)
    .Field("layer", &ElementPickerItem::SetLayer)
    .Field("health", &ElementPickerItem::SetHealth)
    .Field("size", &ElementPickerItem::SetSize);

ElementTool ColorPickerItem::CorrectToolForItem(const ElementTool& tool) const {
    ElementTool corrected = tool;
    corrected.isRandom = pickerValue == ColorPickerPanel::kRandomColor;
    corrected.color = corrected.isRandom ? 0 : pickerValue;
    return corrected;
}

bool ColorPickerItem::CheckToolIsEnabled(const ElementTool* tool) const {
    return tool && PickerLimitations::IsColored(tool->type);
}

bool ColorPickerItem::IsOf(const ElementTool& tool) const { return tool.color == pickerValue; }

ElementTool CountPickerItem::CorrectToolForItem(const ElementTool& tool) const {
    ElementTool corrected = tool;
    corrected.health = pickerValue;
    return corrected;
}

bool CountPickerItem::CheckToolIsEnabled(const ElementTool* tool) const {
    return tool && pickerValue <= PickerLimitations::MaxCount(tool->type);
}

ElementTool DirectionPickerItem::CorrectToolForItem(const ElementTool& tool) const {
    ElementTool corrected = tool;
    corrected.direction = pickerValue;
    return corrected;
}

bool DirectionPickerItem::CheckToolIsEnabled(const ElementTool* tool) const {
    return tool && std::ranges::count(PickerLimitations::DirectionsOf(tool->type), pickerValue) > 0;
}

ElementTool SizePickerItem::CorrectToolForItem(const ElementTool& tool) const {
    ElementTool corrected = tool;
    corrected.size = pickerValue;
    return corrected;
}

bool SizePickerItem::CheckToolIsEnabled(const ElementTool* tool) const {
    return tool && std::ranges::count(PickerLimitations::SizesOf(tool->type), pickerValue) > 0;
}

ElementTool ElementPickerItem::CorrectToolForItem(const ElementTool& tool) const {
    return IsOf(tool) ? tool : ElementTool(pickerValue.elementType);
}
