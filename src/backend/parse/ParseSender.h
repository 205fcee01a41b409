#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/base/Json.h"
#include "engine/scene/Ref.h"

// Carries requests to the backend and judges the answers. Nothing is asked twice, and without a backend every request
// fails in the next frame. Callbacks may be none; those of a sender that is gone aren't called.
class ParseSender : public Referable {
public:
    using Success = std::function<void(const Json& reply)>;  // an object or an array
    using Failure = std::function<void(const std::string& error)>;
    using Parameters = std::map<std::string, std::string>;

    static bool HasBackend();

    // `where` is an object, or a ready text of one; the backend reads both.
    void Get(const std::string& className, const Parameters& parameters, const Json& where, Success success,
             Failure failure);
    void Post(const std::string& className, const Json& row, Success success, Failure failure);
    void Put(const std::string& className, const std::string& objectId, const Json& fields, Success success,
             Failure failure);
    void Delete(const std::string& className, const std::string& objectId, Success success, Failure failure);
    void Batch(const Json& requests, Success success, Failure failure);
    void Code(const std::string& functionName, const Json& parameters, Success success, Failure failure);
    void Config(Success success, Failure failure);

private:
    void Call(const std::string& path, const std::string& method, const Json& body, Success success, Failure failure);
};
