// Explosions wait for the ends and moments of these effects.

#include <gtest/gtest.h>

#include "effects/animation/BombActivationAnimation.h"
#include "effects/animation/BombAnimation.h"
#include "effects/animation/ElementsAnimator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/draw/Sprite.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/Resources.h"
#include "rules/RunningLevel.h"

namespace {

using enum ElementType;

// Off the centre and with x unlike y, so a swapped coordinate would put an effect in another cell.
constexpr Point kCell{2, 3};

// The base class builds the level before this body runs, so the folder with the art is added to a
// level that already exists. Without art the resources no longer in use are released, since a clip
// that an earlier level loaded could otherwise still be found.
struct ClipEffects : RunningLevel {
    explicit ClipEffects(bool withArt = true) {
        if (withArt)
            Resources::AddRoot(ASSETS);
        else
            Resources::ReleaseUnused();
    }
    ~ClipEffects() { Resources::RemoveRoot(ASSETS); }
    // Counts what is on show now. The tests rely on an effect that went back to the pool dropping
    // out of this count.
    size_t Shown() { return location->view->elementsPool->Container()->GetAllInChildren<ElementAnimation>().size(); }

    ElementsAnimator& effects = *location->view->elementsAnimator;
};

struct EffectCase {
    const char* what;
    std::function<void(ElementsAnimator&, std::function<void()>)> show;
};

// The result of each call is dropped here: with art missing there may be nothing to return, and
// only the call of end counts.
const EffectCase kEffectCases[] = {
    {"ice", [](auto& effects, auto end) { effects.ShowBlockerExplosion(IceWallBlocker, kCell, 5, end); }},
    {"jelly", [](auto& effects, auto end) { effects.ShowBlockerExplosion(Jelly, kCell, 1, end); }},
    {"area", [](auto& effects, auto end) { effects.ShowBombExplosion(AreaBomb, kCell, end); }},
    {"colour", [](auto& effects, auto end) { effects.ShowBombExplosion(ColorBomb, kCell, end); }},
    {"fly", [](auto& effects, auto end) { effects.ShowBombExplosion(FlyBomb, kCell, end); }},
    {"new row", [](auto& effects, auto end) { effects.SpawnElement(kCell, RowBomb, end); }},
    {"added colour", [](auto& effects, auto end) { effects.ShowBombAddAnimation(kCell, ColorBomb, end); }},
    {"area and area", [](auto& effects, auto end) { effects.ShowGyperExplosion(kCell, AreaBomb, AreaBomb, end); }},
    {"area and line", [](auto& effects, auto end) { effects.ShowGyperExplosion(kCell, AreaBomb, LinearBombs, end); }},
    {"area and fly", [](auto& effects, auto end) { effects.ShowGyperExplosion(kCell, AreaBomb, FlyBomb, end); }},
    {"line and fly", [](auto& effects, auto end) { effects.ShowGyperExplosion(kCell, LinearBombs, FlyBomb, end); }},
    {"fly and fly", [](auto& effects, auto end) { effects.ShowGyperExplosion(kCell, FlyBomb, FlyBomb, end); }},
    {"line and line",
     [](auto& effects, auto end) { effects.ShowGyperExplosion(kCell, LinearBombs, LinearBombs, end); }},
    {"others", [](auto& effects, auto end) { effects.ShowGyperExplosion(kCell, ColorBomb, FlyBomb, end); }},
    {"hammer", [](auto& effects, auto end) { effects.ShowHammerBooster(kCell, end); }},
};

}  // namespace

// An explosion that waits for an effect would hang if the end never came and go on twice if it
// came twice. So the end may not come inside the call that shows the effect, must have come after
// 75 frames, and may not come again in the next 75. Without art nothing is shown, yet the same
// holds.
TEST(ClipEffects, EndOnceAndGoBackAlsoWithoutArt) {
    for (bool withArt : {true, false}) {
        ClipEffects level(withArt);
        for (const EffectCase& one : kEffectCases) {
            SCOPED_TRACE(one.what);
            int ends = 0;
            one.show(level.effects, [&] { ++ends; });
            EXPECT_EQ(ends, 0);
            EXPECT_EQ(level.Shown(), withArt ? 1u : 0u);
            World::Frames(75);
            EXPECT_EQ(ends, 1);
            World::Frames(75);
            EXPECT_EQ(ends, 1);
            // Also clears the way for the next case, whose count of one would be wrong with a
            // leftover on the board.
            EXPECT_EQ(level.Shown(), 0u);
        }
    }
}

// A kind without an effect gives null and takes nothing out of the pool, so the caller has to go
// on without waiting for an end.
TEST(ClipEffects, SomeKindsHaveNone) {
    ClipEffects level;
    EXPECT_FALSE(level.effects.ShowBombExplosion(RowBomb, kCell, {}));
    EXPECT_FALSE(level.effects.ShowBlockerExplosion(Snow, kCell, 1, {}));
    EXPECT_FALSE(level.effects.SpawnElement(kCell, Simple, {}));
    EXPECT_EQ(level.Shown(), 0u);
    // The same bomb that has no explosion of its own does have an idle loop; the two are looked up
    // apart.
    BombAnimation* row = level.effects.GetIdleLoopAnimation(RowBomb);
    ASSERT_TRUE(row);
    EXPECT_EQ(row->idle->name, "Idle");
}

