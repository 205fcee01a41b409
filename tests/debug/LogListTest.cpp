/*
 * Checks the parts of the debug console that need no screen: how a message is split and
 * identified, how the list folds and counts messages, and which of them a filter lets through.
 * LogData splits its text when it is made, and both the folding and the filter depend on that
 * split.
 */
#include "debug/console/LogList.h"

#include <gtest/gtest.h>

#include "debug/console/ConstraintsFilter.h"

TEST(LogData, ErrorsAreTakenApart) {
    struct Case {
        const char* condition;
        LogKind type;
        const char* name;
        const char* message;
    };
    // An error is parted at every ": ", and empty parts don't count. Exactly two parts become name
    // and message, as in "a: : b". With three parts or one, the whole text serves as both, and a
    // warning has no name.
    for (const Case& one : {Case{"NullError: nothing there", LogKind::Exception, "NullError", "nothing there"},
                            Case{"a: b: c", LogKind::Error, "a: b: c", "a: b: c"},
                            Case{"a: : b", LogKind::Error, "a", "b"}, Case{"a: ", LogKind::Error, "a: ", "a: "},
                            Case{"a: b", LogKind::Warning, "", "a: b"}, Case{"", LogKind::Error, "", ""}}) {
        LogData data(one.condition, "", one.type);
        EXPECT_EQ(data.Name(), one.name) << one.condition;
        EXPECT_EQ(data.Message(), one.message) << one.condition;
    }
}

TEST(LogData, AnErrorIsKnownByItsStack) {
    EXPECT_EQ(LogData("", "abc", LogKind::Error).ErrorId(), -992815978);
    // An empty stack gives 0, while -1 marks a kind that isn't an error.
    EXPECT_EQ(LogData("", "", LogKind::Assert).ErrorId(), 0);
    EXPECT_EQ(LogData("", "abc", LogKind::Warning).ErrorId(), -1);
}

TEST(LogList, FoldsEqualMessagesAndCountsAll) {
    LogList log;
    auto add = [&](const char* text, const char* stack, LogKind type) {
        log.Add(std::make_shared<LogData>(text, stack, type));
    };
    add("snow", "", LogKind::Warning);
    add("snow", "", LogKind::Warning);
    add("ice", "here", LogKind::Error);
    add("ice", "there", LogKind::Error);
    add("One: fell", "", LogKind::Exception);
    add("Two: fell", "", LogKind::Exception);
    EXPECT_EQ(log.GetList(false).size(), 6u);
    // Entries fold if message and stack agree. The two "ice" differ in their stacks and stay
    // apart, while "fell" folds despite its two names and keeps the first, so the four are snow,
    // ice, ice and One.
    ASSERT_EQ(log.GetList(true).size(), 4u);
    EXPECT_EQ(log.GetList(true)[0]->Count(), 2);
    EXPECT_EQ(log.GetList(true)[3]->Name(), "One");
    EXPECT_EQ(log.WarningsCount(), "2");
    // Counts every message, folded or not: two errors and two exceptions.
    EXPECT_EQ(log.ErrorsCount(), "4");
    EXPECT_TRUE(log.HasUnshowedErrors());
    log.UpdateShowedExceptons();
    EXPECT_FALSE(log.HasUnshowedErrors());
    for (int i = 0; i < 1000; ++i) add("step", "", LogKind::Info);
    // Counters are texts that stop at 999.
    EXPECT_EQ(log.LogsCount(), "999+");
    log.Clear();
    // Joins three texts of "0" instead of adding numbers.
    EXPECT_EQ(log.LogsCount() + log.WarningsCount() + log.ErrorsCount(), "000");
    EXPECT_TRUE(log.GetList(true).empty());
}

TEST(ConstraintsFilter, SearchesInMessagesOfWantedKinds) {
    ConstraintsFilter filter;
    // The kinds that aren't named here keep their defaults, under which the infos and exceptions
    // below are visible.
    filter.constraint = {.warningActive = false, .filterActive = true, .filter = "abc"};
    EXPECT_TRUE(filter.IsVisible(LogData("xABCx", "", LogKind::Info)));
    EXPECT_TRUE(filter.IsVisible(LogData("Name: xABCx", "", LogKind::Exception)));
    EXPECT_FALSE(filter.IsVisible(LogData("abc: x", "", LogKind::Exception))) << "names aren't searched";
    EXPECT_FALSE(filter.IsVisible(LogData("abc", "", LogKind::Warning)));
    filter.constraint.caseSensitive = true;
    EXPECT_FALSE(filter.IsVisible(LogData("xABCx", "", LogKind::Info)));
}
