#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/base/Json.h"
#include "engine/scene/Owner.h"

// Carries requests to the backend and judges the answers. Nothing is asked twice, and without a backend every request
// fails in the next frame. Callbacks may be none; once their owner or the sender is gone, they don't come.
class ParseSender : public Referable {
public:
    using Success = std::function<void(const Json& reply)>;  // an object or an array
    using Failure = std::function<void(const std::string& error)>;
    using Parameters = std::map<std::string, std::string>;

    static bool HasBackend();

    // `where` is an object, or a ready text of one; the backend reads both.
    void Get(const Owner& owner, const std::string& className, const Parameters& parameters, const Json& where,
             Success success, Failure failure);
    // The backend takes a row with an id only once, and refuses it from then on.
    void Post(const Owner& owner, const std::string& className, const Json& row, Success success, Failure failure,
              const std::string& requestId = "");
    void Put(const Owner& owner, const std::string& className, const std::string& objectId, const Json& fields,
             Success success, Failure failure);
    void Delete(const Owner& owner, const std::string& className, const std::string& objectId, Success success,
                Failure failure);
    void Batch(const Owner& owner, const Json& requests, Success success, Failure failure);
    void Code(const Owner& owner, const std::string& functionName, const Json& parameters, Success success,
              Failure failure);
    void Config(const Owner& owner, Success success, Failure failure);

private:
    void Call(const Owner& owner, const std::string& path, const std::string& method, const Json& body, Success success,
              Failure failure, const std::string& requestId = "");
};
