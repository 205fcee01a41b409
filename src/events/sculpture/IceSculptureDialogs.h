#pragma once

#include <vector>

#include "events/GameEventInfoDialog.h"
#include "screens/gifts/LevelUpGiftDialog.h"

class Image;
class Slider;
struct IceSculptureGameEventModel;
struct IceSculptureGameEventProgress;

// A lark of ice. The block that it is carved from gets lower with each step; the last one lights its lamps.
class IceSculptureView : public Component {
public:
    Ref<Image> block;
    Ref<Image> inside;  // the lark as it is seen in the block
    Ref<Image> free;    // and above it
    Ref<SceneObject> edge;
    Ref<SceneObject> finished;

    void Show(int wins) const;
};

// Keeps one on the map as far as the player has come.
class RunningIceSculpture : public Component {
protected:
    void OnEnable() override { shown_ = -1; }
    void OnFrame() override;

private:
    int shown_ = -1;
};

class IceSculptureEventDialog : public GameEventInfoDialog {
public:
    Ref<IceSculptureView> sculpture;
    Ref<Slider> progressBar;
    Ref<Label> progressText;
    std::vector<Ref<SceneObject>> checkPoints;  // the gifts' ticks, in their order
    float progressWidth = 600;                  // of the bar on which they stand

    void ShowSculpture(const IceSculptureGameEventModel& model, const IceSculptureGameEventProgress& progress) const;
};

class IceSculptureEventCompleteDialog : public BaseDialog {
public:
    Ref<Button> buttonOk;
    Ref<Button> buttonClose;
    Ref<IceSculptureView> sculpture;

protected:
    void OnWake() override;
    void OnBackButton() override { Close(); }
};

class IceSculptureGiftDialog : public LevelUpGiftDialog {};
