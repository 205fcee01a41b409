/*
 * Shows map buttons while their events run, with the time that is left, and signs for running
 * events. TimedEventButton does the common work: changes of any event and each frame lead to
 * RefreshState, which asks the subclass for TimeLeft and shows or hides the button by the answer.
 * A tap leads to the subclass's Open. The manager is asked for the event anew each time, so no
 * button keeps a pointer to one that may have ended.
 */
#include "events/EventButtons.h"

#include <algorithm>

#include "app/App.h"
#include "backend/ServerTime.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "events/GameEventsManager.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/sculpture/IceSculptureDialogs.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "events/story/StorySaleGameEvent.h"
#include "views/text/TimeLeftText.h"

COMPONENT(TimedEventButton, BaseEventButton)
    .Needs("timeText", &TimedEventButton::timeText)
    .Needs("button", &TimedEventButton::button);
COMPONENT(LevelUpEventButton, TimedEventButton);
COMPONENT(IceSculptureEventButton, TimedEventButton);
COMPONENT(StorySaleEventButton, TimedEventButton).Needs("icon", &StorySaleEventButton::icon);

COMPONENT(RunningEventSign, Component)
    .Field("eventType", &RunningEventSign::eventType)
    .Needs("sign", &RunningEventSign::sign);

void TimedEventButton::Init() {
    GameEventsManager& events = *App::GameEventsManager();
    // The type is ignored: any event's change makes the button ask again about its own, which
    // costs little and needs no type here.
    auto refresh = [this](GameEventType) { RefreshState(); };
    subscriptions_ += events.GameEventStartedEvent.Add(this, refresh);
    subscriptions_ += events.GameEventUpdatedEvent.Add(this, refresh);
    subscriptions_ += events.GameEventExpiredEvent.Add(this, refresh);
    subscriptions_ += events.GameEventEndedEvent.Add(this, refresh);
    subscriptions_ += button->OnClick.Add(this, [this] { Open(); });
    // The subscriptions report only later changes, so an event that already runs has to be looked
    // up now.
    RefreshState();
}

void TimedEventButton::RefreshState() {
    auto left = TimeLeft();
    // Without a time the button is hidden and its text stays as it was.
    SetIsActive(left.has_value());
    if (left) timeText->text = TimeLeftText(*left);
}

std::optional<TimeSpan> LevelUpEventButton::TimeLeft() const {
    const auto* event = App::GameEventsManager()->GetEvent<LevelUpGameEvent>();
    if (!event || !event->IsActive()) return {};
    // Measured by ServerTime, the clock that the end is compared with here, rather than the
    // device's own.
    return event->Progress().timeEndInDateTime - ServerTime::Now();
}

void LevelUpEventButton::Open() {
    // The event is looked up again at the tap; if there is none by then, nothing opens.
    if (auto* event = App::GameEventsManager()->GetEvent<LevelUpGameEvent>()) event->OpenGameEventInfoDialog();
}

std::optional<TimeSpan> IceSculptureEventButton::TimeLeft() const {
    const auto* event = App::GameEventsManager()->GetEvent<IceSculptureGameEvent>();
    return event && event->IsActive() ? std::optional(event->GetEventTime()) : std::nullopt;
}

void IceSculptureEventButton::Open() {
    if (auto* event = App::GameEventsManager()->GetEvent<IceSculptureGameEvent>()) event->ShowIceSculptureDialog();
}

std::optional<TimeSpan> StorySaleEventButton::TimeLeft() const {
    const auto* event = App::GameEventsManager()->GetEvent<StorySaleGameEvent>();
    if (!event || !event->IsActive()) return {};
    // Set at each refresh, so the icon follows the sale when another one takes its place.
    icon->SetPicture(event->GetPicture(StorySaleGameEvent::ICON));
    return event->TimeSpanToEnd();
}

void StorySaleEventButton::Open() {
    auto* event = App::GameEventsManager()->GetEvent<StorySaleGameEvent>();
    // The event may still exist but have stopped since the last refresh, so being active is
    // checked again.
    if (event && event->IsActive()) event->OpenGameEventWelcomeDialog();
}

void RunningEventSign::OnFrame() {
    // Goes by the type in the event's model, so one sign component serves any event type it is set
    // to. One active event of that type is enough.
    bool isRunning = std::ranges::any_of(App::GameEventsManager()->ActiveEvents(), [this](const auto& event) {
        return event->model->gameEventType == eventType;
    });
    sign->SetActive(isRunning);
}
