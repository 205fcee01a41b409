/*
 * Checks the level's configuration in memory: grid and cells, gravity, spawn types, goals, target
 * scores, colours and the sizes of large pieces. The tests change records through their setters
 * and look at the values, at the identity of shared records and at how often change events are
 * raised. Cells and layer records are held by shared pointers, so it matters whether a call keeps,
 * replaces or copies them.
 */
#include <gtest/gtest.h>

#include "board/config/ComplexElementHelper.h"
#include "board/config/LevelConfigData.h"
#include "engine/base/Error.h"

namespace {

// How often an event was raised.
class Count {
public:
    // The listener keeps the address of this object, so a Count must not be copied or moved.
    explicit Count(Event<>& event) {
        listening_ += event.Add([this] { ++times; });
    }
    int times = 0;

private:
    Subscriptions listening_;
};

std::shared_ptr<LayerConfigData> Piece(ElementType element, uint8_t color = 0) {
    auto piece = std::make_shared<LayerConfigData>();
    piece->element = element;
    piece->color = color;
    return piece;
}

// The grid is 2 wide and 3 high and stored row by row from the top, while game positions count y
// from the bottom. So {1, 0} is the lower right cell, 2 * 2 + 1 = 5, and {0, 2} is the first one.
TEST(LevelGrid, CountsRowsFromTheTop) {
    GridConfigData grid;
    grid.SetSize(2, 3);
    EXPECT_EQ(grid.GetByGamePos({1, 0}), grid.cells[5]);
    EXPECT_EQ(grid.GetByGamePos({0, 2}), grid.cells[0]);
    EXPECT_EQ(grid.GetCellPoint(grid.cells[3].get()), (Point{1, 1}));
    EXPECT_EQ(grid.GetColumn(1), (std::vector{grid.cells[1], grid.cells[3], grid.cells[5]}));
    // Rows and columns outside the grid are empty lists, whereas Cell throws for a place outside
    // it.
    EXPECT_TRUE(grid.GetRow(3).empty() && grid.GetRow(-1).empty() && grid.GetColumn(2).empty());
    EXPECT_THROW(grid.Cell(2, 0), Error) << "that is the first cell of the next row";
    EXPECT_THROW(grid.Cell(0, -1), Error);
}

TEST(LevelGrid, CopyIsIndependent) {
    GridConfigData grid;
    grid.SetSize(1, 1);
    CellConfigData& cell = *grid.cells[0];
    Count changes(cell.ChangeLayersEvent);
    cell.SetLayerData(Layer::Match, Piece(ElementType::SurpriseBox));
    cell.SetDecorData(Layer::Back, {ElementType::Pipe});
    // Copy has to cope with a layer that is present but null.
    cell.layers[Layer::Fore] = nullptr;
    cell.GetLayerData(Layer::Match)->rewards[ElementType::RowBomb] = 2;

    GridConfigData copy = grid.Copy();
    CellConfigData& copied = *copy.cells[0];
    EXPECT_EQ(copied.GetDecorData(Layer::Back)->element, ElementType::Pipe);
    // Changing the rewards in the copy must leave the original at 2, so the layer records have to
    // be copied too, not just the pointers to them.
    copied.GetLayerData(Layer::Match)->rewards[ElementType::RowBomb] = 5;
    copied.Refresh();
    EXPECT_EQ(cell.GetLayerData(Layer::Match)->rewards[ElementType::RowBomb], 2);
    // The one change is the SetLayerData above; setting a decor or writing to layers directly
    // raises nothing.
    EXPECT_EQ(changes.times, 1) << "nobody listens to the copy";
}

TEST(LevelGrid, FindsRandomlyColoredPieces) {
    auto level = LevelConfigData::GetDefaultLevel();
    level->grid.Cell(0, 0)->SetLayerData(Layer::Blocker, Piece(ElementType::BlockerLock));
    level->grid.Cell(1, 0)->SetLayerData(Layer::Match, Piece(ElementType::Simple, 3));
    // The argument is the least number wanted. Of the 64 cells of the default level, one is
    // covered by a BlockerLock and one holds a fixed colour, which leaves 62.
    EXPECT_TRUE(level->grid.HasRandomColoredElements(62));
    EXPECT_FALSE(level->grid.HasRandomColoredElements(63));
    EXPECT_EQ(level->GetElementsCount(ElementType::Simple, 3), 1);
}

TEST(LevelCell, KeepsAnEqualPiece) {
    CellConfigData cell;
    Count changes(cell.ChangeLayersEvent);
    auto first = Piece(ElementType::Random);
    auto second = Piece(ElementType::Random);
    second->probabilities[ElementType::Simple] = 1;
    cell.SetLayerData(Layer::Match, first);
    // The two pieces differ only in their probabilities, which the comparison leaves out, so the
    // cell keeps the first object and raises no event. A different direction, set below, does make
    // it take the second.
    cell.SetLayerData(Layer::Match, second);
    EXPECT_EQ(cell.GetLayerData(Layer::Match), first);
    EXPECT_EQ(changes.times, 1);
    second->direction = Directions::Left;
    cell.SetLayerData(Layer::Match, second);
    EXPECT_EQ(cell.GetLayerData(Layer::Match), second);
    // Changing the cell's type drops whatever its layers held.
    cell.SetType(CellType::Faucet);
    EXPECT_TRUE(cell.layers.empty());
}

TEST(LevelSize, GrowsAndShrinksAtTheRightAndAtTheBottom) {
    auto level = LevelConfigData::GetDefaultLevel();
    Count changes(level->SizeChangeEvent);
    auto corner = level->grid.Cell(7, 7);
    level->SetSize(10, 10);
    // Asking for the size it already has must not raise the event again.
    level->SetSize(10, 10);
    EXPECT_EQ(changes.times, 1);
    // Growing keeps the existing cell objects at their places; new ones, such as {9, 0}, are
    // filled with randomly coloured pieces.
    EXPECT_EQ(level->grid.Cell(7, 7), corner);
    EXPECT_TRUE(level->grid.Cell(9, 0)->GetLayerData(Layer::Match)->isRandomColor);
    level->SetSize({7, 9});
    // At 7 columns, the last index is 6, so the cell at {7, 7} is cut off and no longer has a
    // point. What is left is 7 * 9 = 63 cells.
    EXPECT_FALSE(level->grid.GetCellPoint(corner.get()));
    EXPECT_EQ(level->grid.cells.size(), 63u);
}

TEST(LevelGravity, IsTheCellsOwnOrTheLevels) {
    auto level = LevelConfigData::GetDefaultLevel();
    level->SetDefaultGravityDirection(GravityDirection::Left);
    auto marker = Piece(ElementType::Empty);
    marker->gravity = GravityDirection::Up;
    level->grid.Cell(2, 2)->SetLayerData(Layer::Gravity, marker);
    EXPECT_EQ(level->GetGravity({0, 0}), (Point{-1, 0}));
    EXPECT_EQ(level->GetGravity({2, 2}), (Point{0, -1})) << "up, where rows count from the top";
    // The grid's lookup goes by the marker only if its element is Gravitation and otherwise
    // returns the given direction; the level's lookup above uses the same marker while it is still
    // Empty.
    EXPECT_EQ(level->grid.GetGravity({2, 2}, GravityDirection::Right), GravityDirection::Right);
    // The cell shares this record, so the change reaches it without another SetLayerData.
    marker->element = ElementType::Gravitation;
    EXPECT_EQ(level->grid.GetGravity({2, 2}, GravityDirection::Right), GravityDirection::Up);
}

TEST(SpawnTypes, AreFilledUpWithTheDefaults) {
    SpawnTypesConfigData spawnTypes;
    EXPECT_EQ(spawnTypes.GetConfigData(ElementType::DropDown)->maxMoves, 1);
    EXPECT_EQ(spawnTypes.typeConfigs->size(), 6u);

    // A list with a single entry keeps that entry and gets the other defaults added, up to six.
    spawnTypes.typeConfigs = std::vector<TypeConfigData>{{.type = ElementType::Bubble, .total = 4}};
    EXPECT_TRUE(spawnTypes.GetConfigData(ElementType::Simple)->isActive);
    EXPECT_EQ(spawnTypes.GetConfigData(ElementType::Bubble)->total, 4);
    EXPECT_EQ(spawnTypes.typeConfigs->size(), 6u);

    spawnTypes.SetSpawnType({.type = ElementType::Simple, .total = 9});
    // SimpleBlocker isn't one of the six types, so it isn't added, and asking for it gives null.
    spawnTypes.SetSpawnType({.type = ElementType::SimpleBlocker});
    EXPECT_EQ(spawnTypes.GetConfigData(ElementType::Simple)->total, 9);
    EXPECT_FALSE(spawnTypes.GetConfigData(ElementType::SimpleBlocker));
    // Changes to one level's entries must not write through to the shared defaults.
    EXPECT_EQ(SpawnTypesConfigData().GetConfigData(ElementType::Simple)->total, 0) << "other levels are as before";
}

TEST(Goals, OneTaskForEachThing) {
    GoalsConfigData goals;
    auto red = std::make_shared<RemoveTaskConfigData>();
    red->color = 3;
    auto more = std::make_shared<RemoveTaskConfigData>(*red);
    more->count = 20;
    // Equality leaves out the count, so the update with 20 replaces the first task in its place
    // instead of adding a third.
    EXPECT_EQ(*red, *more);
    goals.UpdateTask(red);
    goals.UpdateTask(std::make_shared<RemoveTaskConfigData>());
    goals.UpdateTask(more);
    ASSERT_EQ(goals.tasks.size(), 2u);
    EXPECT_EQ(goals.tasks[0], more);
    // Removal goes by identity: red was replaced, so it is no longer in the list and nothing is
    // removed.
    goals.RemoveTask(red);
    EXPECT_EQ(goals.tasks.size(), 2u) << "another record, though an equal one";
    // A new element resets the colour, 3 to 0.
    more->SetElement(ElementType::Jelly);
    EXPECT_EQ(more->color, 0);
    // The number of moves is never set below 1.
    goals.SetMoves(-5);
    EXPECT_EQ(goals.moves, 1);
}

TEST(TargetScore, IsRoundedDown) {
    EXPECT_EQ(ScoreConfigData().GetTargetScore(2), 26250);
    ScoreConfigData score{.baseScore = 1000, .threeStarsMultiplier = 1.05f};
    EXPECT_EQ(score.GetTargetScore(1), 1000);
    // Two stars lie halfway between the base score and that for three: 1000 * (1 + 0.05 / 2) =
    // 1025. A number of stars outside the known ones gives 0.
    EXPECT_EQ(score.GetTargetScore(2), 1025);
    EXPECT_EQ(score.GetTargetScore(3), 1050) << "1049 when calculated in double precision";
    EXPECT_EQ(score.GetTargetScore(4), 0);
}

TEST(Colors, ShortListsGrow) {
    ColorsConfigData colors;
    colors.enabledColors = {true, false};
    // A colour beyond the end of the list counts as disabled. SetColor(7) lengthens the list and
    // leaves the earlier entries as they were.
    EXPECT_FALSE(colors.HasColor(5));
    colors.SetColor(7, true);
    EXPECT_TRUE(colors.HasColor(0) && colors.HasColor(7));
}

TEST(ComplexElement, LiesOnItsSide) {
    using Type = ComplexElementType;
    auto size = ComplexElementHelper::SizeOfComplexElement;
    // Right and Left swap width and height, so 2x3 becomes 3x2, unless the last argument is true,
    // as in the next case. Down swaps nothing, and an unknown type takes one cell.
    EXPECT_EQ(size(Type::ComplexElement_2x3, Directions::Right, false), (Point{3, 2}));
    EXPECT_EQ(size(Type::ComplexElement_1x2, Directions::Left, true), (Point{1, 2}));
    EXPECT_EQ(size(Type::ComplexElement_3x2, Directions::Down, false), (Point{3, 2}));
    EXPECT_EQ(size(static_cast<Type>(77), Directions::Right, false), (Point{1, 1}));
}

}  // namespace
