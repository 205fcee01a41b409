/*
 * Paints on a small level with the editor's tools and compares the board, drawn as text, with what
 * is expected. The fixture makes its level the active one of the redactor and hands single cells
 * to the tools, which is how a stroke reaches them. Large pieces are the main concern: they belong
 * to one cell but cover others, so a tool used on a covered cell has to deal with the whole piece.
 * The last test goes through the controller instead, which remembers the tool and the cell of the
 * latest stroke.
 */
#include <gtest/gtest.h>

#include "board/config/LevelConfigData.h"
#include "data/SavedGame.h"
#include "editor/painting/CellTools.h"
#include "editor/painting/ElementTool.h"
#include "editor/root/LevelRedactor.h"

namespace {

using enum ElementType;

// An empty level of 4 columns and 3 rows, to paint on.
struct PaintedLevel : SavedGame {
    PaintedLevel() {
        level->SetSize(4, 3);
        // Cells of a resized level come with simple pieces in them, as the resizing test below
        // shows, so they are cleared to start from an empty board.
        for (const auto& cell : level->grid.cells) cell->Clear();
        // Tools get only a cell; the redactor has to know the same level for anything they look up
        // beyond it.
        App::Redactor()->models.activeLevel = level;
    }

    CellConfigData& Cell(Point place) const { return *level->grid.Cell(place); }
    // Takes an rvalue so that a tool can be built right in the call and used for one stroke.
    void Paint(BaseTool&& tool, Point place) const { tool.Apply(Cell(place)); }
    void Place(ElementType type, Point place, ComplexElementType size = ComplexElementType::Null,
               Directions direction = Directions::Up) const {
        ElementTool tool(type);
        tool.size = size;
        tool.direction = direction;
        tool.Apply(Cell(place));
    }
    // Where a piece of the layer has its own cell, by rows: "B.../..../.R..".
    std::string Pieces(Layer layer = Layer::Match) const {
        std::string found;
        for (int y = 0; y < 3; ++y) {
            if (y > 0) found += '/';
            for (int x = 0; x < 4; ++x) {
                // Covered cells hold no data of their own: a 2x2 piece at {2, 1} shows one B, and
                // its other three cells stay dots.
                auto piece = Cell({x, y}).GetLayerData(layer);
                found += !piece                                   ? '.'
                         : piece->element == BoxWithDonutsBlocker ? 'B'
                         : piece->element == Simple               ? 's'
                                                                  : 'R';
            }
        }
        return found;
    }

    std::shared_ptr<LevelConfigData> level = std::make_shared<LevelConfigData>();
};

}  // namespace

TEST(ElementTool, LargePiecesNeedRoomAndGiveWayToOthers) {
    const auto square = ComplexElementType::ComplexElement_2x2;
    const auto upright = ComplexElementType::ComplexElement_1x2;
    PaintedLevel painted;
    // A large piece reaches right and down from its own cell. From {3, 0} it would need column 4,
    // and from {0, 2} row 3, and the board has neither.
    painted.Place(BoxWithDonutsBlocker, {3, 0}, square);
    painted.Place(BoxWithDonutsBlocker, {0, 2}, square);
    EXPECT_EQ(painted.Pieces(), "..../..../....") << "they would reach over the edge";
    painted.Paint(CellTypeTool(Passable, CellType::Passable), {1, 1});
    // The square would cover columns 0 to 1 and rows 0 to 1, and with them the hole at {1, 1}.
    painted.Place(BoxWithDonutsBlocker, {0, 0}, square);
    EXPECT_EQ(painted.Pieces(), "..../..../....") << "over a hole";

    painted.Place(BoxWithDonutsBlocker, {2, 1}, square);
    painted.Place(Simple, {2, 0});
    EXPECT_EQ(painted.Pieces(), "..s./..B./....") << "side by side";
    // {3, 2} is the far corner of the square at {2, 1}, which covers columns 2 to 3 and rows 1 to
    // 2. The whole square goes, while the piece at {2, 0} lies outside it and stays.
    painted.Place(Simple, {3, 2});
    EXPECT_EQ(painted.Pieces(), "..s./..../...s") << "a piece takes the place of the one that covers its cell";
    painted.Place(BoxWithDonutsBlocker, {2, 0}, upright, Directions::Right);
    EXPECT_EQ(painted.Pieces(), "..B./..../...s") << "on its side it covers the next column, not the next row";
    // The turned piece covers {2, 0} and {3, 0}, so taking its second cell removes it from the
    // first.
    painted.Place(Simple, {3, 0});
    EXPECT_EQ(painted.Pieces(), "...s/..../...s");
}

