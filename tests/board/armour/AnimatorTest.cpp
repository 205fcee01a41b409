#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "board/armour/ArmourBoard.h"
#include "board/pieces/ERenderer.h"
#include "effects/animation/DragonBonesAnimation.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The animations that the tests need, without figures: they end in the next frame.
struct AnimatedBoard : ArmourBoard {
    AnimatedBoard() { Resources::AddRoot(TEST_DATA); }
    ~AnimatedBoard() { Resources::RemoveRoot(TEST_DATA); }

    // The names of all animations that are on.
    std::vector<std::string> Playing(Element& piece) {
        std::vector<std::string> names;
        for (auto* animation : piece.Object().GetAllInChildren<DragonBonesAnimation>())
            names.push_back(animation->Object().Name());
        return names;
    }
};

bool ShowsSprite(Element& piece) { return piece.renderer->IsSpriteEnabled(); }

}  // namespace

TEST(Animator, IdleAnimationsFollowTheHitPoints) {
    AnimatedBoard board;
    Element& blocker = board.Put(ElementType::WakeUpBlocker, {2, 2}, 2);
    EXPECT_THAT(board.Playing(blocker), ElementsAre("WakeUpBlocker_Idle_20"));
    EXPECT_FALSE(ShowsSprite(blocker));

    blocker.armor->Hit(ElementType::Null, HitType::Wave);
    EXPECT_THAT(board.Playing(blocker), IsEmpty());  // while the layer explodes
    World::Frames(3);
    EXPECT_THAT(board.Playing(blocker), ElementsAre("WakeUpBlocker_Idle_10"));
    EXPECT_FALSE(ShowsSprite(blocker));
}

TEST(Animator, AnExplosionDoesntOutlastItsPiece) {
    AnimatedBoard board;
    Element& blocker = board.Put(ElementType::WakeUpBlocker, {2, 2}, 1);
    blocker.armor->Hit(ElementType::Null, HitType::Wave);
    Element& next = board.Put(ElementType::WakeUpBlocker, {4, 4}, 2);
    ASSERT_EQ(&blocker, &next);
    EXPECT_THAT(board.Playing(next), ElementsAre("WakeUpBlocker_Idle_20"));
    World::Frames(3);
    EXPECT_THAT(board.Playing(next), ElementsAre("WakeUpBlocker_Idle_20"));
}

TEST(Animator, PiecesWithoutAnimationsKeepTheirSprites) {
    ArmourBoard board;
    int x = 0;
    for (ElementType type :
         {ElementType::AreaBomb, ElementType::SideVulnerable, ElementType::SurpriseBox, ElementType::CollectorSock,
          ElementType::SpinShooter, ElementType::DropDownColumnBasket, ElementType::SimpleBlocker}) {
        SCOPED_TRACE(EnumName(type));
        Element& piece = board.Put(type, {x++, 3});
        EXPECT_TRUE(ShowsSprite(piece));
        piece.armor->Initialize(3);
        piece.armor->Hit(ElementType::HummerBooster, HitType::Dirrect);
        if (piece.Object().Active()) EXPECT_TRUE(ShowsSprite(piece));
    }
}

TEST(Animator, FirefliesCountDown) {
    AnimatedBoard board;
    Element& piece = board.Put(ElementType::SideVulnerable, {3, 3});
    EXPECT_THAT(board.Playing(piece), ElementsAre("SideVulnerableIdle_00"));
    for (const char* next : {"SideVulnerableIdle_30", "SideVulnerableIdle_20"}) {
        piece.armor->Hit(ElementType::AreaBomb, HitType::DirectFly);
        World::Frames(3);
        EXPECT_THAT(board.Playing(piece), ElementsAre(next));
    }
    piece.armor->Hit(ElementType::AreaBomb, HitType::DirectFly);
    World::Frames(5);
    EXPECT_FALSE(board.location->grid->Contains({3, 3}));

    Element& next = board.Put(ElementType::SideVulnerable, {5, 5});
    ASSERT_EQ(&piece, &next);
    EXPECT_THAT(board.Playing(next), ElementsAre("SideVulnerableIdle_00"));
}
