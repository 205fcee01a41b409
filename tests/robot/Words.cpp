/*
 * Cuts one command line into words from the front. The unread part is a view that gets shorter as
 * words are taken, so the line must outlive the object, while what is handed out is a copy.
 * Numbers go through the same word reader, and missing, malformed or surplus input ends in an
 * Error.
 */
#include "robot/Words.h"

#include <charconv>
#include <cmath>
#include <utility>

#include "engine/base/Error.h"

namespace {

std::string_view WithoutBlanks(std::string_view text) {
    size_t first = text.find_first_not_of(" \t\r");
    return first == std::string_view::npos ? std::string_view()
                                           : text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

}  // namespace

bool Words::More() const { return !WithoutBlanks(rest_).empty(); }

std::string Words::Next(const char* what) {
    rest_ = WithoutBlanks(rest_);
    if (rest_.empty()) throw Error(std::string("The command needs ") + what + ".");
    std::string_view word = rest_.substr(0, rest_.find_first_of(" \t"));
    rest_.remove_prefix(word.size());
    return std::string(word);
}

std::string Words::Rest(const char* what) {
    if (!More()) throw Error(std::string("The command needs ") + what + ".");
    // Leaves nothing behind, so End passes after it.
    return std::string(WithoutBlanks(std::exchange(rest_, {})));
}

double Words::Number(const char* what) {
    std::string word = Next(what);
    double number = 0;
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    // from_chars stops at the first character that doesn't fit and also takes inf and nan, so "5x"
    // fails by its end and "inf" by isfinite.
    if (error != std::errc() || end != word.data() + word.size() || !std::isfinite(number))
        throw Error("\"" + word + "\" is no number; the command needs " + what + ".");
    return number;
}

int Words::Whole(const char* what) {
    double number = Number(what);
    // The bound keeps the cast within int; 2.0 and 1e3 pass, 2.5 doesn't.
    if (number != std::floor(number) || std::abs(number) > 1e9)
        throw Error(std::string("Not a whole number: ") + what + ".");
    return static_cast<int>(number);
}

void Words::End() const {
    if (More()) throw Error("Too much: \"" + std::string(WithoutBlanks(rest_)) + "\".");
}
