/*
 * Serves the console its messages and the overlay its error count. Add and Clear change the lists
 * and counters first and raise their event last, so listeners can read the new state at once.
 */
#pragma once

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "debug/console/LogData.h"
#include "engine/scene/Event.h"

// Everything that was logged, as it came and with equal messages folded together. It grows until it is cleared.
class LogList {
public:
    using Logs = std::vector<std::shared_ptr<LogData>>;

    void Add(std::shared_ptr<LogData> data);
    void Clear();
    const Logs& GetList(bool isCollapsed) const { return isCollapsed ? collapsedLogs_ : logs_; }

    std::string LogsCount() const { return Format(logsCount_); }
    std::string WarningsCount() const { return Format(warningsCount_); }
    std::string ErrorsCount() const { return Format(exceptionCount_); }

    bool HasErrors() const { return exceptionCount_ > 0; }
    // If three errors were shown and a fourth comes, 3 < 4 makes this true until
    // UpdateShowedExceptons is called again.
    bool HasUnshowedErrors() const { return showedExceptons_ < exceptionCount_; }
    void UpdateShowedExceptons() { showedExceptons_ = exceptionCount_; }

    Event<const std::shared_ptr<LogData>&> LogEvent;
    Event<> ClearEvent;

private:
    // 999 is written out, 1000 and more become "999+".
    static std::string Format(int count) { return count < 1000 ? std::to_string(count) : "999+"; }
    LogData* FindEqual(const LogData& data) const;

    Logs logs_;
    Logs collapsedLogs_;
    // The pointers don't own their messages; collapsedLogs_ keeps them alive.
    std::unordered_multimap<size_t, LogData*> collapsedByHash_;
    int logsCount_ = 0;
    int warningsCount_ = 0;
    int exceptionCount_ = 0;
    int showedExceptons_ = 0;
};
