/*
 * Holds one message and, for errors, splits a leading name from the text. The name stays empty for
 * other kinds.
 */
#include "debug/console/LogData.h"

#include <utility>
#include <vector>

#include "engine/scene/Clock.h"
#include "foundation/utils/StringUtil.h"

namespace {

// Empty parts are dropped. Without a further separator end is the text's size, and begin then
// steps past it, which ends the loop.
std::vector<std::string> Parts(const std::string& text) {
    constexpr std::string_view kSeparator = ": ";
    std::vector<std::string> parts;
    for (size_t begin = 0; begin <= text.size();) {
        size_t end = std::min(text.find(kSeparator, begin), text.size());
        if (end > begin) parts.push_back(text.substr(begin, end - begin));
        begin = end + kSeparator.size();
    }
    return parts;
}

}  // namespace

LogData::LogData(const std::string& condition, std::string stackTrace, LogKind logType)
    : message_(condition), stackTrace_(std::move(stackTrace)), type_(logType), time_(Clock::Now()) {
    if (!IsError()) return;
    name_ = condition;
    std::vector<std::string> parts = Parts(condition);
    // "Load: disk full" gives the name "Load" and the message "disk full". "a: b: c" has three
    // parts and stays whole, as both name and message.
    if (parts.size() != 2) return;
    name_ = parts[0];
    message_ = parts[1];
}

void LogData::SetCount(int count) {
    if (count == count_) return;
    count_ = count;
    ChangeCountEvent();
}

int LogData::ErrorId() const {
    if (!IsError()) return -1;
    return stackTrace_.empty() ? 0 : StringUtil::Md5SumInt(stackTrace_);
}

bool LogData::Equals(const LogData& other) const {
    return type_ == other.type_ && message_ == other.message_ && stackTrace_ == other.stackTrace_;
}
