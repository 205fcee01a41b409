/*
 * Plays clips frame by frame while the game's clock stands still, and compares the poses and
 * events with a written diary. A clip moves the Dancer's value from 0 to 100 in a second, and each
 * change and each event is pushed to its diary in the order in which it comes. The fixture stops
 * the clock, Give() adds the clip, Start() runs a routine on a separate host, and Frames() takes
 * it on in steps of kStep.
 */
#include <gmock/gmock.h>

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/World.h"
#include "foundation/animation/AnimationDeltaTimeSetter.h"
#include "foundation/animation/AnimationUtils.h"
#include "foundation/animation/MoveByBezier.h"

using testing::ElementsAre;

namespace {

// A quarter of a second moves the clip by 25. It is exact in binary, so steps can be added up and
// compared without a tolerance.
constexpr float kStep = 0.25f;

// Writes down the places at which a clip puts it and what the clip's events say.
class Dancer : public Component {
public:
    Diary diary;
    void SetAt(float at) { diary.push_back(fmt::format("{:g}", at)); }
    void Say(const std::string& word) { diary.push_back(word); }
};

// Gives the clips the names by which they reach the component: Dancer.at for the track, Say for
// events. Reading the value gives 0, as only what is written matters here.
COMPONENT(Dancer, Component)
    .Number(
        "at", [](const Dancer&) { return 0.f; }, [](Dancer& dancer, float at) { dancer.SetAt(at); })
    .Method("Say", &Dancer::Say);

struct FrameAnimationTest : testing::Test {
    FrameAnimationTest() {
        // Asked for once and followed by a frame, so that every test begins with a known step of
        // kStep.
        AnimationUtils::DeltaTime();
        Clock::SetScale(0);
        Frames(1);
    }

    // From 0 to 100 in a second.
    void Give(const std::string& events, const std::string& attributes = "") {
        player.automatic = false;
        player.Add(Clip::Parse(
            "Dance", "<Clip " + attributes + "><Track of=\"Dancer.at\" keys=\"0 0; 1 100\"/>" + events + "</Clip>"));
    }
    std::function<void()> Done() {
        return [this] { dancer.diary.push_back("done"); };
    }
    // Removes one entry at most, and none if the routine wrote nothing, as with a missing clip.
    void Start(Routine routine) {
        host.Start(std::move(routine));
        // The pose from which it starts is no step.
        if (!dancer.diary.empty()) dancer.diary.erase(dancer.diary.begin());
    }
    static void Frames(int count) { World::Frames(count, kStep); }

