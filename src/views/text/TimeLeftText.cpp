/*
 * Turns a time span into text, in two forms.
 */
#include "views/text/TimeLeftText.h"

#include <fmt/core.h>

#include "foundation/localisation/Language.h"
#include "foundation/utils/TextUtils.h"

std::string TimeLeftText(TimeSpan left) { return TextUtils::ToTime(left, Language::Translate("icon_date"), 1); }

std::string HoursLeftText(TimeSpan left) {
    // Days go into the hours: 2 days and 3 hours give 51.
    return fmt::format("{:02}:{:02}:{:02}", left.Days() * 24 + left.Hours(), left.Minutes(), left.Seconds());
}
