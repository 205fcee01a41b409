/*
 * Sends and reads leaderboard places, competition results, test groups, corrections and purchases,
 * each through one request on parse_ or a batch of them. Most operations wrap the caller's
 * callbacks with ParseForms first, which pairs a success with a failure for the same operation
 * name. An unreadable reply isn't treated alike everywhere: a single place becomes none, lists of
 * places and corrections become empty, and test groups end in the failure callback.
 */
#include <algorithm>
#include <utility>

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "backend/parse/ParseForms.h"
#include "data/AppData.h"
#include "data/SettingsData.h"
#include "foundation/build/BuildConfig.h"
#include "foundation/utils/StringParseHelper.h"
#include "foundation/utils/StringUtil.h"

using Forms = ParseForms;
using LeaderBoards::LeaderBoardData;

namespace {

// Places are written to this table, but GetGlobalLeaderBoardSorted reads from GlobalBoardFiltered.
constexpr const char* kBoard = "GlobalBoard";
constexpr const char* kGroups = "abTestsSegmentations";
constexpr const char* kTransactionTable = "ForcePlayerTransactions";

// The row points to the present player, whoever `place` belongs to; only the level and the name
// are taken from it.
Json BoardRow(const LeaderBoardData& place) {
    return {{"playerId", Forms::PlayerPointer()}, {"maxDoneLevel", place.maxDoneLevel}, {"namePlayer", place.name}};
}

// The only one; none when there are more, or fewer.
ParseSender::Success OnlyPlace(const char* operation, ParseDB::MaybeRow<LeaderBoardData> callback) {
    return Forms::Noted(operation, [callback = std::move(callback)](const Json& reply) {
        auto places = Forms::Rows<LeaderBoardData>(reply);
        if (!callback) return;
        // No row, two rows and an unreadable reply all give none, so none doesn't prove that the
        // board has no row for the player.
        if (places && places->size() == 1)
            callback(places->front());
        else
            callback({});
    });
}

ParseSender::Success AllPlaces(const char* operation, ParseDB::Rows<LeaderBoardData> callback) {
    return Forms::Noted(operation, [callback = std::move(callback)](const Json& reply) {
        // An unreadable reply looks like an empty board here; the failure callback is left to
        // requests that failed.
        if (callback) callback(Forms::Rows<LeaderBoardData>(reply).value_or(std::vector<LeaderBoardData>()));
    });
}

ParseSender::Failure Failed(const char* operation, ParseDB::Done failure) {
    // Takes just the failure half of the pair. A Done has no parameter, so the caller learns that
    // it failed but not why.
    return Forms::Ending(operation, {}, std::move(failure)).failure;
}

std::string OfPlayer(const std::string& playerId) { return JsonText({{"playerId", Forms::PlayerPointer(playerId)}}); }

}  // namespace

void ParseDB::AddLeaderboardDataInGlobalBoard(const Owner& owner, const LeaderBoardData& place, Created callback) {
    constexpr const char* kName = "AddLeaderboardDataInGlobalBoard";
    auto created = [callback](const Json& reply) {
        if (callback) callback(Forms::ReadCreated(reply));
    };
    // The callback is copied into both ends, and whichever comes calls it: with none after a
    // failure, or with what ReadCreated makes of the reply.
    parse_.Post(owner, kBoard, BoardRow(place), Forms::Noted(kName, created), Failed(kName, [callback] {
                    if (callback) callback({});
                }));
}

// For a player given by id, not the present one. It takes no callbacks, so the caller doesn't hear
// how it ended.
void ParseDB::AddLeaderboardDataInGlobalBoard(const std::string& playerId, int starsAmount, int maxDoneLevel,
                                              const std::string& name) {
    auto [success, failure] = Forms::Ending("AddLeaderboardDataInGlobalBoard");
    parse_.Post(nullptr, kBoard,
                {{"playerId", Forms::PlayerPointer(playerId)},
                 {"starsAmount", starsAmount},
                 {"maxDoneLevel", maxDoneLevel},
                 {"namePlayer", name}},
                success, failure);
}

