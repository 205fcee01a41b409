/*
 * Builds sequences out of tweens, pauses and callbacks, lets the world run for a number of frames
 * and compares the piece and the diary with what that moment should show. A frame lasts 1/60 s
 * unless World::Frames gets a second argument, so 45 frames are 0.75 s. The diary also shows the
 * order in which the callbacks ran.
 */
#include "engine/tween/Sequence.h"

#include "MovedPiece.h"
#include "engine/scene/Clock.h"

namespace {

struct SequenceTest : MovedPiece {
    Tween MoveTo(float x, float seconds) { return Tween::MoveLocal(place, {x, 0}, seconds).SetEase(Ease::Linear); }
};

TEST_F(SequenceTest, PartsFollowEachOtherAtTheirTimes) {
    Sequence sequence = Sequence::Create();
    sequence.Interval(0.5f)
        .Append(MoveTo(10, 0.5f))
        .Join(Tween::Scale(place, 3, 1).SetEase(Ease::Linear))
        .Append(MoveTo(0, 0.5f))  // after the longer of the two
        .Insert(0, Note("first"))
        .Append(Note("last"))
        .Insert(0.75f, Note("between"));
    // The pause ends at 0.5, the joined scale at 1.5 and the move back at 2; inserted callbacks
    // add no length.
    EXPECT_FLOAT_EQ(sequence.Length(), 2);
    EXPECT_TRUE(diary.empty());
    World::Frames(45);
    EXPECT_EQ(diary, (Diary{"first", "between"}));
    // At 0.75 s the first move is half done and the scale a quarter, 1 + 2 / 4.
    EXPECT_NEAR(X(), 5, 1e-2);
    EXPECT_NEAR(place.LocalScale().x, 1.5, 1e-2);
    World::Frames(60);
    EXPECT_NEAR(X(), 5, 1e-2);
    World::Frames(15);
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(diary, (Diary{"first", "between", "last"}));
    EXPECT_FALSE(sequence.Running());
}

TEST_F(SequenceTest, SlowFramesPassOnWhatIsLeftAndKeepTheOrder) {
    Sequence sequence = Sequence::Create();
    sequence.Append(MoveTo(10, 0.1f).OnComplete(Note("10")))
        .Append(Note("then"))
        .Append(Tween::MoveBy(place, {10, 0}, 0.1f).OnStart(Note("from 10")).OnComplete(Note("20")))
        .Append(MoveTo(40, 0.2f))
        .Insert(0.05f, Note("early"))
        .Insert(0, Tween::Scale(place, 2, 0.15f).OnComplete(Note("scaled")));
    World::Frames(1, 0.3);
    // The one frame passes 0.05, 0.1, 0.15 and 0.2 s, and the callbacks come by these times, not
    // in the order they were added.
    EXPECT_EQ(diary, (Diary{"early", "10", "then", "from 10", "scaled", "20"}));
    // The last move starts at 0.2 s from 20 and is half done at 0.3 s.
    EXPECT_NEAR(X(), 30, 1e-3);
}

TEST_F(SequenceTest, EaseBendsCallbacksToo) {
    Sequence sequence = Sequence::Create();
    sequence.Append(MoveTo(10, 0.5f)).Append(Note("half way")).Append(MoveTo(20, 0.5f)).SetEase(Ease::InQuad);
    World::Frames(30);
    // InQuad turns half the time into a quarter of the sequence, which is half of the first move.
    EXPECT_NEAR(X(), 5, 1e-2);
    World::Frames(12);
    EXPECT_TRUE(diary.empty());  // the middle comes after 0.707 s
    World::Frames(1);
    EXPECT_EQ(diary, Diary{"half way"});
}

TEST_F(SequenceTest, CompletingRunsEveryCallbackOnceAndKillingNone) {
    auto make = [&] {
        Sequence sequence = Sequence::Create();
        sequence.Interval(1)
            .Append(Tween::Scale(place, 2, 1))
            .Append(Note("a"))
            .Append(MoveTo(10, 1))
            .Append(Note("b"));
        sequence.OnComplete(Note("end"));
        return sequence;
    };
    Sequence sequence = make();
    // Killed before its first frame, this twin must never write its own "a" and "b".
    make().Kill();
    World::Frames(10);
    // After 10 frames the opening pause still lasts, so Complete has to run through both tweens
    // and callbacks itself.
    sequence.Complete();
    EXPECT_EQ(diary, (Diary{"a", "b", "end"}));
    EXPECT_EQ(X(), 10);
    sequence.Complete();
    World::Frames(300);
    EXPECT_EQ(diary, (Diary{"a", "b", "end"}));
}

TEST_F(SequenceTest, GoesToATimeWithoutCallbacks) {
    place.SetLocalPosition({5, 0});
    Sequence jump = Sequence::Create();
    jump.Append(Tween::MoveBy(place, {10, 0}, 0.3f))
        .Join(Tween::Scale(place, 0.5f, 0.3f))
        .Append(Note("top"))
        .Append(Tween::MoveBy(place, {-10, 0}, 0.3f));
    World::Frames(24);
    EXPECT_EQ(diary, Diary{"top"});
    jump.GoTo(0);
    EXPECT_NEAR(X(), 5, 1e-4);
    EXPECT_EQ(place.LocalScale(), Vec3(1, 1, 1));
    // This is the very time of "top", yet the diary must not grow.
    jump.GoTo(0.3f);
    EXPECT_NEAR(X(), 15, 1e-4);
    // Times past the end at 0.6 s count as the end, where both moves cancel out.
    jump.GoTo(100);
    EXPECT_NEAR(X(), 5, 1e-4);
    jump.Kill();
    World::Frames(30);
    EXPECT_EQ(diary, Diary{"top"});
}

TEST_F(SequenceTest, Loops) {
    struct Case {
        Loop loop;
        float at;
        Diary notes;
    };
    for (const Case& one :
         {Case{Loop::Restart, 5, {"start", "end", "start"}}, {Loop::ThereAndBack, 15, {"start", "end"}}}) {
        diary.clear();
        place.SetLocalPosition({});
        Sequence sequence = Sequence::Create();
        sequence.Append(Note("start")).Append(MoveTo(10, 0.5f)).Append(MoveTo(20, 0.5f)).Append(Note("end"));
        sequence.LoopForever(one.loop);
        // 1.25 s are a quarter into the second round: Restart is at 5 on its way to 10,
        // ThereAndBack at 15 on its way down from 20.
        World::Frames(75);
        EXPECT_NEAR(X(), one.at, 1e-2);
        EXPECT_EQ(diary, one.notes);
        // 100 s more are an even number of rounds, so both kinds stand where they stood.
        World::Frames(6000);
        EXPECT_NEAR(X(), one.at, 0.1);
        sequence.Kill();
    }
}

TEST_F(SequenceTest, SequencesInsideSequences) {
    Sequence inner = Sequence::Create();
    inner.Append(MoveTo(10, 0.5f)).Append(Note("inner")).Append(MoveTo(0, 0.5f)).SetLoops(2);
    Sequence outer = Sequence::Create();
    outer.Interval(1).Append(inner).Append(Note("outer"));
    EXPECT_FLOAT_EQ(outer.Length(), 3);
    World::Frames(60 + 45);
    EXPECT_NEAR(X(), 5, 1e-2);
    World::Frames(75);
    EXPECT_EQ(diary, (Diary{"inner", "inner", "outer"}));
}

TEST_F(SequenceTest, EndsWhenNothingThatItMovesIsLeft) {
    SceneObject& other = SceneObject::Create("Other");
    Sequence alone = Sequence::Create();
    alone.Append(MoveTo(10, 0.5f)).Append(Note("alone"));
    Sequence both = Sequence::Create();
    both.Append(MoveTo(10, 0.5f)).Append(Tween::Scale(other.transform, 2, 0.5f)).Append(Note("both"));
    Sequence calls = Sequence::Create();
    calls.Interval(0.5f).Append(Note("calls"));
    World::Frames(1);
    object.Destroy();
    World::Frames(90);
    // The sequence alone had just the destroyed piece to move and ends silently; both still scales
    // the other object, and calls had no target to lose.
    EXPECT_EQ(diary, (Diary{"calls", "both"}));
    EXPECT_EQ(other.transform.LocalScale(), Vec3(2, 2, 2));

    alone = Sequence::Create();
    alone.Append(Tween::Scale(other.transform, 1, 0.5f)).Append(Note("killed"));
    World::Frames(1);
    Tween::Kill(other);
    EXPECT_FALSE(alone.Running());
    World::Frames(60);
    EXPECT_EQ(diary.size(), 2u);
}

TEST_F(SequenceTest, CallbacksMayEndOrRestartEverything) {
    Sequence sequence = Sequence::Create();
    sequence.Append(MoveTo(10, 0.1f))
        .Append([&] {
            diary.push_back("end");
            // The next callback has the same time and falls into the same slow frame, so the kill
            // must work at once.
            sequence.Kill();
        })
        .Append(Note("never"));
    Sequence again = Sequence::Create();
    int rounds = 0;
    again.Append(Tween::Scale(place, 2, 0.1f)).Append([&] {
        if (++rounds < 3) again.GoTo(0);
    });
    World::Frames(1, 0.5);
    World::Frames(30);
    EXPECT_EQ(diary, Diary{"end"});
    EXPECT_EQ(rounds, 3);
    EXPECT_FALSE(again.Running());

    sequence.Append(Note("too late"));  // logged, harmless
    World::Frames(1);
    EXPECT_EQ(diary, Diary{"end"});
}

}  // namespace
