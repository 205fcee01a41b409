/*
 * Answers both questions from the two neighbouring symbols alone, by tests in a fixed order where
 * the first that applies decides. The phrase test begins with the line test, so a phrase ends only
 * where a line may end as well. The layout relies on this when it puts the one list of breaks in
 * place of the other.
 */
#include "engine/text/LineBreaks.h"

#include <string_view>

namespace {

constexpr std::u32string_view kNeverFirst =
    U"!%),.:;?]}¢°’”‰℃、。々〉》」』】〕〗〙〛〜゛゜ゝゞ・ーヽヾ！％），．：；？］｝｡｣､･ｰ"
    U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ…‥";
constexpr std::u32string_view kNeverLast = U"$([{£¥‘“〈《「『【〔〖〘〚＄（［｛｢￥";

constexpr std::u32string_view kEndsPhrase = U"、。！？」』）…を";
constexpr std::u32string_view kBeginsWord = U"おご";  // as in お知らせ

bool Contains(std::u32string_view list, char32_t symbol) { return list.find(symbol) != std::u32string_view::npos; }

// Kana, Chinese characters and their punctuation.
bool IsIdeograph(char32_t s) {
    return (s >= 0x2E80 && s <= 0x312F) || (s >= 0x3190 && s <= 0xA4CF) || (s >= 0xF900 && s <= 0xFAFF) ||
           (s >= 0xFF00 && s <= 0xFF9F) || (s >= 0x20000 && s <= 0x3FFFF);
}

bool IsHiragana(char32_t s) { return s >= 0x3041 && s <= 0x309F; }

bool IsGlue(char32_t s) { return s == 0xA0 || s == 0x202F || s == 0x2060 || s == 0xFEFF; }

bool IsHyphen(char32_t s) { return s == '-' || s == 0x2010 || s == 0x2013 || s == 0x2014; }

bool IsDigit(char32_t s) { return s >= '0' && s <= '9'; }

}  // namespace

bool IsBlank(char32_t symbol) { return symbol == ' ' || symbol == '\t' || symbol == 0x3000 || symbol == 0x200B; }

bool MayBreakBetween(char32_t left, char32_t right) {
    if (IsBlank(right) || IsGlue(left) || IsGlue(right)) return false;
    if (IsBlank(left)) return true;
    // A digit behind the hyphen holds on to it, so "-5" and "1-2" stay whole.
    if (IsHyphen(left)) return !IsDigit(right) && !IsHyphen(right) && !Contains(kNeverFirst, right);
    if (!IsIdeograph(left) && !IsIdeograph(right)) return false;
    return !Contains(kNeverFirst, right) && !Contains(kNeverLast, left);
}

bool PhraseEndsBetween(char32_t left, char32_t right) {
    if (!MayBreakBetween(left, right)) return false;
    if (IsBlank(left) || (!IsIdeograph(left) && !IsIdeograph(right))) return true;
    if (left == U'：') return !IsDigit(right);
    // を ends a phrase even before more hiragana, other hiragana only before something else: "は本"
    // may part, "お知" may not.
    return Contains(kEndsPhrase, left) || (IsHiragana(left) && !IsHiragana(right) && !Contains(kBeginsWord, left));
}
