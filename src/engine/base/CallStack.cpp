#include "engine/base/CallStack.h"

#include <cxxabi.h>
#include <execinfo.h>
#include <fmt/core.h>

#include <array>
#include <cstdlib>
#include <memory>

// The compiler's own library for this; its header is out of clang's sight.
extern "C" {
struct backtrace_state;
using BacktraceError = void (*)(void* data, const char* text, int number);
using BacktraceCall = int (*)(void* data, uintptr_t call, const char* file, int line, const char* function);
using BacktraceSymbol = void (*)(void* data, uintptr_t call, const char* symbol, uintptr_t value, uintptr_t size);
backtrace_state* backtrace_create_state(const char* program, int threaded, BacktraceError error, void* data);
int backtrace_pcinfo(backtrace_state* state, uintptr_t call, BacktraceCall found, BacktraceError error, void* data);
int backtrace_syminfo(backtrace_state* state, uintptr_t call, BacktraceSymbol found, BacktraceError error, void* data);
}

namespace {

void IgnoreBacktraceError(void*, const char*, int) {}

// "Board::Swap(Point, Point)" without its parameters, which make long lines and tell little.
std::string ReadableFunction(const char* symbol) {
    std::unique_ptr<char, void (*)(void*)> plain(abi::__cxa_demangle(symbol, nullptr, nullptr, nullptr), std::free);
    std::string name = plain ? plain.get() : symbol;
    size_t parameters = name.find('(');
    while (parameters != std::string::npos && name.compare(parameters, 21, "(anonymous namespace)") == 0)
        parameters = name.find('(', parameters + 21);
    bool isOperator =
        parameters >= 8 && parameters != std::string::npos && name.compare(parameters - 8, 8, "operator") == 0;
    return isOperator ? name : name.substr(0, parameters);
}

struct NamedCall {
    std::string lines;
    bool isMain = false;

    void Add(const char* function, const char* file, int line) {
        isMain = isMain || std::string_view(function) == "main";
        lines += file ? fmt::format("{} ({}:{})\n", ReadableFunction(function), file, line)
                      : fmt::format("{}\n", ReadableFunction(function));
    }
};

NamedCall NameCall(uintptr_t call) {
    static backtrace_state* const state = backtrace_create_state(nullptr, 1, IgnoreBacktraceError, nullptr);
    NamedCall named;
    if (!state) return named;
    auto withLine = [](void* data, uintptr_t, const char* file, int line, const char* function) {
        if (function) static_cast<NamedCall*>(data)->Add(function, file, line);
        return 0;
    };
    backtrace_pcinfo(state, call, withLine, IgnoreBacktraceError, &named);
    if (!named.lines.empty()) return named;
    auto withoutLine = [](void* data, uintptr_t, const char* symbol, uintptr_t, uintptr_t) {
        if (symbol) static_cast<NamedCall*>(data)->Add(symbol, nullptr, 0);
    };
    backtrace_syminfo(state, call, withoutLine, IgnoreBacktraceError, &named);
    return named;
}

}  // namespace

[[gnu::noinline]] CallStack CallStack::Here(int skip) {
    std::array<void*, 64> found;
    int count = backtrace(found.data(), static_cast<int>(found.size()));
    CallStack stack;
    for (int i = 1 + skip; i < count; ++i) stack.calls_.push_back(reinterpret_cast<uintptr_t>(found[i]) - 1);
    return stack;
}

std::string CallStack::Text() const {
    std::string text;
    for (uintptr_t call : calls_) {
        NamedCall named = NameCall(call);
        text += named.lines;
        if (named.isMain) break;
    }
    return text;
}
