/*
 * Shows how a level ended and calls onPlay when the player goes on. OnInitialize sets texts,
 * objects and sound from the result; once the dialog has fully appeared, a win also counts up the
 * score, plays confetti and lights the stars. The button and the back key lead to the same Play,
 * which doesn't close the dialog: that is left to whoever set onPlay.
 */
#include "screens/road/LevelResultDialog.h"

#include <utility>

#include "app/App.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "board/model/Score.h"
#include "data/AppSoundsConfig.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/sound/TableSounds.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/Location.h"

COMPONENT(LevelResultDialog, BaseView)
    .Needs("levelText", &LevelResultDialog::levelText)
    .Needs("lossText", &LevelResultDialog::lossText)
    .Needs("scoreText", &LevelResultDialog::scoreText)
    .Needs("playButton", &LevelResultDialog::playButton)
    .Needs("winObjects", &LevelResultDialog::winObjects)
    .Needs("loseObjects", &LevelResultDialog::loseObjects)
    .Needs("stars", &LevelResultDialog::stars)
    .Needs("confetti", &LevelResultDialog::confetti);

namespace {

// Shorter than a star's own animation, so the next star starts 0.1 seconds before the one before
// it has settled.
constexpr float kStarPause = 0.35f;
constexpr float kStarSeconds = 0.45f;
constexpr float kCountSeconds = 1;

}  // namespace

void LevelResultDialog::OnWake() {
    AddController(*playButton, [this] { Play(); });
    // The stars start dark and are lit one by one in ShowResult; a loss leaves them so.
    for (const auto& star : stars) star->SetActive(false);
}

void LevelResultDialog::OnInitialize() {
    levelText->ApplyTranslations({contextData->location->Number()});
    for (const auto& object : winObjects) object->SetActive(contextData->win);
    for (const auto& object : loseObjects) object->SetActive(!contextData->win);
    // The text's own key stays for a board without moves; another loss gets this key. It has to be
    // set before Translate, which turns it into the visible text.
    if (!contextData->isNoMoreMoves) lossText->originText = "TXT_Outof";
    lossText->Translate();
    soundsType = contextData->win ? DialogSounds::LevelCompleted : DialogSounds::LevelFailed;
    PlayInSound(soundsType);
}

void LevelResultDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    Start(ShowResult());
}

Routine LevelResultDialog::ShowResult() {
    // A loss ends here, without score, confetti or stars.
    if (!contextData->win) co_return;
    CountScore(kCountSeconds);
    confetti->Play();
    int won = StarsWon();
    for (int i = 0; i < won; ++i) {
        LightStar(*stars[static_cast<size_t>(i)]);
        co_yield RealSeconds{kStarPause};
    }
}

int LevelResultDialog::StarsWon() const {
    const Location* level = App::Location();
    // The limits come from the level that is still loaded, so this has to run before the next one
    // is built. Without a level or its score a win is worth one star.
    if (!level || !level->model->score) return 1;
    const Score& score = *level->model->score;
    // The higher limit is tested first. With limits of 2000 and 3000, a score of 3000 gives three
    // stars, 2500 gives two and 1999 gives one.
    if (contextData->score >= score.ThreeStarsScore()) return 3;
    return contextData->score >= score.TwoStarsScore() ? 2 : 1;
}

void LevelResultDialog::CountScore(float seconds) {
    auto show = [label = scoreText](int points) { label->text = std::to_string(points); };
    // Runs in real time and beside the stars: ShowResult doesn't wait for the count to finish.
    Tween::Number<int>(*this, 0, contextData->score, seconds, show).InRealTime();
}

void LevelResultDialog::LightStar(SceneObject& star) const {
    star.SetActive(true);
    star.Parent()->SetSiblingIndex(static_cast<int>(stars.size()) + 1);  // in front of the other stars
    // The star appears at more than twice its size and shrinks to 1; OutBack lets it go slightly
    // past that before it settles.
    star.transform.SetLocalScale(2.2f);
    Tween::Scale(star.transform, 1, kStarSeconds).SetEase(Ease::OutBack).InRealTime();
    PlaySound(&UISounds::starShow);
}

void LevelResultDialog::Play() {
    // A second tap, or the back key after a tap, finds the flag set and does nothing, so onPlay
    // runs at most once.
    if (std::exchange(isPlayed_, true)) return;
    if (onPlay) onPlay();
}
