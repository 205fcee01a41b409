/*
 * Checks which cells a flying bomb picks for the goals of a level. FindBestTarget picks among
 * equally good cells and reserves the one it returns, so that a second bomb goes elsewhere.
 * AllTargets therefore frees each cell again and repeats the search to collect the whole set,
 * while the last test leaves the cells reserved to see the order in which they run out.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "rules/hits/ExplosionTargetExtentions.h"
#include "rules/hits/HitBoard.h"

using testing::ElementsAre;

namespace {

using enum ElementType;

// Every cell that a flying bomb may choose.
std::set<std::pair<int, int>> AllTargets() {
    std::set<std::pair<int, int>> all;
    // One call shows only one of the candidates. With three equally likely cells, the chance that
    // a given one is missed in 60 draws is (2/3)^60, which is negligible.
    for (int i = 0; i < 60; ++i) {
        auto target = ExplosionTargetExtentions::FindBestTarget(*BuiltLevel::Level().grid, *BuiltLevel::Model().goals);
        if (!target) continue;
        all.insert({target->x, target->y});
        // If the cell stayed reserved, the search would move on to less useful cells and the set
        // would grow beyond the best ones.
        ExplosionTargetExtentions::UnforbidPoint(*target);
    }
    return all;
}

}  // namespace

TEST(ExplosionTargets, AreWhatTheGoalsNeed) {
    using Cells = std::set<std::pair<int, int>>;
    // The rows are written from the top, but y counts from the bottom: in {"01", "12"} the cell
    // {1, 1} is the '1' at the upper right.
    struct Case {
        const char* name;
        std::vector<std::string> rows;
        std::function<void(BuiltLevel&)> prepare;
        Cells targets;
    };
    const std::vector<Case> cases = {
        {"blockers without a goal",
         {"01", "12"},
         [](BuiltLevel& level) { level.Put(SimpleBlocker, {1, 1}); },
         Cells{{1, 1}}},
        {"anything at all", {"01", "1#"}, [](BuiltLevel&) {}, Cells{{0, 0}, {0, 1}, {1, 1}}},
        {"a colour", {"01", "12"}, [](BuiltLevel& level) { level.Task(Simple, 9).color = 1; }, Cells{{1, 1}, {0, 0}}},
        {"lines of both kinds",
         {"01", "12"},
         [](BuiltLevel& level) {
             level.Put(RowBomb, {0, 0});
             level.Put(ColumnBomb, {1, 1});
             level.Task(LinearBombs, 9);
         },
         Cells{{0, 0}, {1, 1}}},
        {"what lies below a collectable",
         {"0123", "1234", "2345"},
         [](BuiltLevel& level) {
             // The collectable has to come down, so the cells under it in its column are the
             // targets and not its own cell.
             level.Put(DropDown, {1, 2});
             level.Task(DropDown, 1);
         },
         Cells{{1, 0}, {1, 1}}},
        {"blockers first",
         {"0123", "1234", "2345"},
         [](BuiltLevel& level) {
             // Both blockers could be hit, but only the one at {1, 0} is in the collectable's way.
             level.Put(DropDown, {1, 2});
             level.Put(SimpleBlocker, {1, 0});
             level.Put(SimpleBlocker, {3, 0});
             level.Task(DropDown, 1);
         },
         Cells{{1, 0}}},
        {"the cover over a collectable before all others",
         {"0123", "1234", "2345"},
         [](BuiltLevel& level) {
             // While the collectable is covered, its own cell comes before the blocker further
             // down.
             level.Put(DropDown, {1, 2});
             level.Put(BlockerLock, {1, 2, Layer::Blocker});
             level.Put(SimpleBlocker, {1, 0});
             level.Task(DropDown, 1);
         },
         Cells{{1, 2}}},
        {"ground that isn't infected yet",
         {"012"},
         [](BuiltLevel& level) {
             level.Put(BackgroundInfection, {0, 0, Layer::Back});
             level.Task(BackgroundInfection, 3);
         },
         Cells{{1, 0}, {2, 0}}},
        {"lights that are off",
         {"012"},
         [](BuiltLevel& level) {
             level.Put(Lighter, {1, 0});
             level.Task(Lighter, 1);
         },
         Cells{{1, 0}}},
        {"no tin",
         {"012"},
         [](BuiltLevel& level) {
             // Even though the goal asks for it, the cell of the Form piece is left out and its
             // neighbours are chosen.
             level.Put(Form, {1, 0});
             level.Task(Form, 1);
         },
         Cells{{0, 0}, {2, 0}}},
        {"no tin below a collectable",
         {"01", "12"},
         [](BuiltLevel& level) {
             // The only cell under the collectable holds a Form, so the search falls back to the
             // ordinary pieces in the other column.
             level.Put(DropDown, {0, 1});
             level.Put(Form, {0, 0});
             level.Task(DropDown, 1);
         },
         Cells{{1, 0}, {1, 1}}},
    };
    for (const Case& one : cases) {
        BuiltLevel level(one.rows);
        // The changes have to be made before Build, which turns the configuration into the level.
        one.prepare(level);
        level.Build();
        EXPECT_EQ(AllTargets(), one.targets) << one.name;
    }
}

TEST(ExplosionTargets, AreTakenByOneBombAtATime) {
    BuiltLevel level({"0101"});
    level.Task(Simple, 9).color = 1;
    level.Build();
    auto find = [&] {
        auto target = ExplosionTargetExtentions::FindBestTarget(*level.Level().grid, *level.Model().goals);
        return target ? target->x : -1;
    };
    std::vector<int> columns = {find(), find(), find(), find()};
    // The order within a pair is random, so each half is sorted by itself: first the two cells of
    // colour 1, at 1 and 3, then the others. Sorting all four together would hide which came
    // first.
    std::ranges::sort(columns.begin(), columns.begin() + 2);
    std::ranges::sort(columns.begin() + 2, columns.end());
    EXPECT_THAT(columns, ElementsAre(1, 3, 0, 2)) << "those of the goal come first";
    EXPECT_EQ(find(), -1);
    // With each cell reserved, FindBestTarget finds nothing, but this search still gives a cell.
    EXPECT_TRUE(ExplosionTargetExtentions::GetRandomCellTarget(*level.Level().grid, {0, 0}));

    // The reservations are left in place on purpose. If they outlived the level, the search in the
    // next one would fail.
    level.Level().Destroy();
    level.Frames(1);
    level.Build();
    EXPECT_NE(find(), -1) << "they are free in the next level";
}
