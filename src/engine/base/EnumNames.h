#pragma once

#include <array>
#include <optional>
#include <string_view>
#include <utility>

// The names of an enumeration's members as they are written in its declaration, taken from the compiler. Members from
// -1 to 254 are seen; aliases (two names for one number) answer the first.
namespace enum_names {

template <auto Value>
constexpr std::string_view Of() {
    std::string_view text = __PRETTY_FUNCTION__;  // "... Of() [Value = Ease::Linear]", or "(Ease)77" when nameless
    text = text.substr(text.find("Value = ") + 8);
    text.remove_suffix(1);
    size_t colon = text.rfind(':');
    if (colon != std::string_view::npos) text.remove_prefix(colon + 1);
    return text.find(')') == std::string_view::npos ? text : std::string_view();
}

inline constexpr int kFirst = -1;
inline constexpr int kCount = 256;

template <class Enum>
inline constexpr auto kNames = []<size_t... I>(std::index_sequence<I...>) {
    return std::array<std::string_view, kCount>{Of<static_cast<Enum>(static_cast<int>(I) + kFirst)>()...};
}(std::make_index_sequence<kCount>());

template <class Enum>
constexpr std::string_view NameAt(int number) {
    bool isListed = number >= kFirst && number < kFirst + kCount;
    return isListed ? kNames<Enum>[static_cast<size_t>(number - kFirst)] : std::string_view{};
}

}  // namespace enum_names

// Empty for a number without a name.
template <class Enum>
std::string_view EnumName(Enum value) {
    return enum_names::NameAt<Enum>(static_cast<int>(value));
}

template <class Enum>
std::optional<Enum> ParseEnum(std::string_view name) {
    if (name.empty()) return {};
    for (int i = enum_names::kFirst; i < enum_names::kFirst + enum_names::kCount; ++i)
        if (enum_names::NameAt<Enum>(i) == name) return static_cast<Enum>(i);
    return {};
}
