#include "boot/BuiltInConfig.h"

#include "engine/base/Log.h"
#include "engine/scene/Resources.h"
#include "events/EventDatesHelper.h"
#include "events/GameEventsConfigData.h"

namespace {

// A backend knows only the dates of one deal.
void SetDatesOfDeal(Json& entries) {
    Json& deal = entries["AwesomeDealConfig"];
    auto window = EventDatesHelper::GetStartEndEvent(GameEventsConfigData::ReadDates(deal), RepeatType::Weekly);
    if (!window) {
        entries.erase("AwesomeDealConfig");
        return;
    }
    deal["start"] = window->begin.ToUtc().ToIso();
    deal["end"] = window->end.ToUtc().ToIso();
}

}  // namespace

Json ReadBuiltInConfig() {
    auto file = Resources::Load<TextFile>("Data/configuration");
    std::string error;
    auto reply = ParseJson(file ? file->text : "", &error);
    if (!reply) {
        Log::Error("Data/configuration: {}", error);
        return {};
    }
    SetDatesOfDeal((*reply)["params"]);
    return *reply;
}
