/*
 * Fills a ring with the progress of the score and lights the stars on it. OnInitialize places the
 * stars by the score's multiplier and switches the view on; then each frame moves the fill a step
 * towards its target. Stars are counted from the fill that is shown, not from the score, so each
 * lights up when the bar gets there.
 */
#include "screens/level/GameProgressBarView.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "data/AppSoundsConfig.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "rules/commands/LevelSounds.h"

COMPONENT(GameProgressBarStarView, Component)
    .Needs("activeState", &GameProgressBarStarView::activeState)
    .Needs("inactiveState", &GameProgressBarStarView::inactiveState)
    .Field("p", &GameProgressBarStarView::p)
    .Field("r", &GameProgressBarStarView::r);
COMPONENT(GameProgressBarView, Component)
    .Needs("progressFill", &GameProgressBarView::progressFill)
    .Field("fillingSpeed", &GameProgressBarView::fillingSpeed)
    .Field("minValue", &GameProgressBarView::minValue)
    .Field("maxValueTrashhold", &GameProgressBarView::maxValueTrashhold)
    .Field("radius", &GameProgressBarView::radius)
    .Needs("stars", &GameProgressBarView::stars);

void GameProgressBarStarView::ApplyRadialPosition(float relativePosition, float radius) {
    constexpr float kTurn = 2 * std::numbers::pi_v<float>;
    // A place of 0 gives -90 degrees, the bottom, and 0.25 gives -180, the left side.
    float angle = -relativePosition * kTurn - kTurn / 4;
    Place().SetAnchoredPosition(Vec2(std::cos(angle), std::sin(angle)) * radius);
}

void GameProgressBarStarView::SetState(bool active) {
    activeState->SetActive(active);
    inactiveState->SetActive(!active);
}

// Without a score there is nothing to follow; OnInitialize switches it on later.
void GameProgressBarView::OnStart() { SetEnabled(bool(contextData)); }

void GameProgressBarView::OnInitialize() {
    lastFillAmount_ = minValue;
    progressFill->fill = minValue;
    float span = ProgressFillAmount();
    // With a multiplier of 2 the first star stands at 0.5 of the span, and the second half way
    // from there to the end, at 0.75.
    float first = 1 / contextData->ThreeStarsMultiplier();
    stars[0]->ApplyRadialPosition(minValue + first * span, radius);
    stars[1]->ApplyRadialPosition(minValue + (first + (1 - first) * 0.5f) * span, radius);
    // The same as minValue plus the whole span: with minValue 0.05 and 0.1 kept free the span is
    // 0.8 and the star stands at 0.85.
    stars[2]->ApplyRadialPosition(1 - (maxValueTrashhold + minValue), radius);
    for (const auto& star : stars) star->SetState(false);
    SetEnabled(true);
}

void GameProgressBarView::OnFrame() {
    DataContextItem::OnFrame();
    if (!contextData) return;
    float progress = contextData->Progress();
    // A full score goes on past the third star into the part kept free, up to 0.95 in the example
    // of OnInitialize.
    float target = progress < 1 ? minValue + progress * ProgressFillAmount() : 1 - minValue;
    if (target <= lastFillAmount_) return;
    // At a speed of 0.05 a score that jumps by a tenth of the ring is caught up with in 2 seconds.
    lastFillAmount_ = std::max(minValue, std::min(target, lastFillAmount_ + fillingSpeed * Clock::Delta()));
    progressFill->fill = lastFillAmount_;
    // One step may pass several stars, and the loop lights each of them once. Beyond the third
    // star the share is above 1, which still gives 3.
    int reached = GetStarsProgress((lastFillAmount_ - minValue) / ProgressFillAmount());
    while (lastStarsCount_ < reached) FireStar(lastStarsCount_++);
}

void GameProgressBarView::FireStar(int n) {
    GameProgressBarStarView& star = *stars[static_cast<size_t>(n)];
    star.SetState(true);
    PlayLevelSound(&LocationSounds::addStar);
    star.Place().SetLocalScale(1.8f);
    Tween::Scale(star.Place(), 1, 0.5f).SetEase(Ease::OutBack);
}

int GameProgressBarView::GetStarsProgress(float barProgress) const {
    float points = static_cast<float>(contextData->ThreeStarsScore()) * barProgress;
    if (points < static_cast<float>(contextData->BaseScore())) return 0;
    if (points < static_cast<float>(contextData->TwoStarsScore())) return 1;
    return points < static_cast<float>(contextData->ThreeStarsScore()) ? 2 : 3;
}
