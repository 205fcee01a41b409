/*
 * Sends batches, configuration and player requests through parse_ and turns the raw replies into
 * results for the callbacks. Callers who want the configuration at the same time share one request
 * through config_. Where this class has work of its own to do on an answer, the request goes
 * without an owner and only the caller's callback is bound to one. Both ways of creating a player
 * end in CreatePlayer, while UpdatePlayer also settles the counts that VellCloudMain holds for the
 * backend.
 */
#include "backend/parse/ParseDB.h"

#include <algorithm>
#include <array>
#include <utility>

#include "backend/CloudConfig.h"
#include "backend/CloudLocalSave.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseForms.h"
#include "backend/wallet/CloudDiamondsManager.h"
#include "data/AppConfig.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/build/BuildConfig.h"

using Forms = ParseForms;

namespace {

constexpr int kObjectNotFound = 101;

// What is to be deleted and isn't there any more counts as done.
bool IsStored(const Json& result, const Json& request) {
    if (FindJson(result, "success")) return true;
    const Json* error = FindJson(result, "error");
    const Json* code = error ? FindJson(*error, "code") : nullptr;
    // Code 101 on a DELETE gives true; on a PUT it stays false, because there the row that should
    // have changed is missing.
    return code && *code == kObjectNotFound && request["method"] == "DELETE";
}

}  // namespace

ParseDB::ParseDB() {
    // Listens before the cached requests go out, so that a row stored by them reaches OnRowStored
    // too.
    queue_.OnSent.Add(nullptr, [this](const std::string& className) { OnRowStored(className); });
    queue_.SendCachedRequest();
}

void ParseDB::RunBatchRequests(const Owner& owner, const std::vector<Json>& requests, BatchCallback callback) {
    if (requests.empty() && callback) callback({.error = "Request count == 0"});
    // 120 requests go as 50, 50 and 20, with first at 0, 50 and 100. A batch that fails leaves the
    // others alone, and isDone[i] belongs to requests[first + i].
    for (size_t first = 0; first < requests.size(); first += MAX_BATCH_COUNT) {
        auto begin = requests.begin() + static_cast<ptrdiff_t>(first);
        size_t count = std::min(MAX_BATCH_COUNT, requests.size() - first);
        // A copy, because the answer is matched with its requests when the caller's list may be
        // gone.
        std::vector<Json> batch(begin, begin + static_cast<ptrdiff_t>(count));
        auto answered = [first, batch, callback](const Json& reply) {
            BatchResponse response{.first = first};
            // A reply that is no array, or is too short, gives false for the places it lacks, so
            // isDone is as long as the batch.
            for (size_t i = 0; i < batch.size(); ++i)
                response.isDone.push_back(reply.is_array() && i < reply.size() && IsStored(reply[i], batch[i]));
            if (callback) callback(response);
        };
        auto failed = [first, count, callback](const std::string& error) {
            if (callback) callback({.error = error, .first = first, .isDone = std::vector<bool>(count)});
        };
        parse_.Batch(owner, batch, Forms::Noted("RunBatchRequests", answered),
                     Forms::NotedFailure("RunBatchRequests", failed));
    }
}

void ParseDB::GetConfig(const Owner& owner, Reply success, Done failure) {
    bool isAsked = config_ != nullptr;
    if (!isAsked) config_ = std::make_shared<ConfigAnswer>();
    if (success) config_->success.Add(owner, std::move(success));
    if (failure) config_->failure.Add(owner, std::move(failure));
    if (isAsked) return;
    auto answered = [this](const Json& reply) {
        Log::Info("Getted config: {}", Forms::Short(JsonText(reply)));
        // config_ is emptied before the listeners run, so one that asks again starts a new request
        // instead of joining the finished one. The temporary pointer keeps the events alive until
        // the call returns.
        std::exchange(config_, nullptr)->success(reply);
    };
    // No owner here, since the answer is also for those who joined later; each listener was added
    // with its own.
    parse_.Config(nullptr, answered, [this](const std::string&) { std::exchange(config_, nullptr)->failure(); });
}

void ParseDB::GetTimeStamp(const Owner& owner, std::function<void(int64_t)> success, Failure failure) {
    parse_.Code(
        owner, "timestamp", {},
        [success, failure](const Json& reply) {
            const Json* time = FindJson(reply, "result");
            if (time && time->is_number()) {
                if (success) success(time->get<int64_t>());
            } else if (failure) {
                failure(JsonText(reply));
            }
        },
        failure);
}

void ParseDB::GetClassData(const Owner& owner, const std::string& className, Reply success, Failure failure) {
    parse_.Get(owner, className, {}, {}, std::move(success), std::move(failure));
}

void ParseDB::FindPlayer(const Owner& owner, const std::string& objectId, MaybeRow<PlayerData> callback, Done failure) {
    auto failed = Forms::NotedFailure("FindPlayer", [failure = owner.Of(std::move(failure))](const std::string&) {
        if (failure) failure();
    });
    // An unreadable reply ends like a failed request, while an empty list is a good answer and
    // gives none. A found player goes to OnPlayerDataReceived first, so its listeners are through
    // when the callback runs.
    auto answered = [this, callback = owner.Of(std::move(callback)), failed](const Json& reply) {
        auto players = Forms::Rows<PlayerData>(reply);
        if (!players) return failed(Forms::kUnreadable);
        if (players->empty()) {
            if (callback) callback({});
            return;
        }
        OnPlayerDataReceived(players->front());
        if (callback) callback(players->front());
    };
    parse_.Get(nullptr, "Player", {}, {{"objectId", objectId}}, answered, failed);
}

