/*
 * Checks how rows, columns, grids and fitting boxes place and size their children. Each test
 * builds boxes on a Stage, sets rules and wishes, lets the layout run and compares places in the
 * parent. The layout runs as a step of each frame, or at once through Layout::Update and
 * UpdateAll, so one of these has to come between a change and the look at its result.
 */
#include "engine/ui/Layout.h"

#include <gtest/gtest.h>

#include "Stage.h"
#include "engine/ui/Image.h"

namespace {

// Left, bottom, width and height in the parent, whose lower left corner is the origin.
Rect PlaceOf(const SceneObject& object) {
    Rect own = object.transform.LocalRect();
    Rect outer = object.Parent()->transform.LocalRect();
    Vec3 at = object.transform.LocalPosition();
    // The local position is where the pivot stands, and each rect counts from its own pivot. A box
    // of 100 by 50 in the middle of one of 500 by 100 gives 0 - 50 + 250 = 200 and 0 - 25 + 50 =
    // 25. The scale is left out, so a box scaled to 0 still reports its full room.
    return {at.x + own.x - outer.x, at.y + own.y - outer.y, own.width, own.height};
}

void ExpectPlace(const SceneObject& object, Rect expected) {
    Rect place = PlaceOf(object);
    EXPECT_NEAR(place.x, expected.x, 0.01f);
    EXPECT_NEAR(place.y, expected.y, 0.01f);
    EXPECT_NEAR(place.width, expected.width, 0.01f);
    EXPECT_NEAR(place.height, expected.height, 0.01f);
}

}  // namespace

TEST(Layout, ARowPlacesItsActiveChildrenInTheLayoutStep) {
    Stage stage;
    SceneObject& box = stage.Box({0, 0}, {500, 100});
    auto& row = box.Add<RowLayout>();
    row.spacing = 10;
    // Left, bottom, right, top.
    row.padding = {5, 0, 0, 20};
    SceneObject& a = stage.Box({3, 4}, {100, 50}, &box);
    SceneObject& off = stage.Box({0, 0}, {100, 50}, &box);
    off.SetActive(false);
    SceneObject& ignored = stage.Box({0, 0}, {100, 50}, &box);
    ignored.Add<LayoutItem>().ignore = true;
    SceneObject& b = stage.Box({0, 0}, {60, 30}, &box);
    b.transform.SetPivot({0, 0});
    b.transform.SetLocalScale(0);  // what pops up has its room already
    // Adding children to a row doesn't move them yet.
    EXPECT_EQ(a.transform.AnchoredPosition(), (Vec2{3, 4}));
    Stage::Frames();
    // From the top left: x is the padding of 5, y is 100 - 20 - 50 = 30. The next one starts at 5
    // + 100 + 10 = 115, as the inactive and the ignored box take neither room nor spacing.
    ExpectPlace(a, {5, 30, 100, 50});
    ExpectPlace(b, {115, 50, 60, 30});
    ExpectPlace(ignored, {200, 25, 100, 50});
    row.align = {1, 0};
    Layout::Update(box);
    // Aligned to the lower right, the last child ends at the edge: 500 - 60 = 440.
    ExpectPlace(b, {440, 0, 60, 30});
    row.backwards = true;
    row.align = {0, 0};
    Layout::Update(box);
    // Backwards, b comes first and a follows at 5 + 60 + 10 = 75.
    ExpectPlace(b, {5, 0, 60, 30});
    ExpectPlace(a, {75, 0, 100, 50});
}

TEST(Layout, RoomIsSharedByWishes) {
    struct Case {
        const char* name;
        float room;
        // With 600, the 400 beyond the preferred sizes are split 1 to 3. With 125, the 75 beyond
        // the minimum are half of the 150 still wished for, so each gets half of its wish: 50 + 25
        // and 50. With 20, the minimum of 50 stays and sticks out.
        float sizes[3];
    };
    // min 50, preferred 100 | preferred 100, flexible 1 | flexible 3
    for (const Case& one : {Case{"enough", 200, {100, 100, 0}}, Case{"more", 600, {100, 200, 300}},
                            Case{"less", 125, {75, 50, 0}}, Case{"too little", 20, {50, 0, 0}}}) {
        SCOPED_TRACE(one.name);
        Stage stage;
        SceneObject& box = stage.Box({0, 0}, {one.room, 80});
        auto& row = box.Add<RowLayout>();
        row.ruleWidth = row.ruleHeight = row.expandHeight = true;
        LayoutItem* items[3];
        for (LayoutItem*& item : items) item = &stage.Box({0, 0}, {1, 1}, &box).Add<LayoutItem>();
        items[0]->min = {50, 0};
        items[0]->preferred = {100, 0};
        items[1]->preferred = {100, 0};
        items[1]->flexible = {1, 0};
        items[2]->flexible = {3, 0};
        Stage::Frames();
        float left = 0;
        for (int i = 0; i < 3; ++i) {
            // Without spacing each child starts where the one before ends.
            ExpectPlace(items[i]->Object(), {left, 0, one.sizes[i], 80});
            left += one.sizes[i];
        }
    }
}

