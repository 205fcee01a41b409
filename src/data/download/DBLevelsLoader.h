#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace pugi {
class xml_document;
}

struct RequestResultData {
    std::string text;                              // as it came, also when something was wrong
    std::string error;                             // empty: none
    bool isRefused = false;                        // the error is the server's own answer
    std::shared_ptr<pugi::xml_document> document;  // none after an error

    bool IsSuccess() const { return error.empty(); }
};

struct DBRequestBase {
    std::string method;  // the whole address
    std::vector<std::pair<std::string, std::string>> headers;
    std::vector<std::pair<std::string, std::string>> parameters;  // a form; without one the address is only read
    std::function<void(const RequestResultData&)> callback;       // once, in a later frame
};

// Talks to servers that answer in XML, as the one that holds the levels does.
class DBLevelsLoader {
public:
    static void Execute(DBRequestBase request);
};
