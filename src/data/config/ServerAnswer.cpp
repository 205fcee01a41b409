/*
 * Joins the state of the server's time, the presence of a configuration and the word of its
 * fetcher into answers that can change from call to call.
 */
#include "data/config/ServerAnswer.h"

#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "data/config/ParseConfigData.h"
#include "engine/scene/FrameLoop.h"

namespace {

bool hasGivenUpConfig = false;

const bool kAnswerReset = FrameLoop::OnReset([] { hasGivenUpConfig = false; });

}  // namespace

bool ServerAnswer::HasTime() {
    if (ServerTime::IsUpdated() || !VellCloudHelper::Cloud().IsReachable()) return true;
    // Giving up the configuration ends the wait only when no time is awaited either.
    return hasGivenUpConfig && !ServerTime::IsAwaited();
}

bool ServerAnswer::HasAll() { return (hasGivenUpConfig || ParseConfigData::FullConfig()) && HasTime(); }

bool ServerAnswer::HasGivenUpConfig() { return hasGivenUpConfig; }
void ServerAnswer::SetGivenUpConfig(bool hasGivenUp) { hasGivenUpConfig = hasGivenUp; }
