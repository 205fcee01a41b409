#pragma once

#include "editor/preview/LevelContextPanel.h"

class ElementTypeTaskPanel;
class Image;
class NumField;
class Toggle;

// How often pieces of one kind fall in, and whether to collect them all is a task.
class ElementTypeSpawnConfigPanel : public LevelContextPanel {
public:
    Ref<Image> icon;
    Ref<Toggle> isTaskToggle;
    Ref<NumField> totalValue;
    Ref<NumField> maxOnLevelValue;
    Ref<NumField> maxMovesValue;
    Ref<NumField> minMovesValue;
    Ref<NumField> minSkipItems;
    Ref<NumField> maxSkipItems;
    Ref<SceneObject> skipItems;  // both of these, which only bubbles have

    void Set(ElementTypeTaskPanel& panel);

protected:
    void OnWake() override;
    void OnInitialize() override;

private:
    void ShowTask() const;
    bool IsTyping() const;
    void OnChange();

    Ref<ElementTypeTaskPanel> panel_;
    bool initializing_ = false;
};
