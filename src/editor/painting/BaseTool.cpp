#include "editor/painting/BaseTool.h"

#include "board/config/CellConfigData.h"

void BaseTool::Apply(CellConfigData& cell) {
    OnApply(cell);
    cell.Refresh();
}
