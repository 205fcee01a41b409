/*
 * Checks the rules that warn a level designer about boards that can't work, such as gravity that
 * runs in circles, goals of a colour that never appears or pieces that fall without end. Each case
 * changes a Level that has no faults to begin with, so the message must come from that change
 * alone. RestrictionsController gathers the messages of the rules, and GetFaultyCells tells which
 * cells to mark.
 */
#include "editor/checks/ElementRestrictions.h"
#include "editor/checks/GravityDataRestriction.h"
#include "editor/checks/RestrictionsController.h"

#include <gtest/gtest.h>

#include <functional>

namespace {

// 4 x 4 simple pieces of random colours, and a goal.
struct Level : LevelConfigData {
    // The goal is needed for a level without faults, since an empty list of goals is reported.
    Level() {
        SetSize(4, 4);
        grid.FillByDefaultElement();
        Goal(ElementType::Simple).count = 5;
    }

    // Replaces whatever the cell held in that layer. The grid shares ownership of the new piece,
    // so the returned reference lasts until the piece is replaced or the level ends.
    LayerConfigData& Put(Point cell, Layer layer, ElementType element, int color = 0) {
        auto piece = std::make_shared<LayerConfigData>();
        piece->element = element;
        piece->color = static_cast<uint8_t>(color);
        grid.Cell(cell)->layers[layer] = piece;
        return *piece;
    }
    void Turn(Point cell, GravityDirection gravity) {
        Put(cell, Layer::Gravity, ElementType::Gravitation).gravity = gravity;
    }
    void Face(Point cell, Directions direction) {
        LayerConfigData& cannon = Put(cell, Layer::Match, ElementType::StaticSpinShooter);
        cannon.direction = direction;
        // A cannon without hit points is a fault of its own and would add a second message.
        cannon.hp = 1;
    }
    // Tasks are held by pointer, so the returned reference stays valid when more goals are added.
    RemoveTaskConfigData& Goal(ElementType element, ElementType additional = ElementType::Empty) {
        goals.tasks.push_back(std::make_shared<RemoveTaskConfigData>());
        goals.tasks.back()->element = element;
        goals.tasks.back()->additionalElement = additional;
        return *goals.tasks.back();
    }
    // Limits the number over the whole game, where SpawnEvery limits the distance between two and
    // the number on the field.
    void Spawn(ElementType type, int total) {
        spawnTypes.SetSpawnType({.type = type, .total = total, .isActive = true});
    }
    // With maxOnField at 0 there is no limit to how many lie on the field at once.
    void SpawnEvery(int most, ElementType type, int maxOnField = 0) {
        spawnTypes.SetSpawnType({.type = type, .maxOnField = maxOnField, .maxMoves = most, .isActive = true});
    }
    void Close() {  // nothing comes in from above
        for (int x = 0; x < grid.sizeX; ++x) grid.Cell({x, 0})->SetType(CellType::Impassable);
    }
};

}  // namespace

