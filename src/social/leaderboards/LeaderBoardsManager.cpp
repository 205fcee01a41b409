/*
 * Keeps the rankings of all players and of friends in kCachedLeaderBoardData and stores the
 * player's own row in the backend. A load asks for the player's row first and for the boards once
 * that answer is there; each board that arrives replaces the cached one and fires its event. A
 * change of name goes to the cache at once and then to the backend, one store at a time. The
 * counter changes_ ties both paths together: it lets a load notice that its answer about the
 * player is out of date.
 */
#include "social/leaderboards/LeaderBoardsManager.h"

#include <algorithm>
#include <array>
#include <utility>

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/FriendsList.h"
#include "backend/ServerTime.h"
#include "backend/parse/ParseDB.h"
#include "backend/parse/ParseForms.h"
#include "data/AppConfig.h"
#include "data/LocalSaveData.h"
#include "engine/base/Random.h"
#include "foundation/pools/DelayedCalls.h"
#include "social/leaderboards/CachedLeaderBoardData.h"

APP_PART(LeaderBoardsManager);

namespace {

using LeaderBoards::Board;
using LeaderBoards::LeaderBoardData;

constexpr double kHoursUntilOld = 1;
constexpr const char* kByStars = "-starsAmount";
constexpr const char* kTestPlayer = "TestPlayer_";

// Each row is copied into a place of its own, so the board doesn't depend on the answer it came
// from.
Board ToBoard(const std::vector<LeaderBoardData>& rows) {
    Board board;
    board.reserve(rows.size());
    for (const LeaderBoardData& row : rows) board.push_back(std::make_shared<LeaderBoardData>(row));
    return board;
}

// In the order in which the backend has answered.
Board Numbered(const std::vector<LeaderBoardData>& rows) {
    // Places count from 1, since 0 stands for no place in PositionIn.
    Board board = ToBoard(rows);
    for (size_t i = 0; i < board.size(); ++i) board[i]->position = static_cast<int>(i) + 1;
    return board;
}

const std::string& IdOf(const LeaderBoardData& place) { return place.playerId.objectId; }

auto Find(const Board& board, const std::string& playerId) {
    return std::ranges::find(board, playerId, [](const auto& place) { return IdOf(*place); });
}

// The objectId stays unset, which StorePlayer takes to mean that the backend has no row yet.
LeaderBoardData Guest(const std::string& prefix) {
    const std::string& playerId = VellCloudHelper::Cloud().playerId;
    return {.playerId = {playerId}, .maxDoneLevel = App::SaveData().maxDoneLevel.Value(), .name = prefix + playerId};
}

// Somebody else may have played here before.
LeaderBoardData& Player() {
    // This is a reference into the cache, so what is written through Player() stays there until
    // the id of the player changes. Then a guest row takes the place of the old one, and neither
    // name nor objectId passes to the other player.
    LeaderBoardData& kept = kCachedLeaderBoardData->currentPlayerLeaderBoardData;
    if (IdOf(kept) != VellCloudHelper::Cloud().playerId) kept = Guest("Guest_");
    return kept;
}

// Of the player; 0: none.
int PositionIn(const Board& board) {
    auto found = Find(board, IdOf(Player()));
    return found == board.end() ? 0 : (*found)->position;
}

// At 59 minutes an answer is still fresh, at 60 no longer.
bool IsFresh(const Date& lastUpdate) { return (ServerTime::Now() - lastUpdate).TotalHours() < kHoursUntilOld; }

std::string RandomSymbols(int count) {
    constexpr std::string_view kSymbols = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    std::string text;
    for (int i = 0; i < count; ++i)
        text += kSymbols[static_cast<size_t>(Random::Range(0, static_cast<int>(kSymbols.size())))];
    return text;
}

}  // namespace

bool LeaderBoardsManager::IsLeaderboardActive() const {
    return enabled && App::SaveData().maxDoneLevel.Value() >= MinimumLevelForActivateLeaderboards;
}

// The player's row is stored from now on, also while nobody sees it.
void LeaderBoardsManager::Init() {
    initialized_ = true;
    Player();
}

// Looked at in each frame, because the player may reach the needed level in the middle of the
// game. wasActive_ lets this start the first load only; later ones come through
// UpdateLeaderboardDataIfNeed.
void LeaderBoardsManager::Update() {
    if (!initialized_ || wasActive_ || !IsLeaderboardActive()) return;
    wasActive_ = true;
    LoadAllDataOfLeaderboard();
}

void LeaderBoardsManager::UpdateLeaderboardDataIfNeed() {
    if (IsLeaderboardActive()) LoadAllDataOfLeaderboard();
}

const LeaderBoardData& LeaderBoardsManager::CurrentPlayerLeaderBoardData() { return Player(); }

