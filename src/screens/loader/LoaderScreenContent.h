#pragma once

#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

class CanvasGroup;
class ClipPlayer;
class Label;
class Slider;
class UIDragonBonesAnimation;

enum class LoaderIdleType { None, Static, Tips };

// What the player sees between two screens: it covers the old one, shows a figure or a picture with a bar, and uncovers
// the new one. The loader screen that has it does its work meanwhile.
class LoaderScreenContent : public Component {
public:
    Event<> OnAnimatedIn;  // the old screen can go
    Event<> OnAnimatedIdle;
    Event<> OnAnimatedOut;            // the new one is free
    Event<float> OnHideDelayChanged;  // seconds that the bar still needs once the new screen stands

    Ref<ClipPlayer> animation;
    std::string clipIn;
    std::string clipIdle;
    std::string clipOut;
    Ref<SceneObject> goTips;
    Ref<UIDragonBonesAnimation> idleHintDragonBonesAnimation;  // may be missing
    Ref<CanvasGroup> canvasGroupStatic;
    std::vector<Ref<SceneObject>> staticGameObjects;  // one of them is shown
    Ref<Slider> progressLoading;
    Ref<Label> progressText;
    float loadingDuration = 2;  // of the bar

    // Up to the first frame.
    bool skipInAnimation = false;
    LoaderIdleType loaderIdleType = LoaderIdleType::Tips;
    int loaderIdleNum = -1;  // of the picture; -1: any
    void SetStaticAnimation(int staticIndex);

    void AnimateHide();

protected:
    void OnStart() override;
    void OnFrame() override { progress_.Advance(UPDATE_DELTA_TIME); }

private:
    // The bar goes by frames: a long one, while something is loaded, doesn't make it jump.
    static constexpr float UPDATE_DELTA_TIME = 1 / 60.f;

    void ShowIdle();
    void ShowHint();
    void ShowStaticPicture();
    void SetProgress(float value) const;
    void FinishIn();

    Tween progress_;
};
