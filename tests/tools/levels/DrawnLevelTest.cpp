/*
 * Checks the way back from a level to its drawing. Read turns a drawing into a level by way of the
 * level text, and DrawLevel writes the level again, guided by the earlier drawing so that comments
 * and unchanged lines survive. The tests do this for the whole collection of levels, then change
 * one thing at a time in kDrawing and compare the text. Where layout may differ, FactsOf compares
 * what the two levels say instead. Levels that the notation can't express must end in an exact
 * message.
 */
#include "levels/DrawnLevel.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "assets/Levels.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LevelText.h"

namespace {

// Read once, at the first call, and then shared by all tests.
const Legend& TheLegend() {
    static const Legend legend = Legend::Read(LEVELS "/legend.txt");
    return legend;
}

std::shared_ptr<LevelConfigData> Read(const std::string& drawing) {
    std::string error;
    auto level = LevelText::Read(ReadLevelText(drawing, "drawing", TheLegend()), error);
    EXPECT_TRUE(level) << error;
    return level;
}

TEST(DrawnLevel, EveryDrawingIsReadAndWrittenAsTheSameLevel) {
    int count = 0;
    for (const fs::path& file : FilesBelow(LEVELS, {".txt"})) {
        if (file.filename() == "legend.txt") continue;
        std::string drawing = ReadFile(file);
        auto level = Read(drawing);
        // With its old drawing at hand the level must come back letter for letter. Without one, in
        // the next line, the text may look different, so the facts are compared.
        EXPECT_EQ(DrawLevel(*level, drawing, TheLegend()), drawing) << file;
        EXPECT_EQ(FactsOf(*Read(DrawLevel(*level, "", TheLegend()))), FactsOf(*level)) << file;
        ++count;
    }
    // Without this the test would also pass if the folder held no drawings at all.
    EXPECT_GE(count, 720);
}

constexpr const char* kDrawing = R"(# The title
colours heart leaf star  # cold ones
moves 20
goal 12 heart
goal all IceWallBlocker  # behind the reeds
gifts FlyBomb 1
stars 9000 2.0

board
. . . . .
. o I2 P .
. P o P _

floor
. . . . .
. S . . .
)";

using Change = std::function<void(LevelConfigData& level)>;

// Applies one change to the level of kDrawing and returns the new drawing. On the way it checks
// that the drawing reads back as the changed level, so each case below tests the meaning as well
// as the text.
std::string DrawnAfter(const Change& change) {
    auto level = Read(kDrawing);
    change(*level);
    std::string drawing = DrawLevel(*level, kDrawing, TheLegend());
    EXPECT_EQ(FactsOf(*Read(drawing)), FactsOf(*level));
    return drawing;
}

std::shared_ptr<LayerConfigData> Piece(ElementType element) {
    auto piece = std::make_shared<LayerConfigData>();
    piece->element = element;
    return piece;
}

