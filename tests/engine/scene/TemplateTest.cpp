#include "engine/scene/Template.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "World.h"
#include "engine/scene/ComponentType.h"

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
