// The feeding event, which only the robot switches on, as the player would meet it.

#include <gmock/gmock.h>

#include "engine/scene/StandIn.h"
#include "play/MapPlayer.h"

using testing::HasSubstr;
using testing::StartsWith;

namespace {

constexpr const char* kHour = "away 3600";

struct LarksFriend : MapPlayer {
    explicit LarksFriend(std::initializer_list<const char*> stored = {}) : MapPlayer(Prepare(stored)) {}
};

}  // namespace
