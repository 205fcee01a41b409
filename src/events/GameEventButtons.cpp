/*
 * Shows an event's progress on a button and animates it after a won level. Show puts up the old
 * value first; OnShowEnd then runs the bar to the new one, and OnAnimated makes the gift hop. All
 * of them draw on the state that Show has stored.
 */
#include "events/GameEventButtons.h"

#include <cmath>

#include "backend/ServerTime.h"
#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "events/sculpture/IceSculptureDialogs.h"
#include "foundation/localisation/Language.h"
#include "foundation/sound/TableSounds.h"
#include "views/text/TimeLeftText.h"

COMPONENT(GameEventButtonBase, Component)
    .Field("eventType", &GameEventButtonBase::eventType)
    .Needs("button", &GameEventButtonBase::button);

COMPONENT(GameEventProgressButton, GameEventButtonBase)
    .Needs("slider", &GameEventProgressButton::slider)
    .Needs("textProgress", &GameEventProgressButton::textProgress)
    .Needs("textTimer", &GameEventProgressButton::textTimer)
    .Field("animationDuration", &GameEventProgressButton::animationDuration)
    .Needs("reward", &GameEventProgressButton::reward)
    .Field("sculpture", &GameEventProgressButton::sculpture);

void GameEventProgressButton::Show(const State& state) {
    // Stored first, because ShowValue reads the maximum and OnFrame the end from it.
    state_ = state;
    Object().SetActive(true);
    slider->SetMax(static_cast<float>(state.max));
    ShowValue(static_cast<float>(state.value));
    if (sculpture) sculpture->Show(state.wins);
    OnFrame();
}

void GameEventProgressButton::ShowValue(float value) const {
    slider->ShowValue(value);
    // The bar glides while the text keeps to whole numbers: on the way from 2 to 3 a value of 2.6
    // already reads as 3.
    textProgress->text = Language::Fill("{0}/{1}", {static_cast<int>(std::lround(value)), state_.max});
}

void GameEventProgressButton::OnFrame() { textTimer->text = TimeLeftText(state_.end - ServerTime::Now()); }

void GameEventProgressButton::OnShowEnd() {
    if (!state_.animateTo) return;
    PlaySound(&UISounds::starLevel);
    auto from = static_cast<float>(state_.value);
    auto to = static_cast<float>(*state_.animateTo);
    Tween::Run(*this, animationDuration, [this, from, to](float share) { ShowValue(from + (to - from) * share); })
        .InRealTime()
        .OnComplete([this] { OnAnimated(); });
}

// The gift beckons until the player takes it.
void GameEventProgressButton::OnAnimated() {
    // Show has set the sculpture to the wins before this level, so the new one is added here.
    if (sculpture) sculpture->Show(state_.wins + 1);
    Sequence hop = Sequence::Create();
    hop.SetOwner(*this);
    hop.InRealTime();
    hop.Append(Tween::Scale(reward->transform, 1.3f, 0.15f));
    hop.Append(Tween::Scale(reward->transform, 1, 0.25f));
    // Without a gift the hop stays a single one of 0.4 seconds. With one, a pause is added and the
    // round of 0.8 seconds repeats without end.
    if (!state_.hasGift) return;
    if (sculpture) PlaySound(&UISounds::iceBreak);
    hop.Interval(0.4f);
    hop.SetLoops(-1);
}