// `place.objectId` chooses the row, but BoardRow fills in the present player. It must therefore be
// that player's own row, or another's place would be made over to them.
void ParseDB::UpdateLeaderboardDataInGlobalBoard(const Owner& owner, const LeaderBoardData& place, Done success,
                                                 Done failure) {
    auto ends = Forms::Ending("UpdateLeaderboardDataInGlobalBoard", std::move(success), std::move(failure));
    parse_.Put(owner, kBoard, place.objectId, BoardRow(place), ends.success, ends.failure);
}

void ParseDB::FindLeaderboardDataInGlobalBoard(const Owner& owner, const std::string& objectId,
                                               MaybeRow<LeaderBoardData> callback, Done failure) {
    constexpr const char* kName = "FindLeaderboardDataInGlobalBoard";
    parse_.Get(owner, kBoard, {}, {{"objectId", objectId}}, OnlyPlace(kName, std::move(callback)),
               Failed(kName, std::move(failure)));
}

void ParseDB::GetLeaderboardDataOfLocalPlayerInGlobalBoard(const Owner& owner, MaybeRow<LeaderBoardData> callback,
                                                           Done failure) {
    constexpr const char* kName = "GetLeaderboardDataByPlayerIdInGlobalBoard";
    parse_.Get(owner, kBoard, {}, {{"playerId", Forms::PlayerPointer()}}, OnlyPlace(kName, std::move(callback)),
               Failed(kName, std::move(failure)));
}

void ParseDB::GetAllLeaderboardDataFromGlobalBoard(const Owner& owner, const ParseSender::Parameters& parameters,
                                                   const std::string& where, Rows<LeaderBoardData> callback,
                                                   Done failure) {
    constexpr const char* kName = "GetAllLeaderboardDataFromGlobalBoard";
    // An empty text becomes a null Json, which stands for no filter, and not a Json string without
    // content.
    parse_.Get(owner, kBoard, parameters, where.empty() ? Json() : Json(where), AllPlaces(kName, std::move(callback)),
               Failed(kName, std::move(failure)));
}

void ParseDB::GetGlobalLeaderBoardSorted(const Owner& owner, const ParseSender::Parameters& parameters,
                                         Rows<LeaderBoardData> callback) {
    constexpr const char* kName = "GetGlobalLeaderBoardSorted";
    auto sorted = [callback = std::move(callback)](std::vector<LeaderBoardData> places) {
        // Rows with the same position keep the order in which they came: positions 3, 1, 1 become
        // 1, 1, 3 with the two ones as they were. The list is taken by value because the sort
        // changes it. After a failed request the callback isn't called.
        std::ranges::stable_sort(places, {}, &LeaderBoardData::position);
        if (callback) callback(places);
    };
    parse_.Get(owner, "GlobalBoardFiltered", parameters, {}, AllPlaces(kName, sorted), Failed(kName, {}));
}

void ParseDB::RemoveLeaderBoards(const std::vector<std::string>& playerIds) {
    auto [success, failure] = Forms::Ending("RemoveLeaderBoards");
    parse_.Code(nullptr, "removePlayersFromLeaderboard", {{"playerIds", playerIds}}, success, failure);
}

void ParseDB::ForceUpdateFilteredLeaderboard(const Owner& owner, Done callback) {
    // The same callback stands at both ends, so the caller goes on whether the update worked or
    // not.
    auto [success, failure] = Forms::Ending("ForceUpdateFilteredLeaderboard", callback, callback);
    parse_.Code(owner, "forceUpdateFilteredLeaderboard", {}, success, failure);
}

