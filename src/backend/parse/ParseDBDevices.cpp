/*
 * Carries the ParseDB operations for devices, linked players, ad consent, invites and friendships.
 * A method builds a JSON row or function parameters, largely from the shared cloud state, hands
 * them to parse_ or RunBatchRequests, and gets the outcome through callbacks, many of them wrapped
 * by ParseForms so that the result is logged first. Ids of the player and the device are read when
 * a request is built, so it carries the values of that moment. Consent records take a longer path:
 * they are written to the local save, sent in batches, and dropped once the backend has confirmed
 * them.
 */
#include <algorithm>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/VibrationController.h"
#include "backend/CloudLocalSave.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "backend/parse/ParseForms.h"
#include "data/LocalSaveData.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "foundation/build/BuildConfig.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"
#include "foundation/utils/StringUtil.h"

using Forms = ParseForms;

namespace {

constexpr const char* kNoDevice = "Must set Device Cloud Id, for this method";

bool HasVibration() { return App::Controllers().vibrationController->Enabled(); }

// Cloud functions answer under "result", while table queries answer under "results", so the key is
// named here. A reply without a readable list counts as a failure with kUnreadable, and an empty
// list is still a success. Either callback may be empty.
template <class Row>
ParseSender::Success RowsOfFunction(std::function<void(const std::vector<Row>&)> success,
                                    ParseSender::Failure failure) {
    return [success = std::move(success), failure = std::move(failure)](const Json& reply) {
        if (auto rows = Forms::Rows<Row>(reply, "result")) {
            if (success) success(*rows);
        } else if (failure) {
            failure(Forms::kUnreadable);
        }
    };
}

}  // namespace

// Exactly one outcome is reported, if its callback is set: found with a device, notFound(true)
// when the backend answered with an empty list, or notFound(false) when the request failed or the
// reply was unreadable. Callers must tell the last two apart, because only true means that the
// backend doesn't know the device.
void ParseDB::IsDeviceIFAinDB(const Owner& owner, std::function<void(const DeviceData&)> found,
                              std::function<void(bool isUnknown)> notFound) {
    // Serves both a failed request and an unreadable reply, so it is copied into the handler
    // below. For the same reason notFound is copied and not moved.
    auto failed = Forms::NotedFailure("IsDeviceIFAinDB", [notFound](const std::string&) {
        if (notFound) notFound(false);
    });
    auto answered = [found = std::move(found), notFound, failed](const Json& reply) {
        auto devices = Forms::Rows<DeviceData>(reply, "result");
        if (!devices) return failed(Forms::kUnreadable);
        // Several matches are only logged; the first row in the backend's order is then used.
        if (devices->size() > 1) Log::Warning("WARNING !!! ALARM!!! Many devices.");
        if (devices->empty()) {
            if (notFound) notFound(true);
        } else if (found) {
            found(devices->front());
        }
    };
    // Noted logs the reply as a success before the handler reads it, so an unreadable reply leaves
    // two log entries, a success and then an error.
    parse_.Code(owner, "isDeviceIFAinDB", {{"uniqueId", Forms::Cloud().deviceIFA}, {"adId", Forms::Cloud().adID}},
                Forms::Noted("IsDeviceIFAinDB", answered), failed);
}

void ParseDB::CreateNewDevice(const Owner& owner, Created callback) {
    Json row = {{"version", BuildConfig::Instance().VersionInt()},
                {"platform", Forms::Cloud().devicePlatform},
                {"os", Device::SystemName()},
                {"name", Device::Model()},
                {"uniqueId", CloudLocalSave::DeviceUniqueID()},
                {"adId", Forms::Cloud().adID},
                {"vibration", HasVibration()}};
    Forms::AddPlayerPointer(row);
    // The error text is stored before the callback runs, so the callback can already read
    // lastErrorMessage_. The callback gets an empty result on failure.
    auto failed = Forms::NotedFailure("CreateNewDevice", [this, callback](const std::string& error) {
        lastErrorMessage_ = error;
        if (callback) callback({});
    });
    auto answered = [callback, failed](const Json& reply) {
        auto result = Forms::ReadCreated(reply);
        // A reply without an object id is no created row. It goes down the failure path with the
        // whole reply as the error text, so lastErrorMessage_ shows what the backend sent.
        if (!result) return failed(JsonText(reply));
        if (callback) callback(result);
    };
    parse_.Post(owner, "Device", row, Forms::Noted("CreateNewDevice", answered), failed);
}

