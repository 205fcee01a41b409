#pragma once

#include <string>

#include "engine/base/Date.h"
#include "engine/base/Log.h"
#include "engine/scene/Event.h"

// One message of the log. Errors that say "name: message" are taken apart.
class LogData {
public:
    LogData(const std::string& condition, std::string stackTrace, LogKind logType);

    const std::string& Name() const { return name_; }
    const std::string& Message() const { return message_; }
    const std::string& StackTrace() const { return stackTrace_; }
    LogKind Type() const { return type_; }
    const Date& Time() const { return time_; }

    // In a collapsed list: how many equal messages this one stands for.
    int Count() const { return count_; }
    void SetCount(int count);
    Event<> ChangeCountEvent;

    // The same for every error from the same place; 0 without a stack, -1 for what is no error.
    int ErrorId() const;
    bool IsError() const { return IsErrorType(type_); }
    static bool IsErrorType(LogKind type) { return type != LogKind::Info && type != LogKind::Warning; }
    bool Equals(const LogData& other) const;

private:
    std::string name_;
    std::string message_;
    std::string stackTrace_;
    LogKind type_;
    Date time_;
    int count_ = 0;
};
