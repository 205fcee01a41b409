#include "foundation/utils/LoDExtendedFormatter.h"

#include <optional>
#include <variant>

#include "engine/base/Error.h"
#include "foundation/utils/ConvertUtil.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/LetterCase.h"
#include "foundation/utils/NumberText.h"
#include "foundation/utils/StringUtil.h"

namespace {

constexpr int kWidestText = 1'000'000;

// The word in front of the first colon; empty when none stands there. The two longest words are only for conversions.
std::string_view TypeWordOf(std::string_view format) {
    size_t colon = format.find(':');
    if (colon == std::string_view::npos) return {};
    std::string_view word = format.substr(0, colon);
    // Without a known type word the format stays whole, since a pattern may hold a colon of its
    // own.
    return ConvertUtil::IsTypeWord(word) && !ToLowerCase(word).starts_with("timeofday") ? word : std::string_view();
}

std::string FormatFixedWidth(const std::string& text, std::string_view format) {
    // The place in "<>^" (0, 1 or 2) becomes the Alignment, so both must keep the same order.
    size_t kind = format.empty() ? std::string_view::npos : std::string_view("<>^").find(format[0]);
    bool hasWidth = format.size() > 1 && format.find_first_not_of("0123456789", 1) == std::string_view::npos;
    if (kind == std::string_view::npos || !hasWidth) return text;
    std::optional<int> width = ParseInt(format.substr(1));
    // A width that doesn't fit an int or is above the limit gives an empty text, before any memory
    // is filled.
    if (!width || *width > kWidestText) return {};
    return StringUtil::EnsureLength(text, *width, true, static_cast<StringUtil::Alignment>(kind));
}

std::string FormatConverted(const PlainValue& value, std::string_view format) {
    if (value.IsNone()) return {};
    if (auto text = value.As<std::string>()) return FormatFixedWidth(*text, format);
    size_t semicolon = format.find(';');
    if (auto truth = value.As<bool>(); truth && semicolon != std::string_view::npos) {
        std::string_view no = format.substr(semicolon + 1);
        // A further semicolon ends the text for false: "yes;no;x" gives "no".
        return std::string(*truth ? format.substr(0, semicolon) : no.substr(0, no.find(';')));
    }
    std::string sign;
    // The mark is taken off for each span, but a sign is kept only for a negative one. The rest is
    // the pattern.
    if (auto span = value.As<TimeSpan>(); span && format.starts_with("-?")) {
        format.remove_prefix(2);
        if (span->Ticks() < 0) sign = "-";
    }
    std::optional<std::string> text = value.ToText(format, Culture::kEnUs);
    return text ? sign + *text : std::string();
}

}  // namespace

std::string LoDExtendedFormatter::Format(std::string_view format, PlainValue value) {
    if (format.empty()) return value.ToText(Culture::kEnUs);
    std::string_view word = TypeWordOf(format);
    if (!word.empty()) format.remove_prefix(word.size() + 1);
    if (format.ends_with("??")) {
        // Asked before the conversion, which could turn a blank value into something else or fail
        // on it.
        if (value.IsBlank()) return {};
        format.remove_suffix(2);
    }
    try {
        if (!word.empty()) value = std::get<PlainValue>(ConvertUtil::LoDConvertTo(value, word));
    } catch (const Error&) {
        return {};
    }
    return FormatConverted(value, format);
}
