#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/base/TimeSpan.h"

struct Culture;

// The standard formats are c ("-1.02:03:04.5000000", also taken for an empty one), g and G. A pattern has d, h, m, s, f
// and F; it shows no sign, and whatever else it writes must be in quotes or behind a backslash. None when malformed.
std::optional<std::string> FormatTimeSpan(TimeSpan span, std::string_view format, const Culture& culture);

// "5" (days), "2:30", "2:30:15.5" or "1.02:30:15", with a minus or without.
std::optional<TimeSpan> ParseTimeSpan(std::string_view text);
