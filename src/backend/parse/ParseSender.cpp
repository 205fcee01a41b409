/*
 * Turns calls for rows, batches, functions and settings into HTTP requests and sorts the answers
 * into success and failure. The public senders build a path and hand over to Call, which adds
 * headers and body and wraps both callbacks into one handler. That handler asks GoodReply for the
 * JSON and runs at most one of the two. A request that can't be sent goes through the same
 * handler, so callers have one way of failing to deal with.
 */
#include "backend/parse/ParseSender.h"

#include <utility>

#include "backend/CloudConfig.h"
#include "engine/base/Log.h"
#include "engine/net/Http.h"
#include "engine/scene/FrameLoop.h"

namespace {

constexpr float kTimeout = 15;  // seconds

// In the order of their names, after a "?" that is there also without any.
std::string Query(const ParseSender::Parameters& parameters) {
    std::string query;
    // The empty query marks the first pair: a=1 and b=2 give "?a=1&b=2". Only values are escaped,
    // so a name must be fit for a URL as it is.
    for (const auto& [name, value] : parameters)
        query += (query.empty() ? "?" : "&") + name + "=" + Http::Escape(value);
    return query.empty() ? "?" : query;
}

// None for a row that isn't there yet: nothing can be asked of it.
std::string RowPath(const std::string& className, const std::string& objectId) {
    return objectId.empty() ? "" : "classes/" + className + "/" + objectId;
}

// An error status, a page of some proxy and half an answer are failures, too.
std::optional<Json> GoodReply(const HttpResponse& response) {
    if (!response.IsOk()) return {};
    std::string problem;
    std::optional<Json> reply = ParseJson(response.text, &problem);
    if (!reply) Log::Warning("The backend's answer can't be read: {}", problem);
    // A bare number, string or null is good JSON but no reply, since Success is promised an object
    // or an array.
    return reply && reply->is_structured() ? reply : std::nullopt;
}

}  // namespace

bool ParseSender::HasBackend() { return !CloudConfig::API_URL().empty(); }

void ParseSender::Get(const Owner& owner, const std::string& className, const Parameters& parameters, const Json& where,
                      Success success, Failure failure) {
    Parameters query = parameters;
    // This overrides a "where" that is already among the parameters.
    if (!where.is_null()) query["where"] = JsonText(where);
    Call(owner, "classes/" + className + Query(query), "GET", {}, std::move(success), std::move(failure));
}

void ParseSender::Post(const Owner& owner, const std::string& className, const Json& row, Success success,
                       Failure failure, const std::string& requestId) {
    Call(owner, "classes/" + className, "POST", row, std::move(success), std::move(failure), requestId);
}

void ParseSender::Put(const Owner& owner, const std::string& className, const std::string& objectId, const Json& fields,
                      Success success, Failure failure) {
    Call(owner, RowPath(className, objectId), "PUT", fields, std::move(success), std::move(failure));
}

void ParseSender::Delete(const Owner& owner, const std::string& className, const std::string& objectId, Success success,
                         Failure failure) {
    Call(owner, RowPath(className, objectId), "DELETE", {}, std::move(success), std::move(failure));
}

void ParseSender::Batch(const Owner& owner, const Json& requests, Success success, Failure failure) {
    Call(owner, "batch", "POST", {{"requests", requests}}, std::move(success), std::move(failure));
}

void ParseSender::Code(const Owner& owner, const std::string& functionName, const Json& parameters, Success success,
                       Failure failure) {
    Call(owner, "functions/" + functionName, "POST", parameters, std::move(success), std::move(failure));
}

void ParseSender::Config(const Owner& owner, Success success, Failure failure) {
    Call(owner, "config" + Query({}), "GET", {}, std::move(success), std::move(failure));
}

void ParseSender::Call(const Owner& owner, const std::string& path, const std::string& method, const Json& body,
                       Success success, Failure failure, const std::string& requestId) {
    auto answer = [self = Ref<ParseSender>(this), owner, success = std::move(success),
                   failure = std::move(failure)](const HttpResponse& response) {
        // Asked when the answer comes, as the owner or the sender may have gone during the
        // request.
        if (!self || owner.IsGone()) return;
        if (std::optional<Json> reply = GoodReply(response)) {
            if (success) success(*reply);
        } else if (failure) {
            // An answer without text is reported as "404", whatever its status was, so the error
            // is never empty.
            failure(response.text.empty() ? "404" : response.text);
        }
    };
    // An empty path comes from RowPath for a row without an id. The answer is posted, not given
    // here, so that no callback runs before the caller has returned.
    if (!HasBackend() || path.empty()) return Answers::Post([answer = std::move(answer)] { answer({}); });

    HttpRequest request{
        .url = CloudConfig::API_URL() + path,
        .method = method,
        .headers = {{"X-Parse-Application-Id", CloudConfig::APP_KEY_PRO()}, {"Content-Type", "application/json"}},
        .timeout = kTimeout};
    std::string restKey = CloudConfig::RESP_API_KEY_PRO();
    if (!restKey.empty()) request.headers.emplace_back("X-Parse-REST-API-Key", restKey);
    if (!requestId.empty()) request.headers.emplace_back("X-Parse-Request-Id", requestId);
    // GET and DELETE carry no body; a null one is sent as empty text, not as the word null.
    if (method == "POST" || method == "PUT") request.body = body.is_null() ? "" : JsonText(body);
    Http::Send(std::move(request), std::move(answer));
}
