#include <gtest/gtest.h>

#include "board/armour/BaseArmor.h"
#include "board/pieces/ERenderer.h"
#include "rules/DesignedLevel.h"

// Its clip of splinters plays before what is left of it.
TEST(Barrel, StaysInSightWhenItSurvivesAHit) {
    DesignedLevel level(R"(
        colours heart leaf star
        moves 5
        goal 9 heart

        board
        B2 h l
        l s h)");
    Element& barrel = *level.At({0, 1});
    barrel.armor->Hit(ElementType::AreaBomb, HitType::Dirrect);
    EXPECT_EQ(barrel.armor->Hp(), 1);
    EXPECT_TRUE(barrel.renderer->IsSpriteEnabled());
}
