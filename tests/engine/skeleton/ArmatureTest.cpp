/*
 * Drives an Armature through small skeletons written as JSON and checks what it draws, reports and
 * logs. The data is parsed into a SkeletonCatalogue and kept under the key "Test", from which
 * Build takes an armature by name, so keeping has to come before building. Drawing tests look at
 * single pixels on a stage, while the others use Play, which steps the scene one animation frame
 * at a time and gathers events and ends in one diary. Heights count downwards in the data and
 * upwards on the stage, so a y of -20 shows at 20.
 */
#include <gmock/gmock.h>

#include "../draw/Stage.h"
#include "../scene/World.h"
#include "engine/scene/Clock.h"
#include "engine/skeleton/Armature.h"
#include "engine/ui/Graphic.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Ten frames a second, and ten frames to every animation but "Blink".
constexpr const char* kFigure = R"({"frameRate": 10, "armature": [{
    "name": "Figure",
    "bone": [{"name": "body"}, {"name": "hand", "parent": "body", "transform": {"x": 30, "y": -20}}],
    "slot": [{"name": "hand", "parent": "hand"}],
    "skin": [{"slot": [{"name": "hand", "display": [{"name": "red"}, {"name": "green"}]}]}],
    "animation": [
        {"name": "Turn", "duration": 10, "bone": [{"name": "body", "rotateFrame": [
            {"duration": 10, "tweenEasing": 0}, {"duration": 0, "rotate": 90}]}]},
        {"name": "Slide", "duration": 10, "playTimes": 0, "ease": "Linear",
            "bone": [{"name": "body", "translateFrame": [{"duration": 10}, {"duration": 0, "x": -60}]}]},
        {"name": "Jump", "duration": 10,
            "bone": [{"name": "body", "translateFrame": [{"duration": 5}, {"duration": 5, "y": 40}]}],
            "slot": [{"name": "hand", "displayFrame": [{"duration": 5}, {"duration": 5, "value": 1}]}],
            "frame": [{"duration": 2, "events": [{"name": "start"}]}, {"duration": 8, "events": [{"name": "hit"}]},
                      {"duration": 0, "events": [{"name": "last"}]}]},
        {"name": "Blink", "duration": 1}]}]})";
// The green picture is stored trimmed: 10 by 10 pixels, with a margin of 5 on each side of its 20
// by 20 frame. It therefore stands in the middle of the place that the red one fills.
constexpr const char* kFigureAtlas = R"({"SubTexture": [
    {"name": "red", "x": 0, "y": 0, "width": 20, "height": 20},
    {"name": "green", "x": 20, "y": 10, "width": 10, "height": 10, "frameX": -5, "frameY": -5, "frameWidth": 20,
     "frameHeight": 20}]})";

PicturePtr FigurePage() {
    Pixels page{40, 20, std::vector<uint8_t>(40 * 20 * 4)};
    for (int i = 0; i < 40 * 20; ++i) {
        // Four bytes a pixel: the left 20 columns get full red in byte 0, the right 20 full green
        // in byte 1. Byte 3 makes both opaque.
        page.bytes[static_cast<size_t>(i) * 4 + (i % 40 < 20 ? 0 : 1)] = 255;
        page.bytes[static_cast<size_t>(i) * 4 + 3] = 255;
    }
    return Picture::FromPixels(page);
}

void KeepFigure() {
    SkeletonCatalogue::Keep("Test", SkeletonCatalogue::Parse("Test", kFigure, kFigureAtlas, FigurePage()));
}

// The base is built first and clears the scene, so the object made by the member below it lands in
// an empty one. Events and ends share this diary, which hides the one in World, so their order
// among each other can be checked.
struct Play : World {
    SceneObject& object = SceneObject::Create("Santa");
    Armature& armature = object.Add<Armature>();
    Diary diary;

    Play() {
        KeepFigure();
        EXPECT_TRUE(armature.Build("Test", "Figure"));
        armature.Completed.Add(&armature, [this](const std::string& name) { diary.push_back("end of " + name); });
        armature.FrameEvent.Add(&armature, [this](const std::string& name) { diary.push_back(name); });
    }
    // A tenth of a second is one frame of the figure at its rate of 10, so counts in the tests
    // read as animation frames while speed is 1.
    static void Frames(int count) { World::Frames(count, 0.1); }
    // Empties the diary as it hands it over, so each check sees only what came since the last one.
    Diary Take() { return std::exchange(diary, {}); }
    // The hand is the figure's only slot, so the middle of the bounds is the middle of its
    // picture.
    Vec2 Hand() const { return armature.Bounds().Center(); }
};

