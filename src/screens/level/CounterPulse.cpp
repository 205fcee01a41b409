/*
 * Compares the label's text with the last one in each frame, so whoever writes the number needn't
 * tell of it.
 */
#include "screens/level/CounterPulse.h"

#include <cstdlib>

#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Label.h"

COMPONENT(CounterPulse, Component)
    .Field("swell", &CounterPulse::swell)
    .Field("warnFrom", &CounterPulse::warnFrom)
    .Field("warning", &CounterPulse::warning);

void CounterPulse::OnStart() {
    label_ = Get<Label>();
    usual_ = label_->outlineColor;
}

void CounterPulse::OnFrame() {
    if (label_->text == shown_) return;
    bool first = shown_.empty();
    shown_ = label_->text;
    // With warnFrom at 5 a "5" warns and a "6" doesn't; text that is no number counts as 0.
    label_->outlineColor = std::atoi(shown_.c_str()) <= warnFrom ? warning : usual_;
    // The first text sets the colour but doesn't swell.
    if (first) return;
    Tween::Kill(Object());
    Sequence pulse = Sequence::Create();
    pulse.Append(Tween::Scale(Place(), swell, 0.08f));
    pulse.Append(Tween::Scale(Place(), 1, 0.3f).SetEase(Ease::OutBack));
}
