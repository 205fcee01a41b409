#include "backend/AdvertisingId.h"

#include <utility>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/StandIn.h"

// A desktop has none. The stand-in "advertisingId" names one, or "refused" for a player who doesn't want to be tracked.
void AdvertisingId::Request(std::function<void(const AdvertisingId&)> answer) {
    std::string id = StandIn::Answer("advertisingId", "");
    AdvertisingId found{.id = id, .isTrackingEnabled = id != "refused"};
    if (id.empty()) found.error = "This device has no advertising id.";
    Answers::Post([answer = std::move(answer), found] { answer(found); });
}
