/*
 * Implements a colour picker that unfolds into a list. PickerButton keeps the open state and
 * announces it, and Picker answers by generating an option for each colour or clearing them. A
 * chosen option sets the colour, raises SelectEvent and closes the list through the button, so
 * that the button's state follows.
 */
#include "editor/widgets/Picker.h"

#include <utility>

#include "editor/widgets/ItemsGenerator.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"

COMPONENT(PickerButton, Button);
COMPONENT(ColorOption, Component);
COMPONENT(Picker, Component).Needs("selColor", &Picker::selColor).Needs("itemsGenerator", &Picker::itemsGenerator);

void PickerButton::ChangeStatus(bool isActive) {
    isActive_ = isActive;
    ChangeStatusEvent(isActive);
}

void PickerButton::OnPointerClick(const PointerEvent& event) {
    Button::OnPointerClick(event);
    if (Usable()) ChangeStatus(!isActive_);
}

void PickerButton::OnPointerEnter(const PointerEvent& event) {
    Button::OnPointerEnter(event);
    isPointer_ = true;
}

void PickerButton::OnPointerLeave(const PointerEvent& event) {
    Button::OnPointerLeave(event);
    isPointer_ = false;
}

void PickerButton::OnDeselect() {
    Button::OnDeselect();
    // While the pointer is over the button or its list, the list stays: closing it here would
    // remove an option before its click arrives.
    if (!isPointer_) ChangeStatus(false);
}

void ColorOption::Initialize(uint8_t number, Color color) {
    number_ = number;
    Get<Image>()->color = color;
    Get<Button>()->OnClick.Add(this, [this] { SelectEvent(number_); });
}

void Picker::SetOptions(Colors colors) {
    colors_ = std::move(colors);
    SetSelectedColor(selectedNumber_);
}

void Picker::SetSelectedColor(uint8_t number) {
    // An empty map has no first colour to fall back on, so the previous choice stays.
    if (colors_.empty()) return;
    // With colours 1, 2 and 4, asking for 3 selects 1. The number is then surely in the map, so
    // the lookup below finds it. No SelectEvent is raised; that is left to a click on an option.
    selectedNumber_ = colors_.Contains(number) ? number : colors_.begin()->first;
    selColor->color = *colors_.Find(selectedNumber_);
}

void Picker::OnEnable() {
    whileOn_ += Get<PickerButton>()->ChangeStatusEvent.Add([this](bool isActive) { ShowOptions(isActive); });
}

void Picker::OnDisable() {
    whileOn_.End();
    ShowOptions(false);
}

void Picker::ShowOptions(bool isExpanded) {
    // ChangeStatus announces even an unchanged state. Without this check a repeated opening would
    // add every option twice.
    if (isExpanded == isExpanded_) return;
    isExpanded_ = isExpanded;
    if (!isExpanded) return itemsGenerator->Clear();
    for (const auto& [number, color] : colors_) {
        auto* option = itemsGenerator->Generate<ColorOption>();
        option->Initialize(number, color);
        option->SelectEvent.Add(this, [this](uint8_t chosen) {
            // The colour is set first, so listeners of SelectEvent read the new number. Closing
            // comes last because it destroys the options.
            SetSelectedColor(chosen);
            SelectEvent();
            Get<PickerButton>()->ChangeStatus(false);
        });
    }
}
