#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>

#include "engine/base/Date.h"
#include "foundation/utils/Decimal.h"

struct Culture;

// What texts are filled with: a number, a text, a date and the like, or none.
class PlainValue {
public:
    using Variant =
        std::variant<std::monostate, bool, int, int64_t, uint64_t, float, double, Decimal, std::string, Date, TimeSpan>;

    PlainValue() = default;
    PlainValue(std::nullopt_t) {}
    PlainValue(std::same_as<bool> auto value) : value_(value) {}
    template <std::integral T>
        requires(!std::same_as<T, bool>)
    PlainValue(T value) {
        if constexpr (std::unsigned_integral<T> && sizeof(T) >= sizeof(int))
            value_ = static_cast<uint64_t>(value);
        else if constexpr (sizeof(T) > sizeof(int))
            value_ = static_cast<int64_t>(value);
        else
            value_ = static_cast<int>(value);
    }
    PlainValue(float value) : value_(value) {}
    PlainValue(double value) : value_(value) {}
    PlainValue(Decimal value) : value_(std::move(value)) {}
    PlainValue(const char* value) : value_(std::string(value)) {}
    PlainValue(std::string_view value) : value_(std::string(value)) {}
    PlainValue(std::string value) : value_(std::move(value)) {}
    PlainValue(Date value) : value_(value) {}
    PlainValue(TimeSpan value) : value_(value) {}

    const Variant& Get() const { return value_; }
    template <class T>
    const T* As() const {
        return std::get_if<T>(&value_);
    }
    bool IsNone() const { return value_.index() == 0; }
    bool IsBlank() const;  // none, or a text of white space only
    bool IsNumber() const { return value_.index() >= 2 && value_.index() <= 7; }

    // Empty for none, "True" or "False", the short general form of a date, "1.02:03:04" for a span.
    std::string ToText(const Culture& culture) const;
    // None when this kind of value refuses the format. Texts, bools and none have no formats: theirs is ignored.
    std::optional<std::string> ToText(std::string_view format, const Culture& culture) const;

private:
    Variant value_;
};
