#pragma once

#include <fmt/core.h>

#include <exception>
#include <string>
#include <string_view>
#include <utility>

// The numbers are stored by whoever captures the log.
enum class LogKind { Error = 0, Assert = 1, Warning = 2, Info = 3, Exception = 4 };

struct LogMessage {
    std::string text;
    std::string stack;  // only errors, assertions and exceptions have one
    LogKind kind;
};

// The one log of the game: standard error, and whoever listens.
class Log {
public:
    template <class... Args>
    static void Info(fmt::format_string<Args...> format, Args&&... args) {
        Write(LogKind::Info, fmt::format(format, std::forward<Args>(args)...));
    }
    template <class... Args>
    static void Warning(fmt::format_string<Args...> format, Args&&... args) {
        Write(LogKind::Warning, fmt::format(format, std::forward<Args>(args)...));
    }
    template <class... Args>
    static void Error(fmt::format_string<Args...> format, Args&&... args) {
        Write(LogKind::Error, fmt::format(format, std::forward<Args>(args)...));
    }
    // For an error caught at the border of a hook, a routine's step or a handler: `where` names that place.
    static void Exception(const std::exception_ptr& error, std::string_view where);
    static void Write(LogKind kind, std::string text);

    // Listeners hear every message, also those that other listeners cause; one that logs inside its own call is not
    // called for that message. The number ends the subscription.
    static int Listen(void (*listener)(void* context, const LogMessage&), void* context);
    static void StopListening(int subscription);
    static void SetEcho(bool toStandardError);
};
