/*
 * Runs the easing curves, counted by enum value from zero to InOutBack, through their ends and
 * middle, then measures how far OutBack overshoots.
 */
#include "engine/base/Ease.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/base/EnumNames.h"

TEST(Ease, StartsAndEndsWhereItShould) {
    for (int i = 0; i <= static_cast<int>(Ease::InOutBack); ++i) {
        Ease ease = static_cast<Ease>(i);
        SCOPED_TRACE(EnumName(ease));
        EXPECT_NEAR(Evaluate(ease, 0), 0, 1e-6f);
        EXPECT_NEAR(Evaluate(ease, 1), 1, 1e-6f);
        // InOut begins with In as well and has to be excluded, since those curves must pass
        // through 0.5 at the middle.
        bool isIn = EnumName(ease).starts_with("In") && !EnumName(ease).starts_with("InOut");
        bool isOut = EnumName(ease).starts_with("Out");
        float middle = Evaluate(ease, 0.5f);
        EXPECT_TRUE(isIn ? middle < 0.5f : isOut ? middle > 0.5f : std::abs(middle - 0.5f) < 1e-6f);
    }
    float highest = 0;
    for (int i = 0; i <= 100; ++i) highest = std::max(highest, Evaluate(Ease::OutBack, static_cast<float>(i) / 100));
    EXPECT_NEAR(highest, 1.1f, 0.001f);
}
