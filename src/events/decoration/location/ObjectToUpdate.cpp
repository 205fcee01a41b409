/*
 * Shows one restorable object at its current stage and passes on taps on its sign. InitStage
 * receives the data, ShowStage switches the pictures, and a step forward also plays the repair,
 * after which the sign grows back and RepairedEvent is raised. stage_ remembers what was last
 * shown, so the same data can be given repeatedly without a second repair.
 */
#include "events/decoration/location/ObjectToUpdate.h"

#include <utility>

#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "events/decoration/location/RepairAnimation.h"
#include "events/decoration/location/UpdateButton.h"
#include "foundation/pools/DelayedCalls.h"

COMPONENT(ObjectToUpdate, Component)
    .Needs("animationName", &ObjectToUpdate::animationName)
    .Needs("updateStages", &ObjectToUpdate::updateStages)
    .Needs("updateButton", &ObjectToUpdate::updateButton)
    .Needs("repair", &ObjectToUpdate::repair);

namespace {

constexpr float kBetweenClicks = 0.5f;
constexpr float kBeforeSign = 0.35f;
constexpr float kSignSeconds = 0.3f;

}  // namespace

void ObjectToUpdate::OnWake() {
    updateButton->UpdateClickEvent.Add(this, [this] { OnUpdateEvent(); });
}

void ObjectToUpdate::OnUpdateEvent() {
    // The first tap sets the flag and goes through; further taps are dropped until the delayed
    // call clears it half a second later. This keeps a double tap from asking for two updates.
    if (std::exchange(clicked_, true)) return;
    DelayedCalls::AddDelayedAction(this, [this] { clicked_ = false; }, kBetweenClicks);
    UpdateEvent(animationName);
}

void ObjectToUpdate::InitStage(const DecorationEventModel::ObjectData& data, int currentLevel, int availableHummers) {
    // The screen offers the data of all objects to each one, so an object picks its own by name.
    if (data.objectName != animationName) return;
    if (data.currentStage != stage_) ShowStage(data.currentStage);
    // Done even when the stage is unchanged, since the level or the number of hammers may have
    // changed.
    updateButton->Initialize(data.updateData, currentLevel, availableHummers);
}

void ObjectToUpdate::ShowStage(int stage) {
    int before = std::exchange(stage_, stage);
    for (int i = 0; i < static_cast<int>(updateStages.size()); ++i)
        updateStages[static_cast<size_t>(i)]->SetActive(i == stage);
    // Only a step forward from a stage already shown is a repair: 1 to 2 plays it, while a
    // negative stage before, or a step back, just changes the picture.
    if (before >= 0 && before < stage) ShowRepair(before);
}

// What the next picture costs is told when this one stands there. Until then the sign is too small to be seen, but on:
// a lesson hears from it that it was tapped.
void ObjectToUpdate::ShowRepair(int before) {
    SceneObject& sign = updateButton->Object();
    // A tween left over from the last repair would otherwise go on scaling the sign up from the
    // zero set next.
    Tween::Kill(sign);  // it may still grow
    sign.transform.SetLocalScale(0);
    repair->Play(*updateStages[static_cast<size_t>(before)], *updateStages[static_cast<size_t>(stage_)], [this, &sign] {
        // RepairedEvent does not wait for this tween: it is raised at once, while the sign is
        // still at its delay.
        Tween::Scale(sign.transform, 1, kSignSeconds).SetEase(Ease::OutBack).SetDelay(kBeforeSign);
        RepairedEvent();
    });
}