void ParseDB::UpdateDevice(const Owner& owner, const std::string& deviceId, Result callback) {
    Json fields = {{"uniqueId", Forms::Cloud().deviceIFA},
                   {"adId", Forms::Cloud().adID},
                   {"version", Forms::Cloud().gameVersion},
                   {"vibration", HasVibration()}};
    ChangeDevice(owner, "UpdateDevice", deviceId, std::move(fields), std::move(callback));
}

void ParseDB::UpdateDeviceName(const Owner& owner, const std::string& deviceId, Result callback) {
    Json fields = {{"version", Forms::Cloud().gameVersion},
                   {"platform", Forms::Cloud().devicePlatform},
                   {"os", Device::SystemName()},
                   {"name", Device::Model()}};
    ChangeDevice(owner, "UpdateDeviceName", deviceId, std::move(fields), std::move(callback));
}

// Shared end of the device updates. The fields are sent as a PUT to one existing row, so only the
// keys given here change and the others stay as stored. The operation name is used only for the
// log.
void ParseDB::ChangeDevice(const Owner& owner, const char* operation, const std::string& deviceId, Json fields,
                           Result callback) {
    // Without an id there is no row to address, so nothing is sent and the callback hears false at
    // once, before this method returns.
    if (deviceId.empty()) {
        Log::Info("{}", kNoDevice);
        if (callback) callback(false);
        return;
    }
    // Links the row to the current player as well, but leaves the key out while the player id is
    // empty, so an update made early doesn't overwrite a stored link.
    Forms::AddPlayerPointer(fields);
    auto [success, failure] = Forms::Ending(operation, std::move(callback));
    parse_.Put(owner, "Device", deviceId, fields, success, failure);
}

void ParseDB::RemoveDevice(const Owner& owner, const std::string& deviceId, Result callback) {
    if (deviceId.empty()) return;
    auto [success, failure] = Forms::Ending("RemoveDevice", std::move(callback));
    parse_.Code(owner, "removeDevice", {{"deviceId", deviceId}}, success, failure);
}

// The failure callback is needed twice, once for an unreadable reply and once for a failed
// request, so it is copied in both places. Moving it in one would be wrong, as C++ doesn't fix the
// order in which arguments are evaluated. The Apple variant below follows the same pattern.
void ParseDB::GetDevicesLinkedByFBId(const Owner& owner, Rows<DeviceData> success, Failure failure) {
    parse_.Code(owner, "getDeviceCountLinkedToFb", {{"fbId", Forms::Cloud().facebookUserId}},
                RowsOfFunction(std::move(success), failure), Forms::NotedFailure("GetDevicesLinkedByFBId", failure));
}

void ParseDB::GetDevicesLinkedByAppleUID(const Owner& owner, Rows<DeviceData> success, Failure failure) {
    parse_.Code(owner, "getDeviceCountAppleSignIn", {{"appleUID", Forms::Cloud().appSignInUID}},
                RowsOfFunction(std::move(success), failure),
                Forms::NotedFailure("GetDevicesLinkedByAppleUID", failure));
}

// Clears the player's grouping and removes the player in two separate requests; the second doesn't
// wait for the first, and neither result reaches the caller. The first function takes a pointer
// object under "playerId", the second the plain id under the same key, so the two parameter sets
// can't be shared.
void ParseDB::RemovePlayer(const std::string& playerId, bool isForced) {
    // The current player is refused unless the caller forces it. An empty id is refused even then.
    if (playerId.empty() || (!isForced && playerId == Forms::Cloud().playerId)) return;
    parse_.Code(nullptr, "clearUserABGrouping", {{"playerId", Forms::PlayerPointer(playerId)}},
                Forms::Noted("ClearUserABGrouping"), Forms::NotedFailure("ClearUserABGrouping"));
    parse_.Code(nullptr, "removePlayer", {{"playerId", playerId}, {"newId", Forms::Cloud().playerId}},
                Forms::Noted("RemovePlayer"), Forms::NotedFailure("removePlayer"));
}

void ParseDB::FindPlayersByFbIds(const Owner& owner, const std::vector<std::string>& fbIds, Rows<PlayerData> success,
                                 Failure failure) {
    parse_.Code(owner, "findPlayersByFbIds", {{"fbIds", fbIds}},
                Forms::Noted("FindPlayersByFbIds", RowsOfFunction(std::move(success), failure)),
                Forms::NotedFailure("FindPlayersByFbIds", failure));
}

