#pragma once

#include <optional>
#include <string_view>

// The order in which people expect numbered things: "a2" before "a10". Nothing uses it yet.
class AlphanumericComparer {
public:
    // Negative when s1 comes first, positive when s2 does, 0 when they are equal or one of them is none.
    static int Compare(std::optional<std::string_view> s1, std::optional<std::string_view> s2);

    bool operator()(std::string_view s1, std::string_view s2) const { return Compare(s1, s2) < 0; }
};
