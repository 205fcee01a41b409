/*
 * Tests a handful of small effects one by one: heat waves, score texts, booster explosions, a
 * rotator that follows the flight and a tool that plays clips. Those that need prefabs run in a
 * level with the assets added and are taken from its pool. The others live in a bare world. Time
 * is moved on by frames, and the tests look at what is visible, where it is and in which order it
 * is drawn.
 */
#include <gtest/gtest.h>

#include "effects/small/BoosterEffects.h"
#include "effects/small/ClipTester.h"
#include "effects/small/HeatWaveEffector.h"
#include "effects/small/Rotators.h"
#include "effects/small/ScoreTextAnimation.h"
#include "effects/view/SortingHelper.h"
#include "engine/draw/ScreenDistortion.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "rules/RunningLevel.h"

namespace {

struct SmallEffects : RunningLevel {
    SmallEffects() { Resources::AddRoot(ASSETS); }

    // Finds the effects through the pool's container, so it works for those that a static call has
    // created.
    template <class T>
    std::vector<T*> Shown() {
        return location->view->elementsPool->Container()->GetAllInChildren<T>();
    }
};

}  // namespace

TEST(HeatWave, HasRoomForEveryWaveAndBendsThePictureWhileOneLives) {
    World world;
    auto& heat = SceneObject::Create("Camera").Add<HeatWaveEffector>();
    World::Frames(2);
    EXPECT_FALSE(ScreenDistortion::Active());
    for (int i = 0; i < 4; ++i) heat.Emit({0.25f * static_cast<float>(i), 0.5f});
    EXPECT_EQ(heat.Droplets().size(), 4u);
    // Five steps of 0.1 leave the waves alive at 0.5 seconds, and seven more bring them to 1.2,
    // when the last is over.
    World::Frames(5, 0.1);
    EXPECT_TRUE(ScreenDistortion::Active());
    World::Frames(7, 0.1);
    EXPECT_FALSE(ScreenDistortion::Active());
    heat.Emit({0.5f, 0.5f});
    // The fifth wave takes the place of one that has ended, so the list doesn't grow.
    EXPECT_EQ(heat.Droplets().size(), 4u);
}

TEST(ScoreText, ComesOnceInAWhileForEachCell) {
    SmallEffects level;
    auto shown = [&] { return level.Shown<ScoreTextAnimation>().size(); };
    // Without a cell no text appears. Of the four calls two are shown: the 30, and the 50 in the
    // next cell. The 40 comes too soon after the 30 in the same cell.
    ScoreTextAnimation::ShowScoreAnimation(10, {});
    ScoreTextAnimation::ShowScoreAnimation(30, Point{2, 3});
    ScoreTextAnimation::ShowScoreAnimation(40, Point{2, 3});
    ScoreTextAnimation::ShowScoreAnimation(50, Point{2, 4});
    ASSERT_EQ(shown(), 2u);
    ScoreTextAnimation& first = *level.Shown<ScoreTextAnimation>()[0];
    EXPECT_EQ(first.Object().GetInChildren<Label>()->text, "+30");
    EXPECT_EQ(first.Place().LocalPosition(), (Point{2, 3}.ToVector()));
    EXPECT_EQ(first.canvas->Order(), 28);
    World::Frames(24);
    ScoreTextAnimation::ShowScoreAnimation(60, Point{2, 3});
    // The first two texts are still there, so the third one shows that the cell's wait is shorter
    // than the life of a text.
    EXPECT_EQ(shown(), 3u);
    World::Frames(120);
    EXPECT_EQ(shown(), 0u);
}

TEST(BoosterEffects, AreLiftedOncePerUse) {
    SmallEffects level;
    for (const char* path : {"Prefabs/Effects/Explosions/BoomerangBooster/BoomerangBoosterExplosion",
                             "Prefabs/Effects/Explosions/BoxBooster/BoxBoosterExplosion"}) {
        SCOPED_TRACE(path);
        // The second use gets an object that was lifted before. If the lift stayed on it, the
        // order would come out above 27.
        for (int use = 0; use < 2; ++use) {
            SceneObject* object = level.location->view->elementsPool->GetObject(path);
            auto* effect = object->Get<IEffect>();
            effect->ApplyLayer(SortingHelper::GetSortingOrder(Layer::Blocker, 2));
            for (auto* part : object->GetAllInChildren<Renderer>()) EXPECT_EQ(part->Order(), 27);
            // Gives the object back, so that the next pass can get it again.
            effect->EffectGameObject().SetActive(false);
        }
    }
}

TEST(BoosterEffects, TheFistGoesUpToItsHeightAndBack) {
    SmallEffects level;
    SceneObject* object =
        level.location->view->elementsPool->GetObject("Prefabs/Effects/Explosions/BoxBooster/BoxBoosterExplosion");
    float highest = 0;
    for (int i = 0; i < 90; ++i) {
        World::Frames(1);
        highest = std::max(highest, object->Find("Fist")->transform.LocalPosition().y);
    }
    // The height is sampled once per frame and may miss the very top, hence the tolerance.
    EXPECT_NEAR(highest, object->Get<FistEffect>()->animationHeight, 5);
    EXPECT_FALSE(object->ActiveSelf());
}

TEST(DirectionRotator, TurnsTheNoseHalfwayToTheFlightInEachFrame) {
    World world;
    auto& rotator = SceneObject::Create("Plane").Add<PrimitiveDirectionRotator>();
    rotator.deltaAngle = 90;
    World::Frames(1);
    // So short a move gives no usable direction, and the angle must stay as it is.
    rotator.Place().SetLocalPosition({0.005f, 0, 0});  // as good as standing
    World::Frames(1);
    EXPECT_EQ(rotator.Place().Angles().z, 0);
    rotator.Place().SetLocalPosition({10, 0, 0});
    World::Frames(1);
    // A flight to the right is 0 degrees, less the 90 of deltaAngle gives 270. Halfway there from
    // 360 is 315.
    EXPECT_NEAR(rotator.Place().Angles().z, 315, 0.1);
    for (int i = 0; i < 20; ++i) {
        rotator.Place().SetLocalPosition(rotator.Place().LocalPosition() + Vec3(0, -5, 0));
        World::Frames(1);
    }
    // Straight down is 270, less 90 gives 180. The gap of 135 degrees is halved in each of the 20
    // frames, so next to nothing is left.
    EXPECT_NEAR(rotator.Place().Angles().z, 180, 0.1);
}

TEST(ClipTester, PlaysTheChosenClipOnce) {
    World world;
    SceneObject& object = SceneObject::Create("Tester");
    auto& player = object.Add<ClipPlayer>();
    // The player must not start the clip by itself, as the tester is to be the one that does.
    player.automatic = false;
    ClipPtr slide = Clip::Parse("Slide", "<Clip><Track of=':position.x' keys='0 0; 0.5 100'/></Clip>");
    player.SetClips({slide});
    auto& tester = object.Add<ClipTester>();
    tester.animation = player;
    tester.clips = {slide};
    World::Frames(5);
    EXPECT_EQ(object.transform.LocalPosition().x, 0);
    tester.index = 0;
    World::Frames(15);
    EXPECT_GT(object.transform.LocalPosition().x, 10);
    World::Frames(60);
    // The index falls back to -1 when the clip is over, so it isn't played again, and the object
    // returns to where it stood.
    EXPECT_EQ(tester.index, -1);
    EXPECT_EQ(object.transform.LocalPosition().x, 0);
}
