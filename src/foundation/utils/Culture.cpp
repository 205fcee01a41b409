/*
 * Defines the three cultures as constants, naming only the fields that have no default in the
 * struct or depart from it, so kEnUs leaves out its decimal point and group separator.
 */
#include "foundation/utils/Culture.h"

constexpr Culture Culture::kInvariant{
    .currencyBefore = "¤",
    .percent = " %",
    .shortDate = "MM/dd/yyyy",
    .longDate = "dddd, dd MMMM yyyy",
    .shortTime = "HH:mm",
    .longTime = "HH:mm:ss",
    .monthAndDay = "MMMM dd",
    .yearAndMonth = "yyyy MMMM",
};

constexpr Culture Culture::kEnUs{
    .currencyBefore = "$",
    .percent = "%",
    .shortDate = "M/d/yyyy",
    .longDate = "dddd, MMMM d, yyyy",
    .shortTime = "h:mm tt",
    .longTime = "h:mm:ss tt",
    .monthAndDay = "MMMM d",
    .yearAndMonth = "MMMM yyyy",
};

// Stays below kInvariant, since its constant initializer copies the patterns from there.
constexpr Culture Culture::kRuRu{
    .decimalPoint = ",",
    .groupSeparator = " ",
    .currencyAfter = " ₽",
    .percent = " %",
    .shortDate = kInvariant.shortDate,
    .longDate = kInvariant.longDate,
    .shortTime = kInvariant.shortTime,
    .longTime = kInvariant.longTime,
    .monthAndDay = kInvariant.monthAndDay,
    .yearAndMonth = kInvariant.yearAndMonth,
};
