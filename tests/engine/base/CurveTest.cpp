/*
 * Checks that a Curve gives the right value between and beyond its keys and that a Path is walked
 * evenly by distance. Both are tried with awkward input as well: no keys, equal times, a single
 * point and no length.
 */
#include "engine/base/Curve.h"

#include <gtest/gtest.h>

#include <limits>

#include "engine/base/Path.h"

TEST(Curve, FollowsItsTangentsAndHoldsItsEnds) {
    // Each key is time, value, tangent in and tangent out, and they are given out of order. The
    // tangent of 2 after time 0 makes the first 0.01 rise by about 0.02.
    Curve wave({{1, 0.5f, 0, 0}, {0, 0.5f, 0, 2}, {0.5f, 1, 0, 0}});
    EXPECT_EQ(wave.Evaluate(-3), 0.5f);
    EXPECT_EQ(wave.Evaluate(0.5f), 1);
    EXPECT_EQ(wave.Evaluate(9), 0.5f);
    EXPECT_NEAR(wave.Evaluate(0.01f) - wave.Evaluate(0), 0.02f, 0.001f);
    EXPECT_NEAR(wave.Evaluate(0.75f), 0.75f, 1e-6f);
    EXPECT_EQ(Curve().Evaluate(1), 0);
}

TEST(Curve, StepsWhereATangentIsInfinite) {
    constexpr float kStep = std::numeric_limits<float>::infinity();
    // An infinite tangent on either side of a stretch holds the earlier value until the next key
    // is reached.
    Curve steps({{0, 1, 0, kStep}, {1, 2, 0, 0}, {2, 3, -kStep, 0}});
    EXPECT_EQ(steps.Evaluate(0.999f), 1);
    EXPECT_EQ(steps.Evaluate(1), 2);
    EXPECT_EQ(steps.Evaluate(1.5f), 2);
    EXPECT_EQ(steps.Evaluate(2), 3);
}

TEST(Curve, RunsStraight) {
    Curve line = Curve::Linear(2, 10, 4, 20);
    for (float t : {2.f, 2.5f, 3.f, 3.9f}) EXPECT_NEAR(line.Evaluate(t), 5 * t, 1e-4f);
    // With both ends at one time there is no slope, and the later value counts.
    EXPECT_EQ(Curve::Linear(1, 3, 1, 5).Evaluate(1), 5);
}

TEST(Path, IsWalkedAtConstantSpeed) {
    // A bend whose own parameter hurries at its start and crawls at its end, then a short even one.
    Path path({0, 0}, {{{800, 0}, {1000, 20}, {1000, 0}}, {{1000, -50}, {950, -100}, {900, -100}}});
    constexpr int kSteps = 200;
    float step = path.Length() / kSteps;
    Vec3 last = path.At(0);
    for (int i = 1; i <= kSteps; ++i) {
        Vec3 next = path.At(static_cast<float>(i) / kSteps);
        EXPECT_NEAR((next - last).Length(), step, step * 0.03f) << i;
        last = next;
    }
    EXPECT_EQ(last, Vec3(900, -100));
}

TEST(Path, PassesThroughItsPoints) {
    Path path = Path::Through({{0, 0}, {100, 0}, {100, 100}});
    EXPECT_EQ(path.At(0), Vec3(0, 0));
    EXPECT_EQ(path.At(1), Vec3(100, 100));
    // Both legs are equally long, so half way is the corner.
    EXPECT_LT((path.At(0.5f) - Vec3(100, 0)).Length(), 0.5f);
    EXPECT_EQ(Path::Through({{3, 4}}).At(0.7f), Vec3(3, 4));
    EXPECT_EQ(Path({3, 4}, {{{3, 4}, {3, 4}, {3, 4}}}).At(0.7f), Vec3(3, 4));
}
