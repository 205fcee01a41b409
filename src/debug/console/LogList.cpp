/*
 * Stores each message in the full list and folds equal ones into the first of them, which carries
 * the count.
 */
#include "debug/console/LogList.h"

#include <functional>
#include <ranges>
#include <utility>

namespace {

size_t HashOf(const LogData& data) {
    return std::hash<std::string>()(data.Message()) ^ std::hash<std::string>()(data.StackTrace()) * 31;
}

}  // namespace

LogData* LogList::FindEqual(const LogData& data) const {
    auto [begin, end] = collapsedByHash_.equal_range(HashOf(data));
    // Different messages may share a hash, and the kind isn't part of it, so Equals decides.
    for (auto found = begin; found != end; ++found)
        if (found->second->Equals(data)) return found->second;
    return nullptr;
}

void LogList::Add(std::shared_ptr<LogData> data) {
    if (!data) return;
    logs_.push_back(data);
    ++(data->IsError() ? exceptionCount_ : data->Type() == LogKind::Warning ? warningsCount_ : logsCount_);
    if (LogData* equal = FindEqual(*data)) {
        equal->SetCount(equal->Count() + 1);
    } else {
        // Only the first of equal messages gets a count of its own: after three, it has 3 and the
        // others keep 0, by which NeedAdd skips them.
        data->SetCount(1);
        collapsedLogs_.push_back(data);
        collapsedByHash_.emplace(HashOf(*data), data.get());
    }
    LogEvent(data);
}

void LogList::Clear() {
    collapsedByHash_.clear();
    collapsedLogs_.clear();
    logs_.clear();
    logsCount_ = warningsCount_ = exceptionCount_ = showedExceptons_ = 0;
    ClearEvent();
}
