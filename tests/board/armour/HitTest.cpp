/*
 * Checks what a hit does to a piece on an ArmourBoard: the hit points left, the answer Hit
 * returns, the score, the counts in the board's progress and the commands that are queued. The
 * tests build their own boards and call armor->Hit directly, so no match has to be played to reach
 * a case. Direct hits are limited to one per step by state kept in the armor, which OnStep and
 * CycleStart open again. Being hit and being destroyed are counted apart, and a removed piece goes
 * back to a pool from which a later Put may take it.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/armour/ArmourBoard.h"
#include "board/armour/SubordinateArmor.h"
#include "board/pieces/MatchFilter.h"
#include "rules/level/LevelHost.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Reads the count for the current cycle. It rises for hits that leave the piece standing too, so
// it differs from totalDestroyedElements.
int HitsCounted(ArmourBoard& board, ElementType type) {
    return board.Progress().cycleProgress.totalShootedElements.Total(type);
}

// Takes plain pieces that are removed at one place.
struct Taker : MatchFilter {
    Point place;
    std::vector<ElementType> taken;
    bool HasInfluenceOnPoint(Point point) const override { return point == place; }
    bool ConsumePoint(Element& piece) override {
        // On refusal the piece goes on to its normal removal and is counted as destroyed.
        if (piece.type != ElementType::Simple) return false;
        taken.push_back(piece.type);
        return true;
    }
};

}  // namespace

// The blocker goes from 9 hit points down to 2. The repeated Dirrect hit stays at 8, while
// DirectFly, a hit passed on by another cell and a Wave take one each in the same step: 7, 6, 5.
TEST(Hit, OnlyTheFirstDirectHitOfAStepCounts) {
    ArmourBoard board;
    Element& blocker = board.Put(ElementType::SimpleBlocker, {2, 2}, 9);
    int heard = 0;
    blocker.armor->AddOnHitAction(nullptr, [&](Element&, ElementType) { ++heard; });
    auto hit = [&](HitType type, bool subordinate = false) {
        blocker.armor->Hit(ElementType::Null, type, {}, subordinate);
        return blocker.armor->Hp();
    };

    EXPECT_EQ(hit(HitType::Dirrect), 8);
    int score = board.location->model->score->data.Value();
    // The second direct hit of the step takes no hit point and gives no score, but listeners still
    // hear it and it still counts as a shot, hence the two twos below.
    EXPECT_EQ(hit(HitType::Dirrect), 8);
    EXPECT_EQ(board.location->model->score->data.Value(), score);
    EXPECT_EQ(heard, 2);
    EXPECT_EQ(HitsCounted(board, ElementType::SimpleBlocker), 2);

    EXPECT_EQ(hit(HitType::DirectFly), 7);
    EXPECT_EQ(hit(HitType::Dirrect, true), 6);  // passed on by another cell of the piece
    EXPECT_EQ(hit(HitType::Wave), 5);
    blocker.OnStep();
    // A passed-on hit doesn't use up the step's direct hit: after OnStep both this one and the
    // plain one that follows count, 5 to 4 to 3.
    EXPECT_EQ(hit(HitType::Dirrect, true), 4);
    EXPECT_EQ(hit(HitType::Dirrect), 3);
    // The start of a cycle lifts the limit as OnStep does. Without it the last hit would stay at
    // 3.
    blocker.CycleStart(true);
    EXPECT_EQ(hit(HitType::Dirrect), 2);
}

// The lock comes before the kind of hit: even ForceKill is refused, and the attempt isn't counted
// as a shot.
TEST(Hit, LockedPiecesDontNoticeHits) {
    ArmourBoard board;
    Element& piece = board.Put(ElementType::Simple, {2, 2});
    piece.armor->isLocked = true;
    EXPECT_FALSE(piece.armor->Hit(ElementType::Null, HitType::ForceKill));
    EXPECT_TRUE(board.On(piece));
    EXPECT_EQ(HitsCounted(board, ElementType::Simple), 0);
}

TEST(Hit, KindsReactInTheirOwnWay) {
    struct Case {
        ElementType type;
        int hp;
        HitType hit;
        ElementType origin;
        // What Hit returns, which isn't the same as whether the piece is gone: a StaticSpinShooter
        // losing its last hit point answers false, while a Lighter answers true and stays.
        bool answer;
        int hpLeft;  // 0 for a piece that is gone, -1 for one that is set off
    };
    using enum ElementType;
    using enum HitType;
    constexpr int kGone = 0;
    // The origin can matter as much as the kind of hit. A CollectorSock with 2 hit points ignores
    // a Dirrect hit by AreaBomb but drops to 1 when it comes from FlyBomb, and a DropDown
    // withstands HummerBooster but goes when its basket sends ForceKill.
    for (const Case& c : std::initializer_list<Case>{
             {Simple, 1, Dirrect, Null, true, kGone},
             {Simple, 1, Wave, Null, false, 1},
             {AreaBomb, 1, Wave, Null, false, 1},
             {AreaBomb, 1, ForceKill, AreaBomb, true, kGone},
             {SimpleBlocker, 2, Dirrect, Null, false, 1},
             {SimpleBlocker, 1, Dirrect, Null, true, kGone},
             {GainerBlocker, 2, Wave, Null, false, 1},
             {GainerBlocker, 1, Wave, Null, true, kGone},
             {SurpriseBox, 2, Wave, Null, false, 1},
             {CollectorSock, 2, Dirrect, AreaBomb, false, 2},
             {CollectorSock, 2, Dirrect, FlyBomb, false, 1},
             {CollectorSock, 1, Dirrect, HummerBooster, true, kGone},
             {CollectorSock, 1, Wave, Null, false, 1},
             {DropDown, 1, Dirrect, HummerBooster, false, 1},
             {DropDown, 1, ForceKill, DropDownFieldBasket, true, kGone},
             {SpinShooter, 1, Wave, Null, true, 1},
             {SpinShooter, 1, Dirrect, Null, true, kGone},
             {StaticSpinShooter, 2, Wave, Null, false, 1},
             {StaticSpinShooter, 1, Dirrect, Null, false, kGone},
             {Lighter, 1, ForceKill, Null, true, 1},
             {Lighter, 1, UndetectableKill, Null, true, 1},
             {Form, 1, Dirrect, Null, false, 1},
             {Form, 1, ForceKill, Form, true, kGone},
             {Faucet, 1, ForceKill, Null, false, 1},
             {Snow, 2, Wave, Null, false, 2},
             {Snow, 1, Dirrect, Null, true, kGone},
             {BlockerLock, 1, Wave, Null, false, 1},
             {HoneyBlocker, 1, Wave, Null, true, kGone},
         }) {
        SCOPED_TRACE(testing::Message() << EnumName(c.type) << " " << EnumName(c.hit) << " by " << EnumName(c.origin));
        // A new board for each row, so that neither the one-hit limit nor the counts carry over.
        ArmourBoard board;
        Element& piece = board.Put(c.type, {3, 3}, c.hp);
        EXPECT_EQ(piece.armor->Hit(c.origin, c.hit), c.answer);
        EXPECT_EQ(board.On(piece), c.hpLeft != kGone);
        // Hit points are read only while the piece is on the board; a removed one is back in the
        // pool and may be reset.
        if (c.hpLeft != kGone) EXPECT_EQ(piece.armor->Hp(), c.hpLeft);
    }
}

// Beside a match, pieces fall anyway.
TEST(Hit, OnlyADirectHitOnABlockerBringsAFall) {
    // The commands are only queued here, not run, so the queue's text shows them in the order they
    // would be taken: gravity has to come before the check for completion.
    for (auto [hit, queued] :
         {std::pair(HitType::Wave, "CheckCompletion"), {HitType::Dirrect, "GravityCommand, CheckCompletion"}}) {
        ArmourBoard board;
        board.Put(ElementType::SimpleBlocker, {2, 2}).armor->Hit(ElementType::Null, hit);
        EXPECT_EQ(board.Queue().ToString(), queued);
    }
}

TEST(Hit, RemovedPiecesAreCountedOnce) {
    ArmourBoard board;
    Diary destroyed;
    // The event belongs to BaseArmor and not to a board, so this listener hears removals on
    // whatever board they happen.
    auto listening = BaseArmor::OnDestroyElement.Add([&](ElementType type, int color, std::optional<Point> point) {
        destroyed.push_back(fmt::format("{} {} {}", EnumName(type), color, point->ToString()));
    });
    Element& piece = board.Put(ElementType::Simple, {1, 4});
    Element& blocker = board.Put(ElementType::SimpleBlocker, {2, 4});
    Element& moved = board.Put(ElementType::SimpleBlocker, {3, 4});
    // Empties the cell without telling the moved blocker, which still believes it stands at {3,
    // 4}. The successor then takes that cell, so two pieces claim one place.
    board.location->grid->Set({3, 4}, nullptr);
    Element& successor = board.Put(ElementType::Simple, {3, 4});

    piece.armor->Hit(ElementType::Null, HitType::Dirrect);
    blocker.armor->Hit(ElementType::Null, HitType::UndetectableKill);
    moved.armor->Hit(ElementType::Null, HitType::ForceKill);
    // A blocker is reported with colour -1, a plain piece put without a colour with 0. The moved
    // blocker reports the point it remembers, though the grid no longer holds it there.
    EXPECT_THAT(destroyed, ElementsAre("Simple 0 Point(1, 4, Match)", "SimpleBlocker -1 Point(2, 4, Match)",
                                       "SimpleBlocker -1 Point(3, 4, Match)"));
    // Both blockers are counted as destroyed, yet only one of the two kills shows up among the
    // cycle's hits below.
    EXPECT_EQ(board.Progress().totalDestroyedElements.Total(ElementType::SimpleBlocker), 2);
    EXPECT_EQ(board.Progress().totalDestroyedColors.Total(0), 1);
    EXPECT_EQ(HitsCounted(board, ElementType::SimpleBlocker), 1);
    // Removing a piece may clear a cell only if the grid still holds that piece there; otherwise
    // the kill of the moved blocker would wipe out its successor.
    EXPECT_TRUE(board.On(successor));
    EXPECT_FALSE(board.location->grid->Contains({1, 4}));
    // The listener writes to the local vector, so it must be taken off before the vector goes out
    // of scope.
    listening.End();
}

// The filter gets a plain piece removed by AreaBomb, but not one removed with origin Null. For
// WakeUpBlocker and SimpleBlocker the usual removal goes on even with AreaBomb.
TEST(Hit, MatchFiltersTakeWhatWouldFlyToTheGoals) {
    struct Case {
        ElementType type;
        ElementType origin;
        bool taken;
    };
    for (const Case& c :
         {Case{ElementType::Simple, ElementType::AreaBomb, true}, Case{ElementType::Simple, ElementType::Null, false},
          Case{ElementType::WakeUpBlocker, ElementType::AreaBomb, false},
          Case{ElementType::SimpleBlocker, ElementType::AreaBomb, false}}) {
        ArmourBoard board;
        Element& owner = board.Put(ElementType::Form, {0, 0});
        auto& taker = owner.Object().Add<Taker>();
        taker.place = {5, 5};
        // Comes after the taker is added and has its place, so OnAdd finds it on the owner's
        // object.
        owner.OnAdd();
        Element& piece = board.Put(c.type, {5, 5});
        piece.armor->Hit(c.origin, HitType::Dirrect);
        EXPECT_EQ(taker.taken.size(), c.taken ? 1u : 0u);
        // A piece taken by a filter isn't counted as destroyed, so nothing is counted twice when
        // the taker does its own counting.
        EXPECT_EQ(board.Progress().totalDestroyedElements.Total(c.type), c.taken ? 0 : 1);
        EXPECT_TRUE(piece.armor->blockHitOnce);
    }
}

// Changes the armor's flags and hit points, kills the piece and checks that the same object comes
// back with the values of its kind, not those of its last life.
TEST(Hit, PiecesComeBackFromThePoolAsTheirKindMadeThem) {
    ArmourBoard board;
    Element& first = board.Put(ElementType::SimpleBlocker, {2, 2}, 5);
    first.armor->forceMoveToGoals = false;
    first.armor->blockHitOnce = true;
    first.armor->Hit(ElementType::Null, HitType::Dirrect);
    first.armor->Hit(ElementType::Null, HitType::ForceKill);

    Element& second = board.Put(ElementType::SimpleBlocker, {6, 2});
    // The checks below say nothing unless the pool handed out the same object, so the test stops
    // here if it didn't.
    ASSERT_EQ(&first, &second);
    EXPECT_EQ(second.armor->Hp(), 1);
    EXPECT_TRUE(second.armor->forceMoveToGoals);
    EXPECT_TRUE(second.armor->blockHit);
    EXPECT_FALSE(second.armor->blockHitOnce);
    // A leftover blockHitOnce would make this first direct hit do nothing; with 1 hit point it has
    // to finish the blocker.
    EXPECT_TRUE(second.armor->Hit(ElementType::Null, HitType::Dirrect));
}

TEST(Hit, FurtherCellsPassHitsOn) {
    ArmourBoard board;
    Element& box = board.Put(ElementType::SimpleBlocker, {2, 2}, 5);
    std::vector<Element*> cells;
    for (int x : {3, 4}) {
        Element& cell = board.Put(ElementType::BaseSubordinate, {x, 2});
        // Links the cell to the box by hand, as no coordinator does it here. The cast relies on
        // BaseSubordinate pieces having a SubordinateArmor.
        static_cast<SubordinateArmor&>(*cell.armor).coordinatorArmor = box.armor;
        cells.push_back(&cell);
    }
    // Each cell keeps its own limit of one direct hit per step: four hits on two cells take two
    // points, 5 to 3. They leave the box's own direct hit unused, so it still counts below, 3 to
    // 2.
    for (Element* cell : cells)
        for (int i = 0; i < 2; ++i) cell->armor->Hit(ElementType::Null, HitType::Dirrect);
    EXPECT_EQ(box.armor->Hp(), 3);
    box.armor->Hit(ElementType::Null, HitType::Dirrect);
    EXPECT_EQ(box.armor->Hp(), 2);
}

// With 3 hit points, each of the first two waves already counts one destroyed element although the
// box stays and answers false; only the third answers true.
TEST(Hit, BoxesGiveOutTheirDonutsOneByOne) {
    ArmourBoard board;
    Element& box =
        board.Put(ElementType::BoxWithDonutsBlocker, {2, 4}, Directions::Up, ComplexElementType::ComplexElement_2x2);
    box.armor->Initialize(3);
    for (int hit = 1; hit <= 2; ++hit) {
        EXPECT_FALSE(box.armor->Hit(ElementType::Null, HitType::Wave));
        EXPECT_EQ(board.Progress().totalDestroyedElements.Total(ElementType::BoxWithDonutsBlocker), hit);
    }
    EXPECT_TRUE(box.armor->Hit(ElementType::Null, HitType::Wave));
}

// Each call uses its own board and differs only in the number of CycleEnd calls before the kill.
// The test fixes that age changes the score, not in which direction.
TEST(Hit, DropDownsScoreByTheirAge) {
    auto scoreAfter = [](int cycles) {
        ArmourBoard board;
        Element& dropDown = board.Put(ElementType::DropDown, {2, 2});
        dropDown.armor->Initialize(1);
        for (int i = 0; i < cycles; ++i) dropDown.CycleEnd();
        dropDown.armor->Hit(ElementType::DropDownFieldBasket, HitType::ForceKill);
        return board.location->model->score->data.Value();
    };
    EXPECT_NE(scoreAfter(0), scoreAfter(3));
}

// Later hits still answer true, but the trigger count must stay at 1, or one lighter would count
// several times.
TEST(Hit, LightersAreLitOnce) {
    ArmourBoard board;
    Element& lighter = board.Put(ElementType::Lighter, {2, 2});
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(lighter.armor->Hit(ElementType::Null, HitType::Wave));
    EXPECT_EQ(board.Progress().totalTriggeredElements.Total(ElementType::Lighter), 1);
}
