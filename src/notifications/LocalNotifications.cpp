#include "notifications/LocalNotifications.h"

#include <fmt/format.h>

#include "engine/scene/Clock.h"
#include "engine/scene/StandIn.h"

namespace {

// A desktop shows no notices of a program that doesn't run. What would be shown, and when, is written down.
class StandInNotifications : public LocalNotifications {
public:
    void OneTime(int secondsFromNow, const std::string& title, const std::string& text, int id) override {
        Date when = Clock::Now().WithKind(DateKind::None) + TimeSpan::FromSeconds(secondsFromNow);
        if (int64_t past = when.Ticks() % TimeSpan::kTicksPerSecond; past > 0)
            when += TimeSpan(TimeSpan::kTicksPerSecond - past);  // never too early
        Note(fmt::format("{} {} {}: {}", id, when.ToIso(), title, text));
    }
    void Cancel(int id) override { Note(fmt::format("{} withdrawn", id)); }
    void CancelAll() override { Note("all withdrawn"); }

private:
    static void Note(std::string what) { StandIn::NoteAsked("notifications", std::move(what)); }
};

}  // namespace

std::unique_ptr<LocalNotifications> LocalNotifications::OfThisDevice() {
    return std::make_unique<StandInNotifications>();
}
