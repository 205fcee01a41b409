/*
 * Turns a value between two bounds into the fill of a bar and the place of a knob, and a touch on
 * the knob's track back into a value. Both ways end in ShowValue, which stores the number as given
 * and redraws; clamping and rounding wait until Value reads it.
 */
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"

float Slider::Value() const {
    // The inner max keeps the upper bound from lying below the lower one, which std::clamp doesn't
    // allow.
    float value = std::clamp(value_, min_, std::max(min_, max_));
    return whole ? std::nearbyint(value) : value;
}

float Slider::Share() const { return max_ > min_ ? (Value() - min_) / (max_ - min_) : 0; }

void Slider::SetMin(float min) {
    min_ = min;
    ShowValue(value_);
}

void Slider::SetMax(float max) {
    max_ = max;
    // Starts from the stored number, not the clamped one: a 5 set while the maximum was 1 shows as
    // 5 once the maximum is 10.
    ShowValue(value_);
}

void Slider::SetValue(float value) {
    float before = Value();
    ShowValue(value);
    if (Value() != before) OnChange.Raise(Value());
}

void Slider::ShowValue(float value) {
    value_ = value;
    if (bar) {
        if (bar->kind == ImageKind::Stretched) bar->kind = ImageKind::FromLeft;
        bar->fill = Share();
    }
    if (!knob) return;
    Transform& place = knob->transform;
    place.SetAnchors({Share(), place.AnchorMin().y}, {Share(), place.AnchorMax().y});
    place.SetAnchoredPosition({0, place.AnchoredPosition().y});
}

void Slider::OnPointerDown(const PointerEvent& event) {
    Control::OnPointerDown(event);
    Follow(event);
}

void Slider::OnDrag(const PointerEvent& event) { Follow(event); }

void Slider::Follow(const PointerEvent& event) {
    if (!Usable() || !knob || !knob->Parent()) return;
    const Transform& track = knob->Parent()->transform;
    Rect way = track.LocalRect();
    if (way.width <= 0) return;
    // On a track that begins at -100 and is 200 wide, a touch at 50 gives 150 / 200 = 0.75, which
    // is 7.5 between 0 and 10.
    float share = Clamp01((track.ToLocal(event.world).x - way.x) / way.width);
    SetValue(min_ + share * (max_ - min_));
}

COMPONENT(Slider, Control)
    .Field("bar", &Slider::bar)
    .Field("knob", &Slider::knob)
    .Field("whole", &Slider::whole)
    .Field("min", &Slider::SetMin)
    .Field("max", &Slider::SetMax)
    .Field("value", &Slider::ShowValue)
    .Number(
        "value", [](const Slider& slider) { return slider.Value(); },
        [](Slider& slider, float value) { slider.SetValue(value); });
