#include "foundation/types/Point.h"

#include <gtest/gtest.h>

#include <unordered_set>

#include "foundation/types/ActiveData.h"

namespace {

TEST(Point, NamesACellWhateverTheLayer) {
    Point fore{2, 3, Layer::Fore};
    EXPECT_TRUE(fore == fore.ToLayer(Layer::Match));
    EXPECT_EQ(std::hash<Point>()(fore), 2003u);
    EXPECT_EQ((std::unordered_set<Point>{fore, fore.ToLayer(Layer::Back), {3, 2}}).size(), 2u);
    EXPECT_EQ(fore.ToString(), "Point(2, 3, Fore)");
}

TEST(Point, CalculatesOnTheMatchLayer) {
    Point fore{7, -3, Layer::Fore};
    for (Point result : {fore + Point{1, 1, Layer::Back}, fore - fore, fore * fore, fore / 2, fore + 1, 1 - fore, -fore,
                         fore.Abs(), fore.Swap(), fore.LeftDiagonal()})
        EXPECT_EQ(result.layer, Layer::Match) << result.ToString();
    EXPECT_EQ(fore / 2, (Point{3, -1})) << "towards zero";
    EXPECT_EQ(fore.GetUpper().layer, Layer::Gravity);
}

TEST(Point, DiagonalsAreAheadOnBothSides) {
    struct Case {
        Point direction, left, right;
    };
    for (auto [direction, left, right] : {Case{{0, 1}, {-1, 1}, {1, 1}}, Case{{1, 0}, {1, 1}, {1, -1}},
                                          Case{{0, -1}, {1, -1}, {-1, -1}}, Case{{-1, 0}, {-1, -1}, {-1, 1}}}) {
        EXPECT_EQ(direction.LeftDiagonal(), left) << direction.ToString();
        EXPECT_EQ(direction.RightDiagonal(), right) << direction.ToString();
    }
}

TEST(Point, ComesFromPlacesAndSwipes) {
    EXPECT_EQ(Point::FromVector({240, -80}), (Point{2, 0})) << "halves go to the even cell";
    EXPECT_EQ(Point::FromVector({400, 160}), (Point{2, 1}));
    EXPECT_EQ(Point::FromVector(Point{5, 7}.ToVector()), (Point{5, 7}));
    EXPECT_EQ(Point::FromVectorToDirrection({10, 10}), (Point{0, 1}));
    EXPECT_EQ(Point::FromVectorToDirrection({-3, 2}), (Point{-1, 0}));
    EXPECT_EQ(Point::FromVectorToDirrection({0, 0}), Point::Zero());
}

TEST(ActiveData, TellsOnlyChanges) {
    ActiveData<int> data(5);
    std::vector<int> heard;
    Subscriptions listening;
    listening += data.UpdateEvent.Add([&](int value) { heard.insert(heard.end(), {value, data.Value()}); });
    data.SetValue(5);
    data.SetValue(6);
    EXPECT_EQ(heard, (std::vector<int>{6, 6}));
}

}  // namespace
