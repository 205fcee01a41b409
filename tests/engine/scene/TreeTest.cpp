#include <gtest/gtest.h>

#include <array>

#include "World.h"
#include "engine/base/Random.h"

namespace {

struct Shape : Component {};
struct Round : Shape {};
struct Square : Shape {};

void ExpectNear(Vec3 a, Vec3 b) {
    EXPECT_NEAR(a.x, b.x, 1e-3);
    EXPECT_NEAR(a.y, b.y, 1e-3);
    EXPECT_NEAR(a.z, b.z, 1e-3);
}

}  // namespace

TEST(Tree, LookUpsGoInTreeOrderAndTakeBaseTypes) {
    World world;
    SceneObject& top = SceneObject::Create("Top");
    SceneObject& first = SceneObject::Create("First", &top);
    SceneObject& hidden = SceneObject::Create("Hidden", &first);
    hidden.SetActive(false);
    Square& square = hidden.Add<Square>();
    SceneObject& second = SceneObject::Create("Second", &top);
    Round& round = second.Add<Round>();
    Square& other = second.Add<Square>();

    EXPECT_EQ(top.GetInChildren<Shape>(), &round);
    EXPECT_EQ(top.GetInChildren<Shape>(Search::All), &square);
    EXPECT_EQ(top.GetAllInChildren<Shape>(Search::All), (std::vector<Shape*>{&square, &round, &other}));
    EXPECT_EQ(second.GetAll<Shape>(), (std::vector<Shape*>{&round, &other}));
    EXPECT_EQ(top.Find("First/Hidden"), &hidden);
    EXPECT_EQ(Scene::Find("Hidden"), nullptr);
    EXPECT_EQ(Scene::Find("Top/Second"), &second);
    EXPECT_EQ(TypeName(round), "(anonymous namespace)::Round");
}

TEST(Tree, SiblingsCanChangePlaces) {
    World world;
    SceneObject& top = SceneObject::Create("Top");
    SceneObject& a = SceneObject::Create("A", &top);
    SceneObject& b = SceneObject::Create("B", &top);
    SceneObject& c = SceneObject::Create("C", &top);
    c.SetSiblingIndex(0);
    a.SetSiblingIndex(99);
    EXPECT_EQ(top.Children(), (std::vector<SceneObject*>{&c, &b, &a}));
    EXPECT_EQ(b.SiblingIndex(), 1);
    top.SetParent(&b);  // refused: b is below it
    EXPECT_EQ(top.Parent(), nullptr);
}

TEST(Tree, ANewParentKeepsTheLocalOrTheWorldPlacement) {
    World world;
    SceneObject& parent = SceneObject::Create("Parent");
    parent.transform.SetLocalPosition({100, 50});
    parent.transform.SetLocalScale(2);
    parent.transform.SetLocalAngles({0, 0, 90});
    SceneObject& one = SceneObject::Create("One");
    one.transform.SetLocalPosition({10, 0});
    one.SetParent(&parent);
    ExpectNear(one.transform.Position(), {100, 70});
    one.SetParent(nullptr, Keep::World);
    ExpectNear(one.transform.LocalPosition(), {100, 70});
    ExpectNear(one.transform.LocalScale(), {2, 2, 2});
    ExpectNear(one.transform.LocalAngles(), {0, 0, 90});
    one.SetParent(&parent, Keep::World);
    ExpectNear(one.transform.LocalPosition(), {10, 0});
    ExpectNear(one.transform.Position(), {100, 70});
}

// Moves keep more of what is known of a place than turns do, and what was looked at in between must not matter.
TEST(Tree, PlacesInTheWorldFollowAnyChangesAbove) {
    World world;
    Random::Seed(7);
    std::array<SceneObject*, 4> chain{};
    for (size_t i = 0; i < chain.size(); ++i) chain[i] = &SceneObject::Create("Link", i > 0 ? chain[i - 1] : nullptr);
    for (int round = 0; round < 400; ++round) {
        Transform& changed = chain[static_cast<size_t>(Random::Range(0, 4))]->transform;
        int change = Random::Range(0, 4);
        if (change == 0) changed.SetLocalAngles({0, 0, Random::Range(0.f, 360.f)});
        if (change == 1) changed.SetLocalScale(Random::Range(0.5f, 1.5f));
        if (change >= 2) changed.SetLocalPosition({Random::Range(-9.f, 9.f), Random::Range(-9.f, 9.f)});

        auto looked = static_cast<size_t>(Random::Range(0, 8));
        if (looked >= chain.size()) continue;
        Matrix expected;
        for (size_t i = 0; i <= looked; ++i) {
            const Transform& place = chain[i]->transform;
            expected = expected * Matrix::Place(place.LocalPosition(), place.LocalRotation(), place.LocalScale());
        }
        const Matrix& known = chain[looked]->transform.World();
        ExpectNear(known.origin, expected.origin);
        ExpectNear(known.xAxis, expected.xAxis);
        ExpectNear(known.yAxis, expected.yAxis);
    }
}

TEST(Tree, RectanglesFollowTheirAnchorsWheneverTheyAreRead) {
    World world;
    SceneObject& screen = SceneObject::Create("Screen");
    screen.transform.SetSize({1000, 500});
    SceneObject& panel = SceneObject::Create("Panel", &screen);
    panel.transform.Stretch(10, 20, 30, 40);
    EXPECT_EQ(panel.transform.Size(), (Vec2{960, 440}));
    ExpectNear(panel.transform.Position(), {-10, -10});
    SceneObject& close = SceneObject::Create("Close", &panel);
    close.transform.SetAnchors({1, 1}, {1, 1});
    close.transform.SetPivot({1, 1});
    close.transform.SetSize({60, 40});
    Vec3 corners[4];
    close.transform.WorldCorners(corners);
    ExpectNear(corners[2], {470, 210});
    screen.transform.SetSize({2000, 500});
    close.transform.WorldCorners(corners);
    ExpectNear(corners[2], {970, 210});
    ExpectNear(corners[0], {910, 170});
    close.transform.SetPosition({0, 0});
    ExpectNear(close.transform.Position(), {0, 0});
    close.transform.WorldCorners(corners);
    ExpectNear(corners[0], {-60, -40});
}
