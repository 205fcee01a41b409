#include "backend/ServerTime.h"

#include <utility>

#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/saved/PlayerPrefsHelper.h"

namespace {

constexpr const char* kUseServerTimeKey = "ServerTime.UseServerTime";

std::optional<Date> serverNow;  // an instant; none until the game has the clock
bool isUpdated = false;

const bool kServerTimeReset = FrameLoop::OnReset([] {
    serverNow.reset();
    isUpdated = false;
    ServerTime::Offset = {};
});

}  // namespace

Date ServerTime::Now() { return ((serverNow ? *serverNow : Clock::UtcNow()) + Offset).ToLocal(); }

Date ServerTime::UtcNow() {
    if (!UseServerTime()) return Clock::UtcNow();
    return (serverNow ? *serverNow : Clock::UtcNow()) + Offset;
}

void ServerTime::SetNow(const Date& utc) { serverNow = utc.ToUtc(); }

bool ServerTime::IsUpdated() { return isUpdated; }

bool ServerTime::UseServerTime() { return PlayerPrefsHelper::GetBool(kUseServerTimeKey, true); }
void ServerTime::SetUseServerTime(bool on) { PlayerPrefsHelper::SetBool(kUseServerTimeKey, on); }

void ServerTime::OnWake() { serverNow = Clock::UtcNow(); }

void ServerTime::OnFrame() { *serverNow += TimeSpan::FromSeconds(Clock::RealDelta()); }

// Frames go on without focus; only while the game is minimised does time pass in none.
void ServerTime::OnPause(bool paused) {
    if (paused) {
        leftAt_ = Clock::UtcNow();
        return;
    }
    auto left = std::exchange(leftAt_, std::nullopt);
    if (left && Clock::UtcNow() > *left) *serverNow += Clock::UtcNow() - *left;
}

COMPONENT(ServerTime, Component);
