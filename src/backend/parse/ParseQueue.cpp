#include "backend/parse/ParseQueue.h"

#include <algorithm>
#include <utility>

#include "backend/store/StoredData.h"
#include "foundation/pools/DelayedCalls.h"

namespace {

constexpr float kRetrySeconds = 5;

const StoredData<std::vector<std::shared_ptr<CachedParseRequest>>, StoredBy::Copy> kCachedParseRequests(
    GameDataType::ParseCacheData);

}  // namespace

void ParseQueue::AddToCache(const std::string& className, Json row, bool unique) {
    if (!ParseSender::HasBackend()) return;
    auto request = std::make_shared<CachedParseRequest>(className, std::move(row));
    std::vector<Request>& queue = *kCachedParseRequests;
    auto same =
        unique ? std::ranges::find(queue, className, [](const Request& one) { return one->className; }) : queue.end();
    if (same != queue.end())
        *same = request;
    else
        queue.push_back(request);
    kCachedParseRequests.Save();
    SendCachedRequest();
}

void ParseQueue::SendCachedRequest() {
    if (isSending_ || kCachedParseRequests->empty() || !ParseSender::HasBackend()) return;
    isSending_ = true;
    Request head = kCachedParseRequests->front();
    parse_.Post(
        nullptr, head->className, head->row, [this, head](const Json&) { OnStored(head); },
        [this](const std::string&) { TryAgain(); });
}

void ParseQueue::OnStored(const Request& request) {
    isSending_ = false;
    std::erase(*kCachedParseRequests, request);  // one that was replaced meanwhile stays
    kCachedParseRequests.Save();
    SendCachedRequest();
    OnSent(request->className);
}

void ParseQueue::TryAgain() {
    DelayedCalls::AddDelayedAction(
        this,
        [this] {
            isSending_ = false;
            SendCachedRequest();
        },
        kRetrySeconds);
}
