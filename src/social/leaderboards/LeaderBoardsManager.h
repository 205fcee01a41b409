#pragma once

#include <memory>
#include <string>
#include <vector>

#include "backend/VellCloudMain.h"
#include "backend/parse/ParseRows.h"
#include "engine/scene/Event.h"

namespace LeaderBoards {

// Boards share their places, which never change.
using Board = std::vector<std::shared_ptr<LeaderBoardData>>;

}  // namespace LeaderBoards

enum class LeaderboardType { Global, Friends };

// The rankings of all players and of the player's friends, kept in CachedLeaderBoardData. The backend ranks whoever has
// a row there; the player gets one by choosing a name. Off until somebody switches it on.
class LeaderBoardsManager : public Referable, public VellCloudHelper {
public:
    using Place = LeaderBoards::LeaderBoardData;
    using Board = LeaderBoards::Board;

    static constexpr int MinimumLevelForActivateLeaderboards = 40;

    Event<> OnUpdatedDataFromGlobalBoardEvent;
    Event<> OnUpdatedDataFromFriendsBoardEvent;

    bool enabled = false;

    void Init();    // the player's data is there
    void Update();  // each frame

    bool IsLeaderboardActive() const;          // switched on, and the player has come far enough
    bool IsReady() const { return isReady_; }  // all of it has been heard of lately
    void UpdateLeaderboardDataIfNeed();

    static const Place& CurrentPlayerLeaderBoardData();
    void ChangeNameOfCurrentPlayer(const std::string& name);

    // The best of all, or the friends. The player is there in any case, with the name as it is now.
    static Board GetLeaderboardDataReplacedByPlayer(LeaderboardType type);
    static int GetLocalPlayerPositionFromCache(LeaderboardType type);  // at the last SaveLeaderboardDatas; 0: none
    static void SaveLeaderboardDatas();

    // The first hundred, some milestones above the player, and the player.
    static Board UpdateLeaderboardFriendsGlobalSortedData(const std::string& playerId, const Board& board);

    // For our own builds: players who don't exist.
    static void AddCustomLeaderboardDataInGlobalBoard(int count);
    void RemoveCustomLeaderboardDataInGlobalBoard(int count);

private:
    void LoadAllDataOfLeaderboard();
    void LoadGlobalBoard();
    void LoadSortedBoard();
    void LoadFriendsBoard();
    void CheckLeaderboardDataReady();

    void StorePlayer();
    void CreateRow();
    void OnStored(bool isDone);

    bool initialized_ = false;
    bool wasActive_ = false;
    bool isReady_ = false;
    Date lastUpdateGlobal_;  // these are the server's time of the last answer
    Date lastUpdateSorted_;
    Date lastUpdatePlayer_;

    int changes_ = 0;  // of the player's row, here or there
    bool isStoring_ = false;
    bool isStoreDue_ = false;  // the name has changed meanwhile
};
