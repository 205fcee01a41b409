#include "engine/base/CallStack.h"

#include <cxxabi.h>
#include <fmt/core.h>
#include <unwind.h>

#include <cstdlib>
#include <filesystem>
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

// "src/board/Board.cpp" for whatever way led the compiler there.
std::string ReadableFile(const char* file) {
    std::string path = std::filesystem::path(file).lexically_normal();
    while (path.starts_with("../")) path.erase(0, 3);
    return path;
}

struct NamedCall {
    std::string function;
    std::string place;  // " (file:line)", or empty when the build doesn't know it
};

// The function that a call stands in, after those that the compiler put inside it.
std::vector<NamedCall> NameCalls(uintptr_t call) {
    static backtrace_state* const state = backtrace_create_state(nullptr, 1, IgnoreBacktraceError, nullptr);
    std::vector<NamedCall> calls;
    if (!state) return calls;
    auto addPlace = [](void* data, uintptr_t, const char* file, int line, const char* function) {
        if (!file || !function) return 0;
        auto* found = static_cast<std::vector<NamedCall>*>(data);
        found->push_back({ReadableFunction(function), fmt::format(" ({}:{})", ReadableFile(file), line)});
        return 0;
    };
    backtrace_pcinfo(state, call, addPlace, IgnoreBacktraceError, &calls);
    // The symbol has the function's class with its name, which the table of lines lacks.
    auto addSymbol = [](void* data, uintptr_t, const char* symbol, uintptr_t, uintptr_t) {
        auto* found = static_cast<std::vector<NamedCall>*>(data);
        if (symbol && found->empty()) found->emplace_back();
        if (symbol) found->back().function = ReadableFunction(symbol);
    };
    backtrace_syminfo(state, call, addSymbol, IgnoreBacktraceError, &calls);
    return calls;
}

struct CallWalk {
    std::vector<uintptr_t>& calls;
    int skip;
};

_Unwind_Reason_Code TakeCall(_Unwind_Context* context, void* data) {
    constexpr size_t kMaxCalls = 64;
    auto* walk = static_cast<CallWalk*>(data);
    // The address is where the call returns to: one before it is the call itself.
    if (walk->skip-- <= 0) walk->calls.push_back(_Unwind_GetIP(context) - 1);
    return walk->calls.size() < kMaxCalls ? _URC_NO_REASON : _URC_END_OF_STACK;
}

}  // namespace

[[gnu::noinline]] CallStack CallStack::Here(int skip) {
    CallStack stack;
    CallWalk walk{stack.calls_, skip + 1};
    _Unwind_Backtrace(&TakeCall, &walk);
    return stack;
}

std::string CallStack::Text() const {
    std::string text;
    for (uintptr_t call : calls_) {
        for (const NamedCall& named : NameCalls(call)) {
            text += named.function + named.place + "\n";
            if (named.function == "main") return text;
        }
    }
    return text;
}
