#pragma once

#include <map>
#include <string>
#include <vector>

#include "backend/VellCloudMain.h"
#include "backend/parse/ParseRows.h"
#include "engine/scene/Routine.h"

// A friend of the linked account who plays, too.
struct FriendData {
    std::string id;  // there
    std::string playerId;
    std::string pictureURL;
    int maxDoneLevel = 0;
    std::string name;

    static void Fields(auto& field, auto& data) {
        field("id", data.id);
        field("playerId", data.playerId);
        field("pictureURL", data.pictureURL);
        field("maxDoneLevel", data.maxDoneLevel);
        field("name", data.name);
    }
};

struct FbUserData {
    std::string id;
    std::string name;

    static void Fields(auto& field, auto& user) {
        field("id", user.id);
        field("name", user.name);
    }
};

// The player's friends, as last heard of: those whom the account tells, and those whom the backend has remembered from
// either side. Stored, so that they are there before anybody has answered.
class FriendsList : public Referable, public VellCloudHelper {
public:
    FriendsList();

    const std::vector<FriendData>& All() const { return friends_; }
    const FriendData* GetFriendDataById(const std::string& fbId) const;

    // Both end with EventFBFriendsReadyAndUpdated, unless the backend doesn't answer.
    void StartUpdateFriends(const std::vector<FbUserData>& ofAccount);
    void GetAllFriends();
    void LogFbInvites(const std::vector<std::string>& fbIds, const std::string& location);  // who was invited just now
    void Clear();

    // The friends' best scores in a level, as far as they were asked for in this run. Asking always ends with
    // EventFriendsLevelsScoresLoaded.
    const std::vector<LevelsData>* GetPreLoadedScoreDataByLevel(int levelNum) const;
    void GetCloudScoresByLevelNumWithinFriends(int levelNum, const std::vector<std::string>& friendsIds);

private:
    Routine Update();
    Routine RememberNew();
    void Take(const PlayerData& player);
    void TakeScores(const std::vector<LevelsData>& rows);
    void RefreshBehind() const;
    void Save() const;

    std::vector<FbUserData> ofAccount_;
    std::vector<FriendData> friends_;
    std::map<int, std::vector<LevelsData>> scoresOfLevels_;
    RoutineHandle work_;
};
