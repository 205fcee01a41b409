/*
 * Shows on the map how much time the kitchen event has left, read anew from the model on each
 * frame, and passes taps on through PlayClickEvent without opening anything itself.
 */
#include "events/kitchen/KitchenEventIcon.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "events/LiveEvents.h"
#include "events/kitchen/KitchenEventRunner.h"
#include "views/text/TimeLeftText.h"

COMPONENT(KitchenEventIcon, BaseEventButton)
    .Needs("timer", &KitchenEventIcon::timer)
    .Needs("playButton", &KitchenEventIcon::playButton);

void KitchenEventIcon::Init() {
    playButton->OnClick.Add(this, [this] { PlayClickEvent(); });
}

void KitchenEventIcon::OnFrame() {
    timer->text = TimeLeftText(LiveEvents::Get<KitchenEventRunner>().kitchenModel.timer);
}