void ExpectAt(Vec2 place, Vec2 expected) {
    EXPECT_NEAR(place.x, expected.x, 0.01);
    EXPECT_NEAR(place.y, expected.y, 0.01);
}

class FigureOnStage : public Stage {};

struct Fading : Component, GraphicStyle {
    Color Tint() const override { return {1, 1, 1, 0.5f}; }
};

}  // namespace

TEST_F(FigureOnStage, IsDrawnAsItsBonesAndDisplaysSay) {
    KeepFigure();
    auto& armature = SceneObject::Create("Santa").Add<Armature>();
    armature.Build("Test", "Figure");
    Look();
    // The hand hangs at (30, 20) and its picture is 20 wide and high, so red covers 20 to 40
    // across and 10 to 30 up. (21, 11) is just inside a corner and (19, 20) just outside the left
    // edge.
    EXPECT_TRUE(Near(At(30, 20), kRed));
    EXPECT_TRUE(Near(At(21, 11), kRed));
    EXPECT_TRUE(Near(At(19, 20), Color::Black()));

    // A quarter turn clockwise about the body takes (30, 20) to (20, -30).
    armature.GoToAndStop("Turn", 10);  // clockwise
    Look();
    EXPECT_TRUE(Near(At(20, -30), kRed));
    EXPECT_TRUE(Near(At(30, 20), Color::Black()));

    armature.GoToAndStop("Jump", 7);  // 40 down, and the small green picture
    Look();
    // Forty down from (30, 20) is (30, -20), and green reaches only 5 to each side: 25 to 35
    // across. So 26 is inside and 24 is already black, where the red picture would still show.
    EXPECT_TRUE(Near(At(26, -24), kGreen));
    EXPECT_TRUE(Near(At(24, -20), Color::Black()));

    armature.flipX = true;
    armature.pixelSize = 0.5f;
    armature.Object().Add<Fading>();
    armature.SetOfCanvas(true);
    Look();
    // Mirrored and at half size, (30, -20) becomes (-15, -10). The tint's alpha of 0.5 over black
    // leaves half of the green.
    EXPECT_TRUE(Near(At(-15, -10), {0, 0.5f, 0, 1}));
}

TEST(Armature, ReportsEventsInOrderAndItsEndOnce) {
    Play play;
    play.armature.Play("Jump");
    // Play itself reports nothing, not even the event on frame 0; that comes with the next step.
    EXPECT_THAT(play.Take(), IsEmpty());
    Play::Frames(1);
    EXPECT_THAT(play.Take(), ElementsAre("start"));
    Play::Frames(8);
    // Nine frames have passed by now. The events stand at frames 0, 2 and 10, since each entry
    // begins where the durations before it end.
    EXPECT_THAT(play.Take(), ElementsAre("hit"));
    Play::Frames(2);
    // An event on the very last frame still comes, and before the end.
    EXPECT_THAT(play.Take(), ElementsAre("last", "end of Jump"));
    Play::Frames(5);
    EXPECT_THAT(play.Take(), IsEmpty());

    play.armature.Play("Jump", 2);
    // Two rounds of one second fit into these five, so the events of both must come in turn, but
    // the end only once.
    World::Frames(1, 5);  // all in one slow frame
    EXPECT_THAT(play.Take(), ElementsAre("start", "hit", "last", "start", "hit", "last", "end of Jump"));
}

// Code that waits for an end must get one even if the animation or the whole armature is missing,
// and not within the call to Play, when it may not be listening yet.
TEST(Armature, EndsInALaterFrameAlsoWithoutArt) {
    Play play;
    struct Starter : Component {
        Armature* armature = nullptr;
        const char* animation = nullptr;
        void OnFrame() override {
            if (animation) armature->Play(std::exchange(animation, nullptr));
        }
    };
    auto& starter = play.object.Add<Starter>();
    starter.armature = &play.armature;
    auto expectEnd = [&](const char* animation) {
        SCOPED_TRACE(animation);
        // Gives the starter a frame to get going before it is handed an animation.
        Play::Frames(1);
        starter.animation = animation;
        Play::Frames(1);
        EXPECT_THAT(play.Take(), IsEmpty());
        Play::Frames(2);
        EXPECT_THAT(play.Take(), ElementsAre("end of " + std::string(animation)));
    };
    expectEnd("Blink");
    expectEnd("Missing");
    EXPECT_FALSE(play.armature.Build("Test", "Nobody"));
    // Jump would need ten frames, but after the failed Build it ends within two, as a missing
    // animation does.
    expectEnd("Jump");
}

