/*
 * Works out from server time which round is on, and keeps the wins, the welcome flag and the start
 * of that round in the local save. Changes of any of them end in UpdateEvent, which compares the
 * computed start with the saved one, resets the round if they differ, derives the state and then
 * tells the listeners. A round is Available until the welcome has been shown, and Active after
 * that.
 */
#include "events/lights/XmasLightsData.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "data/LocalSaveData.h"
#include "events/lights/XmasLightsEventDialogs.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

namespace {

// Cuts off the part below a second. With it, a start read back from the save would differ from the
// computed one and look like a restart.
Date WholeSeconds(const Date& date) { return date - TimeSpan(date.Ticks() % TimeSpan::kTicksPerSecond); }

}  // namespace

// What has begun while the game was closed begins silently, and takes nothing from a player who comes in time.
void XmasLightsData::Init(const XmasLightsConfigData& config) {
    config_ = config;
    config_.startTime = WholeSeconds(config.startTime);  // as it is stored
    iterationStart_.SetValue(GetCurrentStartDate());
    if (!IsAvailable()) {
        wins_.SetValue(0);
        isWelcomed_.SetValue(false);
    }
    UpdateEvent();
}

Date XmasLightsData::GetCurrentStartDate() const {
    TimeSpan period = TimeSpan::FromHours(config_.duration + config_.delay);
    TimeSpan elapsed = ServerTime::Now() - config_.startTime;
    // Before the first start there is no round to count, and a period of 0 would divide by zero
    // below.
    if (elapsed <= TimeSpan() || period <= TimeSpan()) return config_.startTime;
    // Whole periods only, by integer division: with 48 hours on and 24 off, 100 hours after the
    // start give 1 period, so the round began at hour 72. It has 20 hours left.
    return config_.startTime + TimeSpan(elapsed.Ticks() / period.Ticks() * period.Ticks());
}

bool XmasLightsData::IsAvailable() const {
    if (!config_.enabled || config_.duration + config_.delay <= 0) return false;
    if (App::SaveData().maxDoneLevel.Value() < config_.startLevel) return false;
    return iterationStart_.Value() <= ServerTime::Now() && TimeToExpire() > TimeSpan();
}

TimeSpan XmasLightsData::TimeToExpire() const {
    return iterationStart_.Value() + TimeSpan::FromHours(config_.duration) - ServerTime::Now();
}

void XmasLightsData::UpdateEvent() {
    Date start = GetCurrentStartDate();
    bool restarts = start != iterationStart_.Value();
    if (restarts) {
        iterationStart_.SetValue(start);
        wins_.SetValue(0);
        isWelcomed_.SetValue(false);
    }
    EventState now = EventState::NotAvailable;
    if (IsAvailable()) now = isWelcomed_.Value() ? EventState::Active : EventState::Available;
    bool changes = now != state_;
    // Set before the events are raised, as their listeners read the state.
    state_ = now;
    if (changes || restarts) OnEventUpdate();
    // Queued only on entering the state, not at each poll. The dialog may come up much later, so
    // the Ref covers data that is gone by then.
    if (changes && state_ == EventState::Available)
        App::Controllers().mainMenuDialogsQueue->Add<XmasLightsWelcomeEventDialog>(
            [self = Ref<XmasLightsData>(this)] { return self ? self->ShowWelcomeDialog() : nullptr; });
    if (restarts) OnEventRestart();
}

void XmasLightsData::BeginAnew() {
    iterationStart_.SetValue(Date::Min());
    UpdateEvent();
}

// It may have waited until they are over.
XmasLightsWelcomeEventDialog* XmasLightsData::ShowWelcomeDialog() const {
    return state_ == EventState::Available ? UIManager::OpenDialog<XmasLightsWelcomeEventDialog>() : nullptr;
}

void XmasLightsData::SetWins(int value) {
    wins_.SetValue(std::clamp(value, 0, MAX_WINS_COUNT));
    // Runs after the write, so a win that arrives when the round has already turned is wiped with
    // the old ones.
    UpdateEvent();
    // UpdateEvent stays silent if only the wins differ, so they are announced here.
    OnEventUpdate();
}

void XmasLightsData::OnWelcomeDialogShown() {
    isWelcomed_.SetValue(true);
    UpdateEvent();
}
