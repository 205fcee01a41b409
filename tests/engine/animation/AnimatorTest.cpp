/*
 * Drives an Animator through small state machines written as XML and checks which states it
 * enters, when it leaves them and what their clips do to the object. Show holds the scene: it
 * writes each entered state into a diary, which Take hands over and empties, so that a check sees
 * just what happened since the last one. Time passes in frames of a tenth of a second, or by
 * Step(0), which applies a pose without moving on.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Actor.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr float kTenth = 0.1f;

// World is the base class so that it exists before the members, which create their objects in it,
// and outlives them.
struct Show : World {
    SceneObject& object = SceneObject::Create("Chest");
    Actor& actor = object.Add<Actor>();
    Animator& animator = object.Add<Animator>();
    Diary entered;

    explicit Show(const std::string& states) {
        Resources::AddRoot(TEST_DATA);
        animator.SetMachine(AnimationStates::Parse("Test", "<AnimationStates>" + states + "</AnimationStates>"));
        animator.Entered.Add(&animator, [this](const std::string& name) { entered.push_back(name); });
    }
    ~Show() { Resources::RemoveRoot(TEST_DATA); }
    static void Frames(int count) { World::Frames(count, kTenth); }
    Diary Take() { return std::exchange(entered, {}); }
    float X() const { return object.transform.LocalPosition().x; }
};

// Rise runs for one second and Turn loops every half second. Closed comes first and is where the
// machine begins; Missing names a clip that can't be found, on purpose.
constexpr const char* kChest = R"(
    <State name="Closed"><To state="Opening" when="Open"/></State>
    <State name="Opening" clip="Rise"><To state="Open"/></State>
    <State name="Open" clip="Turn"><To state="Closed" when="!IsFull" after="1"/></State>
    <Any><To state="Hit" when="Hit"/></Any>
    <State name="Hit" clip="Missing"><To state="Closed"/></State>)";

}  // namespace

TEST(Animator, TriggersLatchUntilASwitchUsesThem) {
    Show show(kChest);
    // Keeps the chest in Open, whose way out asks for !IsFull.
    show.animator.SetFlag("IsFull", true);
    show.animator.SetTrigger("Open");
    EXPECT_THAT(show.Take(), IsEmpty());  // never inside the call
    Show::Frames(1);
    EXPECT_THAT(show.Take(), ElementsAre("Closed", "Opening"));
    EXPECT_FALSE(show.animator.Flag("Open"));
    // Opening has no use for this trigger, so it stays set through Opening and Open until Closed
    // can take it.
    show.animator.SetTrigger("Open");
    Show::Frames(12);  // the clip takes a second
    EXPECT_THAT(show.Take(), ElementsAre("Open"));
    EXPECT_TRUE(show.animator.Flag("Open"));
    Show::Frames(30);
    EXPECT_EQ(show.animator.State(), "Open");
    show.animator.SetFlag("IsFull", false);
    // The current turn ends, Closed is entered, and the waiting trigger leads on to Opening in the
    // same go.
    Show::Frames(10);
    EXPECT_THAT(show.Take(), ElementsAre("Closed", "Opening"));
}

TEST(Animator, ALoopIsLeftAtTheEndOfATurn) {
    Show show(kChest);
    show.animator.SetFlag("IsFull", true);
    show.animator.Play("Open");
    Show::Frames(12);  // into the third turn of half a second
    show.animator.SetFlag("IsFull", false);
    show.Take();
    // At about 1.4 seconds the third turn, from 1.0 to 1.5, is still running; two more frames pass
    // its end.
    Show::Frames(2);
    EXPECT_THAT(show.Take(), IsEmpty());
    Show::Frames(2);
    EXPECT_THAT(show.Take(), ElementsAre("Closed"));
}

TEST(Animator, AStateWithoutItsClipEndsInALaterFrame) {
    Show show(kChest);
    Show::Frames(1);
    show.Take();
    show.animator.SetTrigger("Hit");
    Show::Frames(1);
    EXPECT_THAT(show.Take(), ElementsAre("Hit"));
    // Hit has no condition on its way out and nothing to play, yet it lasts until the next frame,
    // so that others can see it.
    Show::Frames(1);
    EXPECT_THAT(show.Take(), ElementsAre("Closed"));
}

TEST(Animator, WhatIsLeftOfAFrameGoesToTheNextState) {
    Show show(R"(<State name="A" clip="Rise"><To state="B"/></State><State name="B" clip="Rise"/>)");
    Show::Frames(1);
    // A needs one second of the 1.25; the other quarter is played in B and puts x at 25. The
    // single "top" is from A's run.
    World::Frames(1, 1.25);
    EXPECT_EQ(show.animator.State(), "B");
    EXPECT_NEAR(show.X(), 25, 1e-3);
    EXPECT_THAT(show.actor.diary, ElementsAre("top"));
}

TEST(Animator, CrossFadesAndBringsBackWhatOnlyTheLastStateMoved) {
    Show show(R"(<State name="Rest"/><State name="Up" clip="Rise"/><State name="Turned" clip="Turn"/>)");
    show.object.transform.SetLocalPosition({7, 0, 0});
    Show::Frames(1);
    // The second argument is a share of the clip's length: half of Rise is x = 50.
    show.animator.Play("Up", 0.5f);
    show.animator.Step(0);
    EXPECT_NEAR(show.X(), 50, 1e-3);
    show.animator.CrossFade("Rest", 0.2f);
    show.animator.Step(0);
    EXPECT_NEAR(show.X(), 50, 1e-3);
    // Half of the fade of 0.2 seconds is over. The old pose is held at 50 and not played on, so x
    // is (50 + 7) / 2 = 28.5.
    Show::Frames(1);
    EXPECT_NEAR(show.X(), 28.5f, 1e-3);
    Show::Frames(1);
    EXPECT_NEAR(show.X(), 7, 1e-3);
    // What stands still is left to others.
    show.object.transform.SetLocalPosition({9, 0, 0});
    Show::Frames(2);
    EXPECT_EQ(show.X(), 9);
}

TEST(Animator, CanBeSetToTheEndOfAStateAtOnce) {
    Show show(R"(<State name="Rest"/><State name="Up" clip="Rise"/>)");
    show.animator.speed = 0;
    // Far beyond the end of a clip that doesn't loop, the last pose holds.
    show.animator.Play("Up", 10);
    show.animator.Step(0);
    EXPECT_EQ(show.X(), 100);
    EXPECT_FLOAT_EQ(show.animator.Length(), 1);
    show.animator.speed = 1;
    show.animator.Play("Up");
    show.animator.Step(0);
    EXPECT_EQ(show.X(), 0);
}

TEST(Animator, BeginsAnewWhenItsObjectIsSwitchedOnAgain) {
    Show show(kChest);
    show.animator.SetTrigger("Open");
    Show::Frames(3);
    // Switching the component off and on keeps its state, while switching the object off and on
    // starts the machine over from Closed.
    show.animator.SetEnabled(false);
    show.animator.SetEnabled(true);
    show.Take();
    Show::Frames(1);
    EXPECT_EQ(show.animator.State(), "Opening");
    show.object.SetActive(false);
    // A trigger set while the object is off is kept for the new start.
    show.animator.SetTrigger("Open");
    show.object.SetActive(true);
    Show::Frames(1);
    EXPECT_THAT(show.Take(), ElementsAre("Closed", "Opening"));
}

TEST(Animator, AndClipPlayerComeFromTemplates) {
    Show show("<State name='Rest'/>");
    auto made = Template::Parse("Chest", R"(<Object name="Chest">
        <Actor/><ClipPlayer clips="Rise; Turn" clip="Turn"/><Animator machine="Chest" realTime="true" speed="2"/></Object>)");
    EXPECT_THAT(made->Check(), IsEmpty());
    SceneObject& chest = made->Copy();
    Show::Frames(1);
    EXPECT_GT(chest.Get<Actor>()->glow, 0);  // the current clip plays by itself
    EXPECT_TRUE(chest.Get<ClipPlayer>()->State("Rise"));
    EXPECT_EQ(chest.Get<Animator>()->State(), "Closed");
}
