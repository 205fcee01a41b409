#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>

#include "foundation/utils/Decimal.h"

struct Culture;

// Any kind of number on its way to a text.
class Number {
public:
    Number(std::signed_integral auto value)
        : value_(static_cast<int64_t>(value)),
          bits_(static_cast<std::make_unsigned_t<decltype(value)>>(value)),
          isWhole_(true) {}
    Number(std::unsigned_integral auto value) : value_(Decimal::FromUnsigned(value)), bits_(value), isWhole_(true) {}
    Number(float value);
    Number(double value);
    Number(const Decimal& value) : value_(value) {}

    // With a standard format (C, D, E, F, G, N, P, R or X, and a count of digits) or a pattern of digits such as
    // "#,##0.00;(#)". None when the format is neither, or isn't for this kind of number.
    std::optional<std::string> ToText(std::string_view format, const Culture& culture) const;
    std::string ToText(const Culture& culture) const;

private:
    std::optional<std::string> Standard(char letter, std::optional<int> precision, const Culture& culture) const;
    std::string General(std::optional<int> precision, char exponentLetter, const Culture& culture) const;

    Decimal value_;
    int precision_ = 0;  // significant digits of a binary fraction, else 0
    uint64_t bits_ = 0;
    bool isWhole_ = false;
    std::string shortest_;  // a binary fraction in as few digits as read back the same
    std::string noNumber_;  // "NaN" or an infinity
};

// Blanks around the number and a sign before it are read; nothing else may stand there.
std::optional<int> ParseInt(std::string_view text);
// Group separators and an exponent are read, too.
std::optional<Decimal> ParseDecimal(std::string_view text, const Culture& culture);
std::optional<double> ParseDouble(std::string_view text, const Culture& culture);
