/*
 * Shows the result of a level in one of two panels: both get the same data, and the win flag
 * switches one on and the other off. For a win, the score counts up while LightStars lights the
 * stars one by one, each on its own clock in real time.
 */
#include "screens/complete/LevelInfoPanels.h"

#include "app/App.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "board/model/Score.h"
#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/sound/TableSounds.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/Location.h"
#include "screens/level/LevelStarsPanel.h"

COMPONENT(CompleteInfoPanel, Component)
    .Needs("levelText", &CompleteInfoPanel::levelText)
    .Needs("scoreText", &CompleteInfoPanel::scoreText)
    .Needs("starsPanel", &CompleteInfoPanel::starsPanel);
COMPONENT(FailInfoPanel, Component);

namespace {

constexpr float kCountSeconds = 1;
constexpr float kBeforeStars = 0.25f;  // the dialog has come by then
constexpr float kStarPause = 0.3f;
constexpr float kStarSeconds = 0.4f;
constexpr float kStarSwell = 2.2f;

}  // namespace

void CompleteInfoPanel::OnInitialize() {
    Object().SetActive(contextData->win);
    if (!contextData->win) return;
    levelText->ApplyTranslations({contextData->location->Number()});
    // No stars and a score of 0 are set first, so nothing left from the template shows before the
    // first steps.
    starsPanel->Init(0);
    ShowScore(0);
    Tween::Number<int>(*this, 0, contextData->score, kCountSeconds, [this](int points) {
        ShowScore(points);
    }).InRealTime();
    Start(LightStars());
}

// A win is worth at least one star, also when the level or its score is no longer there. The
// limits are inclusive: with 2000 for two stars and 3000 for three, 1999 gives 1, 2000 gives 2 and
// 3000 gives 3.
int CompleteInfoPanel::StarsWon() const {
    const Location* level = App::Location();
    if (!level || !level->model->score) return 1;
    const Score& score = *level->model->score;
    if (contextData->score >= score.ThreeStarsScore()) return 3;
    return contextData->score >= score.TwoStarsScore() ? 2 : 1;
}

void CompleteInfoPanel::ShowScore(int points) const { scoreText->text = Language::Fill("{0:###0}", {points}); }

Routine CompleteInfoPanel::LightStars() {
    co_yield RealSeconds{kBeforeStars};
    int won = StarsWon();
    for (int count = 1; count <= won; ++count) {
        starsPanel->Init(count);
        // Init comes first, as the newest star is then looked up in activeStars: the second star
        // is at index 1.
        SceneObject& star = *starsPanel->activeStars[static_cast<size_t>(count) - 1];
        star.transform.SetLocalScale(kStarSwell);
        Tween::Scale(star.transform, 1, kStarSeconds).SetEase(Ease::OutBack).InRealTime();
        PlaySound(&UISounds::starShow);
        // The pause is shorter than the 0.4 seconds a star takes to shrink, so they overlap: the
        // third starts after 0.85 seconds.
        co_yield RealSeconds{kStarPause};
    }
}

void FailInfoPanel::OnInitialize() { Object().SetActive(!contextData->win); }
