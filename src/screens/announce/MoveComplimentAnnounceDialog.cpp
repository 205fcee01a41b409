/*
 * Lets the character jump to its top position before a darkened background, shows the compliment
 * on the way up, then brings it down with a trace and closes the dialog. The moves are not
 * awaited; the pauses in Jump keep step with them, and both run in real time.
 */
#include "screens/announce/MoveComplimentAnnounceDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "screens/announce/Compliment.h"
#include "views/transitions/AlphaTransition.h"

COMPONENT(MoveComplimentAnnounceDialog, BaseView)
    .Needs("character", &MoveComplimentAnnounceDialog::character)
    .Needs("characterTopPosition", &MoveComplimentAnnounceDialog::characterTopPosition)
    .Needs("trace", &MoveComplimentAnnounceDialog::trace)
    .Needs("darkImage", &MoveComplimentAnnounceDialog::darkImage)
    .Field("darkColor", &MoveComplimentAnnounceDialog::darkColor)
    .Field("jumpDuration", &MoveComplimentAnnounceDialog::jumpDuration);

namespace {

constexpr float kFades = 0.5f;
constexpr float kUntilCompliment = 0.4f;
constexpr float kUntilTrace = 0.2f;

}  // namespace

void MoveComplimentAnnounceDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    Start(Jump());
}

Routine MoveComplimentAnnounceDialog::Jump() {
    Transform& place = character->Place();
    // Read before the first tween moves the character, since it must land here again.
    Vec3 ground = place.Position();
    character->Play("Cheer", 0);
    Tween::Move(place, characterTopPosition->transform.Position(), jumpDuration).SetEase(Ease::OutCubic).InRealTime();
    Tween::Tint(*darkImage, darkColor, kFades).InRealTime();
    co_yield RealSeconds{kUntilCompliment};
    // A value without a compliment shows no word, but the jump goes on.
    Compliment::Show(Object(), contextData);
    // With a duration of 1 this waits 0.6 after the first 0.4, the whole way up.
    co_yield RealSeconds{jumpDuration - kUntilCompliment};

    Tween::Move(place, ground, jumpDuration).SetEase(Ease::InCubic).InRealTime();
    co_yield RealSeconds{kUntilTrace};
    trace->SetActive(true);
    // With a duration of 1 this is 0.3, so that 0.2, 0.3 and the fade's 0.5 end with the landing.
    // Below 0.7 it would be negative.
    co_yield RealSeconds{jumpDuration - kUntilTrace - kFades};
    co_yield Tween::Fade(*darkImage, 0, kFades).InRealTime();
    Close<AlphaTransition>();
}
