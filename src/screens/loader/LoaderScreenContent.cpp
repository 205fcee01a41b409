/*
 * Animates the cover in, shows a hint or a picture with a progress bar, and animates out when
 * told. OnStart plays or skips the entrance, and ShowIdle then picks the middle part by
 * loaderIdleType. Each of those ways ends in OnAnimatedIn, at which the loader begins its work;
 * later the loader calls AnimateHide, and OnAnimatedOut closes the cycle. The bar follows a
 * timetable of its own and doesn't measure the loading.
 */
#include "screens/loader/LoaderScreenContent.h"

#include <fmt/format.h>

#include "effects/bones/UIDragonBonesAnimation.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "foundation/animation/AnimationUtils.h"
#include "foundation/utils/DecorRandom.h"

COMPONENT(LoaderScreenContent, Component)
    .Needs("animation", &LoaderScreenContent::animation)
    .Needs("clipIn", &LoaderScreenContent::clipIn)
    .Needs("clipIdle", &LoaderScreenContent::clipIdle)
    .Needs("clipOut", &LoaderScreenContent::clipOut)
    .Needs("goTips", &LoaderScreenContent::goTips)
    .Field("idleHintDragonBonesAnimation", &LoaderScreenContent::idleHintDragonBonesAnimation)
    .Needs("canvasGroupStatic", &LoaderScreenContent::canvasGroupStatic)
    .Needs("staticGameObjects", &LoaderScreenContent::staticGameObjects)
    .Needs("progressLoading", &LoaderScreenContent::progressLoading)
    .Needs("progressText", &LoaderScreenContent::progressText)
    .Field("loadingDuration", &LoaderScreenContent::loadingDuration)
    .Field("loaderIdleType", &LoaderScreenContent::loaderIdleType)
    .Field("loaderIdleNum", &LoaderScreenContent::loaderIdleNum);

namespace {

constexpr int kHints = 3;
constexpr Vec2 kHintPlace{0, 120};
constexpr float kFadeSeconds = 0.25f;

}  // namespace

void LoaderScreenContent::SetStaticAnimation(int staticIndex) {
    loaderIdleType = LoaderIdleType::Static;
    loaderIdleNum = staticIndex;
}

void LoaderScreenContent::OnStart() {
    goTips->SetActive(loaderIdleType == LoaderIdleType::Tips);
    canvasGroupStatic->Object().SetActive(false);
    if (skipInAnimation) {
        // Sampling the clip at its full length gives the cover its final pose without playing it.
        // If the clip has no state, the pose stays as it is and the idle part still begins.
        if (const ClipState* state = animation->State(clipIn)) animation->SampleAt(clipIn, state->Length());
        ShowIdle();
    } else {
        Start(AnimationUtils::PlayByFrames(animation, clipIn, [this] { ShowIdle(); }));
    }
}

void LoaderScreenContent::ShowIdle() {
    switch (loaderIdleType) {
        case LoaderIdleType::Tips:
            return ShowHint();
        case LoaderIdleType::Static:
            // This way doesn't pass through FinishIn: the idle clip isn't played, and the sequence
            // of the bar raises OnAnimatedIn itself.
            return ShowStaticPicture();
        case LoaderIdleType::None:
            return FinishIn();
    }
}

void LoaderScreenContent::ShowHint() {
    if (!idleHintDragonBonesAnimation) return FinishIn();
    UIDragonBonesAnimation& hint = *idleHintDragonBonesAnimation;
    // The draw starts at zero and the names at one: a draw of 1 gives gateTips2Mc, which Init gets
    // together with the path Gate/gateTips2Mc.
    std::string name = fmt::format("gateTips{}Mc", DecorRandom::Below(kHints) + 1);
    hint.Init("Gate/" + name, name);
    if (skipInAnimation) {
        hint.Place().SetAnchoredPosition(kHintPlace);
        hint.GoToAndStop(hint.GetTotalFramesCount());
        FinishIn();
    } else {
        hint.ShowUIAnimation(kHintPlace, false, [this] { FinishIn(); });
    }
}

void LoaderScreenContent::ShowStaticPicture() {
    auto count = static_cast<int>(staticGameObjects.size());
    // Any negative number draws a picture at random. A fixed number past the end of the list
    // matches no index and leaves them all hidden.
    int shown = loaderIdleNum < 0 ? DecorRandom::Below(count) : loaderIdleNum;
    for (int i = 0; i < count; ++i) staticGameObjects[static_cast<size_t>(i)]->SetActive(i == shown);
    canvasGroupStatic->alpha = 0;
    canvasGroupStatic->Object().SetActive(true);
    SetProgress(0);

    // The loading starts while the bar is between a quarter and three quarters full; the fade is
    // added because the bar starts after it. With a loadingDuration of 2 and a draw of 0.5 this is
    // 1.25 seconds, and the delay passed on below is 0.75.
    float whenLoaded = loadingDuration * DecorRandom::Between(0.25f, 0.75f) + kFadeSeconds;
    // The loader hears this before OnAnimatedIn, so the delay is set when the next screen has
    // shown itself. A short loadingDuration can make it zero or negative, and then the loader
    // uncovers at once.
    OnHideDelayChanged(loadingDuration - whenLoaded);
    Sequence progress = Sequence::Create();
    progress.SetOwner(*this).ByHand();
    progress.Append(Tween::Fade(*canvasGroupStatic, 1, kFadeSeconds));
    progress.Append(Tween::Number<float>(*this, 0, 1, loadingDuration, [this](float value) {
                        SetProgress(value);
                    }).SetEase(Ease::Linear));
    progress.Insert(whenLoaded, [this] { OnAnimatedIn(); });
    progress_ = progress;
}

void LoaderScreenContent::SetProgress(float value) const {
    progressLoading->ShowValue(value);
    progressText->text = fmt::format("{:.0f} %", value * 100);
}

void LoaderScreenContent::FinishIn() {
    Start(AnimationUtils::PlayByFrames(animation, clipIdle, [this] { OnAnimatedIdle(); }));
    OnAnimatedIn();
}

void LoaderScreenContent::AnimateHide() {
    Start(AnimationUtils::PlayByFrames(animation, clipOut, [this] { OnAnimatedOut(); }));
}