// What was changed is another line, and all else stays with its comments.
TEST(DrawnLevel, OnlyLinesThatSayAnotherThingChange) {
    struct Case {
        Change change;
        std::string before;
        std::string after;
    };
    // Each case names a piece of kDrawing and what must stand in its place. New settings go below
    // the last one, and a comment stays with its line unless the whole line goes, as with the
    // removed goal. A map without any piece left disappears, heading included; a layer used for
    // the first time gets a map of its own. Empty rows at the end of a map may be missing, so the
    // floor has two rows, while the cover needs three to reach its lock.
    const Case cases[] = {
        {[](auto& level) { level.goals.moves = 15; }, "moves 20", "moves 15"},
        {[](auto& level) { level.colors.SetColor(5, true); }, "colours heart leaf star  #",
         "colours heart leaf star gem  #"},
        {[](auto& level) { level.goals.tasks[1]->element = ElementType::Snow; }, "goal all IceWallBlocker  #",
         "goal all Snow  #"},
        {[](auto& level) { level.goals.tasks.pop_back(); }, "goal all IceWallBlocker  # behind the reeds\n", ""},
        {[](auto& level) { level.isHardLevel = true; }, "stars 9000 2.0\n", "stars 9000 2.0\nhard\n"},
        {[](auto& level) { level.difficulty = 4; }, "stars 9000 2.0\n", "stars 9000 2.0\ndifficulty 4\n"},
        {[](auto& level) { level.abTest = 2; }, "stars 9000 2.0\n", "stars 9000 2.0\nvariant 2\n"},
        {[](auto& level) { level.grid.Cell(3, 1)->GetLayerData(Layer::Match)->rewards = {{ElementType::RowBomb, 2}}; },
         "gifts FlyBomb 1\n", "gifts FlyBomb 1\ngifts at 3 1 RowBomb 2\n"},
        {[](auto& level) { level.grid.Cell(1, 2)->SetLayerData(Layer::Match, Piece(ElementType::Parasite)); },
         ". P o P _", ". N o P _"},
        {[](auto& level) { level.grid.Cell(1, 1)->RemoveLayerData(Layer::Back); }, "\nfloor\n. . . . .\n. S . . .\n",
         ""},
        {[](auto& level) { level.grid.Cell(1, 2)->SetLayerData(Layer::Blocker, Piece(ElementType::BlockerLock)); },
         ". S . . .\n", ". S . . .\n\ncover\n. . . . .\n. . . . .\n. L . . .\n"},
        {[](auto& level) { level.SetSize(4, 2); },
         "board\n. . . . .\n. o I2 P .\n. P o P _\n\nfloor\n. . . . .\n. S . . .\n",
         "board\n. . . .\n. o I2 P\n\nfloor\n. . . .\n. S . .\n"},
    };
    for (const Case& one : cases) {
        std::string expected = kDrawing;
        size_t place = expected.find(one.before);
        // A piece of text that kDrawing doesn't contain would make replace throw, so the test
        // stops here and names it.
        ASSERT_NE(place, std::string::npos) << one.before;
        EXPECT_EQ(DrawnAfter(one.change), expected.replace(place, one.before.size(), one.after));
    }
}

// The drawing's own gaps let pieces in above each column: where the designer wants it otherwise, that is drawn.
TEST(DrawnLevel, GapsStayAsTheyWerePainted) {
    // x stands for an impassable cell and Y for a faucet drawn outright. In the last column the
    // plain gaps mean that pieces enter at row 1, just above the board; a second faucet at row 0
    // no longer fits that reading, so both are drawn as Y. The fourth column is untouched and
    // keeps its dot.
    std::string drawing = DrawnAfter([](LevelConfigData& level) {
        level.grid.Cell(1, 0)->SetType(CellType::Impassable);  // nothing comes in any more
        level.grid.Cell(2, 1)->SetType(CellType::Impassable);  // and here it falls from further up
        level.grid.Cell(4, 0)->SetType(CellType::Faucet);
    });
    EXPECT_THAT(drawing, testing::HasSubstr("\n. x Y . Y\n. o x P Y\n"));
}

// The message is compared as a whole, so the place in it counts too: columns and rows start at 0.
// The value 77 is cast in to get a cell type and a direction that have no notation.
TEST(DrawnLevel, WhatCannotBeDrawnIsNamed) {
    const std::pair<Change, std::string> cases[] = {
        {[](auto& level) { level.testRandomMode = true; }, "A drawing can't say everything about its random draws."},
        {[](auto& level) { level.grid.Cell(0, 0)->SetType(CellType(77)); },
         "A drawing can't say everything about the cell in column 0, row 0."},
        {[](auto& level) { level.gravityDirection = GravityDirection(77); },
         "A drawing can't say everything about the way pieces fall."},
        {[](auto& level) { level.grid.Cell(2, 2)->SetLayerData(Layer::Match, Piece(ElementType::Dummy)); },
         "The legend has no symbol for the Dummy in column 2, row 2."},
        {[](auto& level) {
             // Placed in column 1, row 1, the 2x2 tray also covers column 2 of that row, where
             // kDrawing already has its I2.
             auto tray = Piece(ElementType::BoxWithDonutsBlocker);
             tray->complexElementType = ComplexElementType::ComplexElement_2x2;
             level.grid.Cell(1, 1)->SetLayerData(Layer::Match, tray);
         },
         "Two pieces lie over each other in column 2, row 1."},
    };
    for (const auto& [change, message] : cases) {
        auto level = Read(kDrawing);
        change(*level);
        EXPECT_THAT([&] { DrawLevel(*level, kDrawing, TheLegend()); },
                    testing::ThrowsMessage<std::runtime_error>(message));
    }
}

}  // namespace
