/*
 * Checks the components that animate or change the text of a Label. Each test sets up one box with
 * a label and the component, moves frames or time on and then measures letter corners, colour or
 * text. Letters are read again after each step, since the animation moves their corners.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/ui/Label.h"
#include "views/Views.h"
#include "views/text/NonBreakingSpacingText.h"
#include "views/text/TMPTextAnimation.h"
#include "views/text/TMP_ClickableText.h"
#include "views/text/TapToContinueText.h"

TEST(TMPTextAnimation, WritesLetterByLetterAndTakesBack) {
    ViewStage stage;
    SceneObject& box = stage.Box({}, {800, 100});
    auto& label = box.Add<Label>();
    label.text = "Great";
    auto& animation = box.Add<TMPTextAnimation>();
    animation.symbolScaleCurve = EasedKeys({{0, 0}, {1, 1}});
    // Both callbacks refer to these locals, so out takes the value that passed has when the
    // animation ends.
    double passed = 0, out = 0;
    animation.OnAnimatedIn.Add(nullptr, [&] { ADD_FAILURE() << "it is taken back before"; });
    animation.OnAnimatedOut.Add(nullptr, [&] { out = passed; });
    auto height = [&](size_t letter) {
        const Vec2* corners = label.Letters()[letter].corners;
        return corners[1].y - corners[0].y;
    };
    // Runs up to a point in time, not for a length: pass(0.5) after pass(0.15) adds 0.35 s.
    auto pass = [&](double until) {
        for (; passed < until; passed += 1.0 / 60) ViewStage::Frames();
    };
    pass(0.15);
    EXPECT_EQ(height(0), 0);
    pass(0.5);
    // The letters grow one after the other: the first is ahead of the second, and the fifth has
    // not begun.
    EXPECT_GT(height(0), height(1));
    EXPECT_GT(height(1), 0);
    EXPECT_EQ(height(4), 0);
    pass(3);
    EXPECT_NEAR(out, 1 + 0.8 + 1, 0.1);
}

TEST(TMPTextAnimation, AStraightCurveOnlyLiftsTheLine) {
    ViewStage stage;
    SceneObject& box = stage.Box({}, {800, 100});
    auto& label = box.Add<Label>();
    label.text = "Great";
    box.transform.SetSize({label.PreferredWidth(), label.PreferredHeight()});
    // A copy taken before the animation exists, to compare the moved corners with.
    std::vector<Letter> plain = label.Letters();
    auto& animation = box.Add<TMPTextAnimation>();
    animation.autoPlay = false;
    animation.symbolScaleCurve = EasedKeys({{0, 1}});
    animation.lineVertexCurve = EasedKeys({{0, 2}});
    animation.lineCurveScale = 10;
    ViewStage::Frames(2);
    for (size_t i = 0; i < plain.size(); ++i)
        for (size_t corner = 0; corner < 4; ++corner) {
            // The scale curve stays at 1, so no letter changes its size. The line curve stays at
            // 2, and 2 * 10 lifts each corner by 20 without moving it sideways.
            Vec2 way = label.Letters()[i].corners[corner] - plain[i].corners[corner];
            EXPECT_NEAR(way.x, 0, 0.01f);
            EXPECT_NEAR(way.y, 20, 0.01f);
        }
}

TEST(TMP_ClickableText, TellsWhichLinkWasTapped) {
    ViewStage stage;
    SceneObject& box = stage.Box({}, {800, 100});
    box.Add<Label>().align = TextAlign::Left;
    auto& text = box.Add<TMP_ClickableText>();
    text.SetTextWithLinks("Read <link=rules>the rules</link> first");
    text.SetLinkAction([&](const std::string& id) { stage.diary.push_back(id); });
    ViewStage::Frames(2);
    // Still inside the box, which is 800 wide, but far to the right of the left-aligned text, so
    // no link is hit.
    ViewStage::Tap({390, 0});
    EXPECT_TRUE(stage.diary.empty());
    // Leaving out the tags, index 8 lies within "the rules" whether spaces count as letters or
    // not.
    const Letter& inside = box.Get<Label>()->Letters()[8];
    ViewStage::Tap(inside.pen + Vec2(5, 5));
    EXPECT_THAT(stage.diary, testing::ElementsAre("rules"));
}

TEST(NonBreakingSpacingText, LeavesNoPlaceForALineToEnd) {
    ViewStage stage;
    SceneObject& box = stage.Box({}, {100, 300});
    box.Add<Label>().text = "1 000 000";
    box.Add<NonBreakingSpacingText>();
    EXPECT_EQ(box.Get<Label>()->text, "1\u00A0000\u00A0000");
}

TEST(TapToContinueText, BlinksUntilItIsStopped) {
    ViewStage stage;
    SceneObject& box = stage.Box({}, {800, 100});
    auto& label = box.Add<Label>();
    auto& hint = box.Add<TapToContinueText>();
    hint.Show();
    // A second Show must not disturb the blinking that already runs.
    hint.Show();
    ViewStage::Pass(0.65);
    EXPECT_NEAR(label.color.a, 1, 0.05f);
    ViewStage::Pass(0.65);
    EXPECT_NEAR(label.color.a, 0.3f, 0.05f);
    // Stops it part way between the two ends, where the alpha would otherwise keep changing.
    ViewStage::Pass(0.3);
    hint.Stop();
    float stopped = label.color.a;
    ViewStage::Pass(0.3);
    EXPECT_EQ(label.color.a, stopped);
}
