#include "events/decoration/location/ObjectToUpdate.h"

#include <utility>

#include "data/AppSoundsConfig.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "events/decoration/location/UpdateButton.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/sound/TableSounds.h"

COMPONENT(ObjectToUpdate, Component)
    .Needs("animationName", &ObjectToUpdate::animationName)
    .Needs("updateStages", &ObjectToUpdate::updateStages)
    .Needs("updateButton", &ObjectToUpdate::updateButton)
    .Needs("oldPicture", &ObjectToUpdate::oldPicture)
    .Needs("light", &ObjectToUpdate::light)
    .Needs("sparks", &ObjectToUpdate::sparks);

namespace {

constexpr float kBetweenClicks = 0.5f;
constexpr float kLightSeconds = 0.9f;
constexpr float kStretched = 1.05f;
constexpr float kStretchSeconds = 0.12f;

}  // namespace

void ObjectToUpdate::OnWake() {
    oldPicture->Object().SetActive(false);
    light->SetActive(false);
    updateButton->UpdateClickEvent.Add(this, [this] { OnUpdateEvent(); });
}

void ObjectToUpdate::OnUpdateEvent() {
    if (std::exchange(clicked_, true)) return;
    DelayedCalls::AddDelayedAction(this, [this] { clicked_ = false; }, kBetweenClicks);
    UpdateEvent(animationName);
}

void ObjectToUpdate::InitStage(const DecorationEventModel::ObjectData& data, int currentLevel, int availableHummers) {
    if (data.objectName != animationName) return;
    if (data.currentStage != stage_) ShowStage(data.currentStage);
    updateButton->Initialize(data.updateData, currentLevel, availableHummers);
}

void ObjectToUpdate::ShowStage(int stage) {
    int before = std::exchange(stage_, stage);
    for (int i = 0; i < static_cast<int>(updateStages.size()); ++i)
        updateStages[static_cast<size_t>(i)]->SetActive(i == stage);
    if (before >= 0 && before < stage) ShowUpgrade(*updateStages[static_cast<size_t>(before)]);
}

void ObjectToUpdate::ShowUpgrade(const SceneObject& from) {
    PlaySound(&BoostersSounds::hummerBooster);
    oldPicture->SetPicture(from.Get<Image>()->picture);
    oldPicture->Object().SetActive(true);
    light->SetActive(true);
    sparks->Play();
    Tween::Kill(*this);
    Tween::Run(*this, kLightSeconds, [this](float share) {
        oldPicture->fill = 1 - share;
        light->transform.SetAnchors({share, 0}, {share, 1});
    }).OnComplete([this] {
        PlaySound(&UISounds::upgrade);
        oldPicture->Object().SetActive(false);
        light->SetActive(false);
        sparks->Stop();
        Tween::Scale(Place(), Place().LocalScale() * kStretched, kStretchSeconds).SetLoops(2, Loop::ThereAndBack);
    });
}
