/*
 * Holds the selected tool and raises SelectEvent after the switch, so listeners that ask for the
 * tool get the new one.
 */
#include "editor/painting/ToolsData.h"

#include <utility>

#include "editor/painting/ElementTool.h"

ToolsData::ToolsData() : selectTool_(std::make_shared<ElementTool>(ElementType::Simple)) {}

void ToolsData::Select(std::shared_ptr<BaseTool> tool) {
    if (tool == selectTool_) return;
    selectTool_ = std::move(tool);
    SelectEvent(dynamic_cast<const ElementTool*>(selectTool_.get()));
}
