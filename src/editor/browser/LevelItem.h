#pragma once

#include "engine/scene/Event.h"
#include "views/BaseViewItem.h"

class Button;
class DBLevelData;
class GridPanelPreview;
class Label;

// A level of the hub browser. A tap shows what can be done with it.
class LevelItem : public DataContextItem<std::shared_ptr<DBLevelData>> {
public:
    Event<LevelItem&> OnButtonsActiveToggled;
    Ref<GridPanelPreview> gridPanel;
    Ref<Label> levelNum;
    Ref<Label> difficulty;
    Ref<Label> abTest;
    Ref<Label> ownerName;
    Ref<Label> faultText;  // why the level can't be read
    Ref<SceneObject> buttonsContainer;
    Ref<Button> deleteButton;
    Ref<Button> editButton;
    Ref<Button> playButton;
    Ref<Button> button;  // the whole item

    bool ButtonsActive() const { return buttonsActive_; }
    void SetButtonsActive(bool active);

protected:
    void OnWake() override;
    void OnInitialize() override;

private:
    bool buttonsActive_ = false;
};
