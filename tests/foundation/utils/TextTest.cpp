#include <gtest/gtest.h>

#include "engine/base/Base64.h"
#include "engine/base/Error.h"
#include "foundation/utils/AlphanumericComparer.h"
#include "foundation/utils/StringParseHelper.h"
#include "foundation/utils/StringUtil.h"
#include "foundation/utils/TextUtils.h"

namespace {

using Alignment = StringUtil::Alignment;

// The record of any bytes behind a length of our choice.
std::string Record(uint32_t length, const std::string& packed) {
    std::string bytes;
    for (int i = 0; i < 4; ++i) bytes += static_cast<char>(length >> 8 * i & 0xFF);
    return EncodeBase64(bytes + packed);
}

std::string GzipOf(const std::string& text) { return DecodeBase64(TextUtils::CompressString(text))->substr(4); }

TEST(CompressedText, ComesBackUnchanged) {
    std::string longText;
    for (unsigned i = 0; i < 50000; ++i) longText += static_cast<char>('a' + i * i / 7 % 26);
    for (const std::string& text : {std::string(), std::string("é"), std::string("{\"Grid\":\"雪の結晶\"}"), longText})
        EXPECT_EQ(TextUtils::DecompressString(TextUtils::CompressString(text)), text);
    std::string record = TextUtils::CompressString("é");
    EXPECT_EQ(DecodeBase64(record)->substr(0, 4), std::string("\2\0\0\0", 4)) << "the length counts bytes";
    EXPECT_EQ(TextUtils::DecompressString(record.insert(5, "\r\n \t")), "é");
}

TEST(CompressedText, LengthDecidesHowMuchIsRead) {
    std::string packed = GzipOf("aé");
    EXPECT_EQ(TextUtils::DecompressString(Record(5, packed)), std::string("aé\0\0", 5));
    EXPECT_EQ(TextUtils::DecompressString(Record(2, packed)), "a\uFFFD");
    EXPECT_EQ(TextUtils::DecompressString(Record(3, packed + "rest")), "aé");
    EXPECT_EQ(TextUtils::DecompressString(Record(0, "rest")), "");
}

TEST(CompressedText, RefusesDamagedRecords) {
    std::string packed = GzipOf("some text that is long enough to be cut");
    EXPECT_EQ(TextUtils::DecompressString("not Base64!"), std::nullopt);
    EXPECT_EQ(TextUtils::DecompressString(""), std::nullopt);
    EXPECT_EQ(TextUtils::DecompressString(EncodeBase64("abc")), std::nullopt);
    EXPECT_EQ(TextUtils::DecompressString(Record(0xFFFFFFFF, packed)), std::nullopt) << "a negative length";
    EXPECT_EQ(TextUtils::DecompressString(Record(0x7FFFFFFF, packed)), std::nullopt) << "more than it can hold";
    EXPECT_EQ(TextUtils::DecompressString(Record(20, "this is no gzip stream")), std::nullopt);
    EXPECT_EQ(TextUtils::DecompressString(Record(39, packed.substr(0, packed.size() / 2))), std::nullopt);
}

TEST(StringUtil, ComparesTextsThatMayBeNone) {
    EXPECT_TRUE(StringUtil::Equals("ÄB", "äb"));
    EXPECT_FALSE(StringUtil::Equals("A", "a", false));
    EXPECT_FALSE(StringUtil::Equals(std::nullopt, ""));
    EXPECT_TRUE(StringUtil::Equals("b", {"a", "b"}));
    EXPECT_TRUE(StringUtil::Equals("", std::vector<StringUtil::Text>()));
    EXPECT_TRUE(StringUtil::IsNullOrWhitespace(" \t\u00A0\u3000"));
    EXPECT_TRUE(StringUtil::Contains("Hello World", true, {"x", "WORLD"}));
    EXPECT_TRUE(StringUtil::Contains("", true, std::nullopt));
    EXPECT_FALSE(StringUtil::Contains("a", true, std::nullopt));
    EXPECT_EQ(StringUtil::ToUpper("жук é"), "ЖУК É");
    EXPECT_EQ(StringUtil::Trim(" \n a b "), "a b");
    EXPECT_EQ(StringUtil::Trim(" "), "");
    EXPECT_EQ(StringUtil::ToInt(" -12 "), -12);
    EXPECT_EQ(StringUtil::ToInt("99999999999"), 0);
}

TEST(StringUtil, SplitsAndFits) {
    using Parts = std::vector<StringUtil::OwnText>;
    EXPECT_EQ(StringUtil::SplitFixedLength("a,b", ",", 3), (Parts{"a", "b", std::nullopt}));
    EXPECT_EQ(StringUtil::SplitFixedLength("a;b,c,d", {',', ';'}, 2), (Parts{"a", "b"}));
    EXPECT_EQ(StringUtil::SplitFixedLength(std::nullopt, ",", 1), Parts{std::nullopt});
    EXPECT_EQ(StringUtil::Split("a--b--", "--"), (std::vector<std::string>{"a", "b", ""}));

    EXPECT_EQ(StringUtil::PadWithChar("ab", 7, Alignment::Center, '*'), "**ab***");
    EXPECT_EQ(StringUtil::PadWithChar("ab", 1, Alignment::Center, '*'), "ab");
    EXPECT_EQ(StringUtil::PadWithChar("ab", 4, "r", '*'), "**ab");
    EXPECT_EQ(StringUtil::PadWithChar("ab", 4, "x", '*'), std::nullopt);
    EXPECT_EQ(StringUtil::EnsureLength("äbcdef", 3, true, Alignment::Right), "äbc");
    EXPECT_EQ(StringUtil::EnsureNotStartWith("ÄäX", "ä", true), "äX");
    EXPECT_EQ(StringUtil::EnsureNotEndsWith("fileS.TXT", ".txt"), "fileS.TXT");
    EXPECT_EQ(StringUtil::EnsureNotEndsWith("fileS.TXT", ".txt", true), "fileS");
}

TEST(StringUtil, FormatsWithTheExtendedSyntax) {
    struct Case {
        const char* format;
        PlainValue value;
        const char* expected;
    };
    for (const Case& c : std::vector<Case>{
             {"int:N0??", "", ""},
             {"int:N0", "12345", "12,345"},
             {"INT:N0", "not a number", ""},
             {"p2:0.00", 150, "1.50"},
             {"p-1:", "2.5", "25"},
             {"num?:N1", " ", ""},
             {"date:yyyy/MM/dd", "3/5/2021", "2021/03/05"},
             {"time:hh\\:mm", "14:30", "14:30"},
             {"ascii:", "A", "65"},
             {"char:", "été", "é"},
             {"bool:yes;no", "True", "yes"},
             {"yes;no", true, "yes"},
             {"yes;no", false, "no"},
             {">5", "ab", "   ab"},
             {"<1", "ab", "a"},
             {"^5", "ab", " ab  "},
             {">99999999999", "ab", ""},
             {"anything", "ab", "ab"},
             {"-?mm\\:ss", TimeSpan(0, -1, -30), "-01:30"},
             {"-?mm\\:ss", TimeSpan(0, 1, 30), "01:30"},
             {"HH:mm", Date(2021, 3, 5, 16, 7), "16:07"},
             {"Q", 5, ""},
             {"N0", std::nullopt, ""},
         })
        EXPECT_EQ(StringUtil::FormatValue(c.value, c.format), c.expected) << c.format;
    EXPECT_EQ(StringUtil::Format("{1:N0} {0}", "a", 1000), "1,000 a");
    EXPECT_THROW(StringUtil::Format("{1}", 1), Error);
}

TEST(StringUtil, HashesTexts) {
    EXPECT_EQ(StringUtil::Md5Sum(""), "D4-1D-8C-D9-8F-00-B2-04-E9-80-09-98-EC-F8-42-7E");
    EXPECT_EQ(StringUtil::Md5Sum("é"), StringUtil::Md5Sum("?"));
    EXPECT_EQ(StringUtil::Md5SumInt("NullReference at Start"), 2122112763);
    EXPECT_EQ(StringUtil::ToParseDateFormat(Date(2021, 3, 5, 14, 7, 9, 250)).dump(),
              R"({"__type":"Date","iso":"2021-03-05T14:07:09.250Z"})");
}

TEST(TextUtils, WritesCountersAndTimers) {
    EXPECT_EQ(TextUtils::Format(-12500), "-12500");
    EXPECT_EQ(TextUtils::FormatWithSpacing(1234567), "1 234 567");
    EXPECT_EQ(TextUtils::FormatWithSpacing(-1234567, true), "-1\u00A0234\u00A0567");
    EXPECT_EQ(TextUtils::FormatDiamonds(9999), "9999");
    EXPECT_EQ(TextUtils::FormatDiamonds(10000), "10\u00A0000");
    EXPECT_EQ(TextUtils::Shorten("äbcdef", 3), "äbc...");
    EXPECT_EQ(TextUtils::Shorten("äbc", 3), "äbc");
    EXPECT_EQ(TextUtils::Shorten("abc", -1), "...");
    EXPECT_EQ(TextUtils::Parse2Int("x", 2, 9), 2);
    EXPECT_EQ(TextUtils::Parse2Float("1,234.5", 0, 2000), 1234.5f);
    EXPECT_EQ(TextUtils::FindValue({"a", "b"}, "b"), 1);
    EXPECT_EQ(TextUtils::FindValue({"a", "b"}, "c"), 0);

    EXPECT_EQ(TextUtils::ToTime(TimeSpan(1, 5, 3), "days", 1), "1:05:03");
    EXPECT_EQ(TextUtils::ToTime(TimeSpan(0, 0, 5, 3, 999), "days", 1), "05:03");
    EXPECT_EQ(TextUtils::ToTime(TimeSpan(30, 0, 0), "days", 2), "30:00:00");
    EXPECT_EQ(TextUtils::ToTime(TimeSpan(80, 0, 0), "days", 1), "3 days");
    EXPECT_EQ(TextUtils::ToTime(TimeSpan(-1, 0, 0), "days", 1), "00:00");
}

TEST(AlphanumericComparer, SortsNumbersByValue) {
    std::vector<std::string> sorted{"",  "1", "a",   "a1",  "a01", "a2", "a10", "a99999999999", "a100000000000",
                                    "b", "B", "x5y", "x05y"};
    for (size_t i = 0; i + 1 < sorted.size(); ++i) {
        EXPECT_LT(AlphanumericComparer::Compare(sorted[i], sorted[i + 1]), 0) << sorted[i] << " " << sorted[i + 1];
        EXPECT_GT(AlphanumericComparer::Compare(sorted[i + 1], sorted[i]), 0) << sorted[i + 1] << " " << sorted[i];
    }
    EXPECT_EQ(AlphanumericComparer::Compare("a", std::nullopt), 0);
}

TEST(StringParseHelper, CarriesTextsAsBytes) {
    EXPECT_EQ(StringParseHelper::StringToByteArray("aЖ"), (std::vector<uint8_t>{0x61, 0, 0x16, 0x04}));
    std::string name = "Łucja 😀";
    EXPECT_EQ(StringParseHelper::JTokenWithByteArrayToString(Json(StringParseHelper::StringToByteArray(name))), name);
    EXPECT_EQ(StringParseHelper::JTokenWithByteArrayToString(Json{97, 0, 98}), "a\uFFFD");
    EXPECT_EQ(StringParseHelper::JTokenWithByteArrayToString(Json{97, 256}), std::nullopt);
    EXPECT_EQ(StringParseHelper::JTokenWithByteArrayToString(Json("a")), std::nullopt);
}

}  // namespace
