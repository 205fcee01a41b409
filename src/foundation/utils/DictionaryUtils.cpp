/*
 * Finds entries in JSON dictionaries and converts them for the templates of the header. Get looks
 * the entry up with At, and Convert then picks the conversion by the wanted type, calling itself
 * for the items of a list. A value that doesn't fit ends in FailRead, whose Error quotes its
 * beginning.
 */
#include "foundation/utils/DictionaryUtils.h"

#include <fmt/format.h>

#include <cmath>
#include <optional>
#include <utility>

#include "engine/base/Error.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/NumberText.h"
#include "foundation/utils/StringUtil.h"

namespace {

[[noreturn]] void FailRead(const Json& value, std::string_view wanted) {
    throw Error(fmt::format("{} can't be read as {}", JsonText(value).substr(0, 100), wanted));
}

}  // namespace

// Null stands only for an entry of another kind; an absent key throws in At.
const Json* DictionaryUtils::GetDictByKey(const Json& target, std::string_view key) {
    const Json& value = At(target, key);
    return value.is_object() ? &value : nullptr;
}

void DictionaryUtils::SafeAdd(Json& target, std::string_view key, Json value) {
    if (!Has(target, key)) target[std::string(key)] = std::move(value);
}

bool DictionaryUtils::Has(const Json& target, std::string_view key) { return target.contains(std::string(key)); }

// The reference points into the target, so it holds only as long as the entry does.
const Json& DictionaryUtils::At(const Json& target, std::string_view key) {
    if (!Has(target, key)) throw Error(fmt::format("there is no key \"{}\"", key));
    return target.find(std::string(key)).value();
}

bool DictionaryUtils::ToBool(const Json& value) {
    if (value.is_boolean()) return value.get<bool>();
    if (value.is_number()) return value.get<double>() != 0;
    std::optional<std::string> text = value.is_string() ? StringUtil::Trim(value.get<std::string>()) : std::nullopt;
    if (!StringUtil::Equals(text, "true") && !StringUtil::Equals(text, "false")) FailRead(value, "true or false");
    return StringUtil::Equals(text, "true");
}

// Booleans count as 1 and 0, and texts are read in the en-US way; null is an Error.
double DictionaryUtils::ToNumber(const Json& value) {
    if (value.is_number()) return value.get<double>();
    if (value.is_boolean()) return value.get<bool>() ? 1 : 0;
    std::optional<double> number =
        value.is_string() ? ParseDouble(value.get_ref<const std::string&>(), Culture::kEnUs) : std::nullopt;
    if (!number) FailRead(value, "a number");
    return *number;
}

int64_t DictionaryUtils::ToWhole(const Json& value, int64_t min, int64_t max) {
    int64_t whole = 0;
    // Above INT64_MAX the conversion below would wrap to a negative number.
    if (value.is_number_unsigned() && value.get<uint64_t>() > INT64_MAX) FailRead(value, "a whole number of this size");
    if (value.is_number_integer()) {
        // Integers don't go through double, which can't hold each of them above 2 to the power 53.
        whole = value.get<int64_t>();
    } else {
        double number = std::nearbyint(ToNumber(value));
        // Written as a negation so that NaN fails too. From 2 to the power 63 on, the cast would
        // be undefined.
        if (!(std::abs(number) < 0x1p63)) FailRead(value, "a whole number of this size");
        whole = static_cast<int64_t>(number);
    }
    // The caller's type sets these limits, so its narrowing cast can't change the number.
    if (whole < min || whole > max) FailRead(value, "a whole number of this size");
    return whole;
}

std::string DictionaryUtils::ToText(const Json& value) {
    // Null reads as an empty text, as it reads as an empty list in ToList.
    if (value.is_null()) return {};
    if (!value.is_string()) FailRead(value, "a text");
    return value.get<std::string>();
}

const Json& DictionaryUtils::ToList(const Json& value) {
    // Static, because a reference to it is returned.
    static const Json none = Json::array();
    if (value.is_null()) return none;
    if (!value.is_array()) FailRead(value, "a list");
    return value;
}
