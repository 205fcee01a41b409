/*
 * Shows a bubble that names the level at which a booster unlocks. Show arranges and activates it
 * and plays the clip in; OnShown then runs the waiting callbacks and sets the timer for hiding. A
 * tap or the timer leads to Hide, which deactivates the object after the clip out. isAnimating_ is
 * set during both clips and keeps taps and timer from hiding it meanwhile.
 */
#include "screens/boosters/BoosterInfoPopUp.h"

#include <utility>

#include "data/BoosterData.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/animation/AnimationUtils.h"
#include "foundation/localisation/Language.h"
#include "foundation/pools/DelayedCalls.h"

COMPONENT(BoosterInfoPopUp, Component)
    .Needs("buttonContent", &BoosterInfoPopUp::buttonContent)
    .Needs("rectTransformContent", &BoosterInfoPopUp::rectTransformContent)
    .Needs("text", &BoosterInfoPopUp::text)
    .Field("topGameObjects", &BoosterInfoPopUp::topGameObjects)
    .Field("leftGameObjects", &BoosterInfoPopUp::leftGameObjects)
    .Needs("animation", &BoosterInfoPopUp::animation)
    .Needs("animationClipIn", &BoosterInfoPopUp::animationClipIn)
    .Needs("animationClipOut", &BoosterInfoPopUp::animationClipOut);

namespace {

constexpr float kAutoHideDelay = 2;
constexpr Vec2 kPivotTop{0.5f, 0};
constexpr Vec2 kPivotLeft{1, 0.5f};

}  // namespace

void BoosterInfoPopUp::OnWake() {
    buttonContent->OnClick.Add(this, [this] {
        if (!isAnimating_) Hide();
    });
}

// The delayed call holds this pointer and must not outlive the component.
void BoosterInfoPopUp::OnDestroy() { DelayedCalls::CancelAction(autoHide_); }

void BoosterInfoPopUp::Arrange(PopUpEdge edge) const {
    // Right shares its pivot with Left, and Bottom with Top, but for those two both lists of
    // objects are switched off.
    bool beside = edge == PopUpEdge::Left || edge == PopUpEdge::Right;
    rectTransformContent->transform.SetPivot(beside ? kPivotLeft : kPivotTop);
    for (const auto& object : topGameObjects) object->SetActive(edge == PopUpEdge::Top);
    for (const auto& object : leftGameObjects) object->SetActive(edge == PopUpEdge::Left);
}

void BoosterInfoPopUp::Show(PopUpEdge edge, BoosterType boosterType, std::function<void()> callback) {
    Arrange(edge);
    activeBoosterType_ = boosterType;
    text->text = Language::Translate("UNLOCKS_AT_LEVEL", {BoosterData::FirstLevelWith(boosterType)});
    Object().SetActive(true);
    isAnimating_ = true;
    Start(AnimationUtils::PlayByFrames(animation, animationClipIn,
                                       [this, callback = std::move(callback)] { OnShown(callback); }));
}

void BoosterInfoPopUp::OnShown(const std::function<void()>& callback) {
    isAnimating_ = false;
    if (callback) callback();
    // Taken out before it runs, so it runs once, and an action that calls OverrideOnShow sets one
    // for the next show.
    if (auto action = std::exchange(onShowOverrideAction_, {})) action();
    // A timer left from an earlier show would hide this one too soon.
    DelayedCalls::CancelAction(autoHide_);
    autoHide_ = DelayedCalls::AddDelayedAction(
        this,
        [this] {
            // The pop-up may have been hidden since, or be on its way out.
            if (!isAnimating_ && IsActive()) Hide();
        },
        kAutoHideDelay);
}

// Doesn't look at isAnimating_ itself; the callers here do. The callback comes last, when the
// pop-up is inactive and may be shown again.
void BoosterInfoPopUp::Hide(std::function<void()> callback) {
    isAnimating_ = true;
    Start(AnimationUtils::PlayByFrames(animation, animationClipOut, [this, callback = std::move(callback)] {
        Object().SetActive(false);
        isAnimating_ = false;
        if (callback) callback();
    }));
}

void BoosterInfoPopUp::ForceHide() {
    // Cleared by hand, as no clip is played here whose end would do it.
    isAnimating_ = false;
    Object().SetActive(false);
}

void BoosterInfoPopUp::OnFrame() {
    if (closeByAnyTap && Input::Pointer().wentUp) Start(HideAfterThisFrame());
}

// The tap may have gone to a button that has something to say about the pop-up itself.
Routine BoosterInfoPopUp::HideAfterThisFrame() {
    co_yield NextFrame{};
    // The button may have begun to show or hide the pop-up by now, and that is left to finish.
    if (!isAnimating_) Hide();
}
