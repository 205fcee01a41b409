/*
 * Sends a request, checks the answer and hands the caller one result. Execute builds the HTTP
 * request with ToHttp, and the response handler logs the outcome before anything else. Failures go
 * straight to the callback; a good reply is parsed by Judge in the background first. An error text
 * in the result marks failure at each of these stages.
 */
#include "data/download/DBLevelsLoader.h"

#include <fmt/format.h>

#include <pugixml.hpp>

#include "engine/base/Log.h"
#include "engine/net/Http.h"
#include "engine/scene/Background.h"

namespace {

// 64 << 20 is 67,108,864 bytes, or 64 MiB.
constexpr int64_t kMostBytesOfLevels = 64 << 20;

HttpRequest ToHttp(const DBRequestBase& request) {
    HttpRequest http{.url = request.method, .headers = request.headers, .timeout = 0, .mostBytes = kMostBytesOfLevels};
    // Without parameters the method and the body keep their defaults.
    if (request.parameters.empty()) return http;
    http.method = "POST";
    http.headers.emplace_back("Content-Type", "application/x-www-form-urlencoded");
    http.body.emplace();
    // Parameters a=1 and b=2 become "a=1&b=2". Names and values are escaped, so an "&" inside a
    // value can't be taken for a separator.
    for (const auto& [name, value] : request.parameters)
        *http.body += (http.body->empty() ? "" : "&") + Http::Escape(name) + "=" + Http::Escape(value);
    return http;
}

void LogReply(const HttpRequest& request, const HttpResponse& response, const std::string& error) {
    Log::Info("DBLevelsLoader => webRequest.url = {}", request.url);
    Log::Info("DBLevelsLoader => webRequest.error = {}", error);
    Log::Info("DBLevelsLoader => webRequest.method = {}", request.method);
    Log::Info("DBLevelsLoader => webRequest.isDone = {}", "True");
    Log::Info("DBLevelsLoader => webRequest.responseCode = {}", response.status);
}

// Leaves the result in one of three states: unreadable with an error, refused with the server's
// own message, or good with a document.
void Judge(RequestResultData& result) {
    auto document = std::make_shared<pugi::xml_document>();
    pugi::xml_parse_result read = document->load_buffer(result.text.data(), result.text.size());
    pugi::xml_node root = document->document_element();
    if (!read || !root) {
        result.error = fmt::format("the reply is no XML: {}", read.description());
    } else if (std::string_view(root.attribute("status").value()) == "error") {
        result.isRefused = true;
        result.error = root.attribute("msg").value();
        // IsSuccess goes by the error text alone, so a refusal without a message would otherwise
        // pass for a success.
        if (result.error.empty()) result.error = "the server reports an error without a text";
    } else {
        result.document = std::move(document);
    }
}

}  // namespace

void DBLevelsLoader::Execute(DBRequestBase request) {
    HttpRequest http = ToHttp(request);
    // The lambda keeps its own copy of the request, because the log needs its address and method
    // after Execute has returned.
    Http::Send(http, [http, callback = std::move(request.callback)](const HttpResponse& response) {
        RequestResultData result{.text = response.text, .error = response.error};
        // A transport error keeps its own text; a bare status such as 404 becomes "HTTP status
        // 404".
        if (!response.IsOk() && result.error.empty()) result.error = fmt::format("HTTP status {}", response.status);
        LogReply(http, response, result.error);
        if (!callback) return;
        if (!result.IsSuccess()) return callback(result);
        // It has to be mutable, since Judge changes the captured result and the return moves it
        // out.
        auto judge = [result = std::move(result)]() mutable {
            Judge(result);
            return std::move(result);
        };
        Background::Run(std::move(judge), callback);
    });
}
