#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>

// Log lines that say who writes them: "[LevelsController] Done".
class LoggerExtensions {
public:
    static std::string LogFormat(std::string_view body, std::string_view context);
    // The writer itself, or a pointer to it.
    template <class Writer>
        requires(!std::convertible_to<const Writer&, std::string_view>)
    static std::string LogFormat(std::string_view body, const Writer& context) {
        if constexpr (std::is_pointer_v<Writer>)
            return LogFormat(body, ShortName(typeid(*context)));
        else
            return LogFormat(body, ShortName(typeid(context)));
    }

    static std::string ShortName(const std::type_info& type);
};
