/*
 * Checks that a piece with a direction loses hit points only to hits from behind it or from
 * certain origins, and that it stays on the board until its last animation is over. The first test
 * tries one hit per row on a new board; the second drives the frames by hand to see when the grid
 * and the queue become free.
 */
#include <gtest/gtest.h>

#include "board/armour/ArmourBoard.h"

TEST(SideVulnerable, CountsWhatComesFromBehind) {
    struct Case {
        Directions direction;
        HitType hit;
        ElementType origin;
        // The cell the hit starts from, in board coordinates and not relative to the piece at {3,
        // 3}.
        std::optional<Point> start;
        bool counts;
    };
    using enum Directions;
    using enum HitType;
    constexpr ElementType kMatch = ElementType::Null;
    // A piece facing Up has its back below: {3, 2} and the farther {3, 0} count, while its side
    // {2, 3}, the diagonal {2, 2} and its own cell don't. AreaBomb needs no start at all, but a
    // ColorBomb wave without one does nothing.
    for (const Case& c : std::initializer_list<Case>{
             {Up, Dirrect, kMatch, Point{3, 2}, true},
             {Up, Dirrect, kMatch, Point{3, 0}, true},
             {Up, Wave, kMatch, Point{3, 2}, true},
             {Up, Dirrect, kMatch, Point{3, 4}, false},
             {Up, Dirrect, kMatch, Point{2, 3}, false},
             {Up, Dirrect, kMatch, Point{2, 2}, false},
             {Up, Dirrect, kMatch, Point{3, 3}, false},
             {Up, Dirrect, kMatch, {}, false},
             {Right, Dirrect, kMatch, Point{2, 3}, true},
             {Down, Wave, kMatch, Point{3, 4}, true},
             {Left, Dirrect, kMatch, Point{6, 3}, true},
             {Left, Dirrect, kMatch, Point{2, 3}, false},
             {Up, Dirrect, ElementType::AreaBomb, {}, true},
             {Up, Dirrect, ElementType::HummerBooster, Point{3, 4}, true},
             {Up, Dirrect, ElementType::LinearBombs, Point{3, 4}, true},
             {Up, Dirrect, ElementType::CrossBombBooster, Point{2, 3}, true},
             {Up, Wave, ElementType::ColorBomb, Point{3, 4}, true},
             {Up, Wave, ElementType::ColorBomb, {}, false},
         }) {
        SCOPED_TRACE(testing::Message() << EnumName(c.direction) << " " << EnumName(c.hit) << " "
                                        << (c.start ? c.start->ToString() : "from nowhere"));
        ArmourBoard board;
        Element& piece = board.Put(ElementType::SideVulnerable, {3, 3}, c.direction);
        piece.armor->Hit(c.origin, c.hit, c.start);
        // The piece starts with 3 hit points, so 2 means that the hit counted.
        EXPECT_EQ(piece.armor->Hp(), c.counts ? 2 : 3);
    }
}

TEST(SideVulnerable, LeavesWhenItsLastAnimationHasEnded) {
    ArmourBoard board;
    Element& piece = board.Put(ElementType::SideVulnerable, {3, 3});
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(piece.armor->Hit(ElementType::AreaBomb, HitType::DirectFly), i == 2);
        EXPECT_TRUE(board.On(piece));
        // No frames pass after the third hit, so the checks below see the last animation still
        // running.
        World::Frames(i < 2 ? 5 : 0);
    }
    // The busy queue keeps other steps waiting while the piece is still in its cell. It becomes
    // free only some frames after the cell is emptied.
    EXPECT_TRUE(board.Queue().IsQueueBusy());
    World::Frames(80);
    EXPECT_FALSE(board.location->grid->Contains({3, 3}));
    World::Frames(10);
    EXPECT_FALSE(board.Queue().IsQueueBusy());
}
