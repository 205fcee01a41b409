/*
 * Collects the text of log messages while it lives; the log is given this object's address, so it
 * can't be copied and unsubscribes when destroyed.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Log.h"

// What the log was told during one test.
class HeardLog {
public:
    HeardLog() : subscription_(Log::Listen(&Hear, this)) {}
    ~HeardLog() { Log::StopListening(subscription_); }
    HeardLog(const HeardLog&) = delete;

    std::vector<std::string> lines;

private:
    static void Hear(void* self, const LogMessage& message) {
        static_cast<HeardLog*>(self)->lines.push_back(message.text);
    }

    int subscription_;
};
