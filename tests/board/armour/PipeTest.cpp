/*
 * Checks how a pipe picks its picture, its turn and its extra sprites from the previous and the
 * next cell of its path. The tests make the pipe through SpawnExtentions, set its point, call
 * OnAdd and then Refresh with cells of the grid, either of which may be missing. Refresh can be
 * called again on the same pipe, and what it shows must then follow the new cells alone.
 */
#include "board/armour/Pipe.h"

#include <gtest/gtest.h>

#include "app/App.h"
#include "app/AppView.h"
#include "board/armour/ArmourBoard.h"
#include "engine/draw/Sprite.h"

TEST(Pipe, JoinsItsNeighboursOnThePath) {
    struct Case {
        std::optional<Point> prev;  // as steps from the pipe
        std::optional<Point> next;
        PipeSpriteType type;
    };
    using enum PipeSpriteType;
    ArmourBoard board;
    // The pipe isn't put on the grid, so its point has to be set by hand before Refresh can
    // compare it with its neighbours.
    auto& pipe =
        static_cast<Pipe&>(*SpawnExtentions::GetElement(*board.location, ElementType::Pipe, 0, Directions::Up));
    pipe.point = {3, 3};
    pipe.OnAdd();
    // A corner is named after where the bend lies: neighbours below and to the right give
    // LEFT_TOP. A single neighbour is enough for a straight piece, and with none it is horizontal.
    // A neighbour three cells up still counts as up, while two on the same side fall back to
    // vertical.
    for (const Case& c : std::initializer_list<Case>{
             {Point{0, 1}, Point{0, -1}, STRAIGHT_VERTICAL},
             {Point{1, 0}, Point{-1, 0}, STRAIGHT_HORIZONTAL},
             {Point{0, -1}, Point{1, 0}, LEFT_TOP},
             {Point{-1, 0}, Point{0, -1}, RIGTH_TOP},
             {Point{0, 1}, Point{-1, 0}, RIGHT_BOTTOM},
             {Point{1, 0}, Point{0, 1}, LEFT_BOTTOM},
             {{}, Point{0, 1}, STRAIGHT_VERTICAL},
             {Point{1, 0}, {}, STRAIGHT_HORIZONTAL},
             {{}, {}, STRAIGHT_HORIZONTAL},
             {Point{0, 3}, Point{0, -1}, STRAIGHT_VERTICAL},
             {Point{1, 0}, Point{2, 0}, STRAIGHT_VERTICAL},
         }) {
        auto from = [&](std::optional<Point> step) { return step ? std::optional(pipe.point + *step) : step; };
        pipe.Refresh(from(c.prev), from(c.next));
        bool lies = c.type == STRAIGHT_HORIZONTAL;
        bool isStraight = lies || c.type == STRAIGHT_VERTICAL;
        // Both straight types share the picture STRAIGHT; the horizontal one differs only by its
        // turn of 90 degrees. Corners have pictures of their own and aren't turned.
        EXPECT_EQ(pipe.main->picture,
                  App::View().GetElementSprite(ElementType::Pipe, static_cast<int>(isStraight ? STRAIGHT : c.type)));
        EXPECT_NEAR(pipe.main->Place().LocalAngles().z, lies ? 90 : 0, 0.01);
    }
}

// The Empty piece in the Fore layer makes {3, 2} a cell that isn't seen, so only connector 1,
// towards {3, 4}, is shown.
TEST(Pipe, ShowsConnectorsTowardsCellsThatAreSeen) {
    ArmourBoard board;
    board.Put(ElementType::Empty, {3, 2, Layer::Fore});
    auto& pipe =
        static_cast<Pipe&>(*SpawnExtentions::GetElement(*board.location, ElementType::Pipe, 0, Directions::Up));
    pipe.point = {3, 3};
    pipe.OnAdd();
    pipe.Refresh(Point{3, 4}, Point{3, 2});
    std::vector<bool> shown;
    for (const Ref<Sprite>& connector : pipe.connectors) shown.push_back(connector->Object().Active());
    EXPECT_EQ(shown, (std::vector{false, true, false, false}));
    EXPECT_GT(pipe.connectors[1]->Order(), pipe.main->Order());
}

TEST(Pipe, EndsInACollarWhereItLeadsNowhere) {
    ArmourBoard board;
    auto& pipe =
        static_cast<Pipe&>(*SpawnExtentions::GetElement(*board.location, ElementType::Pipe, 0, Directions::Up));
    pipe.point = {3, 3};
    pipe.OnAdd();
    // With no next cell, the end sprite copies picture, place, turn and order from connector 0,
    // the one towards {4, 3}.
    pipe.Refresh(Point{4, 3}, {});
    EXPECT_TRUE(pipe.end->Object().Active());
    EXPECT_EQ(pipe.end->picture, pipe.connectors[0]->picture);
    EXPECT_EQ(pipe.end->Place().LocalPosition(), pipe.connectors[0]->Place().LocalPosition());
    EXPECT_NEAR(pipe.end->Place().LocalAngles().z, pipe.connectors[0]->Place().LocalAngles().z, 0.01);
    EXPECT_EQ(pipe.end->Order(), pipe.connectors[0]->Order());
    // Once both neighbours are known the collar must go, or it would stay from the earlier call.
    pipe.Refresh(Point{4, 3}, Point{3, 4});
    EXPECT_FALSE(pipe.end->Object().Active());
}
