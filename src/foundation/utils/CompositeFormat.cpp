/*
 * Fills numbered places in a text in one pass from left to right. Read copies plain characters and
 * hands each place to ReadItem, which parses index, width and format, asks the formatter for the
 * text and pads it. All of them move the same position forward, and the first failure gives up the
 * whole result. FormatList is FormatItems with the culture's own formatting.
 */
#include "foundation/utils/CompositeFormat.h"

#include <algorithm>
#include <charconv>
#include <cstdlib>

#include "foundation/utils/LetterCase.h"

namespace {

constexpr int kWidestItem = 1'000'000;

// Keeps views and a reference to the formatter, so it must not outlive the call. It serves for one
// Read, which moves the result out.
class CompositeFormatReader {
public:
    CompositeFormatReader(std::string_view text, std::span<const PlainValue> values, const ItemFormatter& formatter)
        : text_(text), values_(values), formatter_(formatter) {}

    std::optional<std::string> Read() {
        while (place_ < text_.size()) {
            char c = text_[place_++];
            if (c != '{' && c != '}') {
                result_ += c;
            } else if (Skip(c)) {
                result_ += c;
            } else if (c == '}' || !ReadItem()) {
                return {};
            }
        }
        return std::move(result_);
    }

private:
    bool ReadItem() {
        std::optional<int> index = ReadNumber();
        if (!index || *index < 0 || static_cast<size_t>(*index) >= values_.size()) return false;
        int width = 0;
        if (Skip(',')) {
            SkipBlanks();
            std::optional<int> number = ReadNumber();
            if (!number || std::abs(*number) > kWidestItem) return false;
            width = *number;
        }
        std::string_view format;
        if (Skip(':')) {
            // The format ends at the next brace of either kind, so it can't contain one. When
            // there is none it runs to the end of the text, and the missing '}' is then refused.
            format = text_.substr(place_, text_.find_first_of("{}", place_) - place_);
            place_ += format.size();
        }
        if (!Skip('}')) return false;
        std::optional<std::string> text = formatter_(values_[static_cast<size_t>(*index)], format);
        if (text) Append(*text, width);
        return text.has_value();
    }

    // Takes a minus sign but no plus and no blanks in front; blanks behind are skipped. A number
    // too large for an int gives none.
    std::optional<int> ReadNumber() {
        int number = 0;
        auto [end, error] = std::from_chars(text_.data() + place_, text_.data() + text_.size(), number);
        if (error != std::errc()) return {};
        place_ = static_cast<size_t>(end - text_.data());
        SkipBlanks();
        return number;
    }

    void Append(const std::string& text, int width) {
        // Width counts symbols, not bytes. "ab" gets three blanks in front for 5 and behind for
        // -5; a longer text is never cut.
        int length = static_cast<int>(ToSymbols(text, false).size());
        size_t blanks = static_cast<size_t>(std::max(std::abs(width) - length, 0));
        if (width > 0) result_.append(blanks, ' ');
        result_ += text;
        if (width < 0) result_.append(blanks, ' ');
    }

    void SkipBlanks() {
        while (Skip(' ')) {
        }
    }
    bool Skip(char c) {
        bool isThere = place_ < text_.size() && text_[place_] == c;
        if (isThere) ++place_;
        return isThere;
    }

    std::string_view text_;
    std::span<const PlainValue> values_;
    const ItemFormatter& formatter_;
    size_t place_ = 0;
    std::string result_;
};

}  // namespace

std::optional<std::string> FormatList(const Culture& culture, std::string_view format,
                                      std::span<const PlainValue> values) {
    return FormatItems(format, values, [&](const PlainValue& value, std::string_view itemFormat) {
        return value.ToText(itemFormat, culture);
    });
}

std::optional<std::string> FormatItems(std::string_view format, std::span<const PlainValue> values,
                                       const ItemFormatter& formatter) {
    return CompositeFormatReader(format, values, formatter).Read();
}
