/*
 * Keeps the list of events current by checking a due time each frame. Request makes a fetch due at
 * once, and Update starts it as soon as the player's id is known. A readable reply is saved and
 * replaces the list; a failure sets a new due time ten seconds ahead.
 */
#include "social/competition/CompetitionEvents.h"

#include <utility>

#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "engine/base/Log.h"
#include "engine/scene/Clock.h"

void CompetitionEvents::Request() {
    isFetched_ = false;
    fetchAt_ = 0;
}

void CompetitionEvents::OnConnected() {
    if (!isFetched_) fetchAt_ = 0;
}

void CompetitionEvents::Update() {
    if (Clock::RealTime() >= fetchAt_ && !VellCloudHelper::Cloud().playerId.empty()) Fetch();
}

void CompetitionEvents::Fetch() {
    // Infinity keeps Update from starting another fetch each frame while this one is under way. If
    // the cloud can't be reached it stays so, until OnConnected or Request sets it to 0.
    fetchAt_ = kNever;
    // Comes before the check for the cloud, so that a saved list can serve offline too.
    if (!list_) list_ = CompetitionConfig::LoadLocal();
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    if (!cloud.IsReachable()) return;
    cloud.Db().GetClassData(
        this, "CompetitionConfig",
        [this](const Json& reply) {
            auto list = CompetitionConfig::Read(reply);
            if (!list) return TryLater("no list of events");
            list->Save();
            list_ = std::move(list);
            isFetched_ = true;
            OnFetched();
        },
        [this](const std::string& error) { TryLater(error); });
}

void CompetitionEvents::TryLater(const std::string& error) {
    constexpr double kDelay = 10;
    Log::Warning("[CompetitionManager] load config error: '{}'", error);
    fetchAt_ = Clock::RealTime() + kDelay;
}