    // Declared first, because the objects below are created in it, and members are built in this
    // order and destroyed in reverse.
    World world;
    SceneObject& object = SceneObject::Create("Stage");
    Dancer& dancer = object.Add<Dancer>();
    ClipPlayer& player = object.Add<ClipPlayer>();
    // An object of its own, so the routine's host is still there when the player is destroyed.
    Component& host = SceneObject::Create("Host").Add<Dancer>();
};

TEST_F(FrameAnimationTest, PlaysWhileTheGameStandsStill) {
    Give("");
    Start(AnimationUtils::PlayByFrames(player, "Dance", Done()));
    Frames(4);
    // The last pose gets its frame before the routine completes: done is missing here and comes
    // only with further frames.
    EXPECT_THAT(dancer.diary, ElementsAre("25", "50", "75", "100"));
    Frames(3);
    EXPECT_THAT(dancer.diary, ElementsAre("25", "50", "75", "100", "done"));
}

TEST_F(FrameAnimationTest, SendsOneEventAStepAndTheRestBeforeItCompletes) {
    Give(R"(<Event time="0.1" call="Say" with="a"/><Event time="0.12" call="Say" with="b"/>
            <Event time="0.9" call="Say" with="c"/><Event time="1" call="Say" with="d"/>)");
    // The first step, to 0.25, passes both a and b but sends only a; b waits for the second. At
    // the clip's end c and d are both due, and they must come before done.
    Start(AnimationUtils::PlayByFrames(player, "Dance", 0, Done()));
    Frames(6);
    EXPECT_THAT(dancer.diary, ElementsAre("25", "a", "50", "b", "75", "100", "c", "d", "done"));
}

TEST_F(FrameAnimationTest, LoopsNeverCompleteAndSendEachEventOnce) {
    Give(R"(<Event time="0.5" call="Say" with="a"/>)", "loop=\"true\"");
    // Starts at 2 seconds in a clip of one, so the time wraps around. The event at 0.5 lies behind
    // that start and does not come again when the loop passes it.
    Start(AnimationUtils::PlayByFrames(player, "Dance", 2, Done()));
    dancer.diary.clear();  // one pose from beyond the end
    Frames(5);
    EXPECT_THAT(dancer.diary, ElementsAre("25", "50", "75", "100", "25"));
}

TEST_F(FrameAnimationTest, RepeatsWithItsEvents) {
    Give(R"(<Event time="0.1" call="Say" with="a"/>)");
    Start(AnimationUtils::RepeatByFrames(player, "Dance", 0.5f));
    Frames(6);
    // The first round starts at 0.5 and still sends the event at 0.1, which lies before it. The
    // second starts from pose 0 and not from 0.5, and sends the event again at its first step.
    EXPECT_THAT(dancer.diary, ElementsAre("75", "a", "100", "0", "25", "a", "50", "75", "100"));
}

TEST_F(FrameAnimationTest, CompletesWithoutTheClip) {
    Start(AnimationUtils::PlayByFrames(player, "Missing", Done()));
    EXPECT_THAT(dancer.diary, ElementsAre());
    // Whoever waits for the end still gets it, only not within Start().
    Frames(2);
    EXPECT_THAT(dancer.diary, ElementsAre("done"));
}

TEST_F(FrameAnimationTest, EndsQuietlyWithItsPlayer) {
    Give("");
    Start(AnimationUtils::PlayByFrames(player, "Dance", Done()));
    player.Destroy();
    Frames(8);
    // Two steps are still written after Destroy(); then the routine ends without calling done, and
    // none is left running.
    EXPECT_THAT(dancer.diary, ElementsAre("25", "50"));
    EXPECT_EQ(Routines::Count(), 0);
}

TEST_F(FrameAnimationTest, StandsStillForDialogs) {
    Give(R"(<Event time="0.1" call="Say" with="a"/>)");
    bool dialog = true;
    // The condition takes dialog by reference, so the change below reaches the running routine. It
    // then goes on from 0.5, with no time lost to the three frames of waiting.
    Start(AnimationUtils::PlayByFramesPausableForDialogs(player, [&] { return dialog; }, "Dance", 0.5f, Done()));
    Frames(3);
    EXPECT_THAT(dancer.diary, ElementsAre());
    dialog = false;
    Frames(5);
    EXPECT_THAT(dancer.diary, ElementsAre("75", "100", "done"));
}

TEST_F(FrameAnimationTest, SampledPosesStay) {
    Give("");
    AnimationUtils::SampleClipOnTime(player, "Dance", 0.5f);
    // In a clip of one second, 0.75 of its length is 0.75 seconds. The missing clip below writes
    // nothing, and the later frames don't move the pose.
    AnimationUtils::SampleClipOnNormalizedTime(player, "Dance", 0.75f);
    AnimationUtils::SampleClipOnTime(player, "Missing", 0.5f);
    Frames(3);
    EXPECT_THAT(dancer.diary, ElementsAre("50", "75"));
}

TEST_F(FrameAnimationTest, FirstStepAfterAPauseIsTheOneFromBefore) {
    Scene::NotifyPause(true);
    // Neither the 7 seconds during the pause nor the 9 of the first frame after it may reach an
    // animation as one step. Both are replaced by the last regular step; the frame after that is
    // measured again.
    World::Frames(1, 7);
    EXPECT_EQ(AnimationUtils::DeltaTime(), kStep);
    Scene::NotifyPause(false);
    World::Frames(1, 9);
    EXPECT_EQ(AnimationUtils::DeltaTime(), kStep);
    World::Frames(1, 0.5);
    EXPECT_EQ(AnimationUtils::DeltaTime(), 0.5f);
}

TEST_F(FrameAnimationTest, OneSetterIsEnough) {
    SceneObject& second = SceneObject::Create("Second");
    second.Add<AnimationDeltaTimeSetter>();
    Scene::Clear();
    // The surplus setter is gone after a frame, and the one that remains outlasts the cleared
    // scene and goes on measuring.
    Frames(1);
    EXPECT_EQ(Scene::FindAll<AnimationDeltaTimeSetter>().size(), 1u);
    World::Frames(1, 0.125);
    EXPECT_EQ(AnimationUtils::DeltaTime(), 0.125f);
}

TEST_F(FrameAnimationTest, MovesAlongACurveAtItsSpeed) {
    // Undoes the fixture's stop, so that game time runs for the move.
    Clock::SetScale(1);
    Frames(1);
    object.transform.SetLocalAngles({0, 0, 45});
    Bezier line{{0, 0, 0}, {100, 0, 0}, {0, 0, 0}, {100, 0, 0}};
    std::vector<float> shares;
    MoveByBezier(object.transform, line, 100, 50, true, [&](float share) { shares.push_back(share); }, Done());
    // The turn of 45 degrees is taken back at once, before the first frame.
    EXPECT_EQ(object.transform.LocalAngles(), Vec3());
    Frames(2);
    EXPECT_NEAR(object.transform.LocalPosition().x, 50, 1);
    Frames(2);
    // Halfway a tolerance of 1 is allowed, but the end must be met exactly.
    EXPECT_EQ(object.transform.LocalPosition(), Vec3(100, 0, 0));
    EXPECT_THAT(shares, ElementsAre(0.5f, 1));
    EXPECT_THAT(dancer.diary, ElementsAre("done"));
}

}  // namespace
