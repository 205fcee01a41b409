#include <gtest/gtest.h>

#include <cmath>

#include "foundation/utils/Bezier.h"
#include "foundation/utils/MathHelper.h"
#include "foundation/utils/RectUtil.h"
#include "foundation/utils/Segment.h"

namespace {

TEST(Bezier, CutsItselfIntoEqualLengths) {
    Bezier straight{{0, 0}, {10, 0}, {1, 0}, {2, 0}};
    std::vector<Vec3> points = straight.GetPointsList(3);
    ASSERT_EQ(points.size(), 4u);
    for (size_t i = 0; i < points.size(); ++i) EXPECT_NEAR(points[i].x, static_cast<float>(i) * 10 / 3, 0.01f);
    EXPECT_EQ(straight.GetPointsList(4).size(), 3u) << "2.5 steps are 2";
    EXPECT_EQ((Bezier{{1, 1}, {1, 1}, {1, 1}, {1, 1}}.GetPointsList(3)), (std::vector<Vec3>{{1, 1}, {1, 1}}));
    EXPECT_EQ(straight.GetPointsList(0).size(), 2u);
    EXPECT_EQ(straight.GetPoint(7), Vec3(10, 0));
}

TEST(Bezier, BendsAsAsked) {
    Bezier side = BezierUtils::GetBezierSide({0, 0, 1}, {10, 20, 2}, 0.25f);
    EXPECT_EQ(side.c1, Vec3(2.5f, 0, 1));
    EXPECT_EQ(side.c2, Vec3(10, 15, 2));
    Bezier upDown = BezierUtils::GetBezierUpDown({0, 0}, {10, 20}, 0.25f);
    EXPECT_EQ(upDown.c1, Vec3(0, 15));
    EXPECT_EQ(upDown.c2, Vec3(2.5f, 0));
    EXPECT_EQ(BezierUtils::GetBezierUpDown({0, 0}, {10, 20}, 5).c2, Vec3(5, 20));
    EXPECT_EQ(BezierUtils::GetBezierArc({0, 0}, {10, 20}, -350).c1, Vec3(0, -350));
}

TEST(Segment, CrossesOnlyInside) {
    Segment rising{{0, 0}, {4, 4}};
    EXPECT_EQ(SegmentHelper::GetCrossingPoint(rising, {{0, 4}, {4, 0}}), Vec2(2, 2));
    EXPECT_FALSE(SegmentHelper::AreCrossing(rising, {{4, 4}, {8, 0}})) << "they touch";
    EXPECT_FALSE(SegmentHelper::AreCrossing(rising, {{1, 1}, {8, 8}})) << "they lie on one line";
    EXPECT_NEAR(SegmentHelper::AngleClockwise({{0, 0}, {1, 0}}, {{5, 5}, {5, 7}}), 90, 0.001f);
    EXPECT_NEAR(SegmentHelper::AngleClockwise({{0, 0}, {0, 1}}, {{5, 5}, {7, 5}}), -90, 0.001f);
    EXPECT_EQ(SegmentHelper::AngleClockwise({{0, 0}, {1, 0}}, {{0, 0}, {-1, 0}}), 0);
    EXPECT_EQ(rising.NearestPoint({2, 2}), rising.a);
}

TEST(MathHelper, FindsAngles) {
    EXPECT_NEAR(MathHelper::GetAngle({0, 0}, {0, -1}), 1.5f * kPi, 1e-5f);
    EXPECT_EQ(MathHelper::GetAngle({0, 0}, {1, 0}), 0);
    EXPECT_NEAR(MathHelper::GetAngle({1, 1}, {1, 1}), kPi / 2, 1e-5f);
    EXPECT_EQ(MathHelper::NormalizeValueWithNewRange(20, {0, 10}, {5, 1}), 1);
    EXPECT_EQ(MathHelper::NormalizeValueWithNewRange(5, {0, 10}, {5, 1}), 3);
}

TEST(MathHelper, FindsTangents) {
    for (Vec2 point : {Vec2{-700, 0}, Vec2{-700, 30}, Vec2{400, -900}, Vec2{0, 300}})
        for (bool clockwise : {false, true}) {
            Vec2 center{10, 0};
            Vec2 touch = MathHelper::GetTangentStraightPoint(point, center, 160, clockwise);
            SCOPED_TRACE(testing::Message() << point.x << " " << point.y << " " << clockwise);
            EXPECT_NEAR((touch - center).Length(), 160, 0.1f);
            EXPECT_NEAR(Dot((touch - center).Normalized(), (touch - point).Normalized()), 0, 0.001f);
            EXPECT_EQ(MathHelper::IsRightTurn(center - point, touch - point), !clockwise);
        }
}

TEST(RectUtil, FindsEdges) {
    Rect rect{-100, 50, 40, 20};
    EXPECT_EQ(RectUtil::LeftPos(rect), -120);
    EXPECT_EQ(RectUtil::RightPos(rect), -80);
    EXPECT_EQ(RectUtil::TopPos(rect), 40);
    EXPECT_EQ(RectUtil::BottomPos(rect), 60);
    EXPECT_EQ(RectUtil::GetWorldRect({{1, 2}, {1, 6}, {4, 6}, {4, 2}}), (Rect{1, 6, 3, 4}));
}

}  // namespace
