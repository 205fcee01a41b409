/*
 * Keeps the Facebook friends who play, with their levels, in the local store and renews them from
 * the backend. StartUpdateFriends brings the account's friends, RememberNew saves the friendships
 * the backend lacks, and Update then reads the players behind all of them into friends_. Both run
 * in work_, so one refresh is under way at a time. Scores by level are a separate store, held in
 * memory and filled on request.
 */
#include "backend/FriendsList.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "backend/Awaited.h"
#include "backend/parse/ParseDB.h"
#include "backend/parse/ParseForms.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"

namespace {

constexpr const char* FB_FRIENDS_PREFS_KEY = "CloudManager.fbFriendsData";

using Friendships = std::optional<std::vector<FriendshipData>>;

// An empty optional means that the question failed, an empty list that there are no friendships.
Awaited<Friendships> AskForFriendships() {
    Awaited<Friendships> friendships;
    VellCloudHelper::Cloud().Db().GetAllFriendships(nullptr, friendships.Taker());
    return friendships;
}

// A friendship may be stored either way round: for player 7, both (7, 9) and (9, 7) give 9. The
// reference lives as long as the friendship.
const std::string& OtherSide(const FriendshipData& friendship) {
    bool isOurs = friendship.playerFbId == VellCloudHelper::Cloud().facebookUserId;
    return isOurs ? friendship.friendId : friendship.playerFbId;
}

}  // namespace

FriendsList::FriendsList() {
    std::string stored = Store::GetText(FB_FRIENDS_PREFS_KEY);
    if (stored.empty()) return;
    std::optional<Json> list = ParseJson(stored);
    for (const Json& one : list && list->is_array() ? *list : Json::array()) {
        FriendData data;
        if (FromJson(one, data)) friends_.push_back(std::move(data));
    }
    if (!list) Log::Error("Can't deserialize fbFriendsData");
}

void FriendsList::Save() const {
    Json list = Json::array();
    for (const FriendData& data : friends_) list.push_back(ToJson(data));
    Store::SetText(FB_FRIENDS_PREFS_KEY, JsonText(list));
    Store::FlushSoon();
}

void FriendsList::Clear() {
    // Stopped first, or a refresh under way could fill the list again.
    work_.Stop();
    ofAccount_.clear();
    friends_.clear();
    scoresOfLevels_.clear();
    Save();
}

// The pointer leads into friends_ and holds only until the list changes.
const FriendData* FriendsList::GetFriendDataById(const std::string& fbId) const {
    auto found = std::ranges::find(friends_, fbId, &FriendData::id);
    return found == friends_.end() ? nullptr : &*found;
}

// They count as invited once the backend answers.
void FriendsList::LogFbInvites(const std::vector<std::string>& fbIds, const std::string& location) {
    Cloud().Db().SaveInvitesData(fbIds, location, Cloud().MaxDoneLevel());
    // Raised once for each call, not for each friend: five ids still add 1.
    Cloud().UpdatePlayer({{"invitesAccepted", ParseForms::Increment(1)}});
    Cloud().Db().FindPlayersByFbIds(nullptr, fbIds,
                                    [fbIds](const auto&) {
                                        std::vector<std::string>& invited = Cloud().invitedFriendsIds;
                                        for (const std::string& id : fbIds)
                                            if (std::ranges::find(invited, id) == invited.end()) invited.push_back(id);
                                        Cloud().SaveLocalData();
                                    },
                                    {});
}

void FriendsList::StartUpdateFriends(const std::vector<FbUserData>& ofAccount) {
    Log::Info("[Cloud_Man] >> Get All Users Friendships");
    ofAccount_ = ofAccount;
    // A running refresh works with the older list, so it is replaced. GetAllFriends lets one go
    // on, since it asks for nothing different.
    work_.Stop();
    work_ = Cloud().Start(RememberNew());
}

void FriendsList::GetAllFriends() {
    if (Cloud().facebookUserId.empty()) return Cloud().EventFBFriendsReadyAndUpdated();
    if (!work_.Running()) work_ = Cloud().Start(Update());
}

