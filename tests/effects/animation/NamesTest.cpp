/*
 * Checks the names under which animations are looked up, since a name put together wrongly finds
 * no figure. A table holds the parts asked for next to the armature path, animation and catalogue
 * expected from them; two shorter tests cover the fallback to the figure's name and the names of
 * bomb pairs.
 */
#include <gtest/gtest.h>

#include "effects/animation/AnimationsConfig.h"
#include "effects/animation/ElementsAnimator.h"

namespace {

// The catalogue has a default because only the character row differs from it.
struct NameCase {
    AnimationCategory category;
    const char* subCategory;
    int color;
    AnimationType type;
    const char* custom;
    AnimationSuffix suffix;
    int number;
    const char* armature;
    const char* animation;
    const char* catalogue = "LocationAnimations";
};

using enum AnimationCategory;

// The custom word goes before the type, the suffix and number after it: Bomb, Big, Hit, Part and 2
// give Bomb_Big_Hit_Part_2. Colour 3 adds "-3" to the subcategory, while 0 and -1 add nothing, and
// so does number 0.
const NameCase kNameCases[] = {
    {Field, "SelectTile", 0, AnimationType::None, "", AnimationSuffix::Start, 0,
     "exportMC/Field/SelectTile/SelectTile_Start", "SelectTile_Start"},
    {Elements, "Simple", 3, AnimationType::Destroying, "", AnimationSuffix::None, 0,
     "exportMC/Elements/Simple/Simple-3_Destroying", "Simple-3_Destroying"},
    {Boosters, "Bomb", -1, AnimationType::Hit, "Big", AnimationSuffix::Part, 2,
     "exportMC/Boosters/Bomb/Bomb_Big_Hit_Part_2", "Bomb_Big_Hit_Part_2"},
    {Character, "Lark", 0, AnimationType::Idle, "", AnimationSuffix::None, 0, "exportMC/Character/Lark/Lark_Idle",
     "Lark_Idle", "UIAnimations"},
};

}  // namespace

TEST(AnimationNames, AreMadeOfWhatIsAskedFor) {
    for (const NameCase& one : kNameCases) {
        AnimationData data = AnimationsConfig::GetAnimData(one.category, one.subCategory, one.color, one.type,
                                                           one.custom, one.suffix, one.number);
        EXPECT_EQ(data.armatureData.armatureName, one.armature);
        EXPECT_EQ(data.animationName, one.animation);
        EXPECT_EQ(data.armatureData.bonesData.DataName, one.catalogue);
    }
}

// Leaving the second argument out takes the figure's name; one that is passed is kept as it is.
TEST(AnimationNames, OnlyAMissingOneIsThatOfTheFigure) {
    EXPECT_EQ(UIAnimationsConfig::UIAnimationData("Chest").animationName, "Chest");
    EXPECT_EQ(UIAnimationsConfig::UIAnimationData("Chest", "").animationName, "");
}

// Both orders of a pair must lead to one clip, as either bomb can be the swiped one. A pair with a
// colour bomb falls back to the common name.
TEST(CombinationNames, DontDependOnTheOrder) {
    using enum ElementType;
    EXPECT_EQ(ElementsAnimator::GetName(AreaBomb, FlyBomb), "AreaFly");
    EXPECT_EQ(ElementsAnimator::GetName(FlyBomb, AreaBomb), "AreaFly");
    EXPECT_EQ(ElementsAnimator::GetName(FlyBomb, LinearBombs), "LineFly");
    EXPECT_EQ(ElementsAnimator::GetName(ColorBomb, AreaBomb), "commonExplosion");
}
