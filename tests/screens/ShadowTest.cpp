/*
 * Checks the strips that surround the board and leave a further hole free, mostly by adding up
 * areas. Rectangles are given by their middles, and the two corner cells of the board determine
 * every strip: top and bottom run the full width, left and right fill what is beside the board.
 * The areas have to add up to the whole screen, so a gap shows as a sum too small.
 */
#include <gtest/gtest.h>

#include "screens/tips/PathsRectHelper.h"

namespace {

constexpr Vec2 kHalfScreen{960, 540};

float AreaOf(const Rect& rect) { return rect.width * rect.height; }

// By their middles.
bool Overlap(const Rect& a, const Rect& b) {
    // Neighbours share an edge, which rounding could turn into a tiny overlap.
    constexpr float kTouch = 0.1f;
    return std::abs(a.x - b.x) < (a.width + b.width) / 2 - kTouch &&
           std::abs(a.y - b.y) < (a.height + b.height) / 2 - kTouch;
}

}  // namespace

TEST(Shadow, ItsStripsFillTheScreenAroundTheBoard) {
    Rect bottomLeft(-360, -350, 100, 100);
    Rect topRight(440, 450, 100, 100);
    Rect board = PathsRectHelper::Board(bottomLeft, topRight);
    // From -360 - 50 to 440 + 50 is 900 wide with its middle at 40; the height runs from -400 to
    // 500 likewise.
    EXPECT_EQ(board, Rect(40, 50, 900, 900));
    Rect left = PathsRectHelper::Left(bottomLeft, topRight, kHalfScreen);
    Rect right = PathsRectHelper::Right(bottomLeft, topRight, kHalfScreen);
    EXPECT_FALSE(Overlap(left, board) || Overlap(right, board));
    float across =
        2 * kHalfScreen.x *
        (PathsRectHelper::TopHeight(topRight, kHalfScreen) + PathsRectHelper::BottomHeight(bottomLeft, kHalfScreen));
    EXPECT_FLOAT_EQ(across + AreaOf(board) + AreaOf(left) + AreaOf(right), 4 * kHalfScreen.x * kHalfScreen.y);
}

TEST(Shadow, AHoleBesideTheBoardIsLeftFree) {
    Rect bottomLeft(-400, -400, 100, 100);
    Rect topRight(400, 400, 100, 100);
    // The first hole lies within the left strip, the second reaches across 450 into the top one,
    // and the third touches the upper edge of the screen at 540.
    for (const Rect& hole : {Rect(-750, 200, 330, 250), Rect(-750, 420, 330, 200), Rect(0, 500, 300, 80)}) {
        float area = AreaOf(hole);
        for (const Rect& strip :
             {PathsRectHelper::Top(topRight, kHalfScreen), PathsRectHelper::Bottom(bottomLeft, kHalfScreen),
              PathsRectHelper::Left(bottomLeft, topRight, kHalfScreen),
              PathsRectHelper::Right(bottomLeft, topRight, kHalfScreen)}) {
            for (const Rect& piece : PathsRectHelper::Around(hole, strip)) {
                EXPECT_FALSE(Overlap(piece, hole));
                area += AreaOf(piece);
            }
        }
        area += AreaOf(PathsRectHelper::Board(bottomLeft, topRight));
        EXPECT_FLOAT_EQ(area, 4 * kHalfScreen.x * kHalfScreen.y);
    }
}