// A single id goes through the list version as a list of one, so both share the same reply
// handling and log name.
void ParseDB::GetPlayersConToFB(const Owner& owner, const std::string& fbId, Rows<PlayerData> success,
                                Failure failure) {
    FindPlayersByFbIds(owner, {fbId}, std::move(success), std::move(failure));
}

void ParseDB::GetPlayersConToApple(const Owner& owner, const std::string& appleUID, Rows<PlayerData> success,
                                   Failure failure) {
    // The function takes a list, so the one id is wrapped in an explicit array.
    parse_.Code(owner, "findPlayersByAppleUIDs", {{"appleUIDs", Json::array({appleUID})}},
                Forms::Noted("findPlayersByAppleUIDs", RowsOfFunction(std::move(success), failure)),
                Forms::NotedFailure("findPlayersByAppleUIDs", failure));
}

// Passes on the backend's boolean. A missing or non-boolean "result" is reported as a failure and
// never as false, so the caller can't mistake an unreadable reply for a "no".
void ParseDB::CheckForGDPR(const Owner& owner, Result success, Failure failure) {
    auto answered = [success = std::move(success), failure](const Json& reply) {
        Log::Info("IS GDPR Result: {}", JsonText(reply));
        const Json* isInside = FindJson(reply, "result");
        if (isInside && isInside->is_boolean()) {
            if (success) success(isInside->get<bool>());
        } else if (failure) {
            failure(Forms::kUnreadable);
        }
    };
    parse_.Code(owner, "isGDPR", {}, answered, failure);
}

// Records the choice locally first and sends it second. Anything that can't be sent now stays in
// consentLogs for a later batch.
void ParseDB::SendAdsConsentResult(bool isPersonalizedAds) {
    // The invariant culture keeps the text the same whatever language the device uses. The text
    // has minute precision, so two choices made at 14:07 get equal dates; ForgetConsents compares
    // this text.
    std::string date = *FormatDate(Clock::UtcNow(), "dd/MM/yyyy HH:mm", Culture::kInvariant);
    Forms::Cloud().consentLogs.push_back({.state = isPersonalizedAds, .date = date});
    // Must come before the sending, so that the record is in the save before any answer can
    // arrive.
    CloudLocalSave::Instance().Write();
    SendConsentBatch();
}

// One batch at a time, or a record would be stored twice. Those that come meanwhile follow.
void ParseDB::SendConsentBatch() {
    const VellCloudMain& cloud = Forms::Cloud();
    // Both ids are needed because each row points to the player and the device. Leaving here loses
    // nothing: the records stay in the list until the next call.
    if (isSendingConsent_ || cloud.consentLogs.empty() || cloud.playerId.empty() || cloud.currentDevice.empty()) return;
    isSendingConsent_ = true;
    size_t count = std::min(cloud.consentLogs.size(), MAX_BATCH_COUNT);
    // The batch is a copy, since consentLogs can grow while the request is under way. The answer
    // is later matched against this copy, whose order is that of the requests.
    std::vector<ConcentChangeLogData> sent(cloud.consentLogs.begin(),
                                           cloud.consentLogs.begin() + static_cast<ptrdiff_t>(count));
    std::vector<Json> requests;
    for (const ConcentChangeLogData& consent : sent)
        requests.push_back(Forms::PostRequest("Consent", {{"type", "personalisedAds"},
                                                          {"accepted", consent.state},
                                                          {"playerId", Forms::PlayerPointer()},
                                                          {"deviceId", Forms::DevicePointer()},
                                                          {"acceptionDateUTC", consent.date}}));
    RunBatchRequests(nullptr, requests, [this, sent](const BatchResponse& response) {
        // Must be reset before ForgetConsents, which may start the next batch; with the flag still
        // set, that call would return at once.
        isSendingConsent_ = false;
        ForgetConsents(sent, response);
    });
}

