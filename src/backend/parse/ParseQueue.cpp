/*
 * Sends rows to the backend one at a time and keeps them in a stored list until it has them.
 * AddToCache saves the list before SendCachedRequest posts its first row; the answer comes back
 * through OnStored, which drops the row and goes on, or OnFailed, which leaves it in front and
 * tries again after a pause. isSending_ spans both the request and the pause, so a call in between
 * does nothing.
 */
#include "backend/parse/ParseQueue.h"

#include <algorithm>
#include <utility>

#include "backend/parse/ParseForms.h"
#include "backend/store/StoredData.h"
#include "engine/base/Device.h"
#include "foundation/pools/DelayedCalls.h"

namespace {

constexpr float kRetrySeconds = 5;

const StoredData<std::vector<std::shared_ptr<CachedParseRequest>>, StoredBy::Copy> kCachedParseRequests(
    GameDataType::ParseCacheData);

}  // namespace

void ParseQueue::AddToCache(CachedParseRequest added, bool unique) {
    if (!ParseSender::HasBackend()) return;
    auto request = std::make_shared<CachedParseRequest>(std::move(added));
    std::vector<Request>& queue = *kCachedParseRequests;
    auto same = unique ? std::ranges::find(queue, request->className, [](const Request& one) { return one->className; })
                       : queue.end();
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
    Json row = head->row;
    ParseForms::AddPlayerPointer(row);
    if (!row.contains("playerId")) return TryLater();
    parse_.Post(
        nullptr, head->className, row, [this, head](const Json&) { OnStored(head); },
        [this, head](const std::string& error) { OnFailed(head, error); }, head->id);
}

void ParseQueue::OnStored(const Request& request) {
    isSending_ = false;
    std::erase(*kCachedParseRequests, request);  // one that was replaced meanwhile stays
    kCachedParseRequests.Save();
    SendCachedRequest();
    OnSent(request->className);
}

// The backend also remembers the id of a row that it couldn't store.
bool ParseQueue::IsStored(CachedParseRequest& request, const std::string& error) {
    constexpr int kDuplicate = 159;
    int code = ParseForms::CodeOf(error);
    // A code other than 0 and 159 gives a new id, as the old one would be refused. Code 0 keeps
    // it, so that a repeat of a row that was stored after all comes back as 159.
    if (code != 0 && code != kDuplicate) request.id = Device::MakeId();
    return code == kDuplicate;
}

void ParseQueue::OnFailed(const Request& request, const std::string& error) {
    // Changes go into a copy, because a thread that saves may still be reading the queued row.
    auto next = std::make_shared<CachedParseRequest>(*request);
    if (IsStored(*next, error)) return OnStored(request);
    auto place = std::ranges::find(*kCachedParseRequests, request);
    if (next->id != request->id && place != kCachedParseRequests->end()) {
        *place = next;
        kCachedParseRequests.Save();
    }
    TryLater();
}

void ParseQueue::TryLater() {
    DelayedCalls::AddDelayedAction(
        this,
        [this] {
            isSending_ = false;
            SendCachedRequest();
        },
        kRetrySeconds);
}
