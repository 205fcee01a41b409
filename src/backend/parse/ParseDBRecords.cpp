/*
 * Writes gameplay, purchase, error and log rows for ParseDB and reads level scores back. The save
 * methods complete the caller's row with common fields and then choose between two ways out:
 * SaveRow sends once and only logs a failure, while SaveOrKeepRow puts a row that can't be stored
 * into queue_. Score uploads go out as batches, and score queries hand their rows to a callback. A
 * few methods post directly and ignore the outcome.
 */
#include <utility>

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "backend/parse/ParseForms.h"
#include "backend/wallet/CloudDiamondsManager.h"
#include "data/LocalSaveData.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "foundation/build/BuildConfig.h"
#include "foundation/utils/StringUtil.h"

using Forms = ParseForms;

namespace {

int SessionCount() { return App::SaveData().sessionCount.Value(); }
Json InstallDate() { return StringUtil::ToParseDateFormat(App::SaveData().installDate.Value()); }

// The counts are read at this moment, but a count the caller already put in the row is kept,
// because Add doesn't overwrite.
void AddDiamondsLeft(Json& row) {
    Forms::Add(row, "diamondsLeft", Forms::Cloud().Diamonds().virtDiamondsCount);
    Forms::Add(row, "realDiamondsLeft", Forms::Cloud().Diamonds().realDiamondCount);
}

// Builds one request for each level with a score. Scores of 0 are skipped, so 0, 500 and 700 give
// two requests, and positions in the batch needn't match those in the input.
std::vector<Json> ScoreRequests(const std::vector<LevelScoreData>& scores, bool asNew) {
    std::vector<Json> requests;
    for (const LevelScoreData& level : scores) {
        if (level.scores == 0) continue;
        Json row = {{"levelNum", level.levelNum},
                    {"scores", level.scores},
                    {"version", Forms::Cloud().gameVersion},
                    {"sessionNum", SessionCount()}};
        Forms::AddPlayerPointer(row);
        // A level without a stored row id can't be updated, so it is posted as new even when asNew
        // is false. With asNew false, one level with an id and one without give a PUT and a POST.
        requests.push_back(asNew || level.lvlID.empty() ? Forms::PostRequest("LevelData", std::move(row))
                                                        : Forms::PutRequest("LevelData", level.lvlID, std::move(row)));
    }
    return requests;
}

// A failed request and an unreadable reply look the same to the callback: it gets no list. A list
// that is present but empty means that the backend found no scores.
Forms::Ends AnswerScores(const char* operation, const ParseDB::MaybeRows<LevelsData>& callback) {
    return {Forms::Noted(operation,
                         [callback](const Json& reply) {
                             if (callback) callback(Forms::Rows<LevelsData>(reply));
                         }),
            Forms::NotedFailure(operation, [callback](const std::string&) {
                if (callback) callback({});
            })};
}

}  // namespace

void ParseDB::GetCloudScoresByLevelNumWithinFriends(const Owner& owner, int levelNum,
                                                    const std::vector<std::string>& friendFbIds,
                                                    MaybeRows<LevelsData> callback) {
    // Score rows link to a player and aren't filtered by Facebook id directly. This inner query
    // therefore selects the active players among the friends, and the outer one takes the scores
    // that point to them.
    Json friends = {{"where", {{"fbId", {{"$in", friendFbIds}}}, {"fbActive", true}}}, {"className", "Player"}};
    auto [success, failure] = AnswerScores("GetCloudScoresByLevelNumWithinFriends", callback);
    // The minus sign sorts from the highest score down, so the limit keeps the ten best. "include"
    // makes the backend send the player object along with the row and not just a pointer.
    parse_.Get(owner, "LevelData", {{"limit", "10"}, {"include", "playerId"}, {"order", "-scores"}},
               {{"levelNum", levelNum}, {"playerId", {{"$inQuery", friends}}}}, success, failure);
}

void ParseDB::GetScoresOfPlayer(const Owner& owner, MaybeRows<LevelsData> callback) {
    auto [success, failure] = AnswerScores("GetScoresOfPlayer", callback);
    // Only the two named columns are requested, to keep a reply of up to 1000 rows small.
    parse_.Get(owner, "LevelData", {{"limit", "1000"}, {"keys", "levelNum,scores"}},
               {{"playerId", Forms::PlayerPointer()}}, success, failure);
}

