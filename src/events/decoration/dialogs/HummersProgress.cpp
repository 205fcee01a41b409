/*
 * Draws the chest's bar with its count and a sign for the change. Begin comes first: it stores the
 * maximum that ShowCount prints and sets the sign up unseen. ShowPopup and Count only return the
 * steps, which the caller puts in order and waits for.
 */
#include "events/decoration/dialogs/HummersProgress.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "events/decoration/dialogs/ChestPictures.h"
#include "foundation/animation/AnimationUtils.h"

COMPONENT(HummersProgress, Component)
    .Needs("hummersCountOnProgress", &HummersProgress::hummersCountOnProgress)
    .Needs("progress", &HummersProgress::progress)
    .Field("progressAddTime", &HummersProgress::progressAddTime)
    .Needs("hummersPopup", &HummersProgress::hummersPopup)
    .Needs("hummersPopupCanvasGroup", &HummersProgress::hummersPopupCanvasGroup)
    .Needs("hummersCountOnPopup", &HummersProgress::hummersCountOnPopup)
    .Needs("chest", &HummersProgress::chest);

namespace {

constexpr float kSignInside = 0.1f;  // of the bar

}  // namespace

void HummersProgress::ShowChest(int number) const { chest->picture = ChestPictures::Closed(number); }

void HummersProgress::Begin(int current, int change, int max) {
    max_ = max;
    progress->SetMax(static_cast<float>(max));
    // Reads max_ for its text, so it has to come after max_ is set.
    ShowCount(current);
    hummersPopupCanvasGroup->alpha = 0;
    hummersCountOnPopup->text = fmt::format("+{}", change);
    // The sign stands where the bar will end, but keeps a tenth away from both edges. With 26 + 9
    // of 40 it stands at 0.875; with 29 + 9 of 40 the share is 0.95 and is cut to 0.9. max has to
    // be above zero.
    Vec2 end{std::clamp(static_cast<float>(current + change) / static_cast<float>(max), kSignInside, 1 - kSignInside),
             1};
    hummersPopup->Place().SetAnchors(end, end);
}

void HummersProgress::ShowCount(int count) const {
    progress->ShowValue(static_cast<float>(count));
    hummersCountOnProgress->text = fmt::format("{}/{}", count, max_);
}

Routine HummersProgress::ShowPopup() { co_yield AnimationUtils::PlayByFrames(hummersPopup, "PopIn"); }

Tween HummersProgress::Count(int from, int to, std::function<void(int)> show) const {
    // Takes progressAddTime however far it counts, so a larger change runs faster.
    return Tween::Number<int>(*this, from, to, progressAddTime, std::move(show)).SetEase(Ease::Linear).InRealTime();
}