Board LeaderBoardsManager::GetLeaderboardDataReplacedByPlayer(LeaderboardType type) {
    bool isFriends = type == LeaderboardType::Friends;
    Board board =
        isFriends ? kCachedLeaderBoardData->friendsLeaderboardData : kCachedLeaderBoardData->sortedLeaderboardData;
    // Without a connection the cached friends are not shown, and the board holds the player alone.
    if (isFriends && !Cloud().isFBConnectedByApi) board.clear();
    // A copy, because the places in the board are shared with the cache and must not change.
    auto player = std::make_shared<Place>(Player());
    // This place counts only if the player is missing from the board below. Someone ranked 5000th
    // among all may not be among the best, yet still gets his 5000 from the raw board.
    player->position = isFriends ? 0 : PositionIn(kCachedLeaderBoardData->rawSortedLeaderboardData);
    auto index = static_cast<size_t>(Find(board, IdOf(*player)) - board.begin());
    if (index == board.size()) {
        // Appended at the end, whatever the place.
        board.push_back(player);
    } else {
        *player = *board[index];
        player->name = Player().name;
        board[index] = player;
    }
    return board;
}

int LeaderBoardsManager::GetLocalPlayerPositionFromCache(LeaderboardType type) {
    return type == LeaderboardType::Friends ? kCachedLeaderBoardData->lastUpdatePlayerFriendsPosition
                                            : kCachedLeaderBoardData->lastUpdatePlayerGlobalPosition;
}

void LeaderBoardsManager::SaveLeaderboardDatas() {
    CachedLeaderBoardData& data = *kCachedLeaderBoardData;
    // Remembers the places of this moment as the ones the player has seen.
    data.lastUpdatePlayerGlobalPosition = PositionIn(data.rawSortedLeaderboardData);
    data.lastUpdatePlayerFriendsPosition = PositionIn(data.friendsLeaderboardData);
    kCachedLeaderBoardData.Save();
}

// What has changed meanwhile is newer than the answer.
void LeaderBoardsManager::LoadAllDataOfLeaderboard() {
    // The count of changes is taken along when asking, to be compared when the answer comes.
    auto take = [this, changes = changes_](const std::optional<Place>& row) {
        lastUpdatePlayer_ = ServerTime::Now();
        // The answer is dropped if the name was changed or a store ended since the question, or if
        // a store still runs; otherwise an old name could overwrite the new one. An answer without
        // a player id makes a guest. The boards are loaded in either case.
        if (changes == changes_ && !isStoring_) Player() = row && !IdOf(*row).empty() ? *row : Guest("Guest ");
        LoadGlobalBoard();
        LoadSortedBoard();
        if (Cloud().isFBConnectedByApi) LoadFriendsBoard();
    };
    Cloud().Db().GetLeaderboardDataOfLocalPlayerInGlobalBoard(this, take, {});
}

void LeaderBoardsManager::LoadGlobalBoard() {
    auto take = [this](const std::vector<Place>& rows) {
        kCachedLeaderBoardData->rawSortedLeaderboardData = Numbered(rows);
        kCachedLeaderBoardData.Save();
        lastUpdateGlobal_ = ServerTime::Now();
        CheckLeaderboardDataReady();
        OnUpdatedDataFromGlobalBoardEvent();
    };
    Cloud().Db().GetAllLeaderboardDataFromGlobalBoard(this, {{"limit", "1000000"}, {"order", kByStars}}, "", take, {});
}

// Unlike the raw board, these rows keep the position the backend gave them. Both loads fire the
// same event, so listeners hear it twice in one round.
void LeaderBoardsManager::LoadSortedBoard() {
    auto take = [this](const std::vector<Place>& rows) {
        kCachedLeaderBoardData->sortedLeaderboardData = ToBoard(rows);
        lastUpdateSorted_ = ServerTime::Now();
        CheckLeaderboardDataReady();
        OnUpdatedDataFromGlobalBoardEvent();
    };
    Cloud().Db().GetGlobalLeaderBoardSorted(this, {{"limit", "100000000"}, {"order", kByStars}}, take);
}

void LeaderBoardsManager::LoadFriendsBoard() {
    const std::vector<FriendData>& friends = Cloud().Friends().All();
    // With no friends there is no question, and the cached board stays as it is.
    if (friends.empty()) return;
    Json players = Json::array();
    for (const FriendData& one : friends) players.push_back({{"playerId", ParseForms::PlayerPointer(one.playerId)}});
    players.push_back({{"playerId", ParseForms::PlayerPointer()}});
    auto take = [this](const std::vector<Place>& rows) {
        Board& board = kCachedLeaderBoardData->friendsLeaderboardData;
        board = UpdateLeaderboardFriendsGlobalSortedData(Cloud().playerId, Numbered(rows));
        int& position = kCachedLeaderBoardData->lastUpdatePlayerFriendsPosition;
        // Only a missing place is filled in. A known one stays until SaveLeaderboardDatas, as it
        // tells where the player stood when he last looked.
        if (position == 0) position = PositionIn(board);
        OnUpdatedDataFromFriendsBoardEvent();
    };
    Cloud().Db().GetAllLeaderboardDataFromGlobalBoard(this, {{"limit", "1000"}, {"order", "-maxDoneLevel"}},
                                                      JsonText({{"$or", players}}), take, {});
}

