#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Json.h"

// One player in the ranking of a group.
struct CompetitionPlaceItem {
    int index = 0;  // the place, from 0
    int collected = 0;
    std::string playerId;
    std::string playerName;  // as the backend has it, may be empty
    std::string facebookId;  // may be empty

    bool IsLocalPlayer(const std::string& localPlayerId) const { return playerId == localPlayerId; }
};

// The last known ranking of each event's group. Between two answers of the backend, the player climbs in it by the
// points that are already sure.
class CompetitionLeaders {
public:
    using Ranking = std::vector<CompetitionPlaceItem>;

    static Ranking Read(const Json& rows);  // those without a player are left out

    const Ranking* Of(int eventId) const;
    const CompetitionPlaceItem* PlayerIn(int eventId, const std::string& playerId) const;
    void Set(int eventId, Ranking ranking) { rankings_[eventId] = std::move(ranking); }
    void Clear() { rankings_.clear(); }

    // Who isn't in the ranking yet comes last. A player behind the listed places keeps the one that the backend told.
    void Update(int eventId, const std::string& playerId, int collected, int groupMaxCount);

private:
    std::map<int, Ranking> rankings_;
};
