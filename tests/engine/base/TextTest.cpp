/*
 * Checks conversion between UTF-8 and UTF-16, the walk over symbols, Base64 and hex colours.
 * Broken text is still converted, with U+FFFD in place of what can't be read, while Base64 and
 * colours are refused unless their form is exact.
 */
#include "engine/base/Text.h"

#include <gtest/gtest.h>

#include "engine/base/Base64.h"
#include "engine/base/Color.h"

TEST(Text, ConvertsBothWays) {
    std::string text = "aґ한🎄";
    EXPECT_EQ(ToUtf16(text), u"aґ한🎄");
    // Four symbols take five units, because the last lies above U+FFFF and needs a pair.
    EXPECT_EQ(ToUtf16(text).size(), 5);
    EXPECT_EQ(ToUtf8(u"aґ한🎄"), text);
    std::u32string symbols;
    std::vector<size_t> places;
    for (auto i = Symbols(text).begin(); i != Symbols(text).end(); ++i) {
        symbols += *i;
        places.push_back(i.Place());
    }
    EXPECT_EQ(symbols, U"aґ한🎄");
    // Places count bytes: the symbols are 1, 2, 3 and 4 bytes long and so begin at 0, 1, 3 and 6.
    EXPECT_EQ(places, (std::vector<size_t>{0, 1, 3, 6}));
    EXPECT_EQ(Symbols("").begin(), Symbols("").end());
}

TEST(Text, ReplacesWhatIsNoText) {
    const std::string bad = "\xEF\xBF\xBD";
    // D83C and DF84 form a pair only side by side in this order. Here a parts them and then they
    // are reversed, so each half is replaced.
    const char16_t halves[] = {0xD83C, u'a', 0xDF84, 0xD83C, 0};
    EXPECT_EQ(ToUtf8(halves), bad + "a" + bad + bad);
    struct {
        std::string_view bytes;
        std::u16string units;
    } const cases[] = {
        {"\xFFz", u"\uFFFDz"},                   // no beginning
        {"\xD2", u"\uFFFD"},                     // cut off
        {"\xD2z", u"\uFFFDz"},                   // the next symbol stays
        {"\xC0\xAF", u"\uFFFD\uFFFD"},           // "/" written too long
        {"\xED\xA0\xBC", u"\uFFFD\uFFFD\uFFFD"}  // half of a pair
    };
    for (const auto& c : cases) EXPECT_EQ(ToUtf16(c.bytes), c.units);
}

TEST(Base64, WritesAndReadsOnlyTheStandardForm) {
    struct {
        std::string bytes, text;
    } const cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {std::string("\xFF\xFE\0", 3), "//4A"}};
    for (const auto& c : cases) {
        EXPECT_EQ(EncodeBase64(c.bytes), c.text);
        EXPECT_EQ(DecodeBase64(c.text), c.bytes);
    }
    // Zh== has the right length and padding, but the last four bits of h are left over and aren't
    // zero as they are in Zg==.
    for (const char* text : {"Zg", "Zg=", "Z===", "Zh==", "Zm9v\n", "Zm 9", "Zm9v====", "=Zm9", "Zg==Zg=="})
        EXPECT_FALSE(DecodeBase64(text)) << text;
}

TEST(Color, ReadsHexOnly) {
    // Short digits are doubled: f0a stands for ff00aa, and aa is 170.
    EXPECT_EQ(Color::Parse("#f0a"), Color::FromBytes(255, 0, 170));
    EXPECT_EQ(Color::Parse("#FF00aa"), Color::FromBytes(255, 0, 170));
    EXPECT_EQ(Color::Parse("#01020304"), Color::FromBytes(1, 2, 3, 4));
    for (const char* text : {"", "#", "f0a", "#f0", "#f0g", "#-12345", "#ff00a", "#0x1234"})
        EXPECT_FALSE(Color::Parse(text)) << text;
}
