#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Date.h"

struct Culture;

// By a standard format of one letter (d, D, t, T, f, F, g, G, m, o, r, s, u, U, y; an empty one is G) or by a pattern
// such as "yyyy.MM.dd HH:mm:ss", where hh is the hour of the 12-hour clock. None when malformed.
std::optional<std::string> FormatDate(const Date& date, std::string_view format, const Culture& culture);

// Reads what such a pattern writes, and nothing else. The pattern may hold d, M, yyyy, h, H, m and s, one or two of
// each, and texts. The date has no kind; without a mark for the half of the day hh is taken for the morning.
std::optional<Date> ParseDate(std::string_view text, std::string_view pattern);

// Reads dates as people and servers write them: "3/5/2021 4:07 PM", "2021-03-05T16:07:09Z", "5 Mar 2021, 16:07". Day
// and month stand in the culture's order. A date with a zone becomes local time, any other has no kind.
std::optional<Date> ParseDate(std::string_view text, const Culture& culture);
