#pragma once

#include <cstdint>

#include "editor/tools/PickerItem.h"

class ColorPickerItem : public PickerItem<uint8_t> {
protected:
    ElementTool CorrectToolForItem(const ElementTool& tool) const override;
    bool CheckToolIsEnabled(const ElementTool* tool) const override;
    bool IsOf(const ElementTool& tool) const override;
};

class CountPickerItem : public PickerItem<int> {
protected:
    ElementTool CorrectToolForItem(const ElementTool& tool) const override;
    bool CheckToolIsEnabled(const ElementTool* tool) const override;
    bool IsOf(const ElementTool& tool) const override { return tool.health == pickerValue; }
};

class DirectionPickerItem : public PickerItem<Directions> {
protected:
    ElementTool CorrectToolForItem(const ElementTool& tool) const override;
    bool CheckToolIsEnabled(const ElementTool* tool) const override;
    bool IsOf(const ElementTool& tool) const override { return tool.direction == pickerValue; }
};

class SizePickerItem : public PickerItem<ComplexElementType> {
protected:
    ElementTool CorrectToolForItem(const ElementTool& tool) const override;
    bool CheckToolIsEnabled(const ElementTool* tool) const override;
    bool IsOf(const ElementTool& tool) const override { return tool.size == pickerValue; }
};

// A kind of piece, with what its designer doesn't choose, or hasn't yet.
struct ElementPickerData {
    ElementType elementType = ElementType::Simple;
    Layer layer = Layer::Match;
    int health = 0;
    ComplexElementType size = ComplexElementType::Null;
};

class ElementPickerItem : public PickerItem<ElementPickerData> {
public:
    void SetElementType(ElementType type) { pickerValue.elementType = type; }
    void SetLayer(Layer layer) { pickerValue.layer = layer; }
    void SetHealth(int health) { pickerValue.health = health; }
    void SetSize(ComplexElementType size) { pickerValue.size = size; }

protected:
    ElementTool CorrectToolForItem(const ElementTool& tool) const override;
    bool CheckToolIsEnabled(const ElementTool*) const override { return true; }
    bool IsOf(const ElementTool& tool) const override { return tool.type == pickerValue.elementType; }
};
