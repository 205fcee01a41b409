#include "engine/scene/Template.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "World.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Resources.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

enum class Mood { Calm, Merry };

struct Lamp : Component {
    float light = 1;
    Mood mood = Mood::Calm;
    Color color;
    void SetLight(float value) { light = value * 2; }
    void Blink(std::string how) { blinked = how; }
    std::string blinked;
};
struct Lantern : Lamp {
    std::string carrier;
};
struct Street : Component {
    Ref<Lamp> first;
    std::vector<Ref<Lamp>> lamps;
    OrderedMap<std::string, int> houses;
    std::string wakeName;
    void OnWake() override { wakeName = first ? first->Object().Name() : "none"; }
};

COMPONENT(Lamp, Component)
    .Field("light", &Lamp::SetLight)
    .Field("mood", &Lamp::mood)
    .Field("color", &Lamp::color)
    .Method("Blink", &Lamp::Blink);
COMPONENT(Lantern, Lamp).Needs("carrier", &Lantern::carrier);
COMPONENT(Street, Component)
    .Needs("first", &Street::first)
    .Field("lamps", &Street::lamps)
    .Field("houses", &Street::houses);

}  // namespace

TEST(Template, FieldsAndReferencesStandBeforeAnythingWakes) {
    World world;
    auto street = Template::Parse("Prefabs/Street", R"(
        <Object position="3 4" size="200 100">
            <Street first="Lamps/A" lamps="Lamps/A; Lamps/B" houses="red=1; blue=2"/>
            <Object name="Lamps">
                <Object name="A"><Lamp light="1.5" mood="Merry" color="#ff0000"/></Object>
                <Object name="B" active="false"><Lamp/></Object>
            </Object>
        </Object>)");
    ASSERT_TRUE(street);
    EXPECT_THAT(street->Check(), ElementsAre());
    SceneObject& copy = street->Copy();
    EXPECT_EQ(copy.Name(), "Street(Clone)");
    Street& component = *copy.Get<Street>();
    EXPECT_EQ(component.wakeName, "A");
    EXPECT_EQ(component.lamps.size(), 2u);
    EXPECT_EQ(*component.houses.Find("blue"), 2);
    EXPECT_EQ(component.first->light, 3);
    EXPECT_EQ(component.first->mood, Mood::Merry);
    EXPECT_FALSE(copy.Find("Lamps/B")->Active());
    EXPECT_TRUE(copy.Find("Lamps/A")->Send("Blink", "twice"));
    EXPECT_EQ(component.first->blinked, "twice");
    EXPECT_FALSE(copy.Send("Blink"));
}

TEST(Template, FaultsNameFileAndLine) {
    World world;
    auto street = Template::Parse("Prefabs/Bad", R"(<Object>
            <Street lamps="Nowhere"/>
            <Lamp mood="Angry"/>
            <Tram/>
        </Object>)");
    EXPECT_THAT(street->Check(), ElementsAre("Prefabs/Bad.xml:4: no component type Tram",
                                             "Prefabs/Bad.xml:2: can't read Street lamps=\"Nowhere\"",
                                             "Prefabs/Bad.xml:3: can't read Lamp mood=\"Angry\"",
                                             "Prefabs/Bad.xml:2: Street needs first"));
    EXPECT_FALSE(Template::Parse("Prefabs/Worse", "<Object><Lamp></Object>"));
}

TEST(Template, WhoUsesOneGivesItsParametersAndChangesWhatItHas) {
    World world;
    Resources::AddRoot(TEST_DATA);
    auto street = Template::Parse("Prefabs/Street", R"(<Object>
            <Use template="Post" name="A" mood="Merry" color="#00ff00"><Object name="Top/Inside" active="false"/></Use>
            <Use template="Post" name="B"><Object name="Top"><Lamp light="3"/></Object></Use>
            <Use template="Post" name="C" lit="false"/>
        </Object>)");
    EXPECT_THAT(street->Check(), ElementsAre());
    SceneObject& copy = street->Copy();
    auto lamp = [&](const char* post) { return copy.Find(post)->Find("Top")->Get<Lamp>(); };
    EXPECT_EQ(lamp("A")->mood, Mood::Merry);
    EXPECT_EQ(lamp("A")->color, Color::FromBytes(0, 255, 0));
    EXPECT_EQ(copy.Find("A/Top")->Layer(), "$1 for Merry");
    EXPECT_FALSE(copy.Find("A/Top/Inside")->ActiveSelf());
    EXPECT_EQ(lamp("B")->mood, Mood::Calm);
    EXPECT_EQ(lamp("B")->light, 6);
    EXPECT_EQ(lamp("C"), nullptr);

    auto wrong = Template::Parse("Prefabs/Wrong", R"(<Object>
            <Use template="Post" mod="Merry"/>
            <Use template="Post"><Object name="Top/Lump"/></Use>
            <Lamp mood="$who"/>
        </Object>)");
    EXPECT_THAT(wrong->Check(),
                ElementsAre("Prefabs/Wrong.xml:2: can't read mod=\"Merry\"",
                            "Prefabs/Wrong.xml:3: no object Top/Lump to change",
                            "Prefabs/Wrong.xml:4: no parameter who", HasSubstr("can't read Lamp mood")));
    Resources::RemoveRoot(TEST_DATA);
}

TEST(Template, AComponentOfADerivedTypeTakesThePlaceAndTheFields) {
    World world;
    Resources::AddRoot(TEST_DATA);
    auto street = Template::Parse("Prefabs/Street", R"(<Object>
            <Street first="Post/Top"/>
            <Use template="Post" name="Post" mood="Merry"><Object name="Top"><Lantern carrier="lark"/></Object></Use>
            <Use template="Post" name="Dark"><Object name="Top"><Lantern/></Object></Use>
        </Object>)");
    EXPECT_THAT(street->Check(), ElementsAre(HasSubstr("Lantern needs carrier")));
    SceneObject& copy = street->Copy();
    EXPECT_EQ(copy.Find("Post/Top")->GetAll<Lamp>().size(), 1u);
    const auto* lantern = copy.Find("Post/Top")->Get<Lantern>();
    EXPECT_EQ(lantern->mood, Mood::Merry);
    EXPECT_EQ(lantern->carrier, "lark");
    EXPECT_EQ(copy.Get<Street>()->first, lantern);
    Resources::RemoveRoot(TEST_DATA);
}
