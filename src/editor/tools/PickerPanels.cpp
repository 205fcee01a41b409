/*
 * Connects the picker panels to the tools controller and decides for which kinds of piece each is
 * shown. A click on an option stores its value in the panel and tells the controller; when a tool
 * is selected, an event comes back through ChangeTool and refreshes the panel. The count panel
 * adds a second way in, a number field that replaces the tiles when they are too few.
 */
#include "editor/tools/PickerPanels.h"

#include <algorithm>

#include "editor/tools/PickerLimitations.h"
#include "editor/widgets/NumField.h"
#include "engine/scene/ComponentType.h"

COMPONENT(ColorPickerPanel, Component);
COMPONENT(CountPickerPanel, Component)
    .Needs("tiles", &CountPickerPanel::tiles)
    .Needs("field", &CountPickerPanel::field);
COMPONENT(DirectionPickerPanel, Component);
COMPONENT(SizePickerPanel, Component);
COMPONENT(ElementPickerPanel, Component);

namespace {

ToolsController& Tools() { return App::Redactor()->controllers.tools; }

}  // namespace

void ColorPickerPanel::OnWake() {
    BasePickerPanel::OnWake();
    Tools().colorPicker = this;
}

bool ColorPickerPanel::IsPanelActive(ElementType type) const { return PickerLimitations::IsColored(type); }

void CountPickerPanel::OnWake() {
    BasePickerPanel::OnWake();
    Tools().countPicker = this;
    field->OnValueChange.Add(this, [this](const NumField& changed) {
        // Typed numbers are kept within 1 and most_: with a maximum of 99, 0 becomes 1 and 150
        // becomes 99. While the field is shown most_ is at least 1, as std::clamp needs.
        if (!isShowing_) ChangeValue(std::clamp(changed.Value(), 1, most_));
    });
}

bool CountPickerPanel::IsPanelActive(ElementType type) const { return PickerLimitations::MaxCount(type) > 0; }

void CountPickerPanel::ChangeTool(const ElementTool* tool) {
    BasePickerPanel::ChangeTool(tool);
    most_ = tool ? PickerLimitations::MaxCount(tool->type) : 0;
    // With 6 items a maximum of 99 is typed, while one of 3 uses the tiles.
    const bool isTyped = most_ > ItemsCount();
    tiles->SetActive(!isTyped);
    field->Object().SetActive(isTyped);
    // Past this point the tool isn't null: without one most_ is 0, which can't exceed the number
    // of items.
    if (!isTyped) return;
    // SetValue raises OnValueChange when the number differs. The flag keeps that from counting as
    // a choice and calling the controller again during a change of tool.
    isShowing_ = true;
    field->SetMaxValue(most_);
    field->SetValue(tool->health);
    isShowing_ = false;
}

void DirectionPickerPanel::OnWake() {
    BasePickerPanel::OnWake();
    Tools().directionPicker = this;
}

bool DirectionPickerPanel::IsPanelActive(ElementType type) const {
    return !PickerLimitations::DirectionsOf(type).empty();
}

void SizePickerPanel::OnWake() {
    BasePickerPanel::OnWake();
    Tools().sizePicker = this;
}

bool SizePickerPanel::IsPanelActive(ElementType type) const { return !PickerLimitations::SizesOf(type).empty(); }

void ElementPickerPanel::OnWake() {
    BasePickerPanel::OnWake();
    Tools().elementPicker = this;
}

void ElementPickerPanel::OnEnable() { Tools().SelectTool(std::make_shared<ElementTool>(ElementType::Simple)); }
