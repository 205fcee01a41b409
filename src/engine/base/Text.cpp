/*
 * Converts between UTF-8, UTF-16 and single code points. NextSymbol decodes and AppendSymbol
 * encodes one symbol, and the whole-text functions loop over these two, so both directions replace
 * invalid input by the same rule.
 */
#include "engine/base/Text.h"

namespace {

constexpr char32_t kUnreadable = 0xFFFD;

bool IsHighHalf(char32_t unit) { return unit >= 0xD800 && unit < 0xDC00; }
bool IsLowHalf(char32_t unit) { return unit >= 0xDC00 && unit < 0xE000; }
bool IsSymbol(char32_t symbol) { return symbol < 0x110000 && !IsHighHalf(symbol) && !IsLowHalf(symbol); }

}  // namespace

char32_t NextSymbol(std::string_view text, size_t& place) {
    auto first = static_cast<unsigned char>(text[place++]);
    if (first < 0x80) return first;
    // `place` is already one byte further and moves on only after success. A broken sequence thus
    // costs one byte, and decoding resumes at the next.
    int followers = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    if (first < 0xC2 || first > 0xF4) return kUnreadable;
    // Keeps the payload bits of the first byte: 5, 4 or 3 of them. E2 82 AC gives 2, then 0x82,
    // then 0x20AC.
    char32_t symbol = first & (0x3F >> followers);
    size_t next = place;
    for (int i = 0; i < followers; ++i, ++next) {
        if (next == text.size() || (text[next] & 0xC0) != 0x80) return kUnreadable;
        symbol = symbol << 6 | (text[next] & 0x3F);
    }
    constexpr char32_t kShortest[] = {0, 0x80, 0x800, 0x10000};
    // Refuses symbols written with more bytes than needed, such as E0 80 80 for 0, as well as
    // surrogates and values above 0x10FFFF.
    if (symbol < kShortest[followers] || !IsSymbol(symbol)) return kUnreadable;
    place = next;
    return symbol;
}

void AppendSymbol(std::string& text, char32_t symbol) {
    if (!IsSymbol(symbol)) symbol = kUnreadable;
    auto follower = [&](int shift) { text += static_cast<char>(0x80 | (symbol >> shift & 0x3F)); };
    if (symbol < 0x80) {
        text += static_cast<char>(symbol);
    } else if (symbol < 0x800) {
        text += static_cast<char>(0xC0 | symbol >> 6);
        follower(0);
    } else if (symbol < 0x10000) {
        text += static_cast<char>(0xE0 | symbol >> 12);
        follower(6);
        follower(0);
    } else {
        text += static_cast<char>(0xF0 | symbol >> 18);
        follower(12);
        follower(6);
        follower(0);
    }
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    units.reserve(text.size());
    for (char32_t symbol : Symbols(text)) {
        if (symbol < 0x10000) {
            units += static_cast<char16_t>(symbol);
        } else {
            units += static_cast<char16_t>(0xD800 + ((symbol - 0x10000) >> 10));
            // Subtracting 0x10000 wouldn't alter the low ten bits, so it is left out here. 0x1F600
            // becomes D83D DE00.
            units += static_cast<char16_t>(0xDC00 + (symbol & 0x3FF));
        }
    }
    return units;
}

std::string ToUtf8(std::u16string_view text) {
    std::string bytes;
    bytes.reserve(text.size());
    for (size_t i = 0; i < text.size(); ++i) {
        char32_t symbol = text[i];
        // A half without its partner falls through as it is, and AppendSymbol replaces it.
        if (IsHighHalf(symbol) && i + 1 < text.size() && IsLowHalf(text[i + 1]))
            symbol = 0x10000 + ((symbol - 0xD800) << 10) + (text[++i] - 0xDC00);
        AppendSymbol(bytes, symbol);
    }
    return bytes;
}

std::string ToUtf8(std::u32string_view text) {
    std::string bytes;
    for (char32_t symbol : text) AppendSymbol(bytes, symbol);
    return bytes;
}