TEST(Layout, ColumnsInsideFittingColumnsSettleInOneStep) {
    Stage stage;
    SceneObject& outer = stage.Box({0, 0}, {300, 5});
    outer.Add<ColumnLayout>().spacing = 10;
    outer.Get<ColumnLayout>()->ruleHeight = true;
    outer.Add<FitToContent>().width = false;
    for (int i = 0; i < 2; ++i) {
        SceneObject& inner = stage.Box({0, 0}, {300, 5}, &outer);
        auto& column = inner.Add<ColumnLayout>();
        column.padding = {0, 4, 0, 6};
        stage.Box({0, 0}, {300, 50}, &inner);
        stage.Box({0, 0}, {300, 30}, &inner);
    }
    Layout::Update(outer);
    // Each inner column needs 4 + 50 + 30 + 6 = 90, and the outer one 90 + 10 + 90 = 190. The
    // inner heights must be known before the outer one can fit, and a single update has to manage
    // both.
    EXPECT_EQ(outer.transform.Size().y, 190);
    ExpectPlace(*outer.Children()[1], {0, 0, 300, 90});
    ExpectPlace(*outer.Children()[1]->Children()[1], {0, 4, 300, 30});
    // Once the fitting is off, the height set by hand survives a layout.
    outer.Get<FitToContent>()->SetEnabled(false);
    outer.transform.SetSize({300, 400});
    Layout::UpdateAll();
    EXPECT_EQ(outer.transform.Size().y, 400);
}

TEST(Layout, AButtonGrowsWithItsTextWhileItsParentHasRoom) {
    Stage stage;
    SceneObject& panel = stage.Box({0, 0}, {500, 200});
    SceneObject& button = stage.Box({0, 0}, {200, 80}, &panel);
    auto& row = button.Add<RowLayout>();
    row.padding = {20, 0, 20, 0};
    row.ruleWidth = true;
    auto& fit = button.Add<FitToContent>();
    fit.height = false;
    fit.grows = true;
    fit.spare = {60, 0};
    auto& text = stage.Box({0, 0}, {1, 1}, &button).Add<LayoutItem>();
    // The button takes the wish plus 40 of padding, at least its first width of 200 and at most
    // the panel's 500 less the spare 60. So 50 stays at 200, 300 gives 340, 900 stops at 440, and
    // 100 returns to 200 rather than staying wide.
    for (auto [wish, width] : {std::pair{50.f, 200.f}, {300.f, 340.f}, {900.f, 440.f}, {100.f, 200.f}}) {
        text.preferred = {wish, 0};
        Stage::Frames();
        EXPECT_EQ(button.transform.Size(), (Vec2{width, 80})) << wish;
    }
    EXPECT_EQ(text.Place().Size().x, 100);
}

TEST(Layout, AGridFillsRowsOrColumns) {
    Stage stage;
    SceneObject& box = stage.Box({0, 0}, {340, 10});
    auto& grid = box.Add<GridLayout>();
    grid.cell = {100, 50};
    grid.spacing = {10, 5};
    box.Add<FitToContent>().width = false;
    std::vector<SceneObject*> cells;
    for (int i = 0; i < 5; ++i) cells.push_back(&stage.Box({0, 0}, {1, 1}, &box));
    Stage::Frames();
    // Three cells fit into 340, as 3 * 100 + 2 * 10 = 320. Five cells make two rows: 50 + 5 + 50 =
    // 105.
    EXPECT_EQ(box.transform.Size().y, 105);
    ExpectPlace(*cells[2], {220, 55, 100, 50});
    ExpectPlace(*cells[4], {110, 0, 100, 50});
    // With a fixed number of rows the cells run down each column first, so cell 1 is below cell 0
    // and cell 4 tops the third column. Aligned right, the 20 left over go before the first
    // column.
    grid.rows = 2;
    grid.align = {1, 1};
    Stage::Frames();
    ExpectPlace(*cells[1], {20, 0, 100, 50});
    ExpectPlace(*cells[4], {240, 55, 100, 50});
}
