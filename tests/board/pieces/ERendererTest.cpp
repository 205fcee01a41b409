/*
 * Checks which picture a piece shows, when its sprite becomes visible and where a large piece's
 * picture lies. Each test builds a fresh board, puts a piece on it, changes something and reads
 * the sprite or the transform. A new colour shows at once, while the tests for hit points and
 * visibility conditions let a frame pass before they look.
 */
#include "board/pieces/ERenderer.h"

#include <gtest/gtest.h>

#include "app/App.h"
#include "app/AppView.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/PiecesBoard.h"
#include "engine/draw/Sprite.h"

namespace {

// A missing picture gives an empty name, so the comparison fails with a readable message instead
// of following a null pointer.
std::string PictureOf(Element& piece) {
    PicturePtr picture = piece.renderer->SpriteRenderer()->picture;
    return picture ? picture->Name() : "";
}

struct PicturedBoard : PiecesBoard {
    PicturedBoard() { App::View().Initialize(); }
};

}  // namespace

TEST(ERenderer, ShowsColourOrHitPoints) {
    PicturedBoard board;
    Element& piece = board.Simple({1, 1}, 3);
    EXPECT_EQ(PictureOf(piece), "Elements/Simple3");
    piece.colorizer->SetColor(5);
    EXPECT_EQ(PictureOf(piece), "Elements/Simple5");

    Element& wall = board.Put(ElementType::IceWallBlocker, {2, 1}, 3);
    World::Frames(1);
    EXPECT_EQ(PictureOf(wall), "Elements/IceWallBlocker2");
    // The number in the name is the hit points less one: 3 shows picture 2, and 1 shows picture 0.
    // At 0 hit points the number stays 0 instead of becoming -1.
    wall.armor->SetHp(1);
    World::Frames(1);
    EXPECT_EQ(PictureOf(wall), "Elements/IceWallBlocker0");
    wall.armor->SetHp(0);
    World::Frames(1);
    EXPECT_EQ(PictureOf(wall), "Elements/IceWallBlocker0");
}

TEST(ERenderer, HidesTheSpriteUntilEveryConditionHasBeenTrueOnce) {
    PicturedBoard board;
    Element& piece = board.Simple({1, 1});
    Sprite& sprite = *piece.renderer->SpriteRenderer();
    bool ready = false;
    piece.renderer->SetIsSpriteEnabled(false);
    piece.renderer->AddVisibilityCondition([&] { return ready; });
    // The condition is true for one whole frame while the sprite is switched off. That frame
    // mustn't count, or the sprite would appear as soon as it is switched on.
    ready = true;
    World::Frames(1);
    ready = false;
    piece.renderer->SetIsSpriteEnabled(true);
    EXPECT_FALSE(sprite.Enabled()) << "while switched off, nobody was asked";
    ready = true;
    World::Frames(1);
    EXPECT_TRUE(sprite.Enabled());
    // A condition that has been met once is done with: turning false again doesn't hide the
    // sprite.
    ready = false;
    World::Frames(1);
    EXPECT_TRUE(sprite.Enabled());
}

// The piece keeps its own cell; only its picture covers the others.
TEST(ERenderer, CentresALargePieceOverItsCells) {
    PicturedBoard board;
    Element& box =
        board.Put(ElementType::BoxWithDonutsBlocker, {2, 4}, Directions::Up, ComplexElementType::ComplexElement_2x2);
    EXPECT_EQ(PositionOf(box), (Point{2, 4}.ToVector()));
    EXPECT_EQ(box.renderer->RendererTransform()->LocalPosition(), Vec3(80, -80));
}
