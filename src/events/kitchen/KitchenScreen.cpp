/*
 * Draws the kitchen and animates its changes, while the event's states decide what is shown. A
 * change takes two calls with the same new stage: PrepareToUpdate or PrepareForDowngrade puts up
 * the picture from before, then the matching routine plays the way to the new one. SetStage shows
 * a stage without animation, and also puts everything in place after an animation was cut short.
 * The time left is read from the event's model in each frame.
 */
#include "events/kitchen/KitchenScreen.h"

#include <utility>

#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "events/LiveEvents.h"
#include "events/kitchen/KitchenEventRunner.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/sound/TableSounds.h"
#include "screens/loader/LoaderScreens.h"
#include "views/animated/AnimationCallback.h"
#include "views/text/TimeLeftText.h"

COMPONENT(KitchenScreen, BaseView)
    .Needs("timer", &KitchenScreen::timer)
    .Needs("timerAnimationCallback", &KitchenScreen::timerAnimationCallback)
    .Needs("backButton", &KitchenScreen::backButton)
    .Needs("playButton", &KitchenScreen::playButton)
    .Needs("playButtonText", &KitchenScreen::playButtonText)
    .Needs("character", &KitchenScreen::character)
    .Needs("giftRect", &KitchenScreen::giftRect)
    .Needs("dish", &KitchenScreen::dish)
    .Needs("ingredient", &KitchenScreen::ingredient)
    .Needs("elementsInFridge", &KitchenScreen::elementsInFridge);

namespace {

constexpr float kBeforeChange = 0.3f;
constexpr float kComes = 0.35f;
constexpr float kMoodChanges = 0.2f;
constexpr const char* kIdle = "Idle";
constexpr const char* kSad = "Sad";
constexpr int kPlayStep = 3;
constexpr int kAllSteps = 4;

// Its parent takes the place, and so the size of this window's layout stays its own.
void Show(const SceneObject& object, bool isShown) {
    Transform& place = object.Parent()->transform;
    // Scale 0 is the mark of being hidden. Only an object coming from there is animated, so a
    // repeated call for something visible changes nothing.
    bool wasHidden = place.LocalScale().x == 0;
    if (!isShown) place.SetLocalScale(0);
    if (isShown && wasHidden) Tween::Scale(place, 1, kComes).SetEase(Ease::OutBack).InRealTime();
}

}  // namespace

void KitchenScreen::OnWake() {
    AddController(*backButton, [this] { OnBackButton(); });
    AddController(*playButton, [this] { OnPlayClick(); });
}

// Nobody listens when the event has failed.
void KitchenScreen::OnBackButton() {
    // SetLevel hides the button when no level is left. This handler overrides the base's and may
    // be called without a click, so it has to respect that itself.
    if (!backButton->Object().ActiveSelf()) return;
    if (OnMapLoad.Empty())
        UIManager::ChangeScreen<LevelsMapLoaderScreen>();
    else
        OnMapLoad();
}

void KitchenScreen::OnFrame() {
    BaseScreen::OnFrame();
    timer->text = TimeLeftText(LiveEvents::Get<KitchenEventRunner>().kitchenModel.timer);
}

void KitchenScreen::SetLevel(int level, bool isThere) const {
    playButtonText->ApplyTranslations({level});
    playButton->Object().SetActive(isThere);
    backButton->Object().SetActive(isThere);
}

void KitchenScreen::SwitchTimer(bool on) {
    // Asking for the state it is in already does nothing, so the fade isn't played twice.
    if (std::exchange(timerOn_, on) == on) return;
    on ? timerAnimationCallback->PlayFadeIn({}) : timerAnimationCallback->PlayFadeOut({});
}

void KitchenScreen::SetSad(bool isSad) const {
    // Called in each frame by ScreenIdleState, so the fade may start only on a real change. For a
    // cook who isn't sad any other animation counts as fine, which lets a cheer play to its end.
    if (isSad != (character->Current() == kSad)) character->FadeIn(isSad ? kSad : kIdle, kMoodChanges, 0);
}

void KitchenScreen::SetScreenTutorial(int step) {
    // Step 0 hides all three, step 3 brings the play button, and step 4 the back button and the
    // cook as well.
    Show(playButton->Object(), step >= kPlayStep);
    Show(backButton->Object(), step >= kAllSteps);
    Show(character->Object(), step >= kAllSteps);
}

void KitchenScreen::ShowLooks(int stage) const {
    TableElement::Show(dish, stage);
    TableElement::Show(ingredient, stage);
}

void KitchenScreen::SetStage(int stage) const {
    ShowLooks(stage);
    // The elements are told the level that comes next: with 2 levels won, that is 3.
    for (const auto& element : elementsInFridge) element->UpdateElement(stage + 1);
}

// Those of the first levels are used up, and none is asked for.
void KitchenScreen::ShowUsed(int stage) const {
    using State = Ingredient::IngredientState;
    // For stage 2, elements 1 and 2 are Done and the later ones Off.
    for (const auto& element : elementsInFridge) element->SetState(element->stage <= stage ? State::Done : State::Off);
}

void KitchenScreen::PrepareToUpdate(int stage) const {
    // For a new stage 3 this is the picture of stage 2, but with ingredient 3 still Off: the win
    // is about to mark it as Done.
    ShowLooks(stage - 1);
    ShowUsed(stage - 1);
}

void KitchenScreen::PrepareForDowngrade(int stage) const {
    // For a new stage 2 the dish is still that of stage 3, while only ingredients 1 and 2 are
    // Done. The animation then takes the dish down.
    ShowLooks(stage + 1);
    ShowUsed(stage);
}

Routine KitchenScreen::ChangeIngredients(int level, Ingredient::IngredientState state, int nextLevel) const {
    // The old ingredient finishes before the next one starts. A number that no element has is
    // passed over without waiting, such as level 6 after the fifth win.
    for (const auto& element : elementsInFridge)
        if (element->stage == level) co_yield element->PlayAnimation(state);
    for (const auto& element : elementsInFridge)
        if (element->stage == nextLevel) co_yield element->PlayAnimation(Ingredient::IngredientState::InProgress);
}

Routine KitchenScreen::PlayUpdateAnimation(int stage) {
    co_yield Seconds{kBeforeChange};
    character->Play("Taste", 1);
    character->Queue(kIdle, 0);
    // The ingredient is used up first, and only then does the dish grow.
    co_yield ChangeIngredients(stage, Ingredient::IngredientState::Done, stage + 1);
    co_yield TableElement::Upgrade(ingredient, stage);
    PlaySound(&UISounds::upgrade);
    character->FadeIn("Cheer", kMoodChanges, 2);
    co_yield TableElement::Upgrade(dish, stage);
    character->Queue(kIdle, 0);
}

Routine KitchenScreen::PlayDowngradeAnimation(int stage) {
    co_yield Seconds{kBeforeChange};
    SetSad(true);
    // Back at stage 2, ingredient 4 goes Off and 3 is asked for again.
    co_yield ChangeIngredients(stage + 2, Ingredient::IngredientState::Off, stage + 1);
    co_yield TableElement::Downgrade(ingredient, stage);
    co_yield TableElement::Downgrade(dish, stage);
}
