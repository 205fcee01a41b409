#pragma once

#include "engine/tween/Tween.h"
#include "screens/panels/PanelOfView.h"

class Label;
class Slider;
class TextTranslator;

// The star chest above the map: how far it is filled, and the gift on the way. The star of a won level counts when the
// player has seen it land.
class LevelMapStarsChestView : public PanelOfView {
public:
    LevelMapStarsChestView() : PanelOfView({"MainMenuScreen"}) {}

    Ref<Button> buttonChest;
    Ref<SceneObject> chest;
    Ref<SceneObject> fullChest;  // what shines around it while it waits to be opened
    Ref<Slider> sliderProgress;
    Ref<Label> textProgress;
    Ref<TextTranslator> episodeTitle;
    Ref<SceneObject> middleGift;  // on the bar, where it is due
    Ref<SceneObject> starPos;     // stars land here

    float animationStepDuration = 0.5f;  // seconds a star

protected:
    void OnViewCreated() override;

private:
    void ForceUpdateValues();
    void StarsCollectShowed();
    void ShowProgress(float stars) const;
    void PlaceMiddleGift() const;
    static void OnChestClick();

    int chestValue_ = 0;  // the stars that are shown
    Tween filling_;
};
