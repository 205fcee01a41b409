/*
 * Checks which type and colour a refill gets, and how pieces are created or converted.
 * SpawnRestrictions picks a type by the TypeSpawnRestriction objects added to it, Painter picks a
 * colour, and SpawnExtentions makes the piece. Some limits depend on what lies on the board, so a
 * DrawnBoard is built before the restrictions. Choices left to chance are checked by counting many
 * draws against a tolerance.
 */
#include <gmock/gmock.h>

#include "board/armour/BaseArmor.h"
#include "board/config/HeardLog.h"
#include "board/model/LocProgress.h"
#include "board/model/Painter.h"
#include "board/model/SpawnRestrictions.h"
#include "board/model/TypeSpawnRestriction.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/EInput.h"
#include "rules/match/DrawnBoard.h"

using testing::AnyOf;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr TypeConfigData kBlockers{.type = ElementType::MovableBlocker, .isActive = true};

// A 0 in any of the four places means no limit of that sort.
std::shared_ptr<TypeSpawnRestriction> Restriction(int total, int maxOnField, int minMoves, int maxMoves) {
    TypeConfigData config = kBlockers;
    config.total = total;
    config.maxOnField = maxOnField;
    config.minMoves = minMoves;
    config.maxMoves = maxMoves;
    return std::make_shared<TypeSpawnRestriction>(config);
}

// Which of so many refills are blockers.
std::vector<int> BlockersAmong(int count, SpawnRestrictions& restrictions) {
    // Refills are numbered from 1. Each draw moves the restrictions on but puts nothing on the
    // board, so the number of blockers on the field stays as drawn.
    std::vector<int> found;
    for (int i = 1; i <= count; ++i)
        if (restrictions.GetRandomType() == ElementType::MovableBlocker) found.push_back(i);
    return found;
}

Painter& AddPainter(DrawnBoard& board, const std::vector<int>& colors) {
    auto& painter = board.Bus().AddHandler<Painter>();
    painter.Initialize(colors);
    return painter;
}

}  // namespace

TEST(SpawnRestrictions, LimitAType) {
    struct Case {
        const char* name;
        std::shared_ptr<TypeSpawnRestriction> restriction;
        std::vector<std::string> rows;
        std::vector<int> spawned;
    };
    // Without colours nothing else can come.
    const std::vector<Case> cases = {
        {"no limit", Restriction(0, 0, 0, 0), {"0"}, {1, 2, 3, 4, 5, 6}},
        {"in all", Restriction(3, 0, 0, 0), {"0"}, {1, 2, 3}},
        {"at once", Restriction(0, 2, 0, 0), {"0mm"}, {}},
        {"at once, with room left", Restriction(0, 3, 0, 0), {"0mm"}, {1, 2, 3, 4, 5, 6}},
        {"not too soon", Restriction(0, 0, 3, 5), {"0"}, {3, 6}},
        {"a window upside down", Restriction(0, 0, 5, 3), {"0"}, {1, 2, 3, 4, 5, 6}},
    };
    // With at most 2 on the field, the two drawn as m leave no room; with 3 there is room at each
    // draw. A window from 3 to 5 lets a blocker in on the third refill and then starts over,
    // giving 3 and 6. A minimum above the maximum is dropped, not swapped, or the answer would be
    // 3 and 6 as well.
    for (const Case& one : cases) {
        DrawnBoard board(one.rows);
        SpawnRestrictions restrictions;
        restrictions.AddSpawnRestriction(ElementType::MovableBlocker, one.restriction);
        // With 0 colours simple pieces are out of the draw, so a blocker comes as soon as its
        // chance is above 0.
        restrictions.Initialize(0);
        EXPECT_EQ(BlockersAmong(6, restrictions), one.spawned) << one.name;
    }
}

TEST(SpawnRestrictions, PipesCantFallIn) {
    DrawnBoard board({"0"});
    SpawnRestrictions restrictions;
    HeardLog log;
    // Without limits a blocker came on each refill above, so getting Simple below shows that the
    // pipe was turned away and not merely logged.
    restrictions.AddSpawnRestriction(ElementType::Pipe, Restriction(0, 0, 0, 0));
    EXPECT_THAT(log.lines, ElementsAre("Pipes can't fall in"));
    EXPECT_EQ(restrictions.GetRandomType(), ElementType::Simple);
}

TEST(SpawnRestrictions, ATypeBecomesMoreLikelyUntilItMustCome) {
    auto restriction = Restriction(0, 0, 2, 5);
    std::vector<float> probabilities;
    for (int i = 0; i < 5; ++i) {
        restriction->IncrementMoves();
        probabilities.push_back(restriction->Probability());
    }
    // Nothing before the minimum of 2, then 1.5, 2 and 2.5, and at the maximum of 5 a weight that
    // drowns out the others.
    EXPECT_THAT(probabilities, ElementsAre(0, 1.5f, 2, 2.5f, 999999));

    DrawnBoard board({"0"});
    SpawnRestrictions restrictions;
    restrictions.AddSpawnRestriction(ElementType::MovableBlocker, Restriction(0, 0, 0, 4));
    restrictions.Initialize(6);
    // A blocker comes on the fourth refill at the latest and the count starts over, so 400 refills
    // hold at least 400 / 4 = 100.
    EXPECT_GE(BlockersAmong(400, restrictions).size(), 100u);
}

