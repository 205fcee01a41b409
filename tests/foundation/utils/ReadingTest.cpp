#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "foundation/utils/ConvertUtil.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"
#include "foundation/utils/DictionaryUtils.h"
#include "foundation/utils/NumberText.h"
#include "foundation/utils/TimeSpanText.h"

namespace {

TEST(ParseDate, ReadsWhatAPatternWrites) {
    struct Case {
        const char* text;
        const char* pattern;
        std::optional<Date> expected;
    };
    for (const Case& c : std::vector<Case>{
             {"20210305160709", "yyyyMMddHHmmss", Date(2021, 3, 5, 16, 7, 9)},
             {"2021.03.05 16:07:09", "yyyy.MM.dd HH:mm:ss", Date(2021, 3, 5, 16, 7, 9)},
             {"05.03.2021 12:07:09", "dd.MM.yyyy hh:mm:ss", Date(2021, 3, 5, 0, 7, 9)},
             {"05.03.2021 13:07:09", "dd.MM.yyyy hh:mm:ss", std::nullopt},
             {"5/12/2021", "d/M/yyyy", Date(2021, 12, 5)},
             {"2021030516070", "yyyyMMddHHmmss", std::nullopt},
             {"20210305 ", "yyyyMMdd", std::nullopt},
             {"20210229", "yyyyMMdd", std::nullopt},
             {"00000101", "yyyyMMdd", std::nullopt},
             {"", "yyyyMMdd", std::nullopt},
         })
        EXPECT_EQ(ParseDate(c.text, c.pattern), c.expected) << c.text;
}

TEST(ParseDate, ReadsWhatPeopleAndServersWrite) {
    Date moment(2021, 3, 5, 16, 7, 9);
    for (const char* text : {"3/5/2021 4:07:09 PM", "03/05/2021 16:07:09", "2021-03-05 16:07:09", "2021-03-05T16:07:09",
                             "2021/3/5 16:07:09.0", "5 March 2021 16:07:09", "Mar 5, 2021 4:07:09 pm",
                             "Friday, March 5, 2021 4:07:09 PM", "  16:07:09 05-Mar-2021 "})
        EXPECT_EQ(ParseDate(text, Culture::kEnUs), moment) << text;
    for (const char* text : {"2021-03-05T16:07:09Z", "2021-03-05T18:07:09+02:00", "2021-03-05 11:07:09 -0500",
                             "Fri, 05 Mar 2021 16:07:09 GMT"}) {
        std::optional<Date> date = ParseDate(text, Culture::kEnUs);
        ASSERT_TRUE(date) << text;
        EXPECT_EQ(date->Kind(), DateKind::Local);
        EXPECT_EQ(date->ToUtc(), moment) << text;
    }
    EXPECT_EQ(ParseDate("1/1/0001 12:00:00 AM", Culture::kEnUs), Date::Min());
    for (const char* text :
         {"", "soon", "3/5", "13/13/2021", "2/30/2021", "3/5/2021 25:00", "3/5/2021 13:00 PM", "3/5/2021/7",
          "0001-01-01T00:00:00+02:00", "3/5/2021 4:", "3/5/2021 4:07 4:08", "March April 2021 5"})
        EXPECT_EQ(ParseDate(text, Culture::kEnUs), std::nullopt) << text;
}

TEST(ParseTimeSpan, ReadsItsForms) {
    EXPECT_EQ(ParseTimeSpan("5"), TimeSpan(5, 0, 0, 0));
    EXPECT_EQ(ParseTimeSpan(" -2:30"), TimeSpan(-2, -30, 0));
    EXPECT_EQ(ParseTimeSpan("1.02:03:04.5"), TimeSpan(1, 2, 3, 4, 500));
    for (const char* text : {"", "-", "24:00", "1:60", "1:2:3:4", "1:-2", "1:2:3.12345678", "1:2x", "1..2"})
        EXPECT_EQ(ParseTimeSpan(text), std::nullopt) << text;
}

TEST(ParseNumber, TakesOnlyWholeNumbersAsSuch) {
    EXPECT_EQ(ParseInt(" +7 "), 7);
    for (const char* text : {"", "+", "+-7", "7.0", "7 7", "2147483648"})
        EXPECT_EQ(ParseInt(text), std::nullopt) << text;
    EXPECT_EQ(ParseDouble("-1,234.5e1", Culture::kEnUs), -12345);
    EXPECT_EQ(ParseDouble("1 234,5", Culture::kRuRu), 1234.5);
    for (const char* text : {"", ".", "1.2.3", "1e", "1e999", "1e309", "0x10", "nan", ",5"})
        EXPECT_EQ(ParseDouble(text, Culture::kEnUs), std::nullopt) << text;
}

TEST(ConvertUtil, SplitsLists) {
    auto list = std::get<std::vector<PlainValue>>(ConvertUtil::LoDConvertTo("1,2,3", "int[,]"));
    ASSERT_EQ(list.size(), 3u);
    EXPECT_EQ(*list[2].As<int>(), 3);
    EXPECT_TRUE(std::get<std::vector<PlainValue>>(ConvertUtil::LoDConvertTo("", "int[,]")).empty());
    EXPECT_TRUE(std::get<PlainValue>(ConvertUtil::LoDConvertTo("1", "int[,")).IsNone());
    EXPECT_TRUE(std::get<PlainValue>(ConvertUtil::LoDConvertTo("1", "integer")).IsNone());
    EXPECT_THROW(ConvertUtil::LoDConvertTo("x", "int"), Error);
    EXPECT_THROW(ConvertUtil::LoDConvertTo(3e9, "int"), Error);
}

TEST(DictionaryUtils, ConvertsWhatServersSend) {
    Json row = *ParseJson(R"({"big": 3000000000, "half": 2.5, "odd": 3.5, "text": " 12 ", "yes": "True", "null": null,
                             "list": [1, "2", 3.0], "dict": {"a": 1}})");
    EXPECT_EQ(DictionaryUtils::Get<int>(row, "half"), 2);
    EXPECT_EQ(DictionaryUtils::Get<int>(row, "odd"), 4);
    EXPECT_EQ(DictionaryUtils::Get<int>(row, "text"), 12);
    EXPECT_EQ(DictionaryUtils::Get<float>(row, "half"), 2.5f);
    EXPECT_EQ(DictionaryUtils::Get<int64_t>(row, "big"), 3000000000);
    EXPECT_TRUE(DictionaryUtils::Get<bool>(row, "yes"));
    EXPECT_EQ(DictionaryUtils::Get<std::string>(row, "null"), "");
    EXPECT_EQ(DictionaryUtils::Get<std::vector<int>>(row, "list"), (std::vector{1, 2, 3}));
    EXPECT_THROW(DictionaryUtils::Get<int>(row, "big"), Error);
    EXPECT_THROW(DictionaryUtils::Get<int>(row, "null"), Error);
    EXPECT_THROW(DictionaryUtils::Get<int>(row, "absent"), Error);
    EXPECT_THROW(DictionaryUtils::Get<int>(Json(5), "absent"), Error);
    EXPECT_EQ(DictionaryUtils::SafeGet(row, "absent", 7), 7);

    EXPECT_NE(DictionaryUtils::GetDictByKey(row, "dict"), nullptr);
    EXPECT_EQ(DictionaryUtils::GetDictByKey(row, "list"), nullptr);
    DictionaryUtils::SafeAdd(row, "half", 9);
    DictionaryUtils::SafeAdd(row, "new", 9);
    EXPECT_EQ(row["half"], 2.5);
    EXPECT_EQ(row["new"], 9);
}

}  // namespace
