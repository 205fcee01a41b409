#pragma once

#include <optional>
#include <string>
#include <vector>

#include "backend/VellCloudMain.h"
#include "backend/parse/ParseRows.h"
#include "backend/parse/ParseSender.h"

// What the backend's operations write and read alike.
class ParseForms : public VellCloudHelper {
public:
    static constexpr const char* kUnreadable = "Parse json error";

    // References to rows of this player and device, also when these have none yet
    static Json PlayerPointer();
    static Json PlayerPointer(const std::string& playerId);
    static Json DevicePointer();
    static Json Increment(int amount);

    static int GetPlatformNum();

    // Each only when the row doesn't have it already, and the player only once known.
    static void Add(Json& row, const char* key, Json value);
    static void AddPlayerPointer(Json& row);
    static void AddPlayerPointerAndVersion(Json& row);
    static void AddPlayerPointerAndBaseValues(Json& row);

    // One request of a batch
    static Json PostRequest(const std::string& className, Json row);
    static Json PutRequest(const std::string& className, const std::string& objectId, Json fields);
    static Json DeleteRequest(const std::string& className, const std::string& objectId);

    // The rows of a table ("results") or of a function ("result"); none when the reply holds no such list.
    template <class Row>
    static std::optional<std::vector<Row>> Rows(const Json& reply, const char* key = "results") {
        const Json* list = FindJson(reply, key);
        std::vector<Row> rows;
        if (!list || !FromJson(*list, rows)) return {};
        return rows;
    }

    // What the answer to a new row tells; none and empty when that isn't a row's
    static std::optional<CreateParseObjectResult> ReadCreated(const Json& reply);
    static std::string ObjectId(const Json& row);
    static int CodeOf(const std::string& error);  // why the backend refused; 0: it may never have heard of it

    static std::string Short(std::string text);  // for the log
    // Note under the operation's name how it ended, and go on.
    static ParseSender::Success Noted(std::string operation, ParseSender::Success then = {});
    static ParseSender::Failure NotedFailure(std::string operation, ParseSender::Failure then = {});
    // Both, for who only wants to know whether it was done.
    struct Ends {
        ParseSender::Success success;
        ParseSender::Failure failure;
    };
    static Ends Ending(const std::string& operation, std::function<void(bool isDone)> result);
    static Ends Ending(const std::string& operation, std::function<void()> success = {},
                       std::function<void()> failure = {});
};
