/*
 * Checks the scale and the centre that a board gets for a window, a safe area and the baskets at
 * its edge. Each case sets the window, prepares the level and builds it, then reads the positioner
 * from the level's view. A second test resizes the window after building and compares points on
 * the board in both screen and global coordinates.
 */
#include "board/grid/GridPositioner.h"

#include <gmock/gmock.h>

#include "engine/ui/SafeArea.h"
#include "rules/BuiltLevel.h"

namespace {

std::string Written(const GridPositioner& positioner) {
    Vec3 middle = positioner.GlobalCenter();
    return fmt::format("{:.4f} at {:.1f} {:.1f}", positioner.GetScale(), middle.x, middle.y);
}

}  // namespace

TEST(GridPositioner, FitsTheBoardBetweenThePanels) {
    struct Case {
        const char* name;
        int columns;
        int rows;
        Vec2 window;
        std::function<void(BuiltLevel&)> prepare;
        std::string place;
    };
    auto nothing = [](BuiltLevel&) {};
    // The scale stops growing at 0.6875, so a 3 by 3 board gets no more than that; 12 rows get
    // three quarters of it, 0.5156. The notch case moves the centre by the middle of the safe
    // area: 100 + 1820 / 2 is 1010, 50 right of 960, and 50 + 1030 / 2 is 565, 25 above 540, which
    // with the usual 15 makes 40.
    const std::vector<Case> cases = {
        {"a small board isn't blown up", 3, 3, {1920, 1080}, nothing, "0.6875 at 0.0 15.0"},
        {"a large one shrinks", 12, 12, {1920, 1080}, nothing, "0.5156 at 0.0 15.0"},
        {"a narrow window", 8, 8, {1080, 1080}, nothing, "0.3000 at 0.0 15.0"},
        {"a notch at the left, a bar below",
         8,
         8,
         {1920, 1080},
         [](BuiltLevel&) { SafeArea::Set(Rect{100, 50, 1820, 1030}); },
         "0.6528 at 50.0 40.0"},
        {"baskets below",
         3,
         3,
         {1920, 1080},
         [](BuiltLevel& level) {
             level.Put(ElementType::DropDownColumnBasket, {0, 0, Layer::Fore});
             level.Put(ElementType::DropDownColumnBasket, {1, 0, Layer::Fore});
         },
         "0.6667 at 0.0 30.0"},
        {"a basket that pieces reach from the side",
         3,
         3,
         {1920, 1080},
         [](BuiltLevel& level) {
             level.Put(ElementType::DropDownColumnBasket, {0, 0, Layer::Fore});
             level.Put(ElementType::Gravitation, {0, 0, Layer::Gravity}).gravity = GravityDirection::Left;
         },
         "0.6875 at 15.0 15.0"},
    };
    for (const Case& one : cases) {
        BuiltLevel level(std::vector<std::string>(static_cast<size_t>(one.rows),
                                                  std::string(static_cast<size_t>(one.columns), '.')));
        Window::SetSize(one.window);
        one.prepare(level);
        level.Build();
        GridPositioner& positioner = *level.Level().view->gridPositioner;
        EXPECT_EQ(Written(positioner), one.place) << one.name;
        // Placing the board again must give the same result; an offset added to the previous place
        // would drift here.
        positioner.UpdateField();
        EXPECT_EQ(Written(positioner), one.place) << one.name << ", a second time";
    }
}

TEST(GridPositioner, FollowsTheWindow) {
    BuiltLevel level({"...", "..."});
    level.Build();
    GridPositioner& positioner = *level.Level().view->gridPositioner;
    Window::SetSize({1080, 1080});
    // One frame is enough to take up the new size, with no call to UpdateField.
    level.Frames(1);
    EXPECT_EQ(Written(positioner), "0.3000 at 0.0 15.0");
    Vec2 middle = positioner.PointToScreenPos({1, 0});
    EXPECT_NEAR(middle.x, 540, 0.1f);
    // Screen points count from the window's corner, hence the 540. A cell is 48 wide at this
    // scale, and the lower of two rows lies half a cell, 24, below the board's centre at 15.
    EXPECT_NEAR(middle.y, 540 + 15 - 24, 0.1f);
    Rect cell = level.Level().grid->GetElemSuperGlobalRect({1, 0});
    EXPECT_NEAR(cell.Center().y, 15 - 24, 0.1f);
    EXPECT_NEAR(cell.width, 48, 0.1f);
}
