/*
 * Gathers the runners of the live events on one scene object and hands each the configuration
 * entry of its own configName, so Init has to come before ParseConfig and Get.
 */
#include "events/LiveEvents.h"

#include "data/config/ParseConfigData.h"
#include "events/decoration/DecorationEventRunner.h"
#include "events/feeding/FeedingFSMRunner.h"
#include "events/kitchen/KitchenEventRunner.h"
#include "events/winstreak/WinStreakRunner.h"

void LiveEvents::Init() {
    runners_ = &SceneObject::Create("[LiveEvents]");
    runners_->Add<FeedingFSMRunner>("EventFeedingConfig");
    runners_->Add<DecorationEventRunner>("DecorationEventConfig");
    // DecorationEventRunner tells its two editions apart by this name alone.
    runners_->Add<DecorationEventRunner>("DecorationEventChristmasConfig");
    runners_->Add<KitchenEventRunner>("EventKitchenConfig");
    runners_->Add<WinStreakRunner>("EventWinStreak");
}

void LiveEvents::ParseConfig() {
    for (EventRunner* runner : runners_->GetAll<EventRunner>())
        runner->ParseConfig(ParseConfigData::Entry(runner->configName));
}
