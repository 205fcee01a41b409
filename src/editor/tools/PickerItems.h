/*
 * Defines the options that the picker panels offer, one class for each property of a piece and one
 * for the kind itself. An option holds its value in pickerValue, and its overrides answer for a
 * tool: what that tool becomes with the option, whether the option can be used with it, and
 * whether the tool already has the value. The static Fits is shared with the panel, whose
 * GetPickerValue calls it to see whether the chosen value can stay when the kind of piece changes.
 * Options and panels so keep to one rule.
 */
#pragma once

#include <cstdint>

#include "editor/tools/PickerItem.h"

// What each panel offers. `Fits` tells whether a kind of piece can have a value.
class ColorPickerItem : public PickerItem<uint8_t> {
public:
    static bool Fits(ElementType type, uint8_t color);

protected:
    ElementTool CorrectToolForItem(const ElementTool& tool) const override;
    // Without a tool there is no kind to test, so the option is disabled and Fits isn't reached.
    bool CheckToolIsEnabled(const ElementTool* tool) const override { return tool && Fits(tool->type, pickerValue); }
    bool IsOf(const ElementTool& tool) const override;
};

class CountPickerItem : public PickerItem<int> {
public:
    static bool Fits(ElementType type, int count);

protected:
    ElementTool CorrectToolForItem(const ElementTool& tool) const override;
    bool CheckToolIsEnabled(const ElementTool* tool) const override { return tool && Fits(tool->type, pickerValue); }
    // The count is kept in the tool as its health, so this option matches by hit points.
    bool IsOf(const ElementTool& tool) const override { return tool.health == pickerValue; }
};

class DirectionPickerItem : public PickerItem<Directions> {
public:
    static bool Fits(ElementType type, Directions direction);

protected:
    ElementTool CorrectToolForItem(const ElementTool& tool) const override;
    bool CheckToolIsEnabled(const ElementTool* tool) const override { return tool && Fits(tool->type, pickerValue); }
    bool IsOf(const ElementTool& tool) const override { return tool.direction == pickerValue; }
};

class SizePickerItem : public PickerItem<ComplexElementType> {
public:
    static bool Fits(ElementType type, ComplexElementType size);

protected:
    ElementTool CorrectToolForItem(const ElementTool& tool) const override;
    bool CheckToolIsEnabled(const ElementTool* tool) const override { return tool && Fits(tool->type, pickerValue); }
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
    // Since every kind fits, GetPickerValue doesn't fall back to the default here.
    static bool Fits(ElementType, const ElementPickerData&) { return true; }

    void SetElementType(ElementType type) { pickerValue.elementType = type; }
    void SetLayer(Layer layer) { pickerValue.layer = layer; }
    void SetHealth(int health) { pickerValue.health = health; }
    void SetSize(ComplexElementType size) { pickerValue.size = size; }

protected:
    ElementTool CorrectToolForItem(const ElementTool& tool) const override;
    // Enabled even without a tool, because a kind can be chosen before there is anything to fit it
    // to.
    bool CheckToolIsEnabled(const ElementTool*) const override { return true; }
    // Only the kind is compared: two options of one kind that differ in layer, health or size both
    // match.
    bool IsOf(const ElementTool& tool) const override { return tool.type == pickerValue.elementType; }
};
