/*
 * Turns a PlainValue into text by visiting its variant, with one overload for each kind of
 * content.
 */
#include "foundation/utils/PlainValue.h"

#include "foundation/utils/DateText.h"
#include "foundation/utils/NumberText.h"
#include "foundation/utils/StringUtil.h"
#include "foundation/utils/TimeSpanText.h"

namespace {

struct PlainValueWriter {
    std::string_view format;
    const Culture& culture;

    std::optional<std::string> operator()(std::monostate) const { return ""; }
    std::optional<std::string> operator()(bool value) const { return value ? "True" : "False"; }
    std::optional<std::string> operator()(const std::string& value) const { return value; }
    std::optional<std::string> operator()(const Date& value) const { return FormatDate(value, format, culture); }
    std::optional<std::string> operator()(TimeSpan value) const { return FormatTimeSpan(value, format, culture); }
    // The other overloads win for the types they name, so just the numeric alternatives, Decimal
    // included, land here.
    std::optional<std::string> operator()(const auto& number) const { return Number(number).ToText(format, culture); }
};

}  // namespace

bool PlainValue::IsBlank() const {
    // As gives null for anything but a text, so a number, a bool or a date isn't blank.
    auto text = As<std::string>();
    return IsNone() || (text && StringUtil::IsNullOrWhitespace(*text));
}

// The dereference relies on no kind of value refusing the empty format.
std::string PlainValue::ToText(const Culture& culture) const { return *ToText("", culture); }

std::optional<std::string> PlainValue::ToText(std::string_view format, const Culture& culture) const {
    return std::visit(PlainValueWriter{format, culture}, value_);
}
