#pragma once

#include "board/config/ILevelData.h"
#include "editor/preview/LevelContextPanel.h"

class NumField;
class Toggle;

// What a level is apart from its board, and which layers of that are shown.
class LevelConfigPanel : public LevelContextPanel {
public:
    static constexpr int DIFFICULTY_MIN_VALUE = 0;
    static constexpr int DIFFICULTY_MAX_VALUE = 10;

    Ref<NumField> movesControl;
    Ref<NumField> levelNumField;
    Ref<NumField> difficultyNum;
    Ref<NumField> ABtestNum;
    Ref<Toggle> isPrivate;
    Ref<Toggle> isHardLevel;
    OrderedMap<Layer, Ref<Toggle>> layerToggles;

    void SetLevel(std::shared_ptr<ILevelData> level);

protected:
    void OnWake() override;

private:
    void ShowLayers() const;

    std::shared_ptr<ILevelData> level_;
};