TEST(Painter, GivesOutTheLevelsColours) {
    DrawnBoard board({"0"});
    Painter& painter = AddPainter(board, {2, 5, 7});
    // The exceptions may name a colour the level doesn't have, like 1. What remains keeps its
    // order.
    EXPECT_THAT(painter.GetAvailableColorsExcept({5, 1}), ElementsAre(2, 7));
    EXPECT_THAT(painter.GetAvailableColorsExcept({7, 5, 2}), IsEmpty());

    painter.tipsColors = {3, 3, 1};
    // Tips go first and in order, with either argument, though 3 and 1 aren't colours of this
    // level. Each call uses one up, and the fourth falls back on the level's own.
    EXPECT_EQ(painter.GetRandomColor(true), 3);
    EXPECT_EQ(painter.GetRandomColor(false), 3);
    EXPECT_EQ(painter.GetRandomColor(false), 1);
    EXPECT_THAT(painter.GetRandomColor(false), AnyOf(2, 5, 7));
}

TEST(Painter, SendsLessOfTheLastColourWhenItsGoalIsNear) {
    DrawnBoard board({"0"});
    Painter& painter = AddPainter(board, {0, 7});
    auto sevens = [&](float progress) {
        painter.UpdateProbability(7, progress);
        int count = 0;
        for (int i = 0; i < 2200; ++i) count += painter.GetRandomColor(true) == 7;
        return count;
    };
    // At 0.84 both colours weigh the same, which gives half of 2200. At 0.85 colour 7 weighs half
    // as much as the other, 2200 / 3 = 733, and at 1 a tenth, 2200 / 11 = 200.
    EXPECT_NEAR(sevens(0.84f), 1100, 150);
    EXPECT_NEAR(sevens(0.85f), 733, 150);
    EXPECT_NEAR(sevens(1), 200, 100);
}

TEST(Painter, FindsTheMostCommonColourThatNobodyClears) {
    DrawnBoard board({"111", "224", "2m1"});
    Painter& painter = AddPainter(board, {0, 1, 2, 3, 4});
    // Colour 1 is there four times and colour 2 three times. Once a colour bomb is after 1, its
    // pieces no longer count and 2 takes the lead.
    EXPECT_EQ(painter.GetMostCommonOnGridColor(), 1);
    board.location->flow->restrictions->ColorBombRestrict(1);
    EXPECT_EQ(painter.GetMostCommonOnGridColor(), 2);
}

TEST(Painter, OfTwoEqualColoursTheHigherComesMoreOften) {
    DrawnBoard board({"1133"});
    Painter& painter = AddPainter(board, {1, 3});
    int higher = 0;
    for (int i = 0; i < 1000; ++i) higher += painter.GetMostCommonOnGridColor() == 3;
    // A tie isn't broken evenly: the higher colour gets about six draws in ten.
    EXPECT_NEAR(higher, 600, 60);
}

TEST(Spawn, RefillsAreAnnouncedAndStayOffTheBoard) {
    DrawnBoard board({"."});
    std::vector<Element*> announced;
    // The event isn't tied to a board and the listener writes to a local vector, so it is ended
    // before that goes.
    auto listening = SpawnExtentions::OnSpawn.Add([&](Element& piece) { announced.push_back(&piece); });
    Element* refill = SpawnExtentions::SpawnElement(*board.location, ElementType::Simple, 4);
    EXPECT_EQ(refill->colorizer->Color(), 4);
    EXPECT_EQ(refill->point, Element::kNowhere);
    // A piece put on the board directly isn't announced, so the list holds the refill alone.
    board.Put(ElementType::Simple, {0, 0});
    EXPECT_THAT(announced, ElementsAre(refill));
    listening.End();
}

TEST(Spawn, BombsAnswerADoubleTap) {
    DrawnBoard board({"0r*"});
    EXPECT_FALSE(board.At({0, 0})->input->doubleClickEnabled);
    EXPECT_TRUE(board.At({1, 0})->input->doubleClickEnabled);
    EXPECT_FALSE(board.At({2, 0})->input->doubleClickEnabled);
    Element* refill = SpawnExtentions::SpawnElement(*board.location, ElementType::FlyBomb, 0);
    // The refill stands on no cell yet, so OnAdd is called by hand before the flag is read.
    refill->input->OnAdd();
    EXPECT_TRUE(refill->input->doubleClickEnabled);
}

TEST(Spawn, ConvertsWhatGivesWay) {
    DrawnBoard board({"01."});
    Location& level = *board.location;
    Element* bomb = SpawnExtentions::ConvertCell(level, {0, 0}, ElementType::RowBomb, 3);
    ASSERT_TRUE(bomb);
    EXPECT_EQ(board.At({0, 0}), bomb);
    // The piece that gave way counts as destroyed, in the same counter that goals read.
    EXPECT_EQ(level.model->progress->totalDestroyedElements.Total(ElementType::Simple), 1);
    // An empty cell has nothing to convert and simply gets the new piece.
    EXPECT_EQ(SpawnExtentions::ConvertCell(level, {2, 0}, ElementType::Simple, 3), board.At({2, 0}));

    Element* held = board.At({1, 0});
    // A locked piece doesn't give way: the answer is null, the piece keeps its cell and nothing is
    // logged.
    held->armor->isLocked = true;
    HeardLog log;
    EXPECT_FALSE(SpawnExtentions::ConvertElement(level, *held, ElementType::MovableBlocker, 0, ElementType::Parasite));
    EXPECT_EQ(board.At({1, 0}), held);
    EXPECT_THAT(log.lines, IsEmpty());
}