void LeaderBoardsManager::CheckLeaderboardDataReady() {
    // Friends don't count here, since their board is not loaded without a connection. The result
    // is worked out anew only when an answer comes or a store succeeds.
    isReady_ = enabled && IsFresh(lastUpdateGlobal_) && IsFresh(lastUpdateSorted_) && IsFresh(lastUpdatePlayer_);
}

Board LeaderBoardsManager::UpdateLeaderboardFriendsGlobalSortedData(const std::string& playerId, const Board& board) {
    constexpr size_t kFirst = 100;
    constexpr std::array<size_t, 4> kMilestones{200, 500, 1000, 10000};
    Board cut(board.begin(), board.begin() + static_cast<ptrdiff_t>(std::min(kFirst, board.size())));
    auto player = Find(board, playerId);
    auto index = static_cast<size_t>(player - board.begin());
    // A player who is missing or among the first hundred needs no more rows than these.
    if (player == board.end() || index < kFirst) return cut;
    // For place 700 the index is 699, so places 200 and 500 are added, 1000 is not, and the player
    // follows as row 103.
    for (size_t place : kMilestones)
        if (place < index) cut.push_back(board[place - 1]);
    cut.push_back(*player);
    return cut;
}

void LeaderBoardsManager::ChangeNameOfCurrentPlayer(const std::string& name) {
    if (!IsLeaderboardActive()) return;
    // Counted before the store begins, so that a load already on its way can't bring the old name
    // back.
    ++changes_;
    Player().name = name;
    StorePlayer();
}

// One at a time: the next one needs the id of a row that has just been made.
void LeaderBoardsManager::StorePlayer() {
    // Several changes during one store lead to a single further store, which sends the row as it
    // is by then.
    if (std::exchange(isStoring_, true)) {
        isStoreDue_ = true;
        return;
    }
    Player().maxDoneLevel = App::SaveData().maxDoneLevel.Value();
    if (Player().objectId.empty()) return CreateRow();
    auto stored = [this] { OnStored(true); };
    auto failed = [this] { OnStored(false); };
    // The row may be gone from the backend although its id is kept here; then a new one is made. A
    // failed search ends the store instead, so that no second row comes of it.
    auto update = [this, stored, failed](const std::optional<Place>& row) {
        if (!row || IdOf(*row).empty()) return CreateRow();
        Cloud().Db().UpdateLeaderboardDataInGlobalBoard(this, Player(), stored, failed);
    };
    Cloud().Db().FindLeaderboardDataInGlobalBoard(this, Player().objectId, update, failed);
}

void LeaderBoardsManager::CreateRow() {
    // The owner is compared because another player may have come before the answer; the new
    // objectId must not get into his row.
    Cloud().Db().AddLeaderboardDataInGlobalBoard(this, Player(), [this, owner = IdOf(Player())](const auto& row) {
        if (row && IdOf(Player()) == owner) Player().objectId = row->objectId;
        OnStored(row.has_value());
    });
}

void LeaderBoardsManager::OnStored(bool isDone) {
    isStoring_ = false;
    // Counted again at the end, also after a failure: a load asked during the store may answer
    // only now, when isStoring_ no longer holds it back.
    ++changes_;
    if (isDone) {
        lastUpdatePlayer_ = ServerTime::Now();
        CheckLeaderboardDataReady();
    }
    // isStoring_ has to be false by now, or StorePlayer would only mark itself as due again.
    if (std::exchange(isStoreDue_, false)) StorePlayer();
}

void LeaderBoardsManager::AddCustomLeaderboardDataInGlobalBoard(int count) {
    constexpr int kMostStars = 2669;
    // Range leaves out its upper end, hence the + 1: stars run from 1 to 2669. The name begins
    // with kTestPlayer, by which the removal finds these rows.
    for (int i = 0; i < count; ++i)
        Cloud().Db().AddLeaderboardDataInGlobalBoard(RandomSymbols(8), Random::Range(1, kMostStars + 1),
                                                     Random::Range(1, AppConfig::LastScoredLevel + 1),
                                                     kTestPlayer + RandomSymbols(6));
}

void LeaderBoardsManager::RemoveCustomLeaderboardDataInGlobalBoard(int count) {
    constexpr float kSecondsUntilGone = 0.5f;
    // Takes at most count test players from the 2000 rows with the most stars; real players are
    // passed over by name.
    auto remove = [this, count](const std::vector<Place>& rows) {
        std::vector<std::string> ids;
        for (const Place& row : rows)
            if (static_cast<int>(ids.size()) < count && row.name.find(kTestPlayer) != std::string::npos)
                ids.push_back(row.playerId.objectId);
        Cloud().Db().RemoveLeaderBoards(ids);
        // The removal reports nothing back here, so the reload simply waits half a second.
        DelayedCalls::AddDelayedAction(this, [this] { UpdateLeaderboardDataIfNeed(); }, kSecondsUntilGone);
    };
    Cloud().Db().GetAllLeaderboardDataFromGlobalBoard(this, {{"limit", "2000"}, {"order", kByStars}}, "", remove, {});
}
