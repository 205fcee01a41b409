#pragma once

#include <array>
#include <string_view>

// How numbers and dates are written. The game shows and stores its texts in the en-US way whatever the language, and
// fixed patterns in the invariant one.
struct Culture {
    std::string_view decimalPoint = ".";
    std::string_view groupSeparator = ",";
    std::string_view currencyBefore = "";
    std::string_view currencyAfter = "";
    std::string_view percent;

    std::string_view shortDate;
    std::string_view longDate;
    std::string_view shortTime;
    std::string_view longTime;
    std::string_view monthAndDay;
    std::string_view yearAndMonth;

    static const Culture kInvariant;
    static const Culture kEnUs;
    static const Culture kRuRu;  // for numbers: its dates are the invariant ones
};

inline constexpr std::array<std::string_view, 12> kMonthNames{"January",   "February", "March",    "April",
                                                              "May",       "June",     "July",     "August",
                                                              "September", "October",  "November", "December"};
inline constexpr std::array<std::string_view, 7> kDayNames{"Sunday",   "Monday", "Tuesday", "Wednesday",
                                                           "Thursday", "Friday", "Saturday"};
