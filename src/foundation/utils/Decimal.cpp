/*
 * Does decimal arithmetic on a string of digits with a sign and a scale, so nothing is lost to
 * binary fractions: 12.50 is the digits 1250 with scale 2. The private constructor removes leading
 * zeros and the minus of a zero, and the other methods rely on that when they count digits.
 * Doubles enter through their scientific notation and Parse, and leave through strtod.
 */
#include "foundation/utils/Decimal.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>
#include <utility>

Decimal::Decimal(bool negative, std::string digits, int scale)
    : negative_(negative), digits_(std::move(digits)), scale_(scale) {
    // For zeros alone the search gives npos, so all digits go, which is how 0 is kept. The scale
    // stays, so 0.00 is still written with both decimals.
    digits_.erase(0, std::min(digits_.find_first_not_of('0'), digits_.size()));
    if (IsZero()) negative_ = false;
}

// The sign is turned in unsigned arithmetic because the lowest int64_t has no positive
// counterpart.
Decimal::Decimal(int64_t value)
    : Decimal(value < 0, std::to_string(value < 0 ? 0 - static_cast<uint64_t>(value) : static_cast<uint64_t>(value)),
              0) {}

Decimal Decimal::FromUnsigned(uint64_t value) { return Decimal(false, std::to_string(value), 0); }

Decimal Decimal::FromDouble(double value, int significantDigits) {
    // One digit stands before the point, hence the minus 1. With 15 digits 0.30000000000000004 is
    // written as 3.00000000000000e-01, and without its zeros that is 0.3.
    return Parse(fmt::format("{:.{}e}", value, significantDigits - 1)).value_or(Decimal()).WithoutTrailingZeros();
}

std::optional<Decimal> Decimal::Parse(std::string_view text) {
    bool negative = text.starts_with('-');
    if (negative || text.starts_with('+')) text.remove_prefix(1);
    int exponent = 0;
    if (size_t e = text.find_first_of("eE"); e != std::string_view::npos) {
        std::string_view power = text.substr(e + 1);
        if (power.starts_with('+')) power.remove_prefix(1);
        auto [end, error] = std::from_chars(power.data(), power.data() + power.size(), exponent);
        // The exponent must fill the rest of the text. Its limit also bounds the zeros that
        // WholeDigits writes out for a short text such as 1e400.
        if (error != std::errc() || end != power.data() + power.size() || std::abs(exponent) > 400) return {};
        text = text.substr(0, e);
    }
    size_t point = std::min(text.find('.'), text.size());
    std::string digits(text.substr(0, point));
    if (point < text.size()) digits += text.substr(point + 1);
    if (digits.empty() || digits.find_first_not_of("0123456789") != std::string::npos) return {};
    int decimals = static_cast<int>(digits.size() - point);
    // "12.50" has 4 digits and its point at 2, so the scale is 2; "1e3" has no decimals, so it's 0
    // - 3 = -3.
    return Decimal(negative, std::move(digits), decimals - exponent);
}

std::string Decimal::WholeDigits() const {
    if (IsZero()) return {};
    if (scale_ <= 0) return digits_ + std::string(static_cast<size_t>(-scale_), '0');
    // With a scale as long as the digits or longer, as in 0.05, nothing is left before the point.
    return digits_.substr(0, digits_.size() - std::min(digits_.size(), static_cast<size_t>(scale_)));
}

std::string Decimal::FractionDigits() const {
    if (scale_ <= 0) return {};
    size_t length = static_cast<size_t>(scale_);
    if (digits_.size() >= length) return digits_.substr(digits_.size() - length);
    // Puts back the zeros behind the point that digits_ doesn't hold: 5 with scale 3 gives 005.
    return std::string(length - digits_.size(), '0') + digits_;
}

Decimal Decimal::Absolute() const { return Decimal(false, digits_, scale_); }

// Negative decimals round to tens, hundreds and so on.
Decimal Decimal::Rounded(int decimals) const {
    if (decimals >= scale_) return *this;
    int dropped = scale_ - decimals;
    int kept = static_cast<int>(digits_.size()) - dropped;
    // Even the first digit lies below the place that decides, so the result is 0: 0.004 to one
    // decimal.
    if (kept < 0) return Decimal(false, "", std::max(decimals, 0));
    // The zero in front takes a carry and stops the loop below: 9.96 to one decimal keeps 099,
    // which the 6 raises to 100, so the result is 10.0.
    std::string digits = "0" + digits_.substr(0, static_cast<size_t>(kept));
    if (static_cast<size_t>(kept) < digits_.size() && digits_[static_cast<size_t>(kept)] >= '5') {
        size_t place = digits.size() - 1;
        for (; digits[place] == '9'; --place) digits[place] = '0';
        ++digits[place];
    }
    return Decimal(negative_, std::move(digits), decimals);
}

Decimal Decimal::TimesPowerOfTen(int n) const {
    if (IsZero()) return *this;
    Decimal result(negative_, digits_, scale_ - n);
    int wanted = std::max(scale_, 0);
    // Removes zeros only down to the scale the number had before: 150 by -2 is 150 with scale 2,
    // then 15 with scale 1, which is 1.5.
    while (result.scale_ > wanted && result.digits_.ends_with('0')) {
        result.digits_.pop_back();
        --result.scale_;
    }
    return result;
}

Decimal Decimal::WithoutTrailingZeros() const {
    if (IsZero()) return {};
    size_t length = digits_.find_last_not_of('0') + 1;
    // The scale shrinks with the digits, so the value stays: 1200 becomes 12 with scale -2.
    return Decimal(negative_, digits_.substr(0, length), scale_ - static_cast<int>(digits_.size() - length));
}

double Decimal::ToDouble() const {
    // Written without a point, so the locale's decimal mark can't disturb strtod.
    std::string text = fmt::format("{}{}e{}", negative_ ? "-" : "", IsZero() ? "0" : digits_, -scale_);
    return std::strtod(text.c_str(), nullptr);
}

std::string Decimal::ToText() const {
    std::string whole = WholeDigits();
    std::string fraction = FractionDigits();
    return fmt::format("{}{}{}{}", negative_ ? "-" : "", whole.empty() ? "0" : whole, fraction.empty() ? "" : ".",
                       fraction);
}
