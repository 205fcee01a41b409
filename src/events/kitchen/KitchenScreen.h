#pragma once

#include <vector>

#include "events/kitchen/TableElement.h"
#include "screens/road/WorldScreen.h"
#include "views/BaseScreen.h"

class AnimationCallback;
class Armature;
class Label;
class TextTranslator;

// The galley of the old ship: the icebox with an ingredient for each level, the dish that grows with each win, and the
// cook. It shows what the event's states tell it. A stage is how many levels are won.
class KitchenScreen : public BaseScreen, public WorldScreen {
public:
    Ref<Label> timer;
    Ref<AnimationCallback> timerAnimationCallback;
    Ref<Button> backButton;
    Ref<Button> playButton;
    Ref<TextTranslator> playButtonText;
    Ref<Armature> character;
    Ref<SceneObject> giftRect;  // from where the awards come
    TableElement::All dish;
    TableElement::All ingredient;
    std::vector<Ref<Ingredient>> elementsInFridge;

    Event<> OnPlayClick;
    Event<> OnMapLoad;  // the player wants to go back

    WorldType World() const override { return WorldType::cookie; }

    // The next one. Without one nothing is left to do but wait for the awards.
    void SetLevel(int level, bool isThere) const;
    void HideTimer() { SwitchTimer(false); }
    void ShowTimer() { SwitchTimer(true); }
    void SetSad(bool isSad) const;  // the cook
    // What has been explained already comes into sight; all of it from step 4 on.
    void SetScreenTutorial(int step);

    void SetStage(int stage) const;
    // The stage before, and how it becomes this one.
    void PrepareToUpdate(int stage) const;
    Routine PlayUpdateAnimation(int stage);
    void PrepareForDowngrade(int stage) const;
    Routine PlayDowngradeAnimation(int stage);

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnBackButton() override;

private:
    void SwitchTimer(bool on);
    void ShowLooks(int stage) const;
    void ShowUsed(int stage) const;
    Routine ChangeIngredients(int level, Ingredient::IngredientState state, int nextLevel) const;

    bool timerOn_ = true;
};