// What was counted here since the row last heard of it goes along with the first update, and counts once.
void ParseDB::UpdatePlayer(const Owner& owner, Json fields, Result callback) {
    struct Count {
        const char* field;
        int VellCloudMain::* untold;
        int sent = 0;
    };
    std::array counts{Count{"sessionsCount", &VellCloudMain::offlineSessionsCount},
                      Count{"daysActive", &VellCloudMain::untoldDays}, Count{"IAPs", &VellCloudMain::untoldPurchases}};
    VellCloudMain& cloud = Forms::Cloud();
    // The flag is true while an update with counts is on its way. A second update in that time
    // finds it true and goes without them, so the same count isn't added twice.
    bool hasCounts = !std::exchange(cloud.isSessionCounterUpdated, true);
    for (Count& count : counts) {
        if (hasCounts) count.sent = cloud.*count.untold;
        if (count.sent > 0) Forms::Add(fields, count.field, Forms::Increment(count.sent));
    }
    Forms::Add(fields, "GDPR", cloud.isUserInsideGDPRRegion);
    auto ended = [counts, hasCounts, callback = owner.Of(std::move(callback))](bool isDone) {
        VellCloudMain& cloud = Forms::Cloud();
        if (hasCounts) cloud.isSessionCounterUpdated = false;
        if (isDone) {
            // Subtracts what was sent instead of clearing: with 3 sent and a fourth counted
            // meanwhile, 1 stays for the next update. After a failure nothing is subtracted, and
            // the next update takes it all again.
            for (const Count& count : counts) cloud.*count.untold = std::max(0, cloud.*count.untold - count.sent);
            CloudLocalSave::Instance().Write();
        }
        if (callback) callback(isDone);
    };
    // Sent without an owner, because `ended` must run even when the caller is gone: otherwise the
    // flag would stay true and hold back later counts.
    parse_.Put(
        nullptr, "Player", cloud.playerId, fields, [ended](const Json&) { ended(true); },
        Forms::NotedFailure("UpdatePlayer", [ended](const std::string&) { ended(false); }));
}

// `operation` is kept as a bare pointer until the answer comes, so it must be a literal. The
// callback gets none both for a failed request and for an unreadable reply; OnCreatePlayer is
// raised only for a real result, and before the callback.
void ParseDB::CreatePlayer(const char* operation, const Json& row, Created callback) {
    auto answered = [this, operation, callback](const Json& reply) {
        auto result = Forms::ReadCreated(reply);
        if (result) {
            CloudLocalSave::Instance().Write();
            OnCreatePlayer(*result);
        } else {
            Log::Info("{}, err:{}", operation, JsonText(reply));
        }
        if (callback) callback(result);
    };
    parse_.Post(nullptr, "Player", row, answered, Forms::NotedFailure(operation, [callback](const std::string&) {
                    if (callback) callback({});
                }));
}

void ParseDB::CreateNewEmptyPlayer(const Owner& owner, Created callback) {
    const VellCloudMain& cloud = Forms::Cloud();
    CreatePlayer("CreateNewEmptyPlayer",
                 {{"maxDoneLevel", 0},
                  {"fbId", ""},
                  {"fbActive", false},
                  {"diamonds", CloudConfig::StartDiamondCount()},
                  {"realDiamond", 0},
                  {"isPaid", cloud.wasAnyPurchase},
                  {"fbReward", false},
                  {"iOS", cloud.devicePlatform == CloudConfig::platformIos},
                  {"android", cloud.devicePlatform == CloudConfig::platformAndroid},
                  {"GDPR", cloud.isUserInsideGDPRRegion},
                  {"version", BuildConfig::Instance().VersionInt()},
                  {"isTest", AppConfig::CHEATS_ENABLED}},
                 owner.Of(std::move(callback)));
}

// Takes the level, diamonds and league from the local state, where CreateNewEmptyPlayer starts
// from zero and the configured diamonds.
void ParseDB::CreateNewPlayer(const Owner& owner, Created callback, const std::string& fbId, bool fbActive) {
    VellCloudMain& cloud = Forms::Cloud();
    CreatePlayer("CreateNewPlayer",
                 {{"maxDoneLevel", cloud.MaxDoneLevel()},
                  {"fbId", fbId},
                  {"fbActive", fbActive},
                  {"diamonds", cloud.Diamonds().virtDiamondsCount},
                  {"realDiamond", cloud.Diamonds().realDiamondCount},
                  {"competitionLeague", cloud.competitionLeague},
                  {"iOS", cloud.devicePlatform == CloudConfig::platformIos},
                  {"android", cloud.devicePlatform == CloudConfig::platformAndroid},
                  {"GDPR", cloud.isUserInsideGDPRRegion},
                  {"isPaid", cloud.wasAnyPurchase},
                  {"CurrentDevice", cloud.CurrentDeviceHash()},
                  {"version", BuildConfig::Instance().VersionInt()},
                  {"isTest", AppConfig::CHEATS_ENABLED}},
                 owner.Of(std::move(callback)));
}