// Removes the confirmed records from the waiting list. response.isDone is read at each index of
// sent, so it must have an entry for each one. For three sent records with the results true,
// false, true, the first and third are erased and the second keeps waiting.
void ParseDB::ForgetConsents(const std::vector<ConcentChangeLogData>& sent, const BatchResponse& response) {
    std::vector<ConcentChangeLogData>& waiting = Forms::Cloud().consentLogs;
    for (size_t i = 0; i < sent.size(); ++i) {
        // Searched anew for each record and by value, because erasing shifts positions and
        // invalidates iterators. If two records have the same state and date, the first one found
        // goes, which leaves the same list as removing the other.
        auto stored = std::ranges::find_if(waiting, [&](const ConcentChangeLogData& consent) {
            return consent.state == sent[i].state && consent.date == sent[i].date;
        });
        if (response.isDone[i] && stored != waiting.end()) waiting.erase(stored);
    }
    CloudLocalSave::Instance().Write();
    // Goes on only if the whole batch was stored. After a partial failure such as two of three, an
    // immediate retry could send the same refused record over and over, so the rest waits for
    // another call. The chain ends when the list is empty.
    if (std::ranges::count(response.isDone, true) == std::ssize(sent)) SendConsentBatch();
}

void ParseDB::UpdateConsentData() {
    parse_.Code(nullptr, "updateConsent",
                {{"deviceId", Forms::Cloud().currentDevice}, {"newId", Forms::Cloud().playerId}},
                Forms::Noted("Update consent"), Forms::NotedFailure("Update consent"));
}

void ParseDB::SaveFbConnectData(int location) {
    Json row = Json::object();
    Forms::AddPlayerPointerAndBaseValues(row);
    const LocalSaveData& save = App::SaveData();
    row["location"] = location;
    row["isPaid"] = Forms::Cloud().wasAnyPurchase;
    row["installDate"] = StringUtil::ToParseDateFormat(save.installDate.Value());
    row["sessionNum"] = save.sessionCount.Value();
    parse_.Post(nullptr, "FbUsers", row, Forms::Noted("SaveFbConnectData"), Forms::NotedFailure("SaveFbConnectData"));
}

void ParseDB::SaveInvitesData(const std::vector<std::string>& fbIds, const std::string& location, int levelNum) {
    std::vector<Json> requests;
    for (const std::string& id : fbIds) {
        Json row = {{"fbId", id}, {"location", location}, {"maxDoneLevel", Forms::Cloud().MaxDoneLevel()}};
        Forms::AddPlayerPointer(row);
        // A levelNum of -1 means that there is no level to report, so the key is left out of the
        // row. Zero is sent like any other number.
        if (levelNum != -1) row["levelNum"] = levelNum;
        requests.push_back(Forms::PostRequest("Invites", std::move(row)));
    }
    RunBatchRequests(nullptr, requests, {});
}

void ParseDB::MarkInvitedPlayers(const std::vector<std::string>& playerIds) {
    std::vector<Json> requests;
    for (const std::string& id : playerIds) requests.push_back(Forms::PutRequest("Player", id, {{"wasInvited", true}}));
    RunBatchRequests(nullptr, requests, {});
}

// Finds friendships from either side, since the player can be the one who saved the row or the
// friend named in it. At most 200 rows are asked for. A reply without a readable list gives an
// empty list, while a failed request gives no list at all.
void ParseDB::GetAllFriendships(const Owner& owner, MaybeRows<FriendshipData> callback) {
    const std::string& id = Forms::Cloud().facebookUserId;
    Json where = {{"$or", Json::array({{{"playerFbId", id}}, {{"friendId", id}}})}};
    auto answered = [callback](const Json& reply) {
        if (callback) callback(Forms::Rows<FriendshipData>(reply).value_or(std::vector<FriendshipData>()));
    };
    parse_.Get(owner, "Friendship", {{"limit", "200"}}, JsonText(where), Forms::Noted("GetAllFriendships", answered),
               Forms::NotedFailure("GetAllFriendships", [callback](const std::string&) {
                   if (callback) callback({});
               }));
}

// Writes one row per friend with the current player as playerFbId. The reverse row isn't needed,
// because GetAllFriendships looks at both columns.
void ParseDB::SaveFriendships(const Owner& owner, const std::vector<std::string>& friendFbIds, BatchCallback callback) {
    std::vector<Json> requests;
    for (const std::string& id : friendFbIds)
        requests.push_back(
            Forms::PostRequest("Friendship", {{"friendId", id}, {"playerFbId", Forms::Cloud().facebookUserId}}));
    RunBatchRequests(owner, requests, std::move(callback));
}
