/*
 * Shows a gained score over a cell and switches the text off once its clip has ended. The static
 * entry limits how often a cell gets a text, takes an instance from the level's pool and hands
 * over to ShowAnimation, which fills and places it and starts the waiting routine.
 */
#include "effects/small/ScoreTextAnimation.h"

#include <fmt/core.h>

#include <unordered_map>

#include "board/turn/LevelMemory.h"
#include "board/turn/LocContext.h"
#include "effects/view/SortingHelper.h"
#include "effects/view/ViewGroup.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

namespace {

// Clock::Time() of the latest text, by cell.
struct ScoreTimes {
    std::unordered_map<Point, double> last;
};

}  // namespace

COMPONENT(ScoreTextAnimation, Component)
    .Needs("animation", &ScoreTextAnimation::textAnimation)
    .Needs("texts", &ScoreTextAnimation::scoreText)
    .Needs("canvas", &ScoreTextAnimation::canvas);

void ScoreTextAnimation::ShowScoreAnimation(int score, std::optional<Point> point) {
    if (!point) return;
    auto& times = LevelMemory::Of<ScoreTimes>().last;
    auto last = times.find(*point);
    // With a pause of 0.35, a text at 10.0 keeps out one at 10.2 on the same cell, but not one at
    // 10.4. Other cells aren't held up.
    if (last != times.end() && Clock::Time() - last->second < SCORE_ANIM_PAUSE) return;
    auto* text = LocContext::Loc().view->elementsPool->GetObject<ScoreTextAnimation>(SCORE_TEXT_ANIMATION_PATH);
    if (!text) return;
    text->ShowAnimation(score, *point, 0);
    // Noted only after a text was had, so an empty answer from the pool doesn't block the next
    // try.
    times[*point] = Clock::Time();
}

void ScoreTextAnimation::ShowAnimation(int score, Point point, int textId) {
    // Every label gets the score, but only the one at textId is switched on. An index outside the
    // list leaves all of them off.
    for (size_t i = 0; i < scoreText.size(); ++i) {
        scoreText[i]->Object().SetActive(static_cast<int>(i) == textId);
        scoreText[i]->text = fmt::format("+{}", score);
    }
    Place().SetLocalPosition(point.ToVector());
    canvas->SetOrder(SortingHelper::GetSortingOrder(Layer::Blocker, 3));
    Start(PlayAndHide());
}

Routine ScoreTextAnimation::PlayAndHide() {
    textAnimation->Play(TEXT_ANIM_NAME);
    while (textAnimation->IsPlaying()) co_yield NextFrame{};
    Object().SetActive(false);
}
