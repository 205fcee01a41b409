#pragma once

#include <memory>
#include <string>
#include <vector>

#include "backend/parse/ParseSender.h"
#include "engine/base/Json.h"
#include "engine/scene/Event.h"
#include "engine/scene/Ref.h"

// A row that the backend couldn't take yet. It never changes, so that the store can write it while the game goes on.
struct CachedParseRequest {
    std::string className;
    Json row;
    std::string id;  // the same for all tries: an earlier one may have been stored, and only its answer lost

    static void Fields(auto& field, auto& request) {
        field("Key", request.className);
        field("Value", request.row);
        field("Id", request.id);
    }
};

// Rows that must not be lost wait here, over restarts, until the backend has them. They go one after the other in their
// order, and the first is tried for ever. A row without a player waits until there is one.
class ParseQueue : public Referable {
public:
    explicit ParseQueue(ParseSender& parse) : parse_(parse) {}

    Event<const std::string&> OnSent;  // with the table

    // Whether the backend has the row all the same. If not, it is ready for the next try.
    static bool IsStored(CachedParseRequest& request, const std::string& error);

    // A unique row takes the place of one that waits for the same table.
    void AddToCache(CachedParseRequest request, bool unique);
    void SendCachedRequest();

private:
    using Request = std::shared_ptr<CachedParseRequest>;
    void OnStored(const Request& request);
    void OnFailed(const Request& request, const std::string& error);
    void TryLater();

    ParseSender& parse_;
    bool isSending_ = false;  // or waits to
};