TEST(Armature, StoppedAndReplacedPlaysReportNoEnd) {
    Play play;
    play.armature.Play("Turn");
    Play::Frames(5);
    play.armature.Stop();
    Play::Frames(20);
    EXPECT_THAT(play.Take(), IsEmpty());
    play.armature.Resume();
    play.object.SetActive(false);  // holds it, too
    // Neither the 20 stopped frames nor these 20 switched off count. Turn stands at 5 and gets to
    // 8 of its 10 frames below, so no end is due.
    Play::Frames(20);
    play.object.SetActive(true);
    Play::Frames(3);
    EXPECT_THAT(play.Take(), IsEmpty());
    // Takes the place of the unfinished Turn, whose end is then never told.
    play.armature.Play("Blink");
    Play::Frames(20);
    EXPECT_THAT(play.Take(), ElementsAre("end of Blink"));

    // Starts another animation from within an event of the running one. The rest of Jump, "hit"
    // and "last" and its end, must be dropped.
    Subscription replacing = play.armature.FrameEvent.Add([&](const std::string&) { play.armature.Play("Blink"); });
    play.armature.Play("Jump");
    Play::Frames(20);
    EXPECT_THAT(play.Take(), ElementsAre("start", "end of Blink"));
}

TEST(Armature, QueuedAnimationsTakeOverWhatIsLeftOfTheFrame) {
    Play play;
    play.armature.Play("Turn");
    play.armature.Queue("Slide");
    World::Frames(1, 1.25);
    EXPECT_THAT(play.Take(), ElementsAre("end of Turn"));
    // Turn uses one second of the 1.25, and Slide gets the remaining quarter: a quarter of -60 is
    // -15.
    ExpectAt(play.Hand(), {30 - 15, 20});
    play.armature.Queue("Jump", 1);  // an endless play is left at the end of its turn
    Play::Frames(7);
    // Slide has run 2.5 + 7 = 9.5 of its 10 frames, so Jump still waits. Two more frames bring it
    // to 11.5, and Jump begins. No end is reported for Slide.
    EXPECT_EQ(play.armature.Current(), "Slide");
    Play::Frames(2);
    EXPECT_EQ(play.armature.Current(), "Jump");
    Play::Frames(12);
    EXPECT_THAT(play.Take(), ElementsAre("start", "hit", "last", "end of Jump"));
}

TEST(Armature, FadesFromHowItStandsBeforeItPlays) {
    Play play;
    play.armature.GoToAndStop("Slide", 5);
    ExpectAt(play.Hand(), {0, 20});
    play.armature.FadeIn("Turn", 0.4f, 1);
    ExpectAt(play.Hand(), {0, 20});
    Play::Frames(2);
    // Half of the fade has passed, so the hand is halfway from 0 to its place at 30. Its height
    // has not changed, as Turn stands on its first frame while the fade lasts.
    ExpectAt(play.Hand(), {15, 20});
    Play::Frames(7);
    // Of nine frames the fade took four, which leaves five of Turn, or 45 of its 90 degrees. The
    // angle from the body starts at about 33.7 degrees and is now about -11.3.
    EXPECT_NEAR(std::atan2(play.Hand().y, play.Hand().x) * kDegrees, std::atan2(20, 30) * kDegrees - 45, 0.1);
    Play::Frames(6);
    EXPECT_THAT(play.Take(), ElementsAre("end of Turn"));
}

TEST(Armature, BeginsAtAShareOrAFrameAndFollowsItsClock) {
    Play play;
    // Half of Slide's way is -30, which puts the hand at 0.
    play.armature.Play("Slide", 0, 0.5f);
    ExpectAt(play.Hand(), {0, 20});
    play.armature.speed = 2;
    Play::Frames(1);
    // At double speed one step is two frames, a fifth of the way: -12.
    ExpectAt(play.Hand(), {-12, 20});
    play.armature.PlayFromFrame("Jump", 3, 1);
    Clock::SetScale(0);
    Play::Frames(5);
    EXPECT_THAT(play.Take(), IsEmpty());
    play.armature.realTime = true;
    Play::Frames(5);
    // Beginning at frame 3 passes over "start" and "hit" without reporting them. The speed of 2
    // still holds, so five steps are ten frames and reach the end.
    EXPECT_THAT(play.Take(), ElementsAre("last", "end of Jump"));
}

