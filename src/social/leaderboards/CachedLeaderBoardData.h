#pragma once

#include "backend/store/StoredData.h"
#include "social/leaderboards/LeaderBoardsManager.h"

// The boards as they were last heard of, and what the player has seen of them.
struct CachedLeaderBoardData {
    LeaderBoards::Board rawSortedLeaderboardData;  // all players, numbered
    LeaderBoards::Board sortedLeaderboardData;     // the best of them, as the backend has chosen
    LeaderBoards::Board friendsLeaderboardData;
    LeaderBoards::LeaderBoardData currentPlayerLeaderBoardData;
    int lastUpdatePlayerGlobalPosition = 0;  // when the player last looked; 0: none
    int lastUpdatePlayerFriendsPosition = 0;
    bool tutorialPassed = false;  // the player knows how to change the name

    static void Fields(auto& field, auto& data) {
        field("CachedRawSortedLeaderboardData", data.rawSortedLeaderboardData);
        field("CachedSortedLeaderboardData", data.sortedLeaderboardData);
        field("CachedFriendsLeaderboardData", data.friendsLeaderboardData);
        field("CurrentPlayerLeaderBoardData", data.currentPlayerLeaderBoardData);
        field("LastUpdatePlayerGloabalPosition", data.lastUpdatePlayerGlobalPosition);
        field("LastUpdatePlayerFriendsPosition", data.lastUpdatePlayerFriendsPosition);
        field("TutorialPassed", data.tutorialPassed);
    }
};

inline const StoredData<CachedLeaderBoardData, StoredBy::Copy> kCachedLeaderBoardData(GameDataType::LeaderBoardData);