void ParseDB::CreateNewScoreData(const std::vector<LevelScoreData>& scores) {
    RunBatchRequests(nullptr, ScoreRequests(scores, true), {});
}

void ParseDB::UpdateScoreData(const std::vector<LevelScoreData>& scores) {
    RunBatchRequests(nullptr, ScoreRequests(scores, false), {});
}

// For rows that may be lost: a failure is logged and the row isn't kept.
void ParseDB::SaveRow(const char* operation, const char* className, const Json& row) {
    parse_.Post(nullptr, className, row, Forms::Noted(operation), Forms::NotedFailure(operation));
}

// For rows that must not be lost. It tries to send at once and falls back to the queue; unique is
// simply passed on to the queue.
void ParseDB::SaveOrKeepRow(const char* operation, const char* className, const Json& row, bool unique) {
    // The id is made once and goes with both the direct attempt and the queued copy, so the two
    // can be recognised as the same request.
    CachedParseRequest request{className, row, Device::MakeId()};
    // The form helpers leave "playerId" out while the player is unknown. Such a row would belong
    // to nobody, so it is queued without an attempt to send it.
    if (!row.contains("playerId")) return queue_.AddToCache(std::move(request), unique);
    auto stored = [this, request](const Json&) { OnRowStored(request.className); };
    auto failed = [this, request, unique](const std::string& error) mutable {
        // An error can also mean that the row is already there. Queuing it again would risk a
        // duplicate, so this case is handled like a success.
        if (ParseQueue::IsStored(request, error)) return OnRowStored(request.className);
        queue_.AddToCache(request, unique);
    };
    parse_.Post(nullptr, className, row, Forms::Noted(operation, stored), Forms::NotedFailure(operation, failed),
                request.id);
}

// Runs when a row is known to be stored, not when it is merely queued. The name compared here must
// match the class name that SaveIapData passes.
void ParseDB::OnRowStored(const std::string& className) {
    if (className == "IAPs") OnNewIAPSaved();
}

void ParseDB::SaveVictoryData(Json row) {
    Forms::AddPlayerPointerAndVersion(row);
    SaveRow("SaveVictoryData", "Victories", row);
}

void ParseDB::SaveFailureData(Json row) {
    Forms::AddPlayerPointerAndVersion(row);
    SaveRow("SaveFailureData", "Failures", row);
}

void ParseDB::SaveEventData(Json row) {
    Forms::AddPlayerPointerAndBaseValues(row);
    SaveRow("SaveEventData", "Events", row);
}

void ParseDB::SaveTasksData(Json row) {
    Forms::AddPlayerPointerAndBaseValues(row);
    SaveRow("Save Task Data", "Tasks", row);
}

void ParseDB::SaveEconomyData(Json row) {
    Forms::AddPlayerPointerAndBaseValues(row);
    SaveOrKeepRow("SaveEconomyData", "GameEconomy", row, false);
}

// Purchases go through SaveOrKeepRow, so a failed attempt is queued. The diamond counts are added
// before that, so a queued row keeps the counts from the time of the purchase record.
void ParseDB::SaveIapData(Json row) {
    Forms::AddPlayerPointerAndVersion(row);
    AddDiamondsLeft(row);
    SaveOrKeepRow("SaveIapData", "IAPs", row, false);
}

void ParseDB::SaveResetProgressData() {
    Json row = Json::object();
    Forms::AddPlayerPointerAndBaseValues(row);
    row["sessionNum"] = SessionCount();
    // The only caller here that asks the queue for uniqueness.
    SaveOrKeepRow("SaveResetProgressData", "ResetProgress", row, true);
}

void ParseDB::SaveFreeBonusData(Json row) {
    Forms::AddPlayerPointerAndVersion(row);
    AddDiamondsLeft(row);
    SaveRow("SaveFreeBonusData", "FreeBonus", row);
}

// The version comes from the caller and may differ from the running one. Optional values that are
// absent leave no key in the row, and development builds write to a table of their own.
void ParseDB::SaveErrorData(int version, const std::string& message, std::optional<int> id,
                            const std::optional<std::string>& name, const std::optional<std::string>& stacktrace,
                            const std::optional<std::string>& description) {
    Json row = Json::object();
    Forms::AddPlayerPointer(row);
    row["version"] = version;
    row["message"] = message;
    if (id) row["errorId"] = *id;
    if (name) row["name"] = *name;
    if (stacktrace) row["stacktrace"] = *stacktrace;
    if (description) row["description"] = *description;
    row["platform"] = Forms::GetPlatformNum();
    row["sessionNum"] = SessionCount();
    SaveRow("SaveErrorData", Forms::Cloud().isDevBuild ? "ErrorsDev" : "Errors", row);
}

