/*
 * Writes a decimal number by a pattern in three steps. The pattern is split at its semicolons, the
 * fitting section is read into a list of parts with counts of its places, and the number, scaled
 * and rounded by those counts, is poured into the parts from left to right. The reader and the
 * writer depend on each other: the count of whole places must equal the digit parts in front of
 * the point. The sign is settled at the very end, outside the section.
 */
#include "foundation/utils/NumberPattern.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>
#include <string>
#include <vector>

#include "foundation/utils/Culture.h"
#include "foundation/utils/Decimal.h"

namespace {

// A pattern taken apart: digits and the point stay as they are, everything else is text.
struct NumberPatternPart {
    // Text carries what is to be written and Exponent its own small pattern; for Digit and Point
    // the text stays empty.
    enum Kind { Text, Digit, Point, Exponent } kind;
    std::string text;
};

// For example, "#,#00.0#" gives 4 whole places with a minimum of 2, 2 decimals with a minimum of
// 1, and grouping.
struct NumberPatternSection {
    std::vector<NumberPatternPart> parts;
    int wholePlaces = 0;
    int wholeMinimum = 0;
    int decimals = 0;
    int decimalsMinimum = 0;
    int powerOfTen = 0;  // by %, ‰ and commas behind the last digit
    bool isGrouped = false;
    bool hasExponent = false;
};

// Semicolons in quotes or right behind a backslash don't divide. The result has at least one
// section, which may be empty.
std::vector<std::string_view> SplitNumberPattern(std::string_view pattern) {
    std::vector<std::string_view> sections;
    size_t start = 0;
    char quote = 0;
    for (size_t i = 0; i < pattern.size(); ++i) {
        char c = pattern[i];
        if (c == '\\') {
            ++i;
        } else if (quote) {
            if (c == quote) quote = 0;
        } else if (c == '\'' || c == '"') {
            quote = c;
        } else if (c == ';') {
            sections.push_back(pattern.substr(start, i - start));
            start = i + 1;
        }
    }
    sections.push_back(pattern.substr(std::min(start, pattern.size())));
    return sections;
}

class NumberPatternReader {
public:
    explicit NumberPatternReader(std::string_view text) : text_(text) {}

    NumberPatternSection Read() {
        while (place_ < text_.size()) ReadOne();
        // Commas still counted here had no digit behind them, and each divides by a thousand:
        // "0,," writes 12000000 as "12".
        section_.powerOfTen -= 3 * commas_;
        // The section is moved out, so a reader is good for one Read.
        return std::move(section_);
    }

private:
    void ReadOne() {
        char c = text_[place_++];
        if (c == '0' || c == '#') {
            ReadDigit(c);
        } else if (c == '.') {
            if (!hasPoint_) section_.parts.push_back({NumberPatternPart::Point, ""});
            hasPoint_ = true;
        } else if (c == ',') {
            // A comma before the first digit or behind the point has no effect and isn't written.
            if (section_.wholePlaces > 0 && !hasPoint_) ++commas_;
        } else if (c == '%') {
            section_.powerOfTen += 2;
            Add("%");
        } else if (text_.substr(place_ - 1).starts_with("‰")) {
            section_.powerOfTen += 3;
            Add("‰");
            // The sign ‰ has three bytes in UTF-8, and the first is already behind place_.
            place_ += 2;
        } else if (c == '\'' || c == '"') {
            // A quote that isn't closed takes the rest of the pattern. place_ then ends up one
            // beyond the text, which the loop in Read allows for.
            size_t end = std::min(text_.find(c, place_), text_.size());
            Add(text_.substr(place_, end - place_));
            place_ = end + 1;
        } else if (c == '\\') {
            if (place_ < text_.size()) Add(text_.substr(place_++, 1));
        } else if ((c == 'E' || c == 'e') && ReadExponent(c)) {
            section_.hasExponent = true;
        } else {
            // Symbols of several bytes come through here byte by byte; as the order is kept, they
            // are whole again in the result.
            Add({&c, 1});
        }
    }

    void ReadDigit(char c) {
        section_.parts.push_back({NumberPatternPart::Digit, ""});
        if (hasPoint_) {
            ++section_.decimals;
            // The place of the last 0 counts, so a # before it is filled up as well: "0.#0" has a
            // minimum of 2.
            if (c == '0') section_.decimalsMinimum = section_.decimals;
            return;
        }
        // Commas between two digits ask for groups; only those behind the last one scale.
        if (commas_ > 0) section_.isGrouped = true;
        commas_ = 0;
        ++section_.wholePlaces;
        // From the first 0 on, a # counts like a 0: "0##" writes 7 as "007".
        if (c == '0' || section_.wholeMinimum > 0) ++section_.wholeMinimum;
    }

    // Without a zero behind the letter and its sign nothing is consumed, and the caller writes the
    // letter as plain text.
    bool ReadExponent(char letter) {
        size_t zeros = place_;
        if (zeros < text_.size() && (text_[zeros] == '+' || text_[zeros] == '-')) ++zeros;
        size_t end = std::min(text_.find_first_not_of('0', zeros), text_.size());
        if (end == zeros) return false;
        // A missing plus is noted as a minus, so the part has a letter, one sign and then the
        // zeros: "E0" becomes "E-0". WriteExponent counts on this layout.
        std::string text{letter, text_[place_] == '+' ? '+' : '-'};
        section_.parts.push_back({NumberPatternPart::Exponent, text + std::string(end - zeros, '0')});
        place_ = end;
        return true;
    }

