#pragma once

#include <memory>

#include "editor/root/BaseRedactorController.h"

class BaseTool;
class CellConfigData;
class ColorPickerPanel;
class CountPickerPanel;
class DirectionPickerPanel;
class ElementPickerPanel;
class SizePickerPanel;

// Selects tools and paints with them.
class ToolsController : public BaseRedactorController {
public:
    // Of the screen that is open: each puts itself here.
    Ref<ColorPickerPanel> colorPicker;
    Ref<CountPickerPanel> countPicker;
    Ref<DirectionPickerPanel> directionPicker;
    Ref<SizePickerPanel> sizePicker;
    Ref<ElementPickerPanel> elementPicker;

    void SelectTool(std::shared_ptr<BaseTool> tool);
    void OnChangeElementTool();  // to what the pickers say together

    void Apply(const std::shared_ptr<CellConfigData>& cell);  // a hidden layer comes into sight by it
    // The selected tool was the last one used, and there.
    bool WasSameToolOnSameCellApplyed(const std::shared_ptr<CellConfigData>& cell) const;

private:
    // Held, so that nothing new can be mistaken for them.
    std::shared_ptr<BaseTool> lastApplyedTool_;
    std::shared_ptr<CellConfigData> lastModefiedCell_;
};
