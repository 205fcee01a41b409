/*
 * Checks particle effects that are taken from a pool and used again: when a ray reports its hit,
 * when it is free, and whether its drawing order is reset. The fixture adds the folder with the
 * assets for as long as a test runs. One test goes without it.
 */
#include <gtest/gtest.h>

#include "effects/animation/Effector.h"
#include "effects/particles/ColorBombParticle.h"
#include "effects/particles/LineExplosionParticle.h"
#include "engine/draw/Sprite.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/Resources.h"
#include "rules/RunningLevel.h"

namespace {

struct ExplosionParticles : RunningLevel {
    ExplosionParticles() { Resources::AddRoot(ASSETS); }
    ~ExplosionParticles() { Resources::RemoveRoot(ASSETS); }
};

}  // namespace

TEST(ColorBombRay, HitsWhenItArrivesAndIsFreeSoonAfter) {
    // The second flight ends where it begins, and its hit must still come later than the call.
    for (Point target : {Point{9, 0}, {0, 0}}) {
        ExplosionParticles level;
        ColorBombParticle* ray = Effector::ColorBombParticle();
        ASSERT_TRUE(ray);
        int order = ray->particles[0]->Order();
        // No cell lies here, so a hit that never came can't pass for one at {0, 0}.
        Vec3 hitAt{-1, -1, -1};
        int hits = 0;
        Effector::Fly(ray, {0, 0}, target, [&] {
            ++hits;
            hitAt = ray->Place().LocalPosition();
        });
        EXPECT_EQ(hits, 0);
        World::Frames(60);
        EXPECT_EQ(hits, 1);
        EXPECT_EQ(hitAt, target.ToVector());
        World::Frames(60);
        EXPECT_FALSE(ray->Object().ActiveSelf());
        // The pool hands out the same ray again, which shows that it was given back.
        ASSERT_EQ(Effector::ColorBombParticle(), ray);
        EXPECT_EQ(ray->particles[0]->Order(), order) << "the next flight is drawn higher";
        World::Frames(120);
        EXPECT_EQ(hits, 1);
    }
}

TEST(ColorBombRay, HitsAlsoWhenThereIsNone) {
    RunningLevel level;
    // Drops prefabs that earlier tests have loaded, so that there is no ray to get. The hit must
    // come even so, or whatever waits for it would never go on.
    Resources::ReleaseUnused();
    int hits = 0;
    Effector::Fly(Effector::ColorBombParticle(), {0, 0}, {3, 0}, [&] { ++hits; });
    EXPECT_EQ(hits, 0);
    World::Frames(2);
    EXPECT_EQ(hits, 1);
}

TEST(LineStreak, LiftsAddUpUntilItIsInThePoolAgain) {
    ExplosionParticles level;
    auto* streak =
        level.location->view->elementsPool->GetObject<LineExplosionParticle>(Effector::LineExplosionParticlePath);
    ASSERT_TRUE(streak);
    int order = streak->mainSprite->Order();
    streak->ApplyLayer(7);
    streak->ApplyLayer(7);
    // Two lifts of 7 add up to 14. Switching the streak off has to undo both, or each use would
    // draw it higher.
    EXPECT_EQ(streak->mainSprite->Order(), order + 14);
    EXPECT_EQ(streak->particles[0]->Order(), 14);
    streak->Object().SetActive(false);
    EXPECT_EQ(streak->mainSprite->Order(), order);
}
