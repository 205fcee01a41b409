#include "boot/BuiltInConfig.h"

#include "backend/ServerTime.h"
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

// The decoration event runs in the first three weeks of each month, but for December, which has an edition of its own.
// Between two of them the last one's dates stay, so that those who come back later see its end.
constexpr int kWeeksOfMonth = 3;
constexpr int kDecember = 12;

void SetMonth(Json& event, const Date& begin, const Date& end) {
    event["id"] = begin.Year() * 100 + begin.Month();
    event["startDate"] = begin.WithKind(DateKind::None).ToIso();
    event["endDate"] = end.WithKind(DateKind::None).ToIso();
}

void SetDatesOfDecoration(Json& entries) {
    Date now = ServerTime::Now();
    Date month(now.Year(), now.Month(), 1);
    bool isDecember = month.Month() == kDecember;
    Date usual = isDecember ? month.AddMonths(-1) : month;
    Date december(isDecember ? month.Year() : month.Year() - 1, kDecember, 1);
    SetMonth(entries["DecorationEventConfig"], usual, usual.AddDays(kWeeksOfMonth * 7));
    SetMonth(entries["DecorationEventChristmasConfig"], december, december.AddMonths(1));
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
    SetDatesOfDecoration((*reply)["params"]);
    return *reply;
}
