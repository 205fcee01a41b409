/*
 * Shows the table and the ingredients as they stand at a given stage, either at once or by playing
 * clips. A TableElement is visible only at its own stage, and a change plays the old look out
 * before the new one comes in. An Ingredient stays and switches between three looks.
 */
#include "events/kitchen/TableElement.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "foundation/animation/AnimationUtils.h"

COMPONENT(TableElement, Component)
    .Field("stage", &TableElement::stage)
    .Field("fadeIn", &TableElement::fadeIn)
    .Field("fadeOut", &TableElement::fadeOut)
    .Field("downgradeIn", &TableElement::downgradeIn)
    .Field("downgradeOut", &TableElement::downgradeOut);

COMPONENT(Ingredient, Component).Field("stage", &Ingredient::stage).Needs("looks", &Ingredient::looks);

void TableElement::UpdateElement(int currentStage) const {
    Object().SetActive(currentStage == stage);
    // Jumps to the last frame of fadeIn, so the element stands there complete without playing,
    // whatever clip moved it before.
    if (currentStage == stage) AnimationUtils::SampleClipOnNormalizedTime(*Get<ClipPlayer>(), fadeIn, 1);
}

void TableElement::Show(const All& elements, int stage) {
    for (const auto& element : elements) element->UpdateElement(stage);
}

// With stage 3, the elements of stage 2 play fadeOut, then those of stage 3 play fadeIn.
Routine TableElement::Upgrade(All elements, int stage) {
    return Change(std::move(elements), stage - 1, stage, &TableElement::fadeOut, &TableElement::fadeIn);
}

// Comes from above: with stage 2, the elements of stage 3 leave and those of stage 2 return.
Routine TableElement::Downgrade(All elements, int stage) {
    return Change(std::move(elements), stage + 1, stage, &TableElement::downgradeOut, &TableElement::downgradeIn);
}

// The elements are taken by value because the routine runs on over later frames, when a caller's
// list may be gone. The member pointers let one routine serve both directions.
Routine TableElement::Change(All elements, int from, int to, std::string TableElement::* out,
                             std::string TableElement::* in) {
    co_yield Play(elements, from, out);
    // Only after the old look has played out, since this switches it off; the new one must be
    // active before its clip plays.
    Show(elements, to);
    co_yield Play(elements, to, in);
}

Routine TableElement::Play(All elements, int stage, std::string TableElement::* clip) {
    for (const auto& element : elements)
        if (element && element->stage == stage)
            co_yield AnimationUtils::PlayByFrames(element->Get<ClipPlayer>(), (*element).*clip);
}

// For an ingredient of stage 2, stage 1 gives Off, stage 2 InProgress and stage 3 Done.
void Ingredient::UpdateElement(int currentStage) const {
    SetState(currentStage < stage    ? IngredientState::Off
             : currentStage == stage ? IngredientState::InProgress
                                     : IngredientState::Done);
}

void Ingredient::SetState(IngredientState state) const {
    // The state is the index into looks, so they must hold one entry for each state, in the order
    // of the enum.
    for (size_t i = 0; i < looks.size(); ++i) looks[i]->Object().SetActive(i == static_cast<size_t>(state));
    ClipPlayer& shown = *looks[static_cast<size_t>(state)];
    AnimationUtils::SampleClipOnNormalizedTime(shown, shown.Current()->name, 1);
}

Routine Ingredient::PlayAnimation(IngredientState state) const {
    SetState(state);
    const Ref<ClipPlayer>& look = looks[static_cast<size_t>(state)];
    co_yield AnimationUtils::PlayByFrames(look, look->Current()->name);
}