Routine FriendsList::RememberNew() {
    auto known = AskForFriendships();
    co_yield known.Coming();
    // Without the known friendships every friend would look new and be saved again.
    if (!*known) {
        Log::Info("[Cloud_Man] >> No have saved friends in ParseDB; return ");
        co_return;
    }
    std::vector<std::string> added;
    for (const FbUserData& one : ofAccount_)
        if (std::ranges::find(**known, one.id, &OtherSide) == (*known)->end()) added.push_back(one.id);
    if (!added.empty()) {
        Awaited<bool> isSaved;
        Cloud().Db().SaveFriendships(nullptr, added, [isSaved](const BatchResponse& response) {
            isSaved.Take(!ParseDB::IsErrorResponse(response));
        });
        co_yield isSaved.Coming();
        if (!*isSaved) Log::Info("[Cloud_Man] >> Error save friends");
    }
    co_yield Update();
}

Routine FriendsList::Update() {
    auto friendships = AskForFriendships();
    co_yield friendships.Coming();
    std::vector<std::string> ids;
    if (*friendships)
        for (const FriendshipData& friendship : **friendships) ids.push_back(OtherSide(friendship));
    if (!ids.empty()) {
        Awaited<std::optional<std::vector<PlayerData>>> players;
        Cloud().Db().FindPlayersByFbIds(
            nullptr, ids, [players](const std::vector<PlayerData>& found) { players.Take(found); },
            [players](const std::string&) { players.Take({}); });
        co_yield players.Coming();
        // On a failure friends_ keeps what it had.
        if (!*players) co_return;
        for (const PlayerData& player : **players) Take(player);
        RefreshBehind();
        Save();
    }
    Cloud().EventFBFriendsReadyAndUpdated();
}

void FriendsList::Take(const PlayerData& player) {
    auto known = std::ranges::find(friends_, player.facebookId, &FriendData::id);
    // Friends are matched by their Facebook id, so a known one is updated in place. The name
    // changes only if the account's list has it; before StartUpdateFriends the stored name stays.
    if (known == friends_.end()) known = friends_.insert(known, {.id = player.facebookId});
    known->maxDoneLevel = player.maxDoneLevel;
    known->playerId = player.objectId;  // another one after the friend has gone on with an older game
    auto named = std::ranges::find(ofAccount_, player.facebookId, &FbUserData::id);
    if (named != ofAccount_.end()) known->name = named->name;
}

void FriendsList::RefreshBehind() const {
    VellCloudMain& cloud = Cloud();
    cloud.friendsBehindYouIds.clear();
    // The same level counts as behind: at 20, friends at 18 and 20 are in, one at 21 is not.
    for (const FriendData& data : friends_)
        if (data.maxDoneLevel <= cloud.MaxDoneLevel()) cloud.friendsBehindYouIds.push_back(data.id);
    cloud.SaveLocalData();
}

// Null until a row for the level has come, so also when the backend answered with none.
const std::vector<LevelsData>* FriendsList::GetPreLoadedScoreDataByLevel(int levelNum) const {
    auto found = scoresOfLevels_.find(levelNum);
    return found == scoresOfLevels_.end() ? nullptr : &found->second;
}

void FriendsList::GetCloudScoresByLevelNumWithinFriends(int levelNum, const std::vector<std::string>& friendsIds) {
    Cloud().Db().GetCloudScoresByLevelNumWithinFriends(this, levelNum, friendsIds, [this](const auto& rows) {
        if (rows) TakeScores(*rows);
        // Raised after a failure, too, so that whoever waits can go on with what is there.
        Cloud().EventFriendsLevelsScoresLoaded();
    });
}

// Each friend has one, the highest.
void FriendsList::TakeScores(const std::vector<LevelsData>& rows) {
    for (const LevelsData& row : rows) {
        std::vector<LevelsData>& known = scoresOfLevels_[row.levelNum];
        auto same =
            std::ranges::find(known, row.playerId.objectId, [](const auto& one) { return one.playerId.objectId; });
        // With 900 known, a row of 1200 raises it, and a later 1000 leaves it at 1200.
        if (same == known.end())
            known.push_back(row);
        else
            same->scores = std::max(same->scores, row.scores);
    }
}
