/*
 * Turns the version into a number or a dotted text, and keeps the build date as text that is
 * parsed again at each question.
 */
#include "foundation/build/BuildConfig.h"

#include <fmt/format.h>

#include <charconv>

#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"
#include "foundation/utils/TimeUtils.h"

namespace {

// Shared by writing and reading; after a change, stored texts that no longer fit read as
// Date::Min().
constexpr std::string_view kBuildDateFormat = "dd.MM.yyyy hh:mm:ss";

}  // namespace

int Version::IntValue() const {
    std::string digits = fmt::format("{}{}{}", major, minor, build);
    int value = 0;
    // Digits too long for an int leave the value untouched, so the answer is then 0.
    std::from_chars(digits.data(), digits.data() + digits.size(), value);
    return value;
}

std::string Version::ToString() const { return fmt::format("{}.{}.{}", major, minor, build); }

BuildDate::BuildDate(bool now) { SetBuildDateTime(now ? TimeUtils::UtcNow() : Date::Min()); }

Date BuildDate::BuildDateTime() const { return ParseDate(dateString_, kBuildDateFormat).value_or(Date::Min()); }

void BuildDate::SetBuildDateTime(const Date& date) {
    dateString_ = *FormatDate(date, kBuildDateFormat, Culture::kInvariant);
}
