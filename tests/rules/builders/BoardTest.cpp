/*
 * Checks what the builder makes of a level's configuration: tiles, pieces, baskets, large pieces,
 * fillers and decorations. A test draws rows, changes cells through Cell and Put, calls Build and
 * then asks the finished grid, so the changes have to come before Build. Rows are written from the
 * top but points count from the bottom: the last string is y 0. Several tests also listen to the
 * log or look at the view, where tiles and decorations are kept apart from the pieces.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/armour/BaseArmor.h"
#include "board/config/HeardLog.h"
#include "board/config/TipModel.h"
#include "board/model/Painter.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Coordinator.h"
#include "effects/field/BackCellsGrid.h"
#include "effects/field/DecorGrid.h"
#include "rules/BuiltLevel.h"
#include "rules/match/MatchCore.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {

// Keeps the order of the grid, which the tests rely on: their lists go column by column from the
// left, and upwards within each.
std::vector<Point> CellsWith(ElementType type, Layer layer) {
    std::vector<Point> cells;
    for (const auto& piece : BuiltLevel::Level().grid->GetAllElementsOnLayer(layer))
        if (piece->type == type) cells.push_back(piece->point);
    return cells;
}

std::vector<Point> TiledCells() {
    std::vector<Point> cells;
    for (const auto& tile : BuiltLevel::Level().view->backCellsGrid->Cells()) cells.push_back(tile->point);
    return cells;
}

}  // namespace

TEST(BoardBuilder, HolesHaveNoTileAndOnlyImpassableOnesNoPieces) {
    BuiltLevel level({"0p#0"});
    level.Cell({3, 0}).type = CellType::Faucet;
    // The same piece goes on both kinds of hole: the passable one keeps it, the impassable one
    // loses it.
    level.Put(ElementType::Gravitation, {2, 0, Layer::Gravity});
    level.Put(ElementType::Gravitation, {1, 0, Layer::Gravity});
    level.Build();
    EXPECT_THAT(TiledCells(), ElementsAre(Point{0, 0}));
    // Each of the three cells without a tile holds an Empty, the faucet included.
    EXPECT_THAT(CellsWith(ElementType::Empty, Layer::Fore), ElementsAre(Point{1, 0}, Point{2, 0}, Point{3, 0}));
    EXPECT_THAT(CellsWith(ElementType::Faucet, Layer::Back), ElementsAre(Point{3, 0}));
    EXPECT_THAT(CellsWith(ElementType::Gravitation, Layer::Gravity), ElementsAre(Point{1, 0}));
}

TEST(BoardBuilder, CollectablesGetBasketsUnderTheirColumnsWhenTheLevelHasNone) {
    struct Case {
        const char* name;
        std::function<void(BuiltLevel&)> prepare;
        std::vector<Point> baskets;
    };
    // The hole at (1, 0) is the lowest cell of the middle column, so the basket there stands one
    // higher, at (1, 1).
    const std::vector<Point> everywhere = {{0, 0}, {1, 1}, {2, 0}};
    const std::vector<Case> cases = {
        {"no collectables", [](BuiltLevel&) {}, {}},
        {"on the board", [](BuiltLevel& level) { level.Put(ElementType::DropDown, {1, 2}); }, everywhere},
        {"to come",
         [](BuiltLevel& level) {
             // No collectable is drawn here; the five still to spawn are reason enough for
             // baskets.
             TypeConfigData spawn;
             spawn.type = ElementType::DropDown;
             spawn.total = 5;
             spawn.isActive = true;
             level.config->spawnTypes.typeConfigs = {spawn};
         },
         everywhere},
        {"over a hole that nothing falls out of",
         [](BuiltLevel& level) {
             level.Put(ElementType::DropDown, {1, 2});
             // Column 2 now ends in a passable hole, so its basket moves up from (2, 0) to (2, 1).
             level.Cell({2, 0}).type = CellType::Passable;
         },
         {{0, 0}, {1, 1}, {2, 1}}},
        {"with a basket",
         [](BuiltLevel& level) {
             level.Put(ElementType::DropDown, {1, 2});
             // One basket in the level keeps the builder from adding more, even under column 1,
             // where the collectable stands.
             level.Put(ElementType::DropDownColumnBasket, {2, 0, Layer::Fore});
         },
         {{2, 0}}},
    };
    for (const Case& one : cases) {
        BuiltLevel level({"012", "345", "0#2"});
        one.prepare(level);
        level.Build();
        EXPECT_EQ(CellsWith(ElementType::DropDownColumnBasket, Layer::Fore), one.baskets) << one.name;
        EXPECT_FALSE(level.Cell({0, 0}).GetLayerData(Layer::Fore)) << "the level itself stays as it was";
    }
}

TEST(BoardBuilder, ALargePieceHoldsItsCellsAndNoneOffTheBoard) {
    BuiltLevel level({"01.", "...", "..0"});
    // A 2x2 piece reaches right and down from its point: from (0, 1) it also holds (1, 1), (0, 0)
    // and (1, 0).
    level.Put(ElementType::CollectorSock, {0, 1}).complexElementType = ComplexElementType::ComplexElement_2x2;
    // From (2, 2) it would reach x 3, which a board of three columns lacks, so (2, 1) is its only
    // other cell.
    level.Put(ElementType::CollectorSock, {2, 2}).complexElementType = ComplexElementType::ComplexElement_2x2;
    level.Build();
    EXPECT_THAT(CellsWith(ElementType::BaseSubordinate, Layer::Match),
                ElementsAre(Point{0, 0}, Point{1, 0}, Point{1, 1}, Point{2, 1}));
    EXPECT_TRUE(level.At({0, 1})->coordinator->ContainPoint({1, 0}));
}

TEST(BoardBuilder, ALargePieceOverABasketStaysAsItIsDrawn) {
    BuiltLevel level({"...", "...", "012"});
    level.config->gravityDirection = GravityDirection::Left;
    // Three wide and two high from (0, 2), which makes five cells besides its own. Neither gravity
    // to the left nor the basket under its corner may change that shape.
    level.Put(ElementType::CollectorSock, {0, 2}).complexElementType = ComplexElementType::ComplexElement_3x2;
    level.Put(ElementType::DropDownColumnBasketOnField, {0, 2, Layer::Back});
    level.Build();
    EXPECT_THAT(CellsWith(ElementType::BaseSubordinate, Layer::Match),
                ElementsAre(Point{0, 1}, Point{1, 1}, Point{1, 2}, Point{2, 1}, Point{2, 2}));
}

TEST(BoardBuilder, HitPointsAreTheLevelsOrThoseOfTheKind) {
    BuiltLevel level({"...", "..."});
    level.Put(ElementType::MovableBlocker, {0, 0}).hp = 3;
    level.Put(ElementType::MovableBlocker, {1, 0});
    level.Build();
    EXPECT_EQ(level.At({0, 0})->armor->Hp(), 3);
    EXPECT_GT(level.At({1, 0})->armor->Hp(), 0);
    // The second blocker was given no hp, so its value comes from the kind; being other than 3, it
    // shows that the neighbour's setting stays with the neighbour.
    EXPECT_NE(level.At({1, 0})->armor->Hp(), 3);
}

// Each case spoils one piece inside a full board of twelve. The builder is to skip it, write its
// place to the log and go on: eleven pieces, twelve tiles and a level that plays.
TEST(BoardBuilder, WhatCantBeBuiltIsLeftOutAndNamed) {
    struct Case {
        const char* name;
        std::function<void(BuiltLevel&, Point)> put;
    };
    const std::vector<Case> cases = {
        {"no kind", [](BuiltLevel& level, Point point) { level.Put(static_cast<ElementType>(999), point); }},
        {"what is only seen on others", [](BuiltLevel& level, Point point) { level.Put(ElementType::Bubble, point); }},
        {"a jar that looks nowhere",
         [](BuiltLevel& level, Point point) {
             level.Put(ElementType::SideVulnerable, point).direction = Directions::None;
         }},
        {"a cannon that fires nowhere",
         [](BuiltLevel& level, Point point) {
             level.Put(ElementType::StaticSpinShooter, point).direction = static_cast<Directions>(4);
         }},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        BuiltLevel level({"0120", "1201", "2012"});
        // Replaces the 2 drawn at that point.
        one.put(level, {1, 1});
        // Stands before the build so that the builder's lines reach it.
        HeardLog log;
        level.Build();
        EXPECT_THAT(log.lines, Contains(HasSubstr("at Point(1, 1, Match)")));
        EXPECT_EQ(level.Level().grid->GetAllElementsOnLayer(Layer::Match).size(), 11u);
        EXPECT_FALSE(level.At({1, 1}));
        EXPECT_EQ(TiledCells().size(), 12u);
        EXPECT_EQ(level.Level().State(), LocState::Play);
    }
}

TEST(BoardBuilder, HoneyAlwaysHoldsSomething) {
    BuiltLevel level({"0."});
    level.Put(ElementType::HoneyBlocker, {0, 0, Layer::Blocker});
    level.Put(ElementType::HoneyBlocker, {1, 0, Layer::Blocker});
    level.Build();
    EXPECT_EQ(level.TypeAt({0, 0}), ElementType::Simple);
    // The cell was drawn empty, so the builder puts a Dummy under the honey.
    EXPECT_EQ(level.TypeAt({1, 0}), ElementType::Dummy);
}

TEST(BoardBuilder, HoneyMayHoldAnyCellOfALargePiece) {
    BuiltLevel level({"..", ".."});
    level.Put(ElementType::CollectorSock, {0, 1}).complexElementType = ComplexElementType::ComplexElement_2x2;
    // These are the cells the piece holds besides its own point. The configuration has no piece of
    // their own in them, but no Dummy may go where the large piece already stands.
    for (Point p : {Point{0, 0}, Point{1, 0}, Point{1, 1}})
        level.Put(ElementType::HoneyBlocker, p.ToLayer(Layer::Blocker));
    HeardLog log;
    level.Build();
    EXPECT_THAT(log.lines, Not(Contains(HasSubstr("not null cell"))));
    EXPECT_EQ(CellsWith(ElementType::BaseSubordinate, Layer::Match).size(), 3u);
}

TEST(BoardBuilder, DecorationsAreNoPieces) {
    BuiltLevel level({"0", "p", "1"});
    // Kept in decor and not in layers, so it ends in the decor grid while the match layer stays
    // empty.
    level.Cell({0, 1}).decor[Layer::Match].element = ElementType::Pipe;
    level.Build();
    ASSERT_EQ(level.Level().view->decorGrid->Elements().size(), 1u);
    EXPECT_EQ(level.Level().view->decorGrid->Elements()[0]->point, Point(0, 1));
    EXPECT_FALSE(level.At({0, 1}));
}

TEST(BoardBuilder, RandomColoursMakeNoMatch) {
    // A single random board could lack a match by luck, so twenty are built.
    for (int i = 0; i < 20; ++i) {
        BuiltLevel level(std::vector<std::string>(7, "rrrrrrr"));
        // The index is the colour: 1 to 4 are on, which gives the bounds below.
        level.config->colors.enabledColors = {false, true, true, true, true, false, false, false};
        level.Build();
        EXPECT_TRUE(level.Level().core->FindMatchesList(true).empty());
        for (const auto& piece : level.Level().grid->GetAllElementsOnLayer(Layer::Match)) {
            EXPECT_GE(piece->colorizer->Color(), 1);
            EXPECT_LE(piece->colorizer->Color(), 4);
        }
    }
}

TEST(BoardBuilder, ATipGivesTheColoursOfTheFirstPiecesThatComeIn) {
    struct ColoredTip : LevelTip {
        void Initialize() override {}
        bool IsTipEnded() const override { return false; }
        std::optional<std::vector<int>> Colors() const override { return {{7, 7, 6}}; }
    };
    BuiltLevel level({"rr", "rr"});
    // The hook is static, so it is emptied right after the build; otherwise later levels would get
    // this tip too.
    TipModel::findTip = [](ILevelData&) { return std::make_shared<ColoredTip>(); };
    level.Build();
    TipModel::findTip = {};
    // The board itself must not use up the tip's colours 6 and 7. The painter still has all three
    // to give afterwards, in their order.
    for (const auto& piece : level.Level().grid->GetAllElementsOnLayer(Layer::Match))
        EXPECT_LT(piece->colorizer->Color(), 6);
    for (int color : {7, 7, 6}) EXPECT_EQ(level.Model().painter->GetRandomColor(true), color);
}