void ParseDB::UpdateCompetition(const Owner& owner, const CompetitionUpdate& update, Reply success, Failure failure) {
    // The name and the Facebook id are sent as null unless they are filled in below, so both keys
    // are there in each request. A name of nothing but spaces counts as no name.
    Json parameters = {{"playerId", Forms::PlayerPointer()},
                       {"playerName", nullptr},
                       {"facebookId", nullptr},
                       {"eventId", update.eventId},
                       {"collected", update.collected},
                       {"league", update.league},
                       {"group", update.group},
                       {"limit", update.limit}};
    if (StringUtil::IsNotNullOrWhitespace(update.playerName))
        parameters["playerName"] = StringParseHelper::StringToByteArray(update.playerName);
    if (update.facebookId) parameters["facebookId"] = *update.facebookId;
    // These three go together or not at all: with maxDoneStart at 0 the platform and the version
    // are left out too.
    if (update.maxDoneStart > 0) {
        parameters["maxDoneStart"] = update.maxDoneStart;
        parameters["platform"] = App::Models().settings->platformId;
        parameters["version"] = BuildConfig::Instance().VersionInt();
    }
    parse_.Code(owner, "competitionUpdate", parameters, std::move(success), std::move(failure));
}

void ParseDB::AddABGroup(const Owner& owner, int testNum, int testGroup, Done success, Done failure) {
    // Without a player id there is nobody to point to, so nothing is sent and neither callback
    // runs.
    if (Forms::Cloud().playerId.empty()) return;
    auto ends = Forms::Ending("AddABGroup", std::move(success), std::move(failure));
    parse_.Post(owner, kGroups,
                {{"playerId", Forms::PlayerPointer()},
                 {"abTestNum", testNum},
                 {"abTestGroup", testGroup},
                 {"platform", Forms::GetPlatformNum()}},
                ends.success, ends.failure);
}

void ParseDB::RemoveABGroup(const Owner& owner, const std::string& objectId, Done success, Done failure) {
    auto ends = Forms::Ending("RemoveABGroup", std::move(success), std::move(failure));
    parse_.Delete(owner, kGroups, objectId, ends.success, ends.failure);
}

void ParseDB::RequestABGroups(const Owner& owner, Rows<UserABGroupingModel> success, Failure failure) {
    if (Forms::Cloud().playerId.empty()) {
        if (failure) failure("playerId is empty");
        return;
    }
    // An unreadable reply goes to `failure`, so an empty list in `success` means that the player
    // has no groups. Without a player id the failure has already come, inside the call.
    auto answered = [success = std::move(success), failure](const Json& reply) {
        if (auto groups = Forms::Rows<UserABGroupingModel>(reply)) {
            if (success) success(*groups);
        } else if (failure) {
            failure(Forms::kUnreadable);
        }
    };
    parse_.Get(owner, kGroups, {}, {{"playerId", Forms::PlayerPointer()}}, answered, failure);
}

// A row of a kind that this build doesn't know stays for a later one.
void ParseDB::FindForceTransactions(const Owner& owner, const std::string& playerId,
                                    Rows<PlayerForceTransaction> callback, Done failure) {
    constexpr const char* kName = "FindForceTransactions";
    auto answered = [callback = std::move(callback)](const Json& reply) {
        std::vector<PlayerForceTransaction> known;
        // Rows are taken as plain Json first and then read one by one, so a row that can't be read
        // drops out alone: of three with one unknown, the callback gets two.
        for (const Json& row : Forms::Rows<Json>(reply).value_or(std::vector<Json>())) {
            PlayerForceTransaction transaction;
            if (FromJson(row, transaction)) known.push_back(std::move(transaction));
        }
        if (callback) callback(known);
    };
    parse_.Get(owner, kTransactionTable, {}, OfPlayer(playerId), answered, Failed(kName, std::move(failure)));
}

void ParseDB::RemoveForceTransactions(const Owner& owner, const std::vector<std::string>& transactionIds,
                                      BatchCallback callback) {
    std::vector<Json> requests;
    // RunBatchRequests sets the rules for the callback: 70 ids bring two calls, with first at 0
    // and 50 and with 50 and 20 results. No ids bring an error at once, and a row that is already
    // gone counts as removed.
    for (const std::string& id : transactionIds) requests.push_back(Forms::DeleteRequest(kTransactionTable, id));
    RunBatchRequests(owner, requests, std::move(callback));
}

// Hands the reply on as it came, without reading rows from it; that is left to the caller.
void ParseDB::GetIapsData(const Owner& owner, const std::string& playerId, Reply success, Failure failure) {
    parse_.Get(owner, "IAPs", {}, OfPlayer(playerId), std::move(success), std::move(failure));
}
