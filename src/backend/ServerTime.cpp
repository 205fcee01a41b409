#include "backend/ServerTime.h"

#include <string>
#include <utility>

#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/saved/PlayerPrefsHelper.h"

namespace {

constexpr const char* kUseServerTimeKey = "ServerTime.UseServerTime";

std::optional<Date> serverNow;  // an instant; none until the game has the clock
bool isUpdated = false;
bool hasFailed = false;  // the last answer
TimeSpan absence;        // that this clock hasn't counted: the backend will tell, if it can

const bool kServerTimeReset = FrameLoop::OnReset([] {
    serverNow.reset();
    isUpdated = hasFailed = false;
    absence = ServerTime::Offset = {};
});

}  // namespace

Date ServerTime::Now() { return ((serverNow ? *serverNow : Clock::UtcNow()) + Offset).ToLocal(); }

Date ServerTime::UtcNow() {
    if (!UseServerTime()) return Clock::UtcNow();
    return (serverNow ? *serverNow : Clock::UtcNow()) + Offset;
}

void ServerTime::SetNow(const Date& utc) { serverNow = utc.ToUtc(); }

void ServerTime::CountAbsence() {
    if (serverNow) *serverNow += std::exchange(absence, {});
}

bool ServerTime::IsUpdated() { return isUpdated; }
bool ServerTime::IsAwaited() { return !isUpdated && !hasFailed && VellCloudHelper::Cloud().IsReachable(); }

bool ServerTime::IsWrongStart(const Date& start) { return start.ToUtc() - UtcNow() > TimeSpan::FromDays(1); }

bool ServerTime::UseServerTime() { return PlayerPrefsHelper::GetBool(kUseServerTimeKey, true); }
void ServerTime::SetUseServerTime(bool on) { PlayerPrefsHelper::SetBool(kUseServerTimeKey, on); }

void ServerTime::OnWake() { serverNow = seenAt_ = Clock::UtcNow(); }

void ServerTime::OnStart() { UpdateTimeStamp(); }

// A machine that has slept says nothing. Between two frames its clock has gone on.
void ServerTime::OnFrame() {
    constexpr double kLeastSleepMinutes = 1;
    TimeSpan frame = TimeSpan::FromSeconds(Clock::RealDelta());
    *serverNow += frame;
    Date now = Clock::UtcNow();
    TimeSpan slept = now - std::exchange(seenAt_, now) - frame;
    if (slept.TotalMinutes() >= kLeastSleepMinutes) OnBack(slept);
}

// Frames go on without focus; only while the game is minimised does time pass in none.
void ServerTime::OnPause(bool paused) {
    if (paused) {
        leftAt_ = Clock::UtcNow();
        return;
    }
    seenAt_ = Clock::UtcNow();
    if (auto left = std::exchange(leftAt_, std::nullopt)) OnBack(seenAt_ - *left);
}

void ServerTime::OnBack(TimeSpan away) {
    if (away > TimeSpan()) absence += away;
    UpdateTimeStamp();
}

void ServerTime::OnFocus(bool focused) {
    if (focused && isUpdated) UpdateTimeStamp();
}

// An answer that was asked for earlier, maybe before the game was left, is no longer true.
void ServerTime::UpdateTimeStamp() {
    isUpdated = false;
    int request = ++requests_;
    if (!VellCloudHelper::Cloud().IsReachable()) return TryLater();
    VellCloudHelper::Cloud().Db().GetTimeStamp(
        this,
        [this, request](int64_t milliseconds) {
            if (request == requests_) OnTimeReceived(milliseconds);
        },
        [this, request](const std::string& error) {
            if (request == requests_) OnTimeReceivedError(error);
        });
}

void ServerTime::OnTimeReceived(int64_t milliseconds) {
    constexpr int64_t kLatest = 32503680000000;  // the year 3000: dates must have room to go on
    if (milliseconds < 0 || milliseconds > kLatest) return OnTimeReceivedError(std::to_string(milliseconds));
    Date own = *serverNow + std::exchange(absence, {});
    serverNow = Date(1970, 1, 1, 0, 0, 0, 0, DateKind::Utc) + TimeSpan::FromMilliseconds(milliseconds);
    hasFailed = false;
    isUpdated = true;
    VellCloudHelper::Cloud().OnTimeKnown(*serverNow - own);
}

void ServerTime::OnTimeReceivedError(const std::string& error) {
    Log::Warning("Error updating parse time: [{}]", error);
    hasFailed = true;
    TryLater();
}

void ServerTime::TryLater() {
    constexpr float kSecondsUntilNextTry = 5;
    CountAbsence();
    if (!ParseSender::HasBackend()) return;
    DelayedCalls::AddDelayedAction(
        this,
        [this, request = requests_] {
            if (request == requests_) UpdateTimeStamp();
        },
        kSecondsUntilNextTry);
}

COMPONENT(ServerTime, Component);
