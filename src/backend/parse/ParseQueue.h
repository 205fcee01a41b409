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

    static void Fields(auto& field, auto& request) {
        field("Key", request.className);
        field("Value", request.row);
    }
};

// Rows that must not be lost wait here, over restarts, until the backend has them. They go one after the other in their
// order, and the first is tried for ever.
class ParseQueue : public Referable {
public:
    explicit ParseQueue(ParseSender& parse) : parse_(parse) {}

    Event<const std::string&> OnSent;  // with the table

    // A unique row takes the place of one that waits for the same table.
    void AddToCache(const std::string& className, Json row, bool unique);
    void SendCachedRequest();

private:
    using Request = std::shared_ptr<CachedParseRequest>;
    void OnStored(const Request& request);
    void TryAgain();

    ParseSender& parse_;
    bool isSending_ = false;  // or waits to
};
