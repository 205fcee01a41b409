#pragma once

#include <memory>

#include "board/config/ILevelData.h"
#include "views/BaseScreen.h"

class ColorsPanel;
class FieldPanel;
class GridConfigData;
class LevelConfigPanel;
class NavigationPanel;

// One level of the editor's store, to be edited. All changes go into its configuration at once, and to the store only
// by its buttons.
class LevelRedactorScreen : public DataContextScreen<std::shared_ptr<ILevelData>> {
public:
    Ref<LevelConfigPanel> levelConfigPanel;
    Ref<NavigationPanel> navigationPanel;
    Ref<FieldPanel> fieldPanel;
    Ref<ColorsPanel> colorsPanel;

protected:
    void OnInitialize() override;
    void OnShowEnd() override;
    void OnHideBegin() override;

private:
    static void RepairSize(GridConfigData& grid);
};
