/*
 * Switches the look of the pot by its state and plays its jump. A timer and not the clip reports
 * the landing, so callers can rely on it whatever the clip does.
 */
#include "events/pot/GoldenPotDialogAnimations.h"

#include <utility>

#include "data/AppSoundsConfig.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/EnumNames.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "foundation/sound/TableSounds.h"

COMPONENT(GoldenPotDialogAnimations, Component)
    .Field("jump", &GoldenPotDialogAnimations::jump)
    .Field("fullJump", &GoldenPotDialogAnimations::fullJump);

void GoldenPotDialogAnimations::InitIdle(PotState state) {
    // Default has no look of its own and borrows that of NotEnough.
    if (state == PotState::Default) state = PotState::NotEnough;
    // Exact names count: a child called anything else is hidden.
    for (SceneObject* look : Object().Children()) look->SetActive(look->Name() == EnumName(state));
}

void GoldenPotDialogAnimations::PlayJump(PotState state, std::function<void()> landed) {
    bool isFull = state == PotState::Full;
    if (isFull) PlaySound(&UISounds::diamondsAdded);
    // Without a player there is no jump to see, but landed still comes after kJumpSeconds.
    if (auto* clips = Get<ClipPlayer>()) clips->Play(isFull ? fullJump : jump);
    Tween::Run(*this, kJumpSeconds, [](float) {}).InRealTime().OnComplete(std::move(landed));
}
