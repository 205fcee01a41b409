/*
 * Takes a written price apart into what stands before the number, its marks, its count of decimals
 * and what stands after, then writes another number in the same form. The value that comes with
 * the text decides whether the last mark belongs to the decimals or to the groups. A text without
 * digits is kept whole after the number, which then has two decimals and a point.
 */
#include "shop/store/PriceText.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "foundation/utils/Decimal.h"

namespace {

constexpr std::string_view kDigits = "0123456789";
constexpr int kMostDecimals = 3;
constexpr size_t kGroup = 3;

std::vector<std::string> MarksIn(std::string_view number) {
    std::vector<std::string> marks;
    for (size_t begin = number.find_first_not_of(kDigits); begin != std::string_view::npos;) {
        size_t end = number.find_first_of(kDigits, begin);
        marks.emplace_back(number.substr(begin, end - begin));
        begin = number.find_first_not_of(kDigits, end);
    }
    return marks;
}

// How many of the digits are a fraction: "1.500" is a thousand in one place and less than two in another.
int DecimalsOf(std::string_view number, double value) {
    double digits = 0;
    for (char letter : number)
        if (kDigits.find(letter) != std::string_view::npos) digits = digits * 10 + (letter - '0');
    // Tries each place for the decimal mark: the digits of "1.500" are 1500, so a value of 1500
    // gives 0 decimals and a value of 1.5 gives 3.
    int best = 0;
    auto distance = [&](int decimals) { return std::abs(digits / std::pow(10, decimals) - value); };
    for (int decimals = 1; decimals <= kMostDecimals; ++decimals)
        if (distance(decimals) < distance(best)) best = decimals;
    return best;
}

}  // namespace

PriceText::PriceText(std::string_view text, double value) {
    size_t begin = text.find_first_of(kDigits);
    if (begin == std::string_view::npos) {
        after_ = text;
        return;
    }
    size_t end = text.find_last_of(kDigits) + 1;
    before_ = text.substr(0, begin);
    after_ = text.substr(end);
    std::vector<std::string> marks = MarksIn(text.substr(begin, end - begin));
    decimals_ = marks.empty() ? 0 : DecimalsOf(text.substr(begin, end - begin), value);
    if (decimals_ > 0) {
        decimalMark_ = marks.back();
        marks.pop_back();
    }
    if (!marks.empty()) groupMark_ = marks.front();
}

std::string PriceText::Number(double other) const {
    Decimal rounded = Decimal::FromDouble(other).Rounded(decimals_);
    std::string whole = rounded.WholeDigits();
    if (whole.empty()) whole = "0";
    // Places count from the right and skip the mark just put in: "1234567" becomes "1234,567",
    // then "1,234,567". An empty mark changes nothing.
    for (size_t place = kGroup; place < whole.size(); place += kGroup + groupMark_.size())
        whole.insert(whole.size() - place, groupMark_);
    if (decimals_ == 0) return whole;
    std::string fraction = rounded.FractionDigits();
    fraction.resize(static_cast<size_t>(decimals_), '0');
    return whole + decimalMark_ + fraction;
}

std::string PriceText::Replace(double other) const { return before_ + Number(other) + after_; }
