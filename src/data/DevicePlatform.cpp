/*
 * Reads the platform's name afresh on each call; IsIos compares it with platformIos.
 */
#include "data/DevicePlatform.h"

#include "backend/CloudConfig.h"
#include "engine/scene/StandIn.h"

std::string DevicePlatform::Name() { return StandIn::Answer("platform", CloudConfig::platformOther); }
bool DevicePlatform::IsIos() { return Name() == CloudConfig::platformIos; }
