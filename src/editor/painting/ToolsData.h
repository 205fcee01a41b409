#pragma once

#include <memory>

#include "engine/scene/Event.h"

class BaseTool;
class ElementTool;

// The tool that is selected.
class ToolsData {
public:
    Event<const ElementTool*> SelectEvent;  // none for a tool that places no piece

    ToolsData();  // with a red simple piece

    const std::shared_ptr<BaseTool>& SelectTool() const { return selectTool_; }
    void Select(std::shared_ptr<BaseTool> tool);

private:
    std::shared_ptr<BaseTool> selectTool_;
};
