#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "engine/ui/Button.h"

class Image;
class ItemsGenerator;

// Opens and closes the list of a picker: by a tap on it, and by one anywhere else.
class PickerButton : public Button {
public:
    Event<bool> ChangeStatusEvent;

    void ChangeStatus(bool isActive);

    void OnPointerClick(const PointerEvent& event) override;
    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerLeave(const PointerEvent& event) override;
    void OnDeselect() override;

private:
    bool isActive_ = false;
    bool isPointer_ = false;  // over it, or over its list
};

class ColorOption : public Component {
public:
    Event<uint8_t> SelectEvent;

    void Initialize(uint8_t number, Color color);

private:
    uint8_t number_ = 0;
};

// Shows the colour that is chosen; its button opens a list of all.
class Picker : public Component {
public:
    using Colors = OrderedMap<uint8_t, Color>;

    Event<> SelectEvent;
    Ref<Image> selColor;
    Ref<ItemsGenerator> itemsGenerator;

    void SetOptions(Colors colors);
    void SetSelectedColor(uint8_t number);  // the first one in place of an unknown one
    uint8_t SelectedNumber() const { return selectedNumber_; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void ShowOptions(bool isExpanded);

    Colors colors_;
    uint8_t selectedNumber_ = 0;
    bool isExpanded_ = false;
    Subscriptions whileOn_;
};
