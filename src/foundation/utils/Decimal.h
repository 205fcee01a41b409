#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// A number in decimal digits, exact as people wrote it: 1.50 keeps its last zero.
class Decimal {
public:
    Decimal() = default;
    Decimal(int64_t value);
    static Decimal FromUnsigned(uint64_t value);
    // Rounded to so many digits, which drops the noise of binary fractions: 0.1 + 0.2 is 0.3. The number must be
    // finite.
    static Decimal FromDouble(double value, int significantDigits = 15);
    // "-12.50", "1e3"; no blanks and no group separators.
    static std::optional<Decimal> Parse(std::string_view text);

    bool IsZero() const { return digits_.empty(); }
    bool IsNegative() const { return negative_; }
    // All digits before the point, without leading zeros: empty below 1.
    std::string WholeDigits() const;
    // The digits behind the point, trailing zeros included.
    std::string FractionDigits() const;
    // The power of ten of the first digit: 2 for 123, -1 for 0.5, 0 for 0.
    int Magnitude() const { return IsZero() ? 0 : static_cast<int>(digits_.size()) - 1 - scale_; }

    Decimal Absolute() const;
    Decimal Rounded(int decimals) const;   // halves away from zero
    Decimal TimesPowerOfTen(int n) const;  // drops the zeros that this puts at the end of a fraction
    Decimal WithoutTrailingZeros() const;
    double ToDouble() const;  // infinite when it's too large
    std::string ToText() const;

private:
    Decimal(bool negative, std::string digits, int scale);

    // digits_ / 10^scale_, without leading zeros; none at all for 0. The scale is negative for what ends in zeros that
    // are not written down.
    bool negative_ = false;
    std::string digits_;
    int scale_ = 0;
};
