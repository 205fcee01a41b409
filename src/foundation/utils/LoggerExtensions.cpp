/*
 * Puts the writer's name in brackets before a log text, and gets that name by demangling the type
 * and cutting it down to the bare class name.
 */
#include "foundation/utils/LoggerExtensions.h"

#include <cxxabi.h>
#include <fmt/format.h>

#include <cstdlib>
#include <memory>

std::string LoggerExtensions::LogFormat(std::string_view body, std::string_view context) {
    return fmt::format("[{}] {}", context, body);
}

std::string LoggerExtensions::ShortName(const std::type_info& type) {
    // The demangler allocates with malloc, hence free. On failure it gives null and the raw name
    // is used.
    std::unique_ptr<char, void (*)(void*)> readable(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                    std::free);
    std::string name = readable ? readable.get() : type.name();
    // Template arguments go first, as they may hold colons: "a::Pool<b::Item>" becomes "a::Pool",
    // then "Pool".
    name = name.substr(0, name.find('<'));
    return name.substr(name.rfind(':') + 1);  // npos + 1 is 0
}
