/*
 * Runs single tweens over a number of frames and checks where their targets stand, which callbacks
 * have come and which tweens still run. Tween is a handle: the tests keep it to kill, complete or
 * move a tween that the frames carry on, and an ended one may still be asked or completed. Unless
 * a test passes another frame length, 60 frames are one second.
 */
#include "engine/tween/Tween.h"

#include "MovedPiece.h"
#include "engine/base/Curve.h"
#include "engine/base/Path.h"
#include "engine/scene/Clock.h"
#include "engine/tween/Sequence.h"

namespace {

struct Lamp : Component {
    Color color;
    int number = 0;
};

struct TweenTest : MovedPiece {};

TEST_F(TweenTest, StartsFromWhereThingsAreWhenItBegins) {
    Tween tween = Tween::MoveLocal(place, {10, 0}, 0.5f).SetEase(Ease::Linear).SetDelay(0.5f);
    // The start is read when the delay ends, so -10 counts; from 0 the piece would be at 5 after
    // 45 frames, not at 0.
    place.SetLocalPosition({-10, 0});
    World::Frames(30);
    EXPECT_NEAR(X(), -10, 1e-3);
    World::Frames(15);
    EXPECT_NEAR(X(), 0, 1e-3);
    World::Frames(14);
    EXPECT_TRUE(tween.Running());
    World::Frames(1);
    EXPECT_FALSE(tween.Running());
    EXPECT_EQ(X(), 10);
}

struct MakesTween : Component {
    Diary& diary;
    explicit MakesTween(Diary& diary) : diary(diary) {}
    void OnStart() override {
        Make(0.1f, "start");
        Make(0, "at once");
        diary.push_back("made");
    }
    void Make(float seconds, std::string text) {
        Tween::MoveLocal(Place(), {1, 0}, seconds).OnComplete([this, seconds, text] {
            diary.push_back(text + " " + std::to_string(Clock::FrameCount()));
            // The text stops the chain after one more tween, which, made in a callback, ends a
            // frame later though it lasts 0 s.
            if (seconds == 0 && text == "at once") Make(0, "from a callback");
        });
    }
};

TEST_F(TweenTest, TimeRunsFromTheFrameInWhichItWasMade) {
    object.Add<MakesTween>(diary);
    FrameLoop::Step(0.3);  // the slow frame that made the view is no part of its tweens
    World::Frames(7);
    // "made" comes first because even a tween of 0 s doesn't end inside the call that makes it.
    // From frame 1 to frame 7 it is six frames, the 0.1 s of "start".
    EXPECT_EQ(diary, (Diary{"made", "at once 1", "from a callback 2", "start 7"}));
}

TEST_F(TweenTest, EveryKindEndsExactlyWhereItShould) {
    SceneObject& parent = SceneObject::Create("Parent");
    // With this parent the world's 50, 10 is -25, 5 locally, so a Move that mixed up the two would
    // show.
    parent.transform.SetLocalPosition({100, 0});
    parent.transform.SetLocalScale(2);
    object.SetParent(&parent);
    Lamp& lamp = object.Add<Lamp>();
    SceneObject& panel = SceneObject::Create("Panel", &parent);
    panel.transform.SetAnchoredPosition({0, 0});

    // Back eases leave the range between start and end on the way, and still the end has to be
    // exact.
    Tween::Move(place, {50, 10}, 0.3f).SetEase(Ease::InBack);
    Tween::Scale(place, 3, 0.3f).SetEase(Ease::OutBack);
    Tween::Rotate(place, {0, 0, 270}, 0.3f);
    Tween::MoveAnchored(panel.transform, {7, 8}, 0.3f);
    Tween::Fade(lamp, 0, 0.3f);
    Tween::Change(lamp, lamp.number, 7, 0.3f);
    World::Frames(9);
    float turned = place.LocalAngles().z;
    EXPECT_TRUE(turned > 270 && turned < 360) << turned;  // the shorter way
    World::Frames(9);

    EXPECT_NEAR(place.Position().x, 50, 1e-4);
    EXPECT_NEAR(place.Position().y, 10, 1e-4);
    EXPECT_EQ(place.LocalScale(), Vec3(3, 3, 3));
    EXPECT_NEAR(place.LocalAngles().z, 270, 1e-2);
    EXPECT_EQ(panel.transform.AnchoredPosition(), (Vec2{7, 8}));
    EXPECT_EQ(lamp.color, (Color{1, 1, 1, 0}));
    EXPECT_EQ(lamp.number, 7);
    EXPECT_EQ(Tween::Count(), 0);
}

TEST_F(TweenTest, RelativeMovesAddUpAndCanBeTakenBack) {
    place.SetLocalPosition({100, 0});
    Tween right = Tween::MoveBy(place, {20, 0}, 0.2f);
    Tween::MoveBy(place, {0, 30}, 0.2f);
    Tween::Shake(place, 5, 0.2f);
    World::Frames(6);
    EXPECT_GT(X(), 100);
    // This takes back just the share of this tween; the other move and the shake work on the same
    // position and go on.
    right.GoTo(0);
    right.Kill();
    World::Frames(6);
    EXPECT_NEAR(X(), 100, 1e-3);
    EXPECT_NEAR(place.LocalPosition().y, 30, 1e-3);
}

TEST_F(TweenTest, PathsAreWalkedAtConstantSpeed) {
    Path path({0, 0}, {{{0, 0}, {100, 0}, {100, 0}}});  // its own speed is anything but constant
    Tween::FollowLocal(place, path, 1);
    for (int i = 1; i <= 4; ++i) {
        World::Frames(15);
        // No ease is set, so following a path is linear by default: 25 units per quarter second.
        EXPECT_NEAR(X(), i * 25, 0.5);
    }
}

TEST_F(TweenTest, EndsWithItsTargetOrOwner) {
    Lamp& lamp = object.Add<Lamp>();
    SceneObject& other = SceneObject::Create("Other");
    Tween ofLamp = Tween::Fade(lamp, 0, 1).OnComplete(Note("lamp"));
    // Its target lives on, and losing the owner alone must end it.
    Tween owned = Tween::MoveLocal(other.transform, {5, 0}, 1).SetOwner(lamp).OnComplete(Note("owned"));
    Tween free = Tween::MoveLocal(other.transform, {5, 0}, 1).OnComplete(Note("free"));
    World::Frames(10);
    lamp.Destroy();
    World::Frames(1);
    EXPECT_FALSE(ofLamp.Running());
    EXPECT_FALSE(owned.Running());
    EXPECT_TRUE(free.Running());
    ofLamp.Complete();
    World::Frames(60);
    EXPECT_EQ(diary, Diary{"free"});
}

TEST_F(TweenTest, ScaledTimeStandsStillAndRealTimeDoesNot) {
    SceneObject& other = SceneObject::Create("Other");
    Tween scaled = Tween::MoveLocal(place, {10, 0}, 0.1f);
    Tween real = Tween::MoveLocal(other.transform, {10, 0}, 0.1f).InRealTime();
    Tween byHand = Tween::MoveLocal(SceneObject::Create("Third").transform, {10, 0}, 0.1f).ByHand();
    Clock::SetScale(0);
    World::Frames(60);
    EXPECT_TRUE(scaled.Running());
    EXPECT_FALSE(real.Running());
    EXPECT_EQ(X(), 0);
    for (int i = 0; i < 6; ++i) {
        EXPECT_TRUE(byHand.Running());
        byHand.Advance(1 / 60.f);
    }
    EXPECT_FALSE(byHand.Running());
}

TEST_F(TweenTest, FoundAndEndedByIdAndByOwner) {
    Tween::MoveLocal(place, {10, 0}, 1).SetId(7).OnComplete(Note("move"));
    Tween::Scale(place, 2, 1).SetId(7).OnComplete(Note("scale"));
    Tween::Scale(SceneObject::Create("Other").transform, 2, 1).SetId(8).OnComplete(Note("other"));
    World::Frames(10);
    EXPECT_EQ(Tween::Find(7).size(), 2u);
    // No owner was set, so these two are found through the object they move.
    EXPECT_EQ(Tween::Find(object).size(), 2u);
    Tween::Find(7)[0].Complete();
    EXPECT_EQ(diary, Diary{"move"});
    EXPECT_EQ(X(), 10);
    Tween::Kill(object);
    EXPECT_TRUE(Tween::Find(7).empty());
    Tween::Kill(9);
    World::Frames(60);
    EXPECT_EQ(diary, (Diary{"move", "other"}));
}

TEST_F(TweenTest, CallbacksMayActOnTheirOwnTween) {
    Tween killed, moved, completed;
    killed = Tween::MoveLocal(place, {10, 0}, 1).OnStep([&] {
        // Replaces the function that is running, which therefore has to stay alive until it
        // returns.
        killed.OnStep({});
        killed.Kill();
    });
    killed.OnComplete(Note("killed"));
    completed = Tween::Scale(place, 2, 1).OnStart([&] { completed.Complete(); }).OnComplete(Note("completed"));
    Tween::Scale(place, 2, 0).OnComplete([] { throw std::runtime_error("mine"); });
    // An exception from a step ends its tween without calling OnComplete, and it must not leave
    // the frame loop.
    Tween::Run(object, 1, [](float) { throw std::runtime_error("mine"); }).OnComplete(Note("thrown"));
    World::Frames(70);
    EXPECT_EQ(diary, Diary{"completed"});
    EXPECT_EQ(Tween::Count(), 0);
}

TEST_F(TweenTest, LoopsAndCurves) {
    Tween::MoveLocal(place, {10, 0}, 0.5f)
        .SetEase(Ease::Linear)
        .SetLoops(3, Loop::ThereAndBack)
        .OnComplete(Note("end"));
    World::Frames(45);
    // This is 0.25 s into the second round, which leads back from 10; the odd third one ends at 10
    // again.
    EXPECT_NEAR(X(), 5, 1e-3);
    World::Frames(46);
    EXPECT_EQ(X(), 10);
    EXPECT_EQ(diary, Diary{"end"});
    Tween::MoveLocal(place, {20, 0}, 1).SetEase(Curve({{0, 0}, {0.5f, 2}, {1, 1}}));
    World::Frames(30);
    // The curve is 2 at half time, so the piece overshoots to 10 + 2 * 10.
    EXPECT_NEAR(X(), 30, 1e-2);
}

// The coroutine keeps its own copy of the handle but just a pointer to the diary, which must
// outlive it.
Routine WaitFor(Tween tween, Diary* diary) {
    co_yield tween;
    diary->push_back("went on");
}

TEST_F(TweenTest, RoutinesWaitForTweens) {
    Lamp& lamp = object.Add<Lamp>();
    Tween tween = Tween::MoveLocal(place, {10, 0}, 0.1f).OnComplete(Note("ended"));
    lamp.Start(WaitFor(tween, &diary));
    // An empty handle counts as ended, so this routine doesn't wait.
    lamp.Start(WaitFor(Tween(), &diary));
    World::Frames(1);
    EXPECT_EQ(diary, Diary{"went on"});
    World::Frames(6);
    EXPECT_EQ(diary, (Diary{"went on", "ended", "went on"}));
}

}  // namespace