// Checks the shorter way of writing, in which each line lists keys as a frame followed by its
// values. The animation has no name of its own and goes by the part of the armature's name after
// the slash.
TEST_F(FigureOnStage, OfPartsIsWrittenInLines) {
    constexpr const char* kHoppers = R"({"frameRate": 10, "armature": [
        {"name": "Test/Red_Hop",
         "part": [{"name": "foot", "transform": {"y": 10}},
                  {"name": "body", "parent": "foot", "transform": {"y": -10}, "pictures": ["red", "green"]}],
         "animation": [{"part": [
            {"name": "foot", "move": "0 0 0; 10 40 -20", "scale": "0 1; 10 1"},
            {"name": "body", "turn": "0 0; 10 90", "show": "0 0; 5 1", "alpha": "8 1; 10 0"}]}]},
        {"name": "Test/Green_Hop", "like": "Test/Red_Hop", "instead": {"red": "green", "green": "red"}}]})";
    SkeletonCatalogue::Keep("Test", SkeletonCatalogue::Parse("Test", kHoppers, kFigureAtlas, FigurePage()));
    auto& armature = SceneObject::Create("Hopper").Add<Armature>();
    auto colorAt = [&](const char* animation, int frame, Vec2 place) {
        armature.GoToAndStop(animation, frame);
        Look();
        return At(place.x, place.y);
    };
    ASSERT_TRUE(armature.Build("Test", "Test/Red_Hop"));
    EXPECT_EQ(armature.FrameCount("Red_Hop"), 10);
    // At frame 4 the foot has gone 4/10 of (40, -20), which is (16, 8) on the stage. The body's
    // -10 cancels the foot's 10, so the picture's middle is right there.
    EXPECT_TRUE(Near(colorAt("Red_Hop", 4, {16, 8}), kRed));
    EXPECT_TRUE(Near(colorAt("Red_Hop", 4, {0, 8}), Color::Black()));
    EXPECT_TRUE(Near(colorAt("Red_Hop", 6, {24, 12}), kGreen));
    // The alpha line falls from 1 at frame 8 to 0 at frame 10, so nothing is left to see.
    EXPECT_TRUE(Near(colorAt("Red_Hop", 10, {40, 20}), Color::Black()));
    ASSERT_TRUE(armature.Build("Test", "Test/Green_Hop"));
    // "like" takes over parts and animation under the new name, and "instead" swaps the two
    // pictures, so the same places show the other colour.
    EXPECT_TRUE(Near(colorAt("Green_Hop", 4, {16, 8}), kGreen));
    EXPECT_TRUE(Near(colorAt("Green_Hop", 6, {24, 12}), kRed));
}

TEST(SkeletonCatalogue, LeavesOutFaultyArmaturesAndSaysWhy) {
    Diary log;
    // The listener is a plain function that cannot capture, so the diary travels through the
    // pointer given along with it.
    int listener = Log::Listen(
        [](void* diary, const LogMessage& message) { static_cast<Diary*>(diary)->push_back(message.text); }, &log);
    auto catalogue = SkeletonCatalogue::Parse("Bad", R"({"armature": [
        {"name": "A", "slot": [{"name": "s", "parent": "nowhere"}]},
        {"name": "B", "bone": [{"name": "b", "transform": {"x": "left"}}]},
        {"name": "C", "animation": [{"name": "Wait", "frame": [{"duration": 7}]}]}]})");
    auto broken = SkeletonCatalogue::Parse("Broken", "{\"armature\"");
    Log::StopListening(listener);
    // A faulty armature costs only itself: A and B are left out, C stays. Text that cannot be
    // parsed at all still gives a catalogue, but an empty one.
    ASSERT_EQ(catalogue->Skeletons().size(), 1u);
    EXPECT_EQ(catalogue->SkeletonOf("C")->Find("Wait")->frames, 7);
    EXPECT_THAT(broken->Skeletons(), IsEmpty());
    EXPECT_THAT(log, ElementsAre(HasSubstr("nowhere"), HasSubstr("bone[0].transform.x"), HasSubstr("Broken")));
}
