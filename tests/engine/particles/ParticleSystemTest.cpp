#include <gmock/gmock.h>

#include "../draw/Stage.h"
#include "../scene/World.h"
#include "engine/base/Random.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/ui/GraphicStyle.h"

namespace {

// As below a canvas group that has faded away.
struct Hidden : Component, GraphicStyle {
    Color Tint() const override { return {1, 1, 1, 0}; }
};

struct Sparks : World {
    SceneObject& object = SceneObject::Create("Sparks");
    ParticleSystem& system = object.Add<ParticleSystem>();
    int ends = 0;

    explicit Sparks(const std::string& attributes) {
        system.SetEffect(ParticleEffect::Parse("Sparks", "<ParticleEffect " + attributes + "/>"));
        system.Ended.Add(&system, [this] { ++ends; });
    }
    static void Frames(int count) { World::Frames(count, 0.1); }
};

class ParticlesOnStage : public Stage {};

}  // namespace

TEST(ParticleSystem, ThrowsBurstsAndStreamsAndEndsOnce) {
    Sparks sparks(R"(duration="0.5" burst="0 3; 0.35 2" rate="10" life="0.62")");
    sparks.system.Play();
    const int counts[] = {3 + 1, 3 + 2, 3 + 3, 5 + 4, 5 + 5};
    for (int count : counts) {
        Sparks::Frames(1);
        EXPECT_EQ(sparks.system.Count(), count);
    }
    EXPECT_FALSE(sparks.system.Playing());
    Sparks::Frames(5);
    EXPECT_EQ(sparks.ends, 0);
    EXPECT_GT(sparks.system.Count(), 0);
    Sparks::Frames(3);
    EXPECT_EQ(sparks.ends, 1);
    Sparks::Frames(5);
    EXPECT_EQ(sparks.ends, 1);
    EXPECT_FALSE(sparks.system.Alive());
}

TEST(ParticleSystem, ReportsNoEndWhenStoppedAndOneInALaterFrameWithoutAnEffect) {
    Sparks sparks(R"(loop="true" burst="0 5" life="0.35")");
    Sparks::Frames(20);
    EXPECT_TRUE(sparks.system.Playing());
    sparks.system.Stop();
    EXPECT_TRUE(sparks.system.Alive());
    Sparks::Frames(5);
    EXPECT_FALSE(sparks.system.Alive());
    EXPECT_EQ(sparks.ends, 0);

    sparks.system.SetEffect(nullptr);
    struct Starter : Component {
        ParticleSystem* system = nullptr;
        void OnStart() override { system->Play(); }
    };
    sparks.object.Add<Starter>().system = &sparks.system;
    Sparks::Frames(1);
    EXPECT_EQ(sparks.ends, 0);
    Sparks::Frames(1);
    EXPECT_EQ(sparks.ends, 1);
}

TEST(ParticleSystem, TakesItsObjectAwayWhenNothingIsLeft) {
    for (auto afterwards : {Afterwards::SwitchOff, Afterwards::Destroy}) {
        Sparks sparks(R"(duration="0" burst="0 5" life="0.25")");
        Ref<SceneObject> object = sparks.object;
        sparks.system.afterwards = afterwards;
        Sparks::Frames(2);
        EXPECT_TRUE(object && object->Active());
        Sparks::Frames(3);
        EXPECT_EQ(static_cast<bool>(object), afterwards == Afterwards::SwitchOff);
        EXPECT_FALSE(object && object->Active());
    }
}

TEST(ParticleSystem, LeavesTheGamesRandomSourceAlone) {
    Random::Seed(7);
    int undisturbed = Random::Range(0, 1 << 30);
    Random::Seed(7);
    Sparks sparks(R"(loop="true" prewarm="true" rate="50" speed="10 90" spread="360")");
    Sparks::Frames(1);
    sparks.system.Play();
    EXPECT_GT(sparks.system.Count(), 30);
    EXPECT_EQ(Random::Range(0, 1 << 30), undisturbed);
}

TEST_F(ParticlesOnStage, AreDrawnWhereTheyFlew) {
    auto effect = [](const std::string& more) {
        auto made = ParticleEffect::Parse(
            "Spark", R"(<ParticleEffect burst="0 1" size="10" direction="90" speed="50" life="1" )" + more + "/>");
        made->pictures = {Picture::White()};
        return made;
    };
    auto& world = SceneObject::Create("World").Add<ParticleSystem>();
    world.SetEffect(effect(R"(colorOverLife="0 #ff0000; 0.5 #ff0000 Linear; 0.5 #00ff00")"));
    world.color = {1, 0.5f, 1, 1};
    auto& local = SceneObject::Create("Local").Add<ParticleSystem>();
    local.SetEffect(effect(R"(ofWorld="false" gravity="0 0" sizeOverLife="0 1; 0.4 2")"));
    World::Frames(1, 0);
    for (ParticleSystem* system : {&world, &local}) system->Place().SetLocalPosition({50, 0, 0});
    World::Frames(1, 0.2);
    Look();
    EXPECT_TRUE(Near(At(0, 10), kRed));
    EXPECT_TRUE(Near(At(50, 10), Color::White()));
    EXPECT_TRUE(Near(At(56, 10), Color::White()));
    EXPECT_TRUE(Near(At(58, 10), Color::Black()));
    World::Frames(1, 0.4);
    Look();
    EXPECT_TRUE(Near(At(0, 30), {0, 0.5f, 0, 1}));
    EXPECT_TRUE(Near(At(0, 10), Color::Black()));
    world.Object().Add<Hidden>();
    Look();
    EXPECT_TRUE(Near(At(0, 30), Color::Black()));
}