    void Add(std::string_view text) { section_.parts.push_back({NumberPatternPart::Text, std::string(text)}); }

    std::string_view text_;
    size_t place_ = 0;
    bool hasPoint_ = false;
    int commas_ = 0;
    NumberPatternSection section_;
};

std::string WholeDigitsFor(const NumberPatternSection& section, const Decimal& number) {
    std::string digits = number.WholeDigits();
    auto minimum = static_cast<size_t>(section.wholeMinimum);
    if (digits.size() < minimum) digits.insert(0, minimum - digits.size(), '0');
    return digits;
}

std::string FractionDigitsFor(const NumberPatternSection& section, const Decimal& number) {
    std::string digits = number.FractionDigits();
    // Fills up to the full count of decimals; the loop then takes zeros away down to the minimum.
    // With "0.0##", 2.5 goes from "5" to "500" and back to "5".
    digits.resize(static_cast<size_t>(section.decimals), '0');
    while (digits.size() > static_cast<size_t>(section.decimalsMinimum) && digits.ends_with('0')) digits.pop_back();
    return digits;
}

// By a pattern such as "E+00": the plus is written only when it stands there.
std::string WriteExponent(std::string_view pattern, int exponent) {
    std::string_view sign = exponent < 0 ? "-" : pattern[1] == '+' ? "+" : "";
    // The width is the number of zeros, without letter and sign: "E+00" writes 5 as "E+05".
    return fmt::format("{}{}{:0{}}", pattern[0], sign, std::abs(exponent), pattern.size() - 2);
}

// Expects a number already scaled, and rounded unless the section has an exponent. It writes no
// minus for the number itself.
std::string WriteSection(const NumberPatternSection& section, Decimal number, const Culture& culture) {
    int exponent = 0;
    if (section.hasExponent && !number.IsZero()) {
        // Chosen so that the digits fill the whole places: "00.0E+0" with 1234 gives the exponent
        // 2, then 12.34, and "12.3E+2". Zero keeps the exponent 0.
        exponent = number.Magnitude() + 1 - section.wholePlaces;
        number = number.TimesPowerOfTen(-exponent).Rounded(section.decimals);
    }
    std::string whole = WholeDigitsFor(section, number);
    std::string fraction = FractionDigitsFor(section, number);
    std::string text;
    size_t written = 0;
    // Writes the whole digits down to those that the places still to come hold.
    auto writeWhole = [&](size_t placesLeft) {
        // The first place also takes the digits for which the pattern has no place. With "#,##0"
        // and 1234567 it writes "1,234,", and the other three places write one digit each. A
        // number with fewer digits than places writes nothing until its own places come.
        for (; written < whole.size() && whole.size() - written > placesLeft; ++written) {
            text += whole[written];
            size_t left = whole.size() - written - 1;
            if (section.isGrouped && left > 0 && left % 3 == 0) text += culture.groupSeparator;
        }
    };
    size_t wholePlaces = static_cast<size_t>(section.wholePlaces);
    size_t decimal = 0;
    bool isBehindPoint = false;
    for (const NumberPatternPart& part : section.parts) {
        switch (part.kind) {
            case NumberPatternPart::Text:
                text += part.text;
                break;
            case NumberPatternPart::Digit:
                if (!isBehindPoint)
                    writeWhole(--wholePlaces);
                else if (decimal < fraction.size())
                    text += fraction[decimal++];
                break;
            case NumberPatternPart::Point:
                // Needed for patterns without a whole place: ".00" writes 12.5 as "12.50".
                writeWhole(0);
                isBehindPoint = true;
                // Without decimals left the point goes, too: "0.##" writes 3 as "3".
                if (!fraction.empty()) text += culture.decimalPoint;
                break;
            case NumberPatternPart::Exponent:
                text += WriteExponent(part.text, exponent);
                break;
        }
    }
    return text;
}

}  // namespace

std::string WriteByPattern(const Decimal& number, std::string_view pattern, const Culture& culture) {
    std::vector<std::string_view> sections = SplitNumberPattern(pattern);
    // A negative pattern brings its own sign: "0;(0)" writes -5 as "(5)". When it is empty, the
    // first one serves with a minus in front.
    bool hasNegative = number.IsNegative() && sections.size() > 1 && !sections[1].empty();
    NumberPatternSection section = NumberPatternReader(sections[hasNegative ? 1 : 0]).Read();
    // Scaling comes before rounding, as the decimals count for the number that is shown: "0%"
    // turns 0.256 into 25.6 and then "26%". With an exponent, WriteSection rounds once the digits
    // are shifted.
    Decimal shown = number.TimesPowerOfTen(section.powerOfTen);
    if (!section.hasExponent) shown = shown.Rounded(section.decimals);
    // Asked after rounding, so small numbers count as zero: "0.0;-0.0;nil" writes 0.001 as "nil".
    if (shown.IsZero() && sections.size() > 2 && !sections[2].empty())
        return WriteSection(NumberPatternReader(sections[2]).Read(), shown, culture);
    return (shown.IsNegative() && !hasNegative ? "-" : "") + WriteSection(section, shown.Absolute(), culture);
}
