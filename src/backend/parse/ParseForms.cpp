/*
 * Builds the JSON that the backend operations send and reads the common parts of the replies. The
 * helpers that fill rows take ids and versions from the shared cloud state and leave keys that are
 * already set alone. The callback wrappers log an outcome and then pass it on, so callers can
 * chain their own handling behind them.
 */
#include "backend/parse/ParseForms.h"

#include <utility>

#include "backend/CloudConfig.h"
#include "backend/VellCloudMain.h"
#include "engine/base/Log.h"

namespace {

Json Pointer(const char* className, const std::string& objectId) {
    return {{"__type", "Pointer"}, {"className", className}, {"objectId", objectId}};
}

// Requests inside a batch name their full path on the server, so the prefix is written out here.
std::string PathInBatch(const std::string& className) { return "/parse/classes/" + className; }

}  // namespace

Json ParseForms::PlayerPointer() { return PlayerPointer(Cloud().playerId); }
Json ParseForms::PlayerPointer(const std::string& playerId) { return Pointer("Player", playerId); }
Json ParseForms::DevicePointer() { return Pointer("Device", Cloud().currentDevice); }
Json ParseForms::Increment(int amount) { return {{"__op", "Increment"}, {"amount", amount}}; }

int ParseForms::GetPlatformNum() {
    const std::string& platform = Cloud().devicePlatform;
    return platform == CloudConfig::platformIos ? 1 : platform == CloudConfig::platformAndroid ? 2 : 0;
}

// A key that exists wins, even if its value is null. A row that arrives with version 12 therefore
// keeps 12 when AddPlayerPointerAndVersion runs.
void ParseForms::Add(Json& row, const char* key, Json value) {
    if (!row.contains(key)) row[key] = std::move(value);
}

void ParseForms::AddPlayerPointer(Json& row) {
    // Leaving the key out is a signal: SaveOrKeepRow queues a row without "playerId".
    if (!Cloud().playerId.empty()) Add(row, "playerId", PlayerPointer());
}

void ParseForms::AddPlayerPointerAndVersion(Json& row) {
    AddPlayerPointer(row);
    Add(row, "version", Cloud().gameVersion);
}

void ParseForms::AddPlayerPointerAndBaseValues(Json& row) {
    AddPlayerPointerAndVersion(row);
    Add(row, "maxDoneLevel", Cloud().MaxDoneLevel());
}

Json ParseForms::PostRequest(const std::string& className, Json row) {
    return {{"method", "POST"}, {"path", PathInBatch(className)}, {"body", std::move(row)}};
}

Json ParseForms::PutRequest(const std::string& className, const std::string& objectId, Json fields) {
    return {{"method", "PUT"}, {"path", PathInBatch(className) + "/" + objectId}, {"body", std::move(fields)}};
}

Json ParseForms::DeleteRequest(const std::string& className, const std::string& objectId) {
    return {{"method", "DELETE"}, {"path", PathInBatch(className) + "/" + objectId}};
}

std::string ParseForms::ObjectId(const Json& row) {
    const Json* id = FindJson(row, "objectId");
    return id && id->is_string() ? id->get<std::string>() : "";
}

// The object id alone decides whether a row was created. An unreadable creation time falls back to
// Date::Min(), and a missing one leaves the field at its default.
std::optional<CreateParseObjectResult> ParseForms::ReadCreated(const Json& reply) {
    CreateParseObjectResult result{.objectId = ObjectId(reply)};
    if (result.objectId.empty()) return {};
    const Json* created = FindJson(reply, "createdAt");
    if (created && created->is_string())
        result.createdTime = Date::ParseIso(created->get<std::string>()).value_or(Date::Min());
    return result;
}

// The error may be a JSON body or plain text. {"code": 5} gives 5, while plain text, a missing
// code or a code in quotes gives 0.
int ParseForms::CodeOf(const std::string& error) {
    std::string ignored;
    std::optional<Json> reply = ParseJson(error, &ignored);
    const Json* code = reply ? FindJson(*reply, "code") : nullptr;
    return code && code->is_number_integer() ? code->get<int>() : 0;
}

std::string ParseForms::Short(std::string text) {
    constexpr size_t kMost = 300;
    // Counts bytes: 300 stay unchanged, and 301 become 300 plus the dots.
    if (text.size() > kMost) text = text.substr(0, kMost) + "...";
    return text;
}

ParseSender::Success ParseForms::Noted(std::string operation, ParseSender::Success then) {
    return [operation = std::move(operation), then = std::move(then)](const Json& reply) {
        // Only the log entry is shortened; the next step gets the full reply.
        Log::Info("{}; Success{}", operation, Short(JsonText(reply)));
        if (then) then(reply);
    };
}

ParseSender::Failure ParseForms::NotedFailure(std::string operation, ParseSender::Failure then) {
    return [operation = std::move(operation), then = std::move(then)](const std::string& error) {
        Log::Info("{}, err:{}", operation, Short(error));
        if (then) then(error);
    };
}

ParseForms::Ends ParseForms::Ending(const std::string& operation, std::function<void(bool isDone)> result) {
    // Wrapping an empty function would make the lambdas below throw when called, so this case uses
    // the overload whose callbacks may be empty.
    if (!result) return Ending(operation);
    return Ending(operation, [result] { result(true); }, [result] { result(false); });
}

// Drops the reply and the error text after logging them, so use Noted and NotedFailure directly
// where the content matters.
ParseForms::Ends ParseForms::Ending(const std::string& operation, std::function<void()> success,
                                    std::function<void()> failure) {
    return {Noted(operation,
                  [success = std::move(success)](const Json&) {
                      if (success) success();
                  }),
            NotedFailure(operation, [failure = std::move(failure)](const std::string&) {
                if (failure) failure();
            })};
}