TEST(CellTools, WhoeverTakesACellOfALargePieceTakesThePiece) {
    const auto square = ComplexElementType::ComplexElement_2x2;
    PaintedLevel painted;
    // Lays a square on {1, 1} and then uses the tool on {2, 2}, its far corner. The square's own
    // cell is never touched directly, so a B left in the result would mean that the tool missed
    // the piece.
    auto paint = [&](BaseTool&& tool) {
        painted.Place(BoxWithDonutsBlocker, {1, 1}, square);
        tool.Apply(painted.Cell({2, 2}));
        return painted.Pieces();
    };
    EXPECT_EQ(paint(CleanCellTool()), "..../..../....");
    EXPECT_EQ(paint(RandomElementTool({{RowBomb, 1}})), "..../..../..R.");
    // The square laid first has already pushed out the R of the line before; the hole then removes
    // the square.
    EXPECT_EQ(paint(CellTypeTool(Passable, CellType::Passable)), "..../..../....");
    painted.Paint(RandomElementTool({{RowBomb, 1}}), {2, 2});
    EXPECT_EQ(painted.Pieces(), "..../..../....") << "nothing stands in a hole";
    // The hole has to be closed first, or the next square would find no room and the pipe would
    // have nothing to remove.
    painted.Cell({2, 2}).SetType(CellType::Normal);
    EXPECT_EQ(paint(DecorElementTool(Pipe, Layer::Fore)), "..../..../....");
    EXPECT_EQ(painted.Cell({2, 2}).type, CellType::Passable) << "pieces must see their way through it";

    // The cell is already passable, so the same tool turns it back to normal, and the pipe goes
    // with the hole.
    painted.Paint(CellTypeTool(Passable, CellType::Passable), {2, 2});
    EXPECT_EQ(painted.Cell({2, 2}).type, CellType::Normal);
    EXPECT_TRUE(painted.Cell({2, 2}).decor.empty());

    painted.Place(BoxWithDonutsBlocker, {2, 0}, square);
    painted.Place(BoxWithDonutsBlocker, {0, 1}, square);
    // Narrowing cuts off column 3, into which the square at {2, 0} reached, so that square is
    // lost. The one at {0, 1} covers columns 0 to 1 and stays. Widening again fills the new column
    // with simple pieces, hence the three s.
    painted.level->SetSize(3, 3);
    painted.level->SetSize(4, 3);
    EXPECT_EQ(painted.Pieces(), "...s/B..s/...s") << "it reached over the edge";
}

TEST(CellTools, ChangeWhatACellIs) {
    PaintedLevel painted;
    CellConfigData& cell = painted.Cell({1, 1});
    painted.Place(Simple, {1, 1});
    // A bubble isn't a piece of its own: it becomes the front decor of the piece already in the
    // layer.
    painted.Paint(DecorElementTool(Bubble, Layer::Match), {1, 1});
    EXPECT_EQ(cell.GetLayerData(Layer::Match)->frontDecor, Bubble);
    painted.Paint(CellTypeTool(Passable, CellType::Passable), {1, 1});
    painted.Paint(DecorElementTool(Pipe, Layer::Fore), {1, 1});
    EXPECT_EQ(cell.type, CellType::Passable);
    EXPECT_TRUE(cell.layers.empty());
    // Another kind of hole replaces the first directly, without a step through normal, and clears
    // the pipe.
    painted.Paint(CellTypeTool(Faucet, CellType::Faucet), {1, 1});
    EXPECT_TRUE(cell.decor.empty());
    painted.Paint(CellTypeTool(Faucet, CellType::Faucet), {1, 1});
    EXPECT_EQ(cell.type, CellType::Normal) << "the same hole once more";

    painted.Place(SimpleBlocker, {1, 1});
    painted.Paint(DecorElementTool(Bubble, Layer::Match), {1, 1});
    EXPECT_EQ(cell.GetLayerData(Layer::Match)->frontDecor, Empty) << "only around simple pieces";
    painted.Paint(GravitationElementTool(GravityDirection::Left), {1, 1});
    // Cleaning spares hidden layers: Match is shown and loses its piece, Gravity is hidden and
    // keeps its own.
    App::Redactor()->models.layers.SetVisible(Layer::Gravity, false);
    painted.Paint(CleanCellTool(), {1, 1});
    EXPECT_FALSE(cell.GetLayerData(Layer::Match));
    EXPECT_TRUE(cell.GetLayerData(Layer::Gravity)) << "its layer isn't shown";
}

TEST(DropDownClocumnBasketTool, FindsTheExitOfALine) {
    struct Case {
        GravityDirection gravity;
        const char* baskets;
    };
    // The stroke is on {1, 1} each time, and the basket goes to the last open cell in the
    // direction of the fall. Downwards {1, 2} is impassable, so it stays on {1, 1}; upwards it
    // lands on {1, 0}, to the left on {0, 1} and to the right on {3, 1}.
    for (const Case& fall : {Case{GravityDirection::Down, "..../.R../...."},
                             {GravityDirection::Up, ".R../..../...."},
                             {GravityDirection::Left, "..../R.../...."},
                             {GravityDirection::Right, "..../...R/...."}}) {
        PaintedLevel painted;
        painted.level->gravityDirection = fall.gravity;
        painted.Paint(CellTypeTool(Impassable, CellType::Impassable), {1, 2});
        painted.Paint(DropDownClocumnBasketTool(Layer::Fore), {1, 1});
        EXPECT_EQ(painted.Pieces(Layer::Fore), fall.baskets);
    }
}

TEST(ToolsController, KnowsTheSameStrokeAgain) {
    PaintedLevel painted;
    ToolsController& tools = App::Redactor()->controllers.tools;
    const auto& cell = painted.level->grid.Cell(0, 0);
    tools.SelectTool(std::make_shared<RandomElementTool>(OrderedMap<ElementType, int>{{RowBomb, 3}}));
    // Selecting a tool isn't a stroke; only Apply makes the pair of tool and cell known.
    EXPECT_FALSE(tools.WasSameToolOnSameCellApplyed(cell));
    tools.Apply(cell);
    EXPECT_TRUE(tools.WasSameToolOnSameCellApplyed(cell));
    EXPECT_FALSE(tools.WasSameToolOnSameCellApplyed(painted.level->grid.Cell(1, 0)));

    // The comparison can't rest on the type of the tool alone, because two random tools may carry
    // different weights.
    tools.SelectTool(std::make_shared<RandomElementTool>(OrderedMap<ElementType, int>{{AreaBomb, 1}}));
    EXPECT_FALSE(tools.WasSameToolOnSameCellApplyed(cell)) << "another tool of the same kind";
    tools.Apply(cell);
    EXPECT_TRUE(cell->GetLayerData(Layer::Match)->probabilities.Contains(RowBomb)) << "weights that are there stay";
}
