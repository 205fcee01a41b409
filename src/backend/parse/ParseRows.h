#pragma once

#include <string>

#include "engine/base/Date.h"

// The backend's rows, with what the game reads of them. A player's own row is PlayerData.

// A row that belongs to a player says so with one of these; empty: to nobody.
struct PlayerPointer {
    std::string objectId;

    static void Fields(auto& field, auto& pointer) { field("objectId", pointer.objectId); }
};

struct DeviceData {
    std::string objectId;
    PlayerPointer playerId;

    static void Fields(auto& field, auto& device) {
        field("objectId", device.objectId);
        field("playerId", device.playerId);
    }
};

// A player's best score in one level.
struct LevelsData {
    std::string objectId;
    PlayerPointer playerId;
    int levelNum = 0;
    int scores = 0;

    static void Fields(auto& field, auto& level) {
        field("objectId", level.objectId);
        field("playerId", level.playerId);
        field("levelNum", level.levelNum);
        field("scores", level.scores);
    }
};

// A score to store: in a row that is there, or with no id in a new one.
struct LevelScoreData {
    int levelNum = 0;
    int scores = 0;
    std::string lvlID;
};

// Two players by their ids at Facebook, in no order.
struct FriendshipData {
    std::string playerFbId = " ";
    std::string friendId = " ";

    static void Fields(auto& field, auto& friendship) {
        field("playerFbId", friendship.playerFbId);
        field("friendId", friendship.friendId);
    }
};

// What the backend answers when it has made a row.
struct CreateParseObjectResult {
    std::string objectId;
    Date createdTime;  // Date::Min() when it doesn't say
};

enum class PlayerForceTransactionFieldType {
    diamonds,
    extraB1,
    extraB2,
    extraB3,
    extraB4,
    extraB5,
    extraB6,
    maxDoneLevel,
    isPaid,
};

// A correction that the backend makes to a player's possessions. Whatever the row calls itself, its value is added.
struct PlayerForceTransaction {
    std::string objectId;
    PlayerForceTransactionFieldType item = PlayerForceTransactionFieldType::diamonds;
    std::string actionValue;

    void ApplyToPlayer() const;

    static void Fields(auto& field, auto& transaction) {
        field("objectId", transaction.objectId);
        field("FieldType", transaction.item);
        field("ActionValue", transaction.actionValue);
    }
};

// The group that a player is in for one test.
struct UserABGroupingModel {
    std::string objectId;
    PlayerPointer playerId;
    int64_t abTestNum = 0;
    int64_t abTestGroup = 0;
    int64_t platform = 0;

    static void Fields(auto& field, auto& group) {
        field("objectId", group.objectId);
        field("playerId", group.playerId);
        field("abTestNum", group.abTestNum);
        field("abTestGroup", group.abTestGroup);
        field("platform", group.platform);
    }
};

namespace LeaderBoards {

// A player's place on a leaderboard.
struct LeaderBoardData {
    std::string objectId;  // empty: not stored yet
    PlayerPointer playerId;
    int maxDoneLevel = 0;
    std::string name;
    int position = 0;  // from 1; 0: none given
    std::string updatedAt;

    static void Fields(auto& field, auto& place) {
        field("objectId", place.objectId);
        field("playerId", place.playerId);
        field("maxDoneLevel", place.maxDoneLevel);
        field("namePlayer", place.name);
        field("position", place.position);
        field("updatedAt", place.updatedAt);
    }
};

}  // namespace LeaderBoards

// A dialog that the player has seen.
struct DialogLoggingData {
    std::string dialogType;
    std::string dialogName;
    int maxDoneLevel = 0;
    int version = 0;
    int platform = 0;
};
