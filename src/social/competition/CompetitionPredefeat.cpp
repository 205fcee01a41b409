/*
 * Shows what a defeat would cost: the piece of the event beside the current multiplier and the
 * lower one. Show fills in the contents and plays the entry clip; Hide plays the exit clip and
 * switches the object off after it.
 */
#include "social/competition/CompetitionPredefeat.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "foundation/animation/AnimationUtils.h"
#include "foundation/localisation/Language.h"
#include "social/competition/CompetitionElement.h"

COMPONENT(CompetitionPredefeat, Component)
    .Needs("currentText", &CompetitionPredefeat::currentText)
    .Needs("lossText", &CompetitionPredefeat::lossText)
    .Needs("currentElements", &CompetitionPredefeat::currentElements)
    .Needs("lossElements", &CompetitionPredefeat::lossElements)
    .Needs("animation", &CompetitionPredefeat::animation)
    .Needs("entryClip", &CompetitionPredefeat::entryClip)
    .Needs("exitClip", &CompetitionPredefeat::exitClip);

void CompetitionPredefeat::Show(int element, int currentMultiplier, int nextMultiplier) {
    // Switched on first, before the contents are set and the clip is started.
    Object().SetActive(true);
    CompetitionElement(element).ShowIn(*currentElements);
    CompetitionElement(element).ShowIn(*lossElements);
    currentText->text = Language::Fill("x{0}", {currentMultiplier});
    lossText->text = Language::Fill("x{0}", {nextMultiplier});
    Start(AnimationUtils::PlayByFrames(animation, entryClip));
}

void CompetitionPredefeat::Hide() {
    // Makes a second call harmless, once the object is off.
    if (!Object().ActiveSelf()) return;
    // The object is switched off in the callback, because doing it at once would cut the exit clip
    // short.
    Start(AnimationUtils::PlayByFrames(animation, exitClip, [this] { Object().SetActive(false); }));
}
