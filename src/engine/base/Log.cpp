/*
 * Passes each message first to standard error, when the echo is on, and then to the listeners in
 * the order in which they subscribed. Write and Exception make the message and hand it to SendLog,
 * which works on the one LogState behind TheLog. Listeners may log, subscribe or unsubscribe while
 * they are called, so they are looked up by number each time and not held by pointer.
 */
#include "engine/base/Log.h"

#include <algorithm>
#include <cstdio>
#include <vector>

#include "engine/base/CallStack.h"
#include "engine/base/Error.h"

namespace {

struct LogListener {
    int id;
    void (*call)(void* context, const LogMessage&);
    void* context;
    bool listening = true;  // not while it is being called
};

struct LogState {
    std::vector<LogListener> listeners;
    int lastId = 0;
    bool echo = true;
};

// Never destroyed: others log while the program ends.
LogState& TheLog() {
    static LogState& state = *new LogState;
    return state;
}

// The pointer holds only until the list of listeners changes; null when the number isn't
// subscribed.
LogListener* FindLogListener(int id) {
    auto& listeners = TheLog().listeners;
    auto found = std::find_if(listeners.begin(), listeners.end(), [id](const LogListener& l) { return l.id == id; });
    return found == listeners.end() ? nullptr : &*found;
}

void EchoLog(const LogMessage& message) {
    const char* mark = message.kind == LogKind::Info ? "" : message.kind == LogKind::Warning ? "Warning: " : "Error: ";
    std::string line = mark + message.text + "\n";
    // A plain Error may carry a stack too, but that goes to the listeners only.
    if (message.kind == LogKind::Exception || message.kind == LogKind::Assert) line += message.stack;
    std::fwrite(line.data(), 1, line.size(), stderr);
}

void TellLogListener(int id, const LogMessage& message) {
    LogListener* listener = FindLogListener(id);
    if (!listener || !listener->listening) return;
    listener->listening = false;
    try {
        listener->call(listener->context, message);
    } catch (const std::exception& error) {
        // Echoed directly, even with the echo off: sending it to the listeners could fail again
        // without end.
        EchoLog({std::string("a listener of the log failed: ") + error.what(), "", LogKind::Error});
    }
    // Looked up anew, as the call may have removed this listener or moved the list in memory.
    if (LogListener* still = FindLogListener(id)) still->listening = true;
}

void SendLog(const LogMessage& message) {
    if (TheLog().echo) EchoLog(message);
    // The numbers are copied before the first call: a listener added meanwhile misses this
    // message, and one removed meanwhile is skipped.
    std::vector<int> ids;
    for (const LogListener& listener : TheLog().listeners) ids.push_back(listener.id);
    for (int id : ids) TellLogListener(id, message);
}

}  // namespace

// `error` must hold something, since rethrowing a null pointer is undefined.
void Log::Exception(const std::exception_ptr& error, std::string_view where) {
    std::string text = "something that is no exception was thrown";
    std::string stack;
    try {
        std::rethrow_exception(error);
    } catch (const ::Error& own) {
        text = own.what();
        stack = own.Stack();
    } catch (const std::exception& other) {
        text = other.what();
    } catch (...) {
    }
    // Without a stack of its own the error gets that of the place where it was caught.
    if (stack.empty()) stack = CallStack::Here(1).Text();
    SendLog({fmt::format("{} (in {})", text, where), std::move(stack), LogKind::Exception});
}

void Log::Write(LogKind kind, std::string text) {
    // Naming the calls takes a while, and errors echo without them.
    bool wantsStack = kind == LogKind::Assert || (kind == LogKind::Error && !TheLog().listeners.empty());
    SendLog({std::move(text), wantsStack ? CallStack::Here(1).Text() : "", kind});
}

// Numbers start at 1 and aren't used again. `context` is kept as a bare pointer, so it must
// outlive the subscription if the listener uses it.
int Log::Listen(void (*listener)(void* context, const LogMessage&), void* context) {
    LogState& log = TheLog();
    log.listeners.push_back({++log.lastId, listener, context});
    return log.lastId;
}

void Log::StopListening(int subscription) {
    std::erase_if(TheLog().listeners, [subscription](const LogListener& l) { return l.id == subscription; });
}

void Log::SetEcho(bool toStandardError) { TheLog().echo = toStandardError; }
