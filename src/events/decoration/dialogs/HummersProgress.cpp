#include "events/decoration/dialogs/HummersProgress.h"

#include <fmt/format.h>

#include <utility>

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "foundation/animation/AnimationUtils.h"

COMPONENT(HummersProgress, Component)
    .Needs("hummersCountOnProgress", &HummersProgress::hummersCountOnProgress)
    .Needs("progress", &HummersProgress::progress)
    .Field("progressAddTime", &HummersProgress::progressAddTime)
    .Needs("hummersPopup", &HummersProgress::hummersPopup)
    .Needs("hummersPopupCanvasGroup", &HummersProgress::hummersPopupCanvasGroup)
    .Needs("hummersCountOnPopup", &HummersProgress::hummersCountOnPopup);

void HummersProgress::Begin(int current, int change, int max) {
    max_ = max;
    progress->SetMax(static_cast<float>(max));
    ShowCount(current);
    hummersPopupCanvasGroup->alpha = 0;
    hummersCountOnPopup->text = fmt::format("+{}", change);
}

void HummersProgress::ShowCount(int count) const {
    progress->ShowValue(static_cast<float>(count));
    hummersCountOnProgress->text = fmt::format("{}/{}", count, max_);
}

Routine HummersProgress::ShowPopup() { co_yield AnimationUtils::PlayByFrames(hummersPopup, "PopIn"); }

Tween HummersProgress::Count(int from, int to, std::function<void(int)> show) const {
    return Tween::Number<int>(*this, from, to, progressAddTime, std::move(show)).SetEase(Ease::Linear).InRealTime();
}