TEST(RestrictionsController, TellsADesignerWhatIsWrong) {
    using enum ElementType;
    // The message is compared as a whole, so a case also fails if another rule speaks up. An empty
    // message means that the level is fine.
    struct Case {
        const char* name;
        std::function<void(Level&)> change;
        const char* message;
    };
    const char* noColor = "- Goals list has element with no presented color";
    const char* noForm = "- Existing form with no presented color";
    const char* noDropDown = "- Basket exits but there is no DropDownElements";
    const char* noEnd = "- Elements of a single color fall for ever";
    const char* noEndOfDropDowns = "- DropDownElements at every spawn without a limit fall for ever";
    const Case cases[] = {
        {"nothing", [](Level&) {}, ""},
        {"two cells that fall into each other",
         [](Level& level) {
             // Cell (0, 0) leads right to (1, 0), which leads straight back. Only the cell that
             // closes the circle is named.
             level.Turn({0, 0}, GravityDirection::Right);
             level.Turn({1, 0}, GravityDirection::Left);
         },
         "- There is a cycle in gravity directions in: Point(1, 0, Match)"},
        {"two cells that fall into one",
         [](Level& level) {
             // Both lead into the cell between them, which can take pieces from one side only.
             level.Turn({0, 0}, GravityDirection::Right);
             level.Turn({2, 0}, GravityDirection::Left);
         },
         "- More then one cells pointing gravity to: Point(1, 0, Match)"},
        {"out of the board", [](Level& level) { level.Turn({0, 0}, GravityDirection::Up); }, ""},
        {"a form of a foreign colour", [](Level& level) { level.Put({0, 0}, Layer::Match, Form, 7); }, noForm},
        {"the same with its bomb",
         [](Level& level) {
             // The bomb is far from the form: it is enough that colour 7 is somewhere on the
             // board.
             level.Put({0, 0}, Layer::Match, Form, 7);
             level.Put({3, 3}, Layer::Match, FlyBomb, 7);
         },
         ""},
        {"a random piece of nothing", [](Level& level) { level.Put({0, 0}, Layer::Match, Random); },
         "- Existing random element with \"zero\" probability"},
        {"neither moves nor goals",
         [](Level& level) {
             // Two faults at once give two lines in one message.
             level.goals.moves = 0;
             level.goals.tasks.clear();
         },
         "- Move count can't be 0\n- Goals list is empty"},
        {"the board's own goals",
         [](Level& level) {
             // With the list empty, the collectable on the board serves as a goal, so nothing is
             // reported.
             level.goals.tasks.clear();
             level.Put({0, 0}, Layer::SecondBack, BackCollectable);
         },
         ""},
        {"a goal twice", [](Level& level) { level.Goal(Simple); }, "- Goals list has duplicate elements"},
        {"a goal of a foreign colour", [](Level& level) { level.Goal(Simple).color = 6; }, noColor},
        {"the same with enough of it",
         [](Level& level) {
             // Unlike the goal given twice, this one differs from the first in its colour and is
             // no duplicate. One piece of colour 6 on the board makes that colour present.
             level.Goal(Simple).color = 6;
             level.Put({0, 0}, Layer::Match, Simple, 6);
         },
         ""},
        {"jelly without jelly", [](Level& level) { level.goals.type = GoalsType::RemoveJelly; },
         "- No Jelly item on the field"},
        {"a combination", [](Level& level) { level.Goal(ColorBomb, RowBomb); }, ""},
        {"cannons against each other",
         [](Level& level) {
             // The first two share column 2 and point in opposite directions. The third points
             // right and has no counterpart in its row, so the message names the column alone.
             level.Face({2, 0}, Directions::Up);
             level.Face({2, 3}, Directions::Down);
             level.Face({3, 0}, Directions::Right);
         },
         "- There are opposit directed StaticSpinShooters in \"column\" \"2\" "},
        {"a cannon without shots", [](Level& level) { level.Put({2, 0}, Layer::Match, StaticSpinShooter); },
         "- Existing StaticSpinShooter without hit points"},
        {"a basket without a fish", [](Level& level) { level.Put({0, 3}, Layer::Fore, DropDownColumnBasket); },
         noDropDown},
        {"the same with fish that never come",
         [](Level& level) {
             level.Put({0, 3}, Layer::Fore, DropDownColumnBasket);
             // The type is active, but a total of 0 never brings a fish, so the basket is as
             // useless as with none.
             level.Spawn(DropDown, 0);
         },
         noDropDown},
        {"the same with one that does",
         [](Level& level) {
             level.Put({0, 3}, Layer::Fore, DropDownColumnBasket);
             // A single fish over the whole game is enough for the basket.
             level.Spawn(DropDown, 1);
         },
         ""},
        {"a single colour", [](Level& level) { level.colors.enabledColors = {true}; }, noEnd},
        {"the same where nothing comes in",
         [](Level& level) {
             // One colour is harmless when no new pieces come in, since the matches then run out.
             level.colors.enabledColors = {true};
             level.Close();
         },
         ""},
        {"nothing but fish", [](Level& level) { level.SpawnEvery(1, DropDown); }, noEndOfDropDowns},
        {"nothing but fish and bottles",
         [](Level& level) {
             // Each comes at every second spawn, and 1/2 + 1/2 fills them all. Both kinds count as
             // DropDownElements, so together they leave no room for other pieces.
             level.SpawnEvery(2, DropDown);
             level.SpawnEvery(2, DropDownAlternative);
         },
         noEndOfDropDowns},
        {"fish between others", [](Level& level) { level.SpawnEvery(2, DropDown); }, ""},
        {"nothing but flares", [](Level& level) { level.SpawnEvery(1, SpinShooter); },
         "- SpinShooters at every spawn without a limit fall for ever"},
        {"fish and flares by turns",
         [](Level& level) {
             // These fill every spawn too, but they belong to different rules, and each rule sees
             // gaps between its own pieces.
             level.SpawnEvery(2, DropDown);
             level.SpawnEvery(2, SpinShooter);
         },
         ""},
        {"one fish at a time", [](Level& level) { level.SpawnEvery(1, DropDown, 1); }, ""},
    };
    const editor::RestrictionsController restrictions;
    // Every case starts from a new Level, so no change carries over to the next, while the same
    // controller serves them all.
    for (const Case& c : cases) {
        Level level;
        c.change(level);
        EXPECT_EQ(restrictions.GetRestrictionMessage(level), c.message) << c.name;
    }
}

TEST(GravityDataRestriction, TellsWhichCellsToMark) {
    Level level;
    GravityDataRestriction gravity;
    EXPECT_TRUE(gravity.GetFaultyCells(level).empty());
    level.Turn({0, 0}, GravityDirection::Right);
    level.Turn({2, 0}, GravityDirection::Left);
    EXPECT_EQ(gravity.GetFaultyCells(level), std::vector{Point(1, 0)}) << "two fall into it";
    // Takes (1, 0) out of the first fault: it now leads off the board, and only (0, 0) still leads
    // into it. The next two lines build a circle of (2, 0) and (3, 0) instead, of which one cell
    // is marked.
    level.Turn({1, 0}, GravityDirection::Up);
    level.Turn({2, 0}, GravityDirection::Right);
    level.Turn({3, 0}, GravityDirection::Left);
    EXPECT_EQ(gravity.GetFaultyCells(level), std::vector{Point(3, 0)}) << "nothing leaves it";
}

TEST(StaticSpinShooterRestriction, TellsWhichCannonsToMark) {
    Level level;
    level.Face({2, 0}, Directions::Up);
    level.Face({2, 1}, Directions::Up);
    level.Face({2, 3}, Directions::Down);
    level.Face({1, 3}, Directions::Right);
    // All the cannons of a column with opposite directions are marked, including both that point
    // up. The one in column 1 points along its row and stays out.
    EXPECT_EQ(editor::RestrictionsController().GetFaultyCells(level), (std::vector<Point>{{2, 0}, {2, 1}, {2, 3}}));
}

TEST(ColoredElementRestriction, FindsPiecesOfForeignColours) {
    Level level;
    EXPECT_TRUE(ColoredElementRestriction().GetRestrictions(level).empty());
    // Colour 7 isn't among those the level uses by default, so a single piece of it brings one
    // message.
    level.Put({0, 0}, Layer::Match, ElementType::SpinShooter, 7);
    EXPECT_EQ(ColoredElementRestriction().GetRestrictions(level).size(), 1);
}
