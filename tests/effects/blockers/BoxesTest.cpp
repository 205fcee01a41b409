/*
 * Opens boxes on tiny boards by hitting their armour directly, and checks the cells both while the
 * effects run and after the board has settled. Boxes are set up before Build, as it makes the
 * pieces from that setup. The surprise boxes must share out the few pieces there are, and the box
 * with donuts must free its four cells together.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/armour/BaseArmor.h"
#include "rules/BuiltLevel.h"

using testing::ElementsAre;
using enum ElementType;

namespace {

// Each hit gets a step of its own before it, so a box with several hit points is opened within one
// frame. The loop relies on each round bringing the box nearer to its end.
void Open(Element& box) {
    while (!box.armor->IsDestroyed() && box.armor->Hp() > 0) {
        box.armor->OnStep();
        box.armor->Hit(HummerBooster, HitType::Dirrect);
    }
}

struct SurpriseBoxes : BuiltLevel {
    explicit SurpriseBoxes(const std::vector<std::string>& rows) : BuiltLevel(rows) {}

    // Has to come before Build. A second call with the same present replaces the count instead of
    // adding to it.
    void PutBox(Point point, ElementType present, int count) { Put(SurpriseBox, point).rewards[present] = count; }
    // Row 0 is the lowest one. Walls and empty cells both read as Null.
    std::vector<ElementType> LowestRow() const {
        std::vector<ElementType> types;
        for (int x = 0; x < config->grid.sizeX; ++x) types.push_back(TypeAt({x, 0}));
        return types;
    }
};

}  // namespace

// Four presents meet only two pieces that can take them, at x 0 and 2, so two are left over and
// vanish. After 20 frames both pieces are still the old ones, because a present replaces its piece
// only on arrival.
TEST(SurpriseBox, ItsPresentsTakeThePlaceOfColouredPieces) {
    SurpriseBoxes level({"#####", "0#1.#"});
    level.PutBox({3, 0}, AreaBomb, 4);
    level.Put(Form, {2, 0}).color = 1;  // which no hit removes
    level.Build();
    Open(*level.At({3, 0}));
    level.Frames(20);
    EXPECT_THAT(level.LowestRow(), ElementsAre(Simple, Null, Form, Null, Null)) << "they are on their way";
    EXPECT_TRUE(level.Settle());
    EXPECT_THAT(level.LowestRow(), ElementsAre(AreaBomb, Null, AreaBomb, Null, Null));
}

// The count must be cut down to the board's size before anything is made for each present, or this
// would hardly ever end.
TEST(SurpriseBox, HasNoMorePresentsThanTheBoardHasCells) {
    SurpriseBoxes level({"#####", "0#..#"});
    level.PutBox({3, 0}, AreaBomb, std::numeric_limits<int>::max());
    level.Build();
    Open(*level.At({3, 0}));
    EXPECT_TRUE(level.Settle());
    EXPECT_EQ(level.TypeAt({0, 0}), AreaBomb);
}

// Both boxes open before the first present lands, so the only piece is already promised to it and
// the second present finds no place.
TEST(SurpriseBox, TwoBoxesGiveOnePieceOnePresent) {
    SurpriseBoxes level({"#####", "0#..#"});
    level.PutBox({2, 0}, AreaBomb, 1);
    level.PutBox({3, 0}, FlyBomb, 1);
    level.Build();
    // Looked up while both boxes are still closed, before the first one changes the board.
    Ref<Element> second = level.At({3, 0});
    Open(*level.At({2, 0}));
    Open(*second);
    EXPECT_TRUE(level.Settle());
    EXPECT_THAT(level.LowestRow(), ElementsAre(AreaBomb, Null, Null, Null, Null));
}

// The first round destroys the level 5 frames after the box opened, with the present still on its
// way. If its claim on the only piece outlived that level, the second round would find no piece to
// change. A count of 0 marks the round whose level is kept.
TEST(SurpriseBox, ALevelThatEndedKeepsNoPlaceFromTheNext) {
    SurpriseBoxes level({"#####", "0#..#"});
    level.PutBox({3, 0}, AreaBomb, 1);
    for (int frames : {5, 0}) {
        level.Build();
        Open(*level.At({3, 0}));
        if (frames == 0) break;
        level.Frames(frames);
        level.Level().Destroy();
        level.Frames(60);
    }
    EXPECT_TRUE(level.Settle());
    EXPECT_EQ(level.TypeAt({0, 0}), AreaBomb);
}

TEST(BoxWithDonuts, LeavesAllItsCellsAtOnceAndIsWaitedFor) {
    BuiltLevel level({"#####", ".34..", ".....", ".....", "#####"});
    auto& box = level.Put(BoxWithDonutsBlocker, {1, 2});
    box.hp = 2;
    box.complexElementType = ComplexElementType::ComplexElement_2x2;
    // Lies over a covered cell, not over the box's own one, and must not keep that cell occupied.
    level.Put(BlockerLock, {2, 1, Layer::Blocker});
    level.Build();
    ASSERT_EQ(level.TypeAt({2, 1}), BaseSubordinate);
    EXPECT_EQ(std::ranges::count_if(level.At({1, 2})->Object().Find("Donuts")->Children(), &SceneObject::Active), 2)
        << "it shows what is left in it";
    Open(*level.At({1, 2}));
    level.Frames(1);
    for (Point cell : {Point{1, 2}, {2, 2}, {1, 1}, {2, 1}}) EXPECT_FALSE(level.At(cell)) << cell.ToString();
    level.Frames(60);
    // The cells below are free by now, yet the piece hangs for another 60 frames; only Settle lets
    // it fall from y 3 to y 1.
    EXPECT_TRUE(level.At({1, 3})) << "the pieces wait until it is out of sight";
    EXPECT_TRUE(level.Settle());
    EXPECT_FALSE(level.At({1, 3}));
    EXPECT_TRUE(level.At({1, 1}));
}
