/*
 * Defines what each kind of picker item does to the selected tool. For color, count, direction and
 * size, CorrectToolForItem returns a copy of the tool with that one value put in, so the other
 * settings stay. Their Fits methods ask PickerLimitations whether an element type can have the
 * value. An element item may start a fresh tool instead.
 */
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
// These go through setters, since together they make up the one pickerValue.
COMPONENT(ElementPickerItem, BasePickerItem)
    .Field("type", &ElementPickerItem::SetElementType)
    .Field("layer", &ElementPickerItem::SetLayer)
    .Field("health", &ElementPickerItem::SetHealth)
    .Field("size", &ElementPickerItem::SetSize);

ElementTool ColorPickerItem::CorrectToolForItem(const ElementTool& tool) const {
    ElementTool corrected = tool;
    // The random entry is not used as a color number: it sets isRandom and color 0, while a real
    // color clears isRandom again.
    corrected.isRandom = pickerValue == ColorPickerPanel::kRandomColor;
    corrected.color = corrected.isRandom ? 0 : pickerValue;
    return corrected;
}

// The color itself doesn't matter: a colored type takes them all, the random entry included.
bool ColorPickerItem::Fits(ElementType type, uint8_t) { return PickerLimitations::IsColored(type); }

bool ColorPickerItem::IsOf(const ElementTool& tool) const { return tool.color == pickerValue; }

ElementTool CountPickerItem::CorrectToolForItem(const ElementTool& tool) const {
    ElementTool corrected = tool;
    corrected.health = pickerValue;
    return corrected;
}

// The maximum is included: if it is 3, a count of 3 fits and 4 doesn't.
bool CountPickerItem::Fits(ElementType type, int count) { return count <= PickerLimitations::MaxCount(type); }

ElementTool DirectionPickerItem::CorrectToolForItem(const ElementTool& tool) const {
    ElementTool corrected = tool;
    corrected.direction = pickerValue;
    return corrected;
}

bool DirectionPickerItem::Fits(ElementType type, Directions direction) {
    return std::ranges::count(PickerLimitations::DirectionsOf(type), direction) > 0;
}

ElementTool SizePickerItem::CorrectToolForItem(const ElementTool& tool) const {
    ElementTool corrected = tool;
    corrected.size = pickerValue;
    return corrected;
}

bool SizePickerItem::Fits(ElementType type, ComplexElementType size) {
    return std::ranges::count(PickerLimitations::SizesOf(type), size) > 0;
}

ElementTool ElementPickerItem::CorrectToolForItem(const ElementTool& tool) const {
    // The element that is selected already keeps the tool's settings; another one starts with a
    // new tool made from its type alone.
    return IsOf(tool) ? tool : ElementTool(pickerValue.elementType);
}
