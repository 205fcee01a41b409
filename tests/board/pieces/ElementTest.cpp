/*
 * Follows a piece through its life: made from its template, told what happens on the board,
 * destroyed, and handed out again by the pool. The tests about the pool spoil a piece on purpose,
 * send it back, and put a piece of the same kind on the board, which is expected to be the very
 * same object. What they then check is that nothing of the former life is left. A small component
 * that writes down its calls shows the order in which pieces pass events on.
 */
#include "board/pieces/Element.h"

#include <gmock/gmock.h>

#include "board/grid/TestExtentions.h"
#include "board/pieces/BackPieces.h"
#include "board/pieces/Bombs.h"
#include "board/pieces/Exploader.h"
#include "board/pieces/Graviton.h"
#include "board/pieces/PiecesBoard.h"
#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Template.h"
#include "foundation/pools/PathsConfig.h"
#include "rules/match/FigureRotation.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Writes a line for each hook it receives, so that a test can compare the whole sequence at once.
// Added and removed lines hold the piece's point at that moment, which shows whether the piece
// still had its cell.
class HookDiary : public ElementContextBehaviour {
public:
    void OnCycleEnd() override { lines.push_back("cycle end"); }
    void OnCycleStart(bool success) override { lines.push_back(success ? "cycle" : "failed cycle"); }
    void OnStep() override { lines.push_back("step"); }
    void OnAdd() override { lines.push_back("add at " + element->point.ToString()); }
    void OnRemove() override { lines.push_back("remove at " + element->point.ToString()); }
    void OnPositionChange() override { lines.push_back("moved"); }

    Diary lines;
};

}  // namespace

// The kinds with a template of their own; those of other rooms have tests there.
TEST(Element, EveryKindComesFromItsTemplate) {
    PiecesBoard board;
    // Goes through the bare numbers, since the kinds needn't follow one another without gaps.
    // Numbers without a name and kinds without a path are skipped.
    for (int code = 0; code <= static_cast<int>(ElementType::Gravitation); ++code) {
        auto type = static_cast<ElementType>(code);
        if (EnumName(type).empty()) continue;
        const std::string path = PathsConfig::GetElementPath(type);
        if (path.empty()) continue;
        auto prefab = Resources::Load<Template>(path);
        ASSERT_TRUE(prefab) << path;
        EXPECT_THAT(prefab->Check(), IsEmpty()) << path;
        Element* piece = SpawnExtentions::GetElement(*board.location, type, 0, Directions::Up);
        ASSERT_TRUE(piece) << path;
        EXPECT_EQ(piece->type, type) << path;
        EXPECT_TRUE(piece->renderer) << path;
    }
}

TEST(Element, TellsEveryComponentWhatHappensOnTheBoard) {
    PiecesBoard board;
    Element& piece = board.Simple({2, 3});
    HookDiary& diary = piece.Object().Add<HookDiary>();
    // The board had already added the piece before the diary was attached, so the call is made
    // again by hand for the diary to see it.
    piece.OnAdd();
    piece.CycleStart(true);
    piece.CycleStart(false);
    piece.OnStep();
    piece.CycleEnd();
    // Leaving one cell and entering another gives a single "moved" in the diary. The cell (2,4)
    // isn't cleared before Destroy, yet OnRemove already sees Point(-1, -1): the piece loses its
    // place before its components are told.
    board.location->grid->Set({2, 3}, nullptr);
    board.location->grid->Set({2, 4}, piece);
    piece.Destroy();
    EXPECT_THAT(diary.lines, ElementsAre("add at Point(2, 3, Match)", "cycle", "failed cycle", "step", "cycle end",
                                         "moved", "remove at Point(-1, -1, Match)"));
    EXPECT_FALSE(piece.Object().Active());
}

