/*
 * Checks a panel of stars that hides itself until Init tells it the number won, whether that comes
 * before or after its parent is switched on, and then shows that many lit stars and unlit ones for
 * the rest.
 */
#include "screens/level/LevelStarsPanel.h"

#include <gtest/gtest.h>

#include "engine/scene/Template.h"
#include "engine/ui/Stage.h"

// The panel may lie on something that is switched on only after it was told the result.
TEST(LevelStarsPanel, ShowsWhenItKnowsHowManyWereWon) {
    Stage stage;
    for (bool told : {false, true}) {
        SceneObject& result = Template::Parse("Result", R"(
            <Object active="false">
                <Object name="Stars">
                    <LevelStarsPanel activeStars="On1; On2; On3" unactiveStars="Off1; Off2; Off3"/>
                    <Object name="Off1"/><Object name="Off2"/><Object name="Off3"/>
                    <Object name="On1"/><Object name="On2"/><Object name="On3"/>
                </Object>
            </Object>)")
                                  ->Copy();
        SceneObject& stars = *result.Find("Stars");
        if (told) stars.Get<LevelStarsPanel>()->Init(2);
        result.SetActive(true);
        // Switched on untold, the panel has put itself away; told before, it stays.
        EXPECT_EQ(stars.Active(), told);
        if (!told) stars.Get<LevelStarsPanel>()->Init(2);
        EXPECT_TRUE(stars.Active());

        std::string shown;
        for (SceneObject* star : stars.Children())
            if (star->Active()) shown += star->Name() + ' ';
        // Children are visited in the order of the template, so the third unlit star comes before
        // the two lit ones.
        EXPECT_EQ(shown, "Off3 On1 On2 ");
    }
}