// However slow the frames are: the combination's hits hang on it.
TEST(ClipEffects, ACombinationTellsItsMomentsBeforeItsEnd) {
    // With frames of three seconds one step can jump over several moments of the clip. They must
    // still be told one by one, in their order, before the end.
    for (double frame : {1.0 / 60, 0.5, 3.0}) {
        ClipEffects level;
        Diary told;
        level.effects.ShowHammerBooster(kCell, {});
        World::Frames(2, frame);
        auto* activation = level.effects.ShowGyperExplosion(kCell, FlyBomb, AreaBomb, [&] { told.push_back("end"); });
        // Set only after the effect was shown, which works because no moment is told before the
        // next frame.
        activation->SetCallbacks([&] { told.push_back("cover"); }, [&] { told.push_back("go off"); });
        // Twelve seconds in all, whatever the frame: 24 steps of 0.5 or 4 steps of 3.0.
        for (double passed = 0; passed < 12; passed += frame) World::Frames(1, frame);
        EXPECT_EQ(told, (Diary{"cover", "go off", "end"})) << frame;
    }
}

// The hit comes as a named event of the clip, and the name is compared letter by letter, so
// renaming it in the clip breaks whoever listens for it.
TEST(ClipEffects, TheHammerTellsWhenItHits) {
    ClipEffects level;
    Diary told;
    ElementAnimation* hammer = level.effects.ShowHammerBooster(kCell, [&] { told.push_back("end"); });
    hammer->SetEvent([&](const std::string& name) { told.push_back(name); });
    World::Frames(90);
    EXPECT_EQ(told, (Diary{"hummer_hit", "end"}));
}

// The first use leaves a turn of 90 degrees and two callbacks behind. The second gets the same
// object with the other direction and no callbacks, so anything left over shows up as a wrong
// angle, a disabled sprite or a count above 2.
TEST(ClipEffects, ForgetTheirLastUserInThePool) {
    ClipEffects level;
    int old = 0;
    auto* first = level.effects.ShowGyperExplosion(kCell, LinearBombs, AreaBomb, {}, {1, 0});
    EXPECT_NEAR(first->Place().LocalAngles().z, 90, 0.01);
    first->SetCallbacks([&] { ++old; }, [&] { ++old; });
    World::Frames(150);
    EXPECT_EQ(old, 2);
    auto* second = level.effects.ShowGyperExplosion(kCell, LinearBombs, AreaBomb, {}, {0, 1});
    // The checks below mean something only if the pool really gave the same object back.
    ASSERT_EQ(first, second);
    EXPECT_NEAR(second->Place().LocalAngles().z, 0, 0.01);
    for (Sprite* sprite : second->Object().GetAllInChildren<Sprite>()) EXPECT_TRUE(sprite->Enabled());
    World::Frames(150);
    EXPECT_EQ(old, 2);
}

// The loop has no end of its own: after 300 frames it still plays, and asking for it again while
// it runs must not start it anew.
TEST(ClipEffects, ALoopGoesOnUntilItIsStopped) {
    ClipEffects level;
    BombAnimation* bomb = level.effects.GetIdleLoopAnimation(AreaBomb);
    bomb->PlayIdleLoop(false);
    World::Frames(300);
    EXPECT_TRUE(bomb->On());
    SceneObject* spark = bomb->Object().Find("Idle/Spark");
    ASSERT_TRUE(spark && spark->Active());
    EXPECT_FALSE(bomb->Object().Find("Explosion")->Active());
    float turned = spark->transform.LocalAngles().z;
    bomb->PlayLoop(true);
    World::Frames(1);
    // The tolerance of 2 degrees leaves room for the turn of the one frame in between.
    EXPECT_NEAR(spark->transform.LocalAngles().z, turned, 2) << "it began anew";
    bomb->StopAnimation();
    World::Frames(5);
    // Stopping puts the parts back into their rest pose instead of freezing them where they were.
    EXPECT_NEAR(spark->transform.LocalAngles().z, 0, 0.01);
}

// The sprites are numbered from the given order in the order of the children: 11, 12, 13. The
// particles come after them all with 14, although they hang below the first part.
TEST(ClipEffects, KeepTheOrderOfTheirPartsWithParticlesOnTop) {
    World world;
    SceneObject& object = SceneObject::Create();
    for (int i = 0; i < 3; ++i) SceneObject::Create("Part", &object).Add<Sprite>();
    auto& sparks = SceneObject::Create("Sparks", &object.Children()[0][0]).Add<ParticleSystem>();
    object.Add<ElementAnimation>().SetSortingOrder(11);
    EXPECT_EQ(object.Children()[0]->Get<Sprite>()->Order(), 11);
    EXPECT_EQ(object.Children()[2]->Get<Sprite>()->Order(), 13);
    EXPECT_EQ(sparks.Order(), 14);
}
