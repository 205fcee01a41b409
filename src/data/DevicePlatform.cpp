#include "data/DevicePlatform.h"

#include "engine/scene/StandIn.h"

std::string DevicePlatform::Name() { return StandIn::Answer("platform", "otherOS"); }
