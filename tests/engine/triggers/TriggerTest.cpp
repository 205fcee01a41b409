/*
 * Moves square trigger areas about on a board and checks who is told of entering and leaving, and
 * in what order. A bullet carries a TouchDiary that notes "+name" and "-name", and Frame runs one
 * pass and returns just what it brought. Pieces in neighbouring columns share an edge but do not
 * overlap, so whole columns give clear answers.
 */
#include <gtest/gtest.h>

#include "../scene/World.h"
#include "engine/scene/Clock.h"
#include "engine/triggers/TriggerArea.h"

namespace {

struct TouchDiary : Component, TriggerListener {
    Diary& diary;
    std::function<void(TriggerArea&)> onEnter;
    explicit TouchDiary(Diary& diary) : diary(diary) {}
    void OnTriggerEnter(TriggerArea& other) override {
        diary.push_back("+" + other.Object().Name());
        // Called after the note is made, so an entry is in the diary even if the callback throws.
        if (onEnter) onEnter(other);
    }
    void OnTriggerLeave(TriggerArea& other) override { diary.push_back("-" + other.Object().Name()); }
};

constexpr float kCell = 160;

struct TriggerTest : testing::Test {
    World world;
    SceneObject& board = SceneObject::Create("Board");
    Diary diary;

    SceneObject& Piece(std::string name, int column, int order = 0) {
        SceneObject& piece = SceneObject::Create(std::move(name), &board);
        piece.transform.SetLocalPosition({kCell * static_cast<float>(column), 0});
        TriggerArea& area = piece.Add<TriggerArea>();
        // As wide as the distance between columns: column 1 covers 80 to 240, and column 2 begins
        // right there.
        area.size = {kCell, kCell};
        area.order = order;
        return piece;
    }
    SceneObject& Bullet(int column) {
        SceneObject& bullet = Piece("bullet", column);
        bullet.Add<TouchDiary>(diary);
        return bullet;
    }
    Diary Frame() {
        diary.clear();
        World::Frames(1);
        return diary;
    }
    static void Put(SceneObject& object, int column) {
        object.transform.SetLocalPosition({kCell * static_cast<float>(column), 0});
    }
};

TEST_F(TriggerTest, EnteringIsToldOnceAndMovingAwayIsLeaving) {
    Piece("near", 1);
    SceneObject& bullet = Bullet(0);
    Put(bullet, 1);  // where it is when the pass runs counts
    EXPECT_EQ(Frame(), Diary{"+near"});
    EXPECT_EQ(Frame(), Diary{});
    SceneObject& late = Piece("late", 5);
    EXPECT_EQ(Frame(), Diary{});
    Put(late, 1);
    EXPECT_EQ(Frame(), Diary{"+late"});
    // Touching along an edge is no overlap, so both are left, in the order they were entered.
    Put(bullet, 2);  // shares an edge with both
    EXPECT_EQ(Frame(), (Diary{"-near", "-late"}));
}

TEST_F(TriggerTest, GoingOffIsNoLeavingAndComingBackEntersAnew) {
    SceneObject& piece = Piece("piece", 1);
    SceneObject& bullet = Bullet(1);
    EXPECT_EQ(Frame(), Diary{"+piece"});
    // Switching off tells no leaving, but it is remembered as the end of the contact, so coming
    // back counts as a new entry.
    piece.SetActive(false);
    EXPECT_EQ(Frame(), Diary{});
    piece.SetActive(true);
    EXPECT_EQ(Frame(), Diary{"+piece"});
    // No pass sees the bullet off, yet the old contact must be forgotten, or a reused bullet would
    // miss what it hits.
    bullet.SetActive(false);  // back to its pool and out again, in one frame
    bullet.SetActive(true);
    EXPECT_EQ(Frame(), Diary{"+piece"});
    piece.Destroy();
    // Like switching off, destroying tells no leaving, neither in this pass nor in the next.
    EXPECT_EQ(Frame(), Diary{});
    EXPECT_EQ(Frame(), Diary{});
}

TEST_F(TriggerTest, TheOrderWithinACellIsFixedAndDropsWhatWentOffMeanwhile) {
    Piece("back", 1, 1);
    Piece("match", 1, 2);
    Piece("lock", 1, 4);
    Piece("fore", 1, 3);
    SceneObject& bullet = Bullet(1);
    // The highest order comes first, whatever the order in which the pieces were made.
    EXPECT_EQ(Frame(), (Diary{"+lock", "+fore", "+match", "+back"}));
    bullet.SetActive(false);
    bullet.SetActive(true);
    bullet.Get<TouchDiary>()->onEnter = [&](TriggerArea& other) {
        // "match" would be next, but is off by then and must be skipped in the running pass.
        if (other.Object().Name() == "fore") board.Find("match")->SetActive(false);
        // Thrown at every entry; the others must still be told.
        throw std::runtime_error("mine");
    };
    EXPECT_EQ(Frame(), (Diary{"+lock", "+fore", "+back"}));
}

TEST_F(TriggerTest, FollowsScaleRotationAndShape) {
    SceneObject& piece = Piece("piece", 2);
    SceneObject& bullet = Bullet(0);
    board.transform.SetLocalScale(0.5f);
    board.transform.SetLocalPosition({-300, 200});
    EXPECT_EQ(Frame(), Diary{});
    // The bullet's half width of 80 grows to 248 and passes the piece's near edge at 240. The
    // board's own scale and place apply to both and change nothing.
    bullet.transform.SetLocalScale(3.1f);
    EXPECT_EQ(Frame(), Diary{"+piece"});
    piece.transform.SetLocalScale(0);
    EXPECT_EQ(Frame(), Diary{"-piece"});
    Put(piece, 0);
    EXPECT_EQ(Frame(), Diary{"+piece"});  // one scaled to nothing is still there
    piece.transform.SetLocalScale(1);
    bullet.transform.SetLocalScale(1);
    // The piece now begins at 176 - 80 = 96, beyond the bullet's 80.
    piece.transform.SetLocalPosition({kCell * 1.1f, 0});
    EXPECT_EQ(Frame(), Diary{"-piece"});
    // Turned by 45 degrees, a corner points at the piece and reaches about 113, past 96.
    bullet.transform.SetLocalAngles({0, 0, 45});
    EXPECT_EQ(Frame(), Diary{"+piece"});
    // With a radius the area is a circle, which reaches only 80 however it is turned.
    bullet.Get<TriggerArea>()->radius = kCell / 2;
    EXPECT_EQ(Frame(), Diary{"-piece"});
    // The offset turns with the bullet, so it moves the circle about 21 to the right: 101 is past
    // 96 again.
    bullet.Get<TriggerArea>()->offset = {30, 0};
    EXPECT_EQ(Frame(), Diary{"+piece"});
}

TEST_F(TriggerTest, RoundingMakesNoGapBetweenTwoInOnePlace) {
    SceneObject& piece = Piece("piece", 0);
    SceneObject& bullet = Bullet(0);
    piece.Get<TriggerArea>()->size = {100, 100};
    bullet.Get<TriggerArea>()->size = {60, 60};
    for (int column = -9; column < 10; ++column) {
        // Tries 37 scales in each of 19 columns. The two areas share their middle, so a miss could
        // only come from rounding.
        for (float scale = 0.5f; scale < 1; scale += 0.0137f) {
            board.transform.SetLocalScale(scale);
            board.transform.SetLocalPosition({-55, 15});
            Put(piece, column);
            Put(bullet, column);
            // Ends the contact of the round before, so that every round has an entry of its own to
            // report.
            bullet.SetActive(false);
            bullet.SetActive(true);
            EXPECT_EQ(Frame(), Diary{"+piece"}) << column << " " << scale;
        }
    }
}

TEST_F(TriggerTest, ListenersMayComeLater) {
    Piece("piece", 1);
    SceneObject& other = Piece("other", 1);
    // An overlap that nobody listens to is not used up: it is told as an entry once a listener is
    // there.
    EXPECT_EQ(Frame(), Diary{});
    other.Add<TouchDiary>(diary);
    EXPECT_EQ(Frame(), Diary{"+piece"});
}

TEST_F(TriggerTest, RestsWhileTimeStandsStill) {
    Piece("piece", 1);
    Bullet(1);
    Clock::SetScale(0);
    // With the clock at 0 the pass does not run; the entry is only put off and comes when time
    // goes on.
    EXPECT_EQ(Frame(), Diary{});
    Clock::SetScale(1);
    EXPECT_EQ(Frame(), Diary{"+piece"});
}

}  // namespace
