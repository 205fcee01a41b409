/*
 * Plays clips written as XML on a chest with a lid and checks the poses, the events and the report
 * of the end. Stage adds one clip under the name Open, turns automatic play off so that nothing
 * moves before a test asks for it, and collects the names told by Ended. An Actor on the chest
 * writes down the events that reach it. Most tests call Play, let frames of a quarter second pass
 * and compare; one moves the clip's time itself instead.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Actor.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/Clock.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A quarter is exact in binary, so sums of steps are exact too and many results can be compared
// with EXPECT_EQ.
constexpr float kStep = 0.25f;

struct Stage : World {
    SceneObject& object = SceneObject::Create("Chest");
    SceneObject& lid = SceneObject::Create("Lid", &object);
    Actor& actor = object.Add<Actor>();
    ClipPlayer& player = object.Add<ClipPlayer>();
    Diary ends;

    explicit Stage(const std::string& content, const std::string& attributes = "") {
        player.automatic = false;
        // The clip is added under a path but played by the last part of it, Open.
        player.Add(Clip::Parse("Animations/Open", "<Clip " + attributes + ">" + content + "</Clip>"));
        player.Ended.Add(&player, [this](const std::string& name) { ends.push_back(name); });
    }
    static void Frames(int count) { World::Frames(count, kStep); }
};

}  // namespace

TEST(ClipPlayer, MovesWhatItsTracksName) {
    Stage stage(R"(
        <Track of="Lid:position" keys="0 0 10; 1 100 10"/>
        <Track of="Lid:scale" keys="0 1; 1 3 InQuad"/>
        <Track of="Lid:angles" keys="0 0; 1 90"/>
        <Track of="Lid:active" keys="0 1; 0.6 1; 0.6 0"/>
        <Track of="Actor.glow" keys="0 5; 0.5 7"/>
        <Track of="Actor.face" keys="0 Smile; 0.5 Big grin"/>)");
    // Play applies the pose at time 0 at once, before a frame has passed, which is why glow is 5
    // on the next line.
    stage.player.Play("Open");
    EXPECT_EQ(stage.actor.glow, 5);
    Stage::Frames(1);  // the frame after the one in which it began
    // Now at 0.5 seconds: the position is half way to 100, and InQuad gives 0.5 * 0.5 = 0.25 of
    // the way from 1 to 3, so the scale is 1.5.
    Stage::Frames(1);
    EXPECT_EQ(stage.lid.transform.LocalPosition(), Vec3(50, 10, 0));
    EXPECT_EQ(stage.lid.transform.LocalScale(), Vec3(1.5f, 1.5f, 1.5f));
    EXPECT_NEAR(stage.lid.transform.LocalAngles().z, 45, 1e-3);
    EXPECT_EQ(stage.actor.glow, 7);
    EXPECT_EQ(stage.actor.face, "Big grin");
    EXPECT_TRUE(stage.lid.ActiveSelf());
    // At 0.75 the doubled key at 0.6 has switched the lid off; two keys at one time make a jump.
    Stage::Frames(1);
    EXPECT_FALSE(stage.lid.ActiveSelf());
}

TEST(ClipPlayer, ReportsItsEndOnceAfterAllEvents) {
    struct Case {
        const char* what;
        const char* content;
        float frame;
        int frames;  // until the end
        Diary events;
    };
    // Without a length of its own a clip lasts until its last key or event: the key at 1 takes
    // four steps of 0.25, and one at 0.2 is passed within the first.
    const Case cases[] = {
        {"in time order, also in one slow frame",
         R"(<Event time="0.6" call="Note" with="b"/><Event time="0" call="Note" with="a"/>
            <Event time="1" call="Note" with="c"/>)",
         9,
         1,
         {"a", "b", "c"}},
        {"step by step",
         R"(<Event time="0.3" call="Note" with="a"/><Track of="Lid:scale" keys="1 1"/>)",
         kStep,
         4,
         {"a"}},
        {"an empty clip", "", kStep, 1, {}},
        {"an event that nobody answers", R"(<Event time="0.1" call="Nothing"/>)", kStep, 1, {}},
        {"a track whose target is missing", R"(<Track of="Hinge:scale" keys="0 1; 0.2 2"/>)", kStep, 1, {}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.what);
        Stage stage(one.content);
        World::Frames(1, one.frame);
        stage.player.Play("Open");
        EXPECT_THAT(stage.ends, IsEmpty());
        // Goes up to the frame before the last, where no end may be told yet. For cases of one
        // frame this runs none.
        World::Frames(one.frames - 1, one.frame);
        EXPECT_THAT(stage.ends, IsEmpty());
        World::Frames(1, one.frame);
        EXPECT_THAT(stage.ends, ElementsAre("Open"));
        EXPECT_EQ(stage.actor.diary, one.events);
        EXPECT_FALSE(stage.player.IsPlaying());
        // Further frames must not tell the end again.
        World::Frames(3, one.frame);
        EXPECT_EQ(stage.ends.size(), 1u);
    }
}

TEST(ClipPlayer, EndsInALaterFrameThanItBegan) {
    Stage stage("");
    struct Starter : Component {
        ClipPlayer* player = nullptr;
        const char* clip = nullptr;
        void OnFrame() override {
            // The exchange clears the name, so that each one is played in a single frame.
            if (clip) player->Play(std::exchange(clip, nullptr));
        }
    };
    auto& starter = stage.object.Add<Starter>();
    starter.player = &stage.player;
    // Open is empty and Missing was never added. Both have nothing to play, but whoever waits for
    // the end still gets it, one frame later and under the name asked for.
    for (const char* clip : {"Open", "Missing"}) {
        stage.ends.clear();
        Stage::Frames(1);
        starter.clip = clip;
        Stage::Frames(1);  // begins before this frame's clips are stepped
        EXPECT_THAT(stage.ends, IsEmpty());
        Stage::Frames(1);
        EXPECT_THAT(stage.ends, ElementsAre(clip));
    }
}

TEST(ClipPlayer, StoppedAndReplacedPlaysReportNoEnd) {
    Stage stage(R"(<Track of="Lid:scale" keys="0 1; 1 2"/><Event time="0.5" call="Note" with="half"/>)");
    stage.player.Add(Clip::Parse("Close", R"(<Clip length="0.5"/>)"));
    // Lets Open run to 0.5 seconds, steps in, then waits two more seconds, long enough for either
    // clip to reach its end. Returns the ends told since Play.
    auto play = [&](auto intervene) {
        stage.ends.clear();
        stage.player.Play("Open");
        Stage::Frames(2);
        intervene();
        Stage::Frames(8);
        return stage.ends;
    };
    EXPECT_THAT(play([&] { stage.player.Stop(); }), IsEmpty());
    EXPECT_THAT(play([&] { stage.player.Play("Close"); }), ElementsAre("Close"));
    EXPECT_THAT(play([&] { stage.object.SetActive(false); }), IsEmpty());
    // The case before left the object off, and nothing would play on it.
    stage.object.SetActive(true);
    // The event at 0.5 replaces the clip whose step is just sending it. The player has to bear
    // this and must not report Open afterwards.
    stage.actor.onCall = [&] { stage.player.Play("Close"); };  // from inside an event of the clip
    EXPECT_THAT(play([] {}), ElementsAre("Close"));
}

TEST(ClipPlayer, LoopsSendTheirEventsEachTime) {
    Stage stage(R"(<Event time="0" call="Note" with="start"/><Event time="0.4" call="Note" with="end"/>)",
                R"(loop="true" length="0.5")");
    stage.player.Play("Open");
    // In 1.3 seconds the events fall at 0, 0.4, 0.5, 0.9 and 1.0; the next would be at 1.4. A
    // single long frame still sends them one by one, and a loop has no end to tell.
    World::Frames(1, 1.3);
    EXPECT_THAT(stage.actor.diary, ElementsAre("start", "end", "start", "end", "start"));
    EXPECT_TRUE(stage.player.IsPlaying("Open"));
    EXPECT_THAT(stage.ends, IsEmpty());
}

TEST(ClipPlayer, GameCodeMayStepAClipItself) {
    Stage stage(R"(<Track of="Lid:position.x" keys="0 0; 1 100"/><Event time="0.5" call="Note" with="half"/>)");
    Stage::Frames(1);
    ClipState& state = *stage.player.State("Open");
    stage.player.Play("Open");
    for (float time : {0.2f, 0.7f, 1.5f}) {
        // Setting the time by hand takes the clip away from the scene's own stepping: x stays at
        // 20, 70 and 100 after the frame, the event at 0.5 is skipped silently, and going past the
        // end tells nothing.
        state.SetTime(time);
        stage.player.Sample();
        Stage::Frames(1);  // the scene keeps its hands off
        EXPECT_NEAR(stage.lid.transform.LocalPosition().x, std::min(time, 1.f) * 100, 1e-3);
    }
    EXPECT_FALSE(stage.player.IsPlaying());
    EXPECT_THAT(stage.actor.diary, IsEmpty());
    EXPECT_THAT(stage.ends, IsEmpty());

    // A time set beforehand is where a play begins, so that the last pose can be shown by playing from the end.
    stage.player.SampleAt("Open", 0);
    EXPECT_EQ(stage.lid.transform.LocalPosition().x, 0);
    state.SetNormalizedTime(1);
    stage.player.Play("Open");
    stage.player.Sample();
    // Stop rewinds the time to 0 but leaves the lid where it was, at 100. The next Play therefore
    // begins at the start again.
    stage.player.Stop();
    EXPECT_EQ(stage.lid.transform.LocalPosition().x, 100);
    EXPECT_EQ(state.Time(), 0);

    stage.player.Play("Open");
    EXPECT_EQ(stage.lid.transform.LocalPosition().x, 0);
}

TEST(ClipPlayer, AutomaticPlayBeginsAtEachSwitchingOn) {
    Stage stage(R"(<Track of="Lid:position.x" keys="0 0; 1 100"/>)");
    stage.player.automatic = true;
    // The second round shows that switching on starts from 0 again and doesn't go on from where
    // the first was left.
    for (int i = 0; i < 2; ++i) {
        stage.object.SetActive(false);
        stage.object.SetActive(true);
        EXPECT_EQ(stage.lid.transform.LocalPosition().x, 0);
        Stage::Frames(3);
        EXPECT_GT(stage.lid.transform.LocalPosition().x, 0);
    }
    // With the game's clock at a standstill the clip stands too, until realTime lets it follow the
    // real clock.
    Clock::SetScale(0);
    Stage::Frames(1);
    float held = stage.lid.transform.LocalPosition().x;
    Stage::Frames(1);
    EXPECT_EQ(stage.lid.transform.LocalPosition().x, held);
    stage.player.realTime = true;
    Stage::Frames(1);
    EXPECT_GT(stage.lid.transform.LocalPosition().x, held);
}

TEST(Clip, FaultsAreToldWithTheirLineAndTheRestIsTaken) {
    Diary log;
    int listener = Log::Listen(
        [](void* diary, const LogMessage& message) { static_cast<Diary*>(diary)->push_back(message.text); }, &log);
    auto clip = Clip::Parse("Bad",
                            "<Clip lenght='2'>\n<Track of='Lid:scale' keys='0 1; x 2'/>\n<Evnt/>\n"
                            "<Track of='Lid:scale' keys='0 1; 1 2'/></Clip>");
    EXPECT_EQ(Clip::Parse("Broken", "<Clip>\n</Clop>"), nullptr);
    // Comes before the ASSERT below, which may leave the test early, as the listener points to the
    // local log.
    Log::StopListening(listener);
    ASSERT_TRUE(clip);
    EXPECT_EQ(clip->length, 1);
    using testing::StartsWith;
    EXPECT_THAT(log, ElementsAre(StartsWith("Bad.xml:2:"), StartsWith("Bad.xml:3:"), StartsWith("Bad.xml:1:"),
                                 StartsWith("Broken.xml:2:")));
}

TEST(ClipPlayer, MovesInFewerFramesAtAPaceAndJustAsFar) {
    Stage stage(R"(<Track of="Lid:position.x" keys="0 0; 4 16"/>)");
    // At a pace of 1 the lid moves once a second: twelve frames of 0.25 are 3 seconds and 3 moves.
    // The position may lag by one move, which is 4 units here.
    stage.player.SetPace(1);
    stage.player.Play("Open");
    int moves = 0;
    for (int i = 0; i < 12; ++i) {
        float before = stage.lid.transform.LocalPosition().x;
        Stage::Frames(1);
        moves += stage.lid.transform.LocalPosition().x != before;
    }
    EXPECT_EQ(moves, 3);
    EXPECT_NEAR(stage.lid.transform.LocalPosition().x, 12, 4);
}
