/*
 * Checks which animation or sprite a piece shows as its armour is hit. Pieces are put on an empty
 * board, hit directly, and given frames in which explosions run out and the next idle animation
 * starts. The animations are found by the names of the objects below the piece. Pieces come from a
 * pool, so several tests put a second piece and require it to be the same object, to see that
 * nothing of its earlier life remains.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/armour/ArmourBoard.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/ERenderer.h"
#include "effects/animation/BurstAnimation.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int kOneAnimation = 40;  // frames that are enough for any

struct AnimatedBoard : ArmourBoard {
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
    // The number in the name follows the hit points: 20 with two of them, 10 with one.
    EXPECT_THAT(board.Playing(blocker), ElementsAre("WakeUpBlocker_Idle_20"));
    EXPECT_FALSE(ShowsSprite(blocker));

    blocker.armor->Hit(ElementType::Null, HitType::Wave);
    EXPECT_THAT(board.Playing(blocker), IsEmpty());  // while the layer explodes
    World::Frames(kOneAnimation);
    EXPECT_THAT(board.Playing(blocker), ElementsAre("WakeUpBlocker_Idle_10"));
    EXPECT_FALSE(ShowsSprite(blocker));
}

TEST(Animator, AnExplosionDoesntOutlastItsPiece) {
    AnimatedBoard board;
    Element& blocker = board.Put(ElementType::WakeUpBlocker, {2, 2}, 1);
    // The last hit point goes, so the piece returns to the pool while its explosion has only
    // begun.
    blocker.armor->Hit(ElementType::Null, HitType::Wave);
    Element& next = board.Put(ElementType::WakeUpBlocker, {4, 4}, 2);
    // Without the same object the test would prove nothing about leftovers.
    ASSERT_EQ(&blocker, &next);
    EXPECT_THAT(board.Playing(next), ElementsAre("WakeUpBlocker_Idle_20"));
    // Time in which the old explosion would have ended. Its end must not replace the idle
    // animation of the new piece.
    World::Frames(kOneAnimation);
    EXPECT_THAT(board.Playing(next), ElementsAre("WakeUpBlocker_Idle_20"));
}

TEST(Animator, CoralMusselsAndSnowmenBurstWithoutKeepingTheirCells) {
    struct Case {
        ElementType type;
        int hp;
    };
    for (auto [type, hp] : {Case{ElementType::SpreadingBlocker, 1}, Case{ElementType::AlternativeSpreadingBlocker, 1},
                            Case{ElementType::GainerBlocker, 1}, Case{ElementType::GainerBlocker, 3}}) {
        SCOPED_TRACE(EnumName(type));
        ArmourBoard board;
        // Bursts are looked for in the pool's container and not below the piece, as they have to
        // survive a piece that is already gone.
        SceneObject& effects = *board.location->view->elementsPool->Container();
        Element& piece = board.Put(type, {2, 2}, hp);
        piece.armor->Hit(ElementType::Null, HitType::Wave);
        // With one hit point the piece leaves its cell at once, though its burst still plays; with
        // three it stays. There is one burst either way.
        EXPECT_EQ(board.On(piece), hp > 1);
        EXPECT_EQ(effects.GetAllInChildren<BurstAnimation>().size(), 1u);
        World::Frames(kOneAnimation);
        EXPECT_TRUE(effects.GetAllInChildren<BurstAnimation>().empty());
    }
}

TEST(Animator, PiecesWithoutAnimationsKeepTheirSprites) {
    ArmourBoard board;
    // More hit points than there are animations for. The sprite then has to stay visible before,
    // during and after a hit.
    constexpr int kStrongerThanAny = 9;
    int x = 0;
    for (ElementType type : {ElementType::WakeUpBlocker, ElementType::SurpriseBox}) {
        SCOPED_TRACE(EnumName(type));
        Element& piece = board.Put(type, {x++, 3}, kStrongerThanAny);
        EXPECT_TRUE(ShowsSprite(piece));
        piece.armor->Hit(ElementType::HummerBooster, HitType::Dirrect);
        EXPECT_TRUE(ShowsSprite(piece));
        World::Frames(2);
        EXPECT_TRUE(ShowsSprite(piece));
    }
}

TEST(Animator, ShootersShowTheirColour) {
    AnimatedBoard board;
    Element& shooter = board.Put(ElementType::SpinShooter, {2, 2});
    EXPECT_THAT(board.Playing(shooter), Contains("SpinShooterIdle1(Clone)"));
    // Colours count from 0 and the names from 1, so colour 4 shows animation 5.
    shooter.colorizer->SetColor(4);
    World::Frames(1);
    EXPECT_THAT(board.Playing(shooter), Contains("SpinShooterIdle5(Clone)"));
}

TEST(Animator, FirefliesCountDown) {
    AnimatedBoard board;
    Element& piece = board.Put(ElementType::SideVulnerable, {3, 3});
    // An untouched piece shows 00. Two hits lead to 30 and 20, and the third removes it.
    EXPECT_THAT(board.Playing(piece), Contains("SideVulnerableIdle_00"));
    for (const char* next : {"SideVulnerableIdle_30", "SideVulnerableIdle_20"}) {
        piece.armor->Hit(ElementType::AreaBomb, HitType::DirectFly);
        World::Frames(kOneAnimation);
        EXPECT_THAT(board.Playing(piece), Contains(next));
    }
    piece.armor->Hit(ElementType::AreaBomb, HitType::DirectFly);
    // Twice the usual time, as the piece has to play its last animation before it leaves the cell.
    World::Frames(2 * kOneAnimation);
    EXPECT_FALSE(board.location->grid->Contains({3, 3}));

    Element& next = board.Put(ElementType::SideVulnerable, {5, 5});
    ASSERT_EQ(&piece, &next);
    // The reused piece starts from 00 again and not from where the countdown ended.
    EXPECT_THAT(board.Playing(next), Contains("SideVulnerableIdle_00"));
}
