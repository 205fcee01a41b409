/*
 * Takes UTF-8 text apart into symbols and changes or compares them one by one. The wide-character
 * functions all get one shared locale, made on first use, so the locale set for the process plays
 * no part. Comparing builds on the case change: both words are lowered first, and their own
 * spelling counts only when the lowered ones are equal.
 */
#include "foundation/utils/LetterCase.h"

#include <locale.h>
#include <wctype.h>

#include <tuple>

#include "engine/base/Text.h"

namespace {

locale_t LetterLocale() {
    static const locale_t letters = [] {
        locale_t unicode = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
        return unicode ? unicode : newlocale(LC_CTYPE_MASK, "C", nullptr);
    }();
    return letters;
}

char32_t LowerSymbol(char32_t symbol) {
    return static_cast<char32_t>(towlower_l(static_cast<wint_t>(symbol), LetterLocale()));
}

char32_t UpperSymbol(char32_t symbol) {
    return static_cast<char32_t>(towupper_l(static_cast<wint_t>(symbol), LetterLocale()));
}

// Tuples compare from the left, so the class decides before the code: '_' (0) comes before '7'
// (1), and that before 'a' (2).
std::tuple<int, char32_t> WordRank(char32_t symbol) {
    bool isLetter = iswalpha_l(static_cast<wint_t>(symbol), LetterLocale());
    return {isLetter ? 2 : symbol >= '0' && symbol <= '9' ? 1 : 0, symbol};
}

}  // namespace

std::string ToLowerCase(std::string_view text) { return ToUtf8(ToSymbols(text, true)); }

std::string ToUpperCase(std::string_view text) {
    std::string upper;
    for (char32_t symbol : Symbols(text)) AppendSymbol(upper, UpperSymbol(symbol));
    return upper;
}

std::u32string ToSymbols(std::string_view text, bool isLowerCase) {
    std::u32string symbols;
    for (char32_t symbol : Symbols(text)) symbols += isLowerCase ? LowerSymbol(symbol) : symbol;
    return symbols;
}

bool IsWhiteSpace(char32_t symbol) {
    // iswspace may leave out unbroken blanks such as 0xA0, so these are named.
    return symbol == 0x85 || symbol == 0xA0 || (symbol >= '\t' && symbol <= '\r') || symbol == 0x2007 ||
           symbol == 0x202F || iswspace_l(static_cast<wint_t>(symbol), LetterLocale());
}

int CompareWords(std::string_view a, std::string_view b) {
    std::u32string lowerA = ToSymbols(a, true);
    std::u32string lowerB = ToSymbols(b, true);
    for (size_t i = 0; i < lowerA.size() && i < lowerB.size(); ++i)
        if (lowerA[i] != lowerB[i]) return WordRank(lowerA[i]) < WordRank(lowerB[i]) ? -1 : 1;
    if (lowerA.size() != lowerB.size()) return lowerA.size() < lowerB.size() ? -1 : 1;
    // With a = "Word" and b = "word" this is positive, so "word" comes first. Callers can rely on
    // the sign, not on the size.
    return b.compare(a);  // the same word: upper case has the lower codes
}
