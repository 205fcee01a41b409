/*
 * Draws a number of lights on the wreath, at once or animated. Show is the base of both
 * animations: it stops what runs and sets a plain state, from which LightUp adds the last light
 * and GoOut takes them away. The sequences run in real time and belong to the wreath, so Stop can
 * kill them.
 */
#include "events/lights/XmasLightsWreath.h"

#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"
#include "foundation/sound/TableSounds.h"

COMPONENT(XmasLightsWreath, Component).Needs("lights", &XmasLightsWreath::lights);

namespace {

constexpr float kPause = 0.5f;
constexpr float kLightSeconds = 0.45f;

}  // namespace

void XmasLightsWreath::Stop() {
    Tween::Kill(*this);
    // A killed tween leaves its light half grown or shrunk, so the full size is restored.
    for (const auto& light : lights) light->transform.SetLocalScale(1);
}

void XmasLightsWreath::Show(int lit) {
    Stop();
    for (size_t i = 0; i < lights.size(); ++i) lights[i]->SetActive(static_cast<int>(i) < lit);
}

void XmasLightsWreath::LightUp(int lit) {
    Show(lit - 1);
    // After Show, so the wreath is right even if there is no light to animate, as with 0.
    if (lit <= 0 || lit > static_cast<int>(lights.size())) return;
    SceneObject& light = *lights[static_cast<size_t>(lit - 1)];
    // Made tiny before it is switched on, or it would flash up at full size.
    light.transform.SetLocalScale(0);
    Sequence sequence = Sequence::Create();
    sequence.SetOwner(*this).InRealTime();
    sequence.Interval(kPause);
    sequence.Append([&light] {
        light.SetActive(true);
        PlaySound(&UISounds::starLevel);
    });
    sequence.Append(Tween::Scale(light.transform, 1, kLightSeconds).SetEase(Ease::OutBack));
}

void XmasLightsWreath::GoOut(int lit) {
    Show(lit);
    Sequence sequence = Sequence::Create();
    sequence.SetOwner(*this).InRealTime();
    // Begins with the last lit one and never beyond the list. Each takes 0.5 + 0.45 seconds, so
    // three are out after 2.85.
    for (int i = std::min(lit, static_cast<int>(lights.size())); i > 0; --i) {
        SceneObject& light = *lights[static_cast<size_t>(i - 1)];
        sequence.Interval(kPause);
        sequence.Append(Tween::Scale(light.transform, 0, kLightSeconds).SetEase(Ease::InBack));
        sequence.Append([&light] { light.SetActive(false); });
    }
}
