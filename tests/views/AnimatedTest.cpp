/*
 * Exercises the components that run clips, watch several clips or raise a canvas with particles.
 * Each test builds a ViewStage, puts components on boxes there, moves time on with Pass and then
 * reads the scene. Actions run by clips write to the stage's diary, so their order and number can
 * be checked together.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/animation/ClipPlayer.h"
#include "engine/particles/ParticleSystem.h"
#include "views/Views.h"
#include "views/animated/AnimationCallback.h"
#include "views/animated/FireworksAnimation.h"
#include "views/animated/LegacyAnimationAutoPlayer.h"

namespace {

SceneObject& Animated(const Stage& stage) {
    SceneObject& box = stage.Box({}, {});
    SceneObject::Create("Panel", &box);
    box.Add<ClipPlayer>().SetClips(
        {Resources::Load<Clip>("Animations/Appear"), Resources::Load<Clip>("Animations/Leave")});
    return box;
}

}  // namespace

TEST(AnimationCallback, ANewClipEndsTheOneBefore) {
    ViewStage stage;
    SceneObject& box = Animated(stage);
    auto& callback = box.Add<AnimationCallback>();
    const Transform& panel = box.Find("Panel")->transform;
    // The action captures panel by reference and reads the scale when it runs. Appear is cut off
    // after 0.1 s, yet the diary must hold 1.000000: the clip is brought to its end state before
    // its action is called.
    callback.PlayAnimation("Appear",
                           [&] { stage.diary.push_back("appeared at " + std::to_string(panel.LocalScale().x)); });
    ViewStage::Pass(0.1);
    callback.PlayAnimation("Leave", [&] { stage.diary.push_back("left"); });
    // Two cancels and another second of waiting must still give a single "left".
    callback.Cancel();
    callback.Cancel();
    ViewStage::Pass(1);
    EXPECT_THAT(stage.diary, testing::ElementsAre("appeared at 1.000000", "left"));
    EXPECT_EQ(panel.LocalScale().x, 2);
}

TEST(LegacyAnimationAutoPlayer, KnowsWhenAllHaveEnded) {
    ViewStage stage;
    SceneObject& first = Animated(stage);
    SceneObject& second = Animated(stage);
    second.Get<ClipPlayer>()->SetCurrent(Resources::Load<Clip>("Animations/Leave"));
    auto& all = stage.Box({}, {}).Add<LegacyAnimationAutoPlayer>();
    // With no animations listed there is nothing to wait for, so the answer is true.
    EXPECT_TRUE(all.AllAnimationsEnded());
    all.animations = {first.Get<ClipPlayer>(), second.Get<ClipPlayer>()};
    ViewStage::Pass(0.4);
    EXPECT_FALSE(all.AllAnimationsEnded());
    ViewStage::Pass(0.3);
    EXPECT_TRUE(all.AllAnimationsEnded());
}

TEST(FireworksAnimation, BurstsAboveItsCanvas) {
    ViewStage stage;
    stage.canvas->Get<Canvas>()->SetOrder(100);
    SceneObject& box = stage.Box({}, {});
    // The box is off while it is put together, so orderOffset already holds 5 when the component
    // is switched on.
    box.SetActive(false);
    auto& particles = SceneObject::Create("Sparks", &box).Add<ParticleSystem>();
    auto& canvas = box.Add<Canvas>();
    box.Add<FireworksAnimation>().orderOffset = 5;
    box.SetActive(true);
    // The stage's canvas has order 100, so an offset of 5 gives 105, and the sparks lie another 5
    // above that.
    EXPECT_EQ(canvas.Order(), 105);
    EXPECT_EQ(particles.Order(), 110);
    EXPECT_EQ(box.transform.Size(), stage.canvas->transform.Size());
}