void ParseDB::SaveCollectedFoodParts(int collectedFoodParts) {
    Json row = Json::object();
    Forms::AddPlayerPointerAndBaseValues(row);
    row["CollectedFoodParts"] = collectedFoodParts;
    row["sessionNum"] = SessionCount();
    row["platform"] = Forms::GetPlatformNum();
    row["isPaid"] = Forms::Cloud().wasAnyPurchase;
    SaveRow("SaveCollectedFoodParts", "FeedingCollectedFoodParts", row);
}

void ParseDB::AddDialogLoggingDataInGlobalBoard(const Owner& owner, const DialogLoggingData& data, Done callback) {
    Json row = {{"playerId", Forms::PlayerPointer()}, {"dialogType", data.dialogType}, {"dialogName", data.dialogName},
                {"maxDoneLevel", data.maxDoneLevel},  {"platform", data.platform},     {"version", data.version},
                {"sessionNum", SessionCount()}};
    auto [success, failure] = Forms::Ending("AddDialogLoggingDataInGlobalBoard", std::move(callback));
    parse_.Post(owner, "DialogsShowing", row, success, failure);
}

// Sent without callbacks, so neither success nor failure is noted. LogDecoration does the same.
void ParseDB::LogSession() {
    parse_.Post(nullptr, "Session_data",
                {{"playerId", Forms::PlayerPointer()},
                 {"platform", Forms::GetPlatformNum()},
                 {"version", BuildConfig::Instance().VersionInt()},
                 {"installDate", InstallDate()}},
                {}, {});
}

void ParseDB::LogDecoration(int level, const std::string& objectName, const std::string& currencyType, int price,
                            const std::string& state) {
    parse_.Post(nullptr, "DecorationEvent",
                {{"playerId", Forms::PlayerPointer()},
                 {"levelNum", level},
                 {"version", BuildConfig::Instance().Version()},
                 {"maxDoneLevel", Forms::Cloud().MaxDoneLevel()},
                 {"installDate", InstallDate()},
                 {"isPaid", Forms::Cloud().wasAnyPurchase},
                 {"itemName", objectName},
                 {"currencyType", currencyType},
                 {"price", price},
                 {"platform", Forms::GetPlatformNum()},
                 {"state", state}},
                {}, {});
}

// One row for each player and device.
void ParseDB::LogNotEnoughSpace(const Owner& owner, const std::string& objectId, bool noSpace,
                                std::function<void(const std::string&)> callback) {
    auto tell = [callback = std::move(callback)](const std::string& id) {
        if (callback && !id.empty()) callback(id);
    };
    if (!objectId.empty())
        return parse_.Put(owner, "NoSpace", objectId, {{"noSpace", noSpace}}, [=](const Json&) { tell(objectId); }, {});
    Json row = Json::object();
    Forms::AddPlayerPointer(row);
    if (!Forms::Cloud().currentDevice.empty()) row["deviceId"] = Forms::DevicePointer();
    // The row doubles as the query below. With neither player nor device it would be an empty
    // condition that matches any row.
    if (row.empty()) return;
    // The string parameter is ignored; it is there so that this can also serve as the failure
    // callback of the lookup.
    auto create = [this, owner, tell, row, noSpace](const std::string&) {
        // noSpace goes into a copy, because the original must hold only the keys that identify the
        // row.
        Json created = row;
        created["noSpace"] = noSpace;
        parse_.Post(owner, "NoSpace", created, [tell](const Json& reply) { tell(Forms::ObjectId(reply)); }, {});
    };
    auto answered = [tell, create](const Json& reply) {
        const Json* rows = FindJson(reply, "results");
        // The first match is enough, and its stored noSpace stays as it is; changing it takes a
        // call with the id.
        if (rows && rows->is_array() && !rows->empty())
            tell(Forms::ObjectId(rows->front()));
        else
            create("");
    };
    parse_.Get(owner, "NoSpace", {}, row, answered, create);
}
