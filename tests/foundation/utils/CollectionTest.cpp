#include <gtest/gtest.h>

#include <array>
#include <map>

#include "engine/base/OrderedMap.h"
#include "foundation/utils/ArrayUtil.h"
#include "foundation/utils/AwardsHelper.h"
#include "foundation/utils/ListUtils.h"
#include "foundation/utils/LoggerExtensions.h"
#include "foundation/utils/ObjectCachePool.h"
#include "foundation/utils/Tuple.h"
#include "foundation/utils/VersionUtils.h"

namespace utils_test {

struct Dialog {
    virtual ~Dialog() = default;
};
struct GiftDialog : Dialog {};

}  // namespace utils_test

namespace {

using utils_test::Dialog;
using utils_test::GiftDialog;

constexpr int kDraws = 60000;

TEST(RandomUtil, DrawsTheEndsHalfAsOften) {
    RandomUtil::Seed(1);
    std::map<int, int> drawn;
    for (int i = 0; i < kDraws; ++i) ++drawn[RandomUtil::RandomInt(0, 2)];
    ASSERT_EQ(drawn.size(), 3u);
    EXPECT_NEAR(drawn[0], kDraws / 4, kDraws / 50);
    EXPECT_NEAR(drawn[1], kDraws / 2, kDraws / 50);
    EXPECT_EQ(RandomUtil::RandomInt(5, 5), 5);
}

TEST(RandomUtil, DrawsByWeight) {
    RandomUtil::Seed(1);
    OrderedMap<std::string, int> weights{{"never", 0}, {"a", 1}, {"b", 3}};
    std::map<std::string, int> drawn;
    for (int i = 0; i < kDraws; ++i) ++drawn[RandomUtil::RandomItem(weights)];
    EXPECT_EQ(drawn["never"], 0);
    EXPECT_NEAR(drawn["a"], kDraws / 6, kDraws / 50);
    EXPECT_EQ(RandomUtil::RandomItem(OrderedMap<std::string, int>()), "");
}

TEST(RandomUtil, RepeatsItselfFromASeed) {
    std::vector<int> lists[2] = {{1, 2, 3, 4, 5, 6, 7, 8, 9}, {1, 2, 3, 4, 5, 6, 7, 8, 9}};
    for (auto& list : lists) {
        RandomUtil::Seed(42);
        ArrayUtil::Shuffle(list);
    }
    EXPECT_EQ(lists[0], lists[1]);
    EXPECT_NE(lists[0], (std::vector{1, 2, 3, 4, 5, 6, 7, 8, 9}));
    std::sort(lists[0].begin(), lists[0].end());
    EXPECT_EQ(lists[0], (std::vector{1, 2, 3, 4, 5, 6, 7, 8, 9}));
}

TEST(ArrayUtil, StepsRound) {
    std::array<int, 3> array{7, 8, 9};
    EXPECT_EQ(ArrayUtil::NextIndex(array, 1), 2);
    EXPECT_EQ(ArrayUtil::NextIndex(array, 2), 0);
    EXPECT_EQ(ArrayUtil::IndexOf(array, 9), 2);
    EXPECT_EQ(ArrayUtil::IndexOf(array, 5), -1);
    EXPECT_FALSE(ArrayUtil::ContainsIndex(array, 3));
    std::vector<std::vector<int>> grid(2, std::vector<int>(2));
    ArrayUtil::Init(grid, 4);
    EXPECT_EQ(grid, std::vector(2, std::vector(2, 4)));
    EXPECT_THROW(ArrayUtil::AssertNotEmpty(std::vector<int>()), Error);
}

TEST(ListUtils, TellsKindsExactly) {
    std::vector<std::shared_ptr<Dialog>> dialogs{std::make_shared<GiftDialog>()};
    EXPECT_FALSE(ListUtils::ContainType(dialogs, typeid(Dialog)));
    EXPECT_EQ(ListUtils::GetElementByType(dialogs, typeid(GiftDialog)), dialogs[0]);
    ListUtils::AddSubclassRangle(dialogs, std::vector{std::make_shared<GiftDialog>()});
    dialogs.push_back(std::make_shared<Dialog>());
    ListUtils::RemoveElementsOfType<GiftDialog>(dialogs);
    EXPECT_EQ(dialogs.size(), 1u);
}

TEST(ObjectCachePool, ResetsOnceOnTheWay) {
    auto reset = [](std::string& text) { text = "clean"; };
    ObjectCachePool<std::string> early(1, std::make_shared<std::string>, reset);
    auto object = early.GetInstance();
    EXPECT_EQ(*object, "") << "a new one isn't reset";
    EXPECT_TRUE(early.Release(object));
    EXPECT_EQ(*object, "clean");
    EXPECT_FALSE(early.Release(std::make_shared<std::string>())) << "it is full";
    EXPECT_EQ(early.GetInstance(), object);

    ObjectCachePool<std::string> late(0, std::make_shared<std::string>, reset, true);
    for (int i = 0; i < 1024; ++i) ASSERT_TRUE(late.Release(std::make_shared<std::string>("used")));
    EXPECT_FALSE(late.Release(std::make_shared<std::string>()));
    EXPECT_EQ(*late.GetInstance(), "clean");
}

TEST(VersionUtils, ComparesAsOneNumber) {
    struct Case {
        const char* current;
        const char* next;
        VersionCompareResult expected;
    };
    for (const Case& c :
         {Case{"1.2.3", "1.2.4", VersionCompareResult::UPPER}, Case{"1.2.4", "1.2.3", VersionCompareResult::UNDER},
          Case{"1.10.0", "2.0.0", VersionCompareResult::SAME}, Case{"1.2", "1.2.0", VersionCompareResult::UPPER},
          Case{"1.x", "0", VersionCompareResult::SAME}})
        EXPECT_EQ(VersionUtils::Compare(c.current, c.next), c.expected) << c.current << " " << c.next;
    EXPECT_EQ(VersionUtils::ToInt("3.4.5", 2), 34);
    EXPECT_EQ(VersionUtils::ToInt("1.10.5"), 205);
}

TEST(LoggerExtensions, NamesTheWriter) {
    GiftDialog dialog;
    const Dialog* base = &dialog;
    EXPECT_EQ(LoggerExtensions::LogFormat("Done", base), "[GiftDialog] Done");
    EXPECT_EQ(LoggerExtensions::LogFormat("Done", dialog), "[GiftDialog] Done");
    EXPECT_EQ(LoggerExtensions::LogFormat("Done", "Levels"), "[Levels] Done");
}

TEST(AwardsHelper, LooksAtWhatThePlayerGets) {
    Award award{ItemType::Lives, 3, "+3", false, "daily bonus"};
    Award sameForPlayer{ItemType::Lives, 3, "+3", true, "iap"};
    Award other{ItemType::Lives, 3, "+3 lives", false, "daily bonus"};
    EXPECT_TRUE(AwardsHelper::IsEqual({award}, {sameForPlayer}));
    EXPECT_FALSE(AwardsHelper::IsEqual({award}, {other}));
    EXPECT_FALSE(AwardsHelper::IsEqual({award}, {award, award}));
}

}  // namespace
