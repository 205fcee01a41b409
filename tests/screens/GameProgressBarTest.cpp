/*
 * Follows a ring-shaped progress bar as its score grows and checks when the stars light up. The
 * template carries the bar, its fill and three stars; the bar places the stars on the ring and
 * lets the fill creep after the score. A star switches on when the fill, not the score, has got
 * there.
 */
#include <gtest/gtest.h>

#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Stage.h"
#include "screens/level/GameProgressBarView.h"

namespace {

constexpr const char* kBar = R"(
<Object size="200 200">
    <GameProgressBarView progressFill="Fill" fillingSpeed="0.5" radius="100" stars="1; 2; 3"/>
    <Object name="Fill"><Image kind="Round"/></Object>
    <Object name="1"><GameProgressBarStarView activeState="On" inactiveState="Off"/><Object name="On"/><Object name="Off"/></Object>
    <Object name="2"><GameProgressBarStarView activeState="On" inactiveState="Off"/><Object name="On"/><Object name="Off"/></Object>
    <Object name="3"><GameProgressBarStarView activeState="On" inactiveState="Off"/><Object name="On"/><Object name="Off"/></Object>
</Object>)";

}  // namespace

TEST(GameProgressBar, StarsAreWonWhenTheRingHasReachedThem) {
    Stage stage;
    Score& score = SceneObject::Create("Score").Add<Score>();
    score.Initialize(1000, 2);
    SceneObject& object = Template::Parse("Bar", kBar)->Copy();
    auto& bar = *object.Get<GameProgressBarView>();
    Stage::Frames(2);
    EXPECT_FALSE(bar.Enabled()) << "there is nothing to show";
    bar.Initialize(score);
    auto star = [&](const char* name) { return object.Find(name)->Find("On")->Active(); };

    Vec2 first = object.Find("1")->transform.AnchoredPosition();
    EXPECT_NEAR(first.x, 0, 0.01f);
    EXPECT_NEAR(first.y, 100, 0.01f) << "half of the way, which begins at the bottom";
    // 1600 points aim at a fill of 0.8. At 0.5 a second, 30 frames bring it to about 0.25, short
    // of the first star at 0.5; 90 more are enough for 0.8.
    score.AddScore(1600);
    Stage::Frames(30);
    EXPECT_FALSE(star("1"));
    Stage::Frames(90);
    EXPECT_TRUE(star("1") && star("2"));
    EXPECT_FALSE(star("3"));
    EXPECT_NEAR(bar.progressFill->fill, 0.8f, 0.01f);
    // The remaining 0.2 of the ring takes about 0.4 s.
    score.AddScore(5000);
    Stage::Frames(60);
    EXPECT_TRUE(star("3"));
}