// Whatever a board did to a piece, its next life begins as its kind was made.
TEST(Element, ComesBackFromThePoolAsNew) {
    PiecesBoard board;
    Element& bomb = board.Put(ElementType::RowBomb, {1, 1});
    // The command is kept to compare later: the next life must have this same command, but no
    // longer infected.
    auto command = bomb.exploader->Command();
    command->Infect();
    bomb.armor->Initialize(4);
    bomb.graviton = nullptr;  // held by a lock that was removed by force
    bomb.input->movePoints = {{1, 2}};
    bomb.input->acceptableBoosters.clear();
    bomb.input->swipeEnabled = false;
    bomb.CycleStart(true);
    bomb.exploader->Deactivate();
    bomb.additionalData[ElementType::AreaBomb] = 3;
    // A forced kill takes all four hit points in one hit and sends the bomb back to the pool.
    bomb.armor->Hit(ElementType::Null, HitType::ForceKill);

    Element& again = board.Put(ElementType::RowBomb, {1, 1});
    // Everything below depends on this. A newly made bomb would pass the other checks without any
    // reset having happened.
    ASSERT_EQ(&again, &bomb);
    EXPECT_EQ(again.armor->Hp(), 1);
    EXPECT_TRUE(again.graviton);
    EXPECT_FALSE(again.input->movePoints);
    EXPECT_TRUE(again.input->AcceptBooster(BoosterType::HummerBooster));
    EXPECT_TRUE(TestExtentions::CanSwipe(*board.location->grid, {1, 1}));
    EXPECT_FALSE(again.exploader->IsDeactivated());
    EXPECT_EQ(again.exploader->Command(), command);
    EXPECT_FALSE(command->Infected());
    EXPECT_THAT(again.additionalData, IsEmpty());
}

TEST(Element, ForgetsWhatItsKindHadBegun) {
    PiecesBoard board;
    // Ends the piece's life and begins the next one in column 4, in the same row and layer. The
    // point is copied first, because a piece that leaves the grid loses it. The returned reference
    // is the same object, so the old names, such as lock, go on to mean the new life.
    auto nextLife = [&](Element& piece) -> Element& {
        Point place = piece.point;
        board.location->grid->Set(place, nullptr);
        piece.Destroy();
        Element& again = board.Put(piece.type, Point{4, place.y}.ToLayer(place.layer));
        EXPECT_EQ(&again, &piece);
        // One frame lets whatever the new life does on its first update take place before the test
        // looks.
        World::Frames(1);
        return again;
    };
    Element& lighter = board.Put(ElementType::Lighter, {1, 1});
    lighter.armor->Hit(ElementType::Null, HitType::Wave);
    EXPECT_FALSE(lighter.input->AcceptBooster(BoosterType::HummerBooster)) << "lit";
    EXPECT_TRUE(nextLife(lighter).input->AcceptBooster(BoosterType::HummerBooster));

    Element& lock = board.Put(ElementType::BlockerLock, {1, 1, Layer::Blocker});
    lock.input->OnClick();
    EXPECT_FALSE(lock.renderer->IsSpriteEnabled()) << "it shakes";
    EXPECT_TRUE(nextLife(lock).renderer->IsSpriteEnabled());
    // The first shake was cut short by Destroy. If the piece still believed that it was shaking,
    // this click would do nothing.
    lock.input->OnClick();
    EXPECT_FALSE(lock.renderer->IsSpriteEnabled()) << "and does so again";

    // Each floor lies under a blocker in column 2 and is locked by it. Column 4 has no blocker, so
    // a floor that is still locked there has kept the lock from its former life. The two kinds use
    // different rows to keep out of each other's way.
    for (auto [covered, y] : {std::pair(ElementType::Jelly, 3), {ElementType::Snow, 5}}) {
        board.Put(ElementType::SimpleBlocker, {2, y});
        Element& floor = board.Put(covered, {2, y, Layer::Back});
        World::Frames(2);
        EXPECT_TRUE(floor.armor->isLocked);
        EXPECT_FALSE(nextLife(floor).armor->isLocked);
    }
}

TEST(Element, SubordinateGetsItsInputBack) {
    PiecesBoard board;
    Element& cell = board.Put(ElementType::BaseSubordinate, {1, 1});
    // The input component alone is destroyed, not the piece. The frame after it lets the removal
    // take effect, and the pool then receives a piece without input.
    cell.input->Destroy();
    World::Frames(1);
    ASSERT_FALSE(cell.input);
    cell.armor->Hit(ElementType::Null, HitType::ForceKill);
    Element& again = board.Put(ElementType::BaseSubordinate, {1, 1});
    ASSERT_EQ(&again, &cell);
    EXPECT_TRUE(again.input && again.input->AcceptBooster(BoosterType::HummerBooster));
}

TEST(DirectedBomb, LiesAlongItsFigure) {
    EXPECT_EQ(DirectedBomb::GetTypeFromRotation(FigureRotation::Rotation180), ElementType::RowBomb);
    EXPECT_EQ(DirectedBomb::GetTypeFromRotation(FigureRotation::Rotation270), ElementType::ColumnBomb);
    EXPECT_EQ(DirectedBomb::GetOtherType(ElementType::ColumnBomb), ElementType::RowBomb);
    // Simple is neither of the two bombs and gets ColumnBomb, the same answer as RowBomb's
    // opposite would be.
    EXPECT_EQ(DirectedBomb::GetOtherType(ElementType::Simple), ElementType::ColumnBomb);
}
