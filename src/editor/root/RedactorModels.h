#pragma once

#include <memory>

#include "editor/painting/ToolsData.h"
#include "editor/root/GlobalData.h"
#include "editor/root/LayersData.h"
#include "editor/store/DBStorageData.h"

class LevelConfigData;

// What the editor's views share.
class RedactorModels {
public:
    GlobalData global;
    ToolsData tools;
    LayersData layers;
    DBStorageData dbStorage;
    std::shared_ptr<LevelConfigData> activeLevel;  // being edited; none until one is opened
};
