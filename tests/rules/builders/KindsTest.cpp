/*
 * Goes through the numbers of ElementType and checks that each named kind outside kNoPieces has
 * what a piece needs, from its template and class to its picture as a goal. Each need is a row
 * with a check and a list of the kinds that go without it. The checks ask live code, such as a
 * spawned piece or a sprite, or search the text of an asset file. The loop at the end holds every
 * such kind against every row without stopping at a failure, so one run names all the gaps.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <functional>
#include <set>
#include <sstream>

#include "app/AppView.h"
#include "board/config/ScoringConfig.h"
#include "board/model/LocGoalsList.h"
#include "board/model/SpawnExtentions.h"
#include "engine/base/EnumNames.h"
#include "foundation/pools/PathsConfig.h"
#include "rules/BuiltLevel.h"

namespace {

using enum ElementType;
using Kinds = std::set<ElementType>;

// Cells, chances, what flies in combinations and how boosters hit.
const Kinds kNoPieces = {Passable,         Clean,       Random,        Null,        Impassable,   FlyPlusArea,
                         FlyPlusLine,      LinearBombs, HummerBooster, BombBooster, ColorBooster, CrossBombBooster,
                         SimpleRestriction};

// One row of the table. Its list has to match exactly: a kind in it that does have the thing fails
// just like one outside it that doesn't.
struct Need {
    const char* what;  // a piece needs, and where it gets that
    std::function<bool(ElementType)> isThere;
    Kinds without;  // on purpose
};

// Tells whether the kind's name stands there between these.
std::function<bool(ElementType)> IsIn(const std::string& file, const std::string& before, const std::string& after) {
    // The file is read once, when the table is made, and the returned function keeps its own copy
    // of the text. A file that can't be opened gives an empty text, so the kinds that should stand
    // in it are reported as missing.
    std::ostringstream text;
    text << std::ifstream(file).rdbuf();
    return [text = text.str(), before, after](ElementType type) {
        // What stands around the name tells it from longer ones: with a quote on both sides,
        // DropDown isn't found in type="DropDownAlternative".
        return text.find(before + std::string(EnumName(type)) + after) != std::string::npos;
    };
}

}  // namespace

// A new member of ElementType fails here until it is whole. What it needs is told in ARCHITECTURE.md, "A new kind of
// piece"; what it is meant to go without is added to that line's list.
TEST(Kinds, NoneIsHalfThere) {
    // The armour row spawns its pieces into this level, so it has to be built before the loop.
    BuiltLevel level({"01", "10"});
    level.Build();
    // The picture row asks this view for its sprites.
    App::View().Initialize();
    const std::vector<Need> needs = {
        {"a template, in PathsConfig.cpp",
         [](ElementType type) { return !PathsConfig::GetElementPath(type).empty(); },
         {}},
        {"a class that gives it armour, in board/pieces",
         [&](ElementType type) {
             // The spawn may give nothing, so the piece is checked before its armour; either one
             // missing counts as a gap.
             Element* piece = SpawnExtentions::SpawnElement(BuiltLevel::Level(), type, 0);
             return piece && piece->armor;
         },
         {Bubble, Pipe}},
        {"a picture, in SpritesPool.cpp and assets/Prefabs/Pools",
         [](ElementType type) {
             // Both pictures have to be there; one alone counts as none.
             return App::View().GetElementSprite(type, 0) && App::View().GetElementSprite(type, 0, true);
         },
         {Empty, Bubble, Faucet, BaseSubordinate, Dummy}},
        {"a symbol, in levels/legend.txt",
         IsIn(LEVELS "/legend.txt", "  ", ""),
         {Empty, Bubble, DropDownFieldBasket, DropDownThroughBasket, Pipe, BaseSubordinate, Dummy}},
        {"points for a hit or for its end, in ScoringConfig.cpp",
         [](ElementType type) {
             // Points of one sort are enough, as the two are added: 0 and 10 pass, 0 and 0 don't.
             return ScoringConfig::GetHitScore(type, 0) + ScoringConfig::GetDestroyScore(type) > 0;
         },
         {Empty,
          SpreadingBlocker,
          AlternativeSpreadingBlocker,
          GainerBlocker,
          Snow,
          Bubble,
          Faucet,
          DropDown,
          DropDownAlternative,
          DropDownFieldBasket,
          DropDownColumnBasket,
          DropDownThroughBasket,
          Pipe,
          BackgroundInfection,
          CollectorSock,
          DropDownColumnBasketOnField,
          HoneyBlocker,
          BackCollectable,
          BaseSubordinate,
          Dummy,
          Gravitation,
          Parasite}},
        {"a rate among the targets of flying bombs, in LocGoalsList.cpp",
         [](ElementType type) { return LocGoalsList::GetPriorityRate(type) > 0; },
         {Empty,
          BlockerLock,
          SpreadingBlocker,
          AlternativeSpreadingBlocker,
          GainerBlocker,
          Jelly,
          Snow,
          Faucet,
          DropDownFieldBasket,
          DropDownColumnBasket,
          DropDownThroughBasket,
          Form,
          Pipe,
          DropDownColumnBasketOnField,
          StaticSpinShooter,
          SpinShooter,
          BaseSubordinate,
          Dummy,
          Gravitation,
          Parasite}},
        {"a picture as a goal, in assets/Prefabs/UIComponents/Goals/GoalImage.xml",
         IsIn(ASSETS "/Prefabs/UIComponents/Goals/GoalImage.xml", " ", "="),
         {Empty, Faucet, DropDownFieldBasket, DropDownColumnBasket, DropDownThroughBasket, Pipe,
          DropDownColumnBasketOnField, BaseSubordinate, Dummy, Gravitation}},
        {"a tile among the level editor's tasks, in assets/Prefabs/UI/Dialogs/GoalsRedactorDialog.xml",
         IsIn(ASSETS "/Prefabs/UI/Dialogs/GoalsRedactorDialog.xml", "type=\"", "\""),
         {Empty, Faucet, DropDownFieldBasket, DropDownColumnBasket, DropDownThroughBasket, Pipe,
          DropDownColumnBasketOnField, BaseSubordinate, Dummy, Gravitation,
          // Only counted, or a goal wherever they stand.
          Simple, AreaBomb, ColorBomb, RowBomb, FlyBomb, ColumnBomb, Bubble, Lighter, BackgroundInfection,
          BackCollectable}},
    };
    // An enum can't be walked through by itself, so the numbers are tried in turn and those
    // without a name are skipped.
    for (int number = 0; number < 255; ++number) {
        auto type = static_cast<ElementType>(number);
        if (EnumName(type).empty() || kNoPieces.contains(type)) continue;
        // The two sides have to differ. Snow scores nothing and is listed under points, so false
        // meets true and passes; if it were given points, true would meet true and fail until Snow
        // leaves that list.
        for (const Need& need : needs)
            EXPECT_NE(need.isThere(type), need.without.contains(type)) << EnumName(type) << " needs " << need.what;
    }
}
