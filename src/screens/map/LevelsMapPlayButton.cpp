/*
 * Shows the number of the level to play and gives the button a short pulse: it swells when a
 * reward lands and shrinks when the star leaves. Both pulses return to the normal size.
 */
#include "screens/map/LevelsMapPlayButton.h"

#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"

COMPONENT(LevelsMapPlayButton, Component)
    .Needs("button", &LevelsMapPlayButton::button)
    .Needs("levelNum", &LevelsMapPlayButton::levelNum)
    .Needs("hardLevel", &LevelsMapPlayButton::hardLevel);

void LevelsMapPlayButton::Refresh(bool hard, int level) const {
    levelNum->ApplyTranslations({level});
    hardLevel->SetActive(hard);
}

void LevelsMapPlayButton::Hit() const { Pulse(1.08f, 0.08f); }
void LevelsMapPlayButton::StarTaken() const { Pulse(0.92f, 0.1f); }

void LevelsMapPlayButton::Pulse(float scale, float seconds) const {
    // A pulse that still runs is stopped first, so that two don't pull at the same scale. The new
    // one ends at exactly 1, wherever the old one was cut off.
    Tween::Kill(*this);
    Sequence pulse = Sequence::Create();
    pulse.SetOwner(*this);
    pulse.Append(Tween::Scale(button->Place(), scale, seconds));
    pulse.Append(Tween::Scale(button->Place(), 1, seconds));
}
