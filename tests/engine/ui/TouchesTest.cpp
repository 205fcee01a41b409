/*
 * Checks which object hears of a touch, and in what order. Tests put Ears on objects, which write
 * each event they get into a shared diary as the object's name and a word, then move fingers
 * through Stage and compare the whole diary. An event looks for a listener from the touched object
 * upwards, so what an Ear listens to decides whether its parent gets it.
 */
#include "engine/ui/Touches.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Stage.h"
#include "engine/ui/Button.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/Image.h"
#include "engine/ui/TouchArea.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Diary = std::vector<std::string>;

// Records events and changes nothing. The kinds it answers in ListensTo decide which of the calls
// below can reach it, so a kind left out tests that the event passes on to a parent.
class Ear : public Component, public PointerListener {
public:
    Ear(Diary& diary, unsigned kinds) : diary(diary), kinds(kinds) {}
    unsigned ListensTo() const override { return kinds; }
    void OnPointerDown(const PointerEvent&) override { Note("down"); }
    void OnPointerUp(const PointerEvent&) override { Note("up"); }
    void OnPointerEnter(const PointerEvent&) override { Note("enter"); }
    void OnPointerLeave(const PointerEvent&) override { Note("leave"); }
    void OnPointerClick(const PointerEvent&) override { Note("click"); }
    void OnDragBegin(const PointerEvent&) override { Note("drag"); }
    void OnDragEnd(const PointerEvent&) override { Note("drop"); }
    void OnWheel(const PointerEvent&, float notches) override {
        Note("wheel " + std::to_string(static_cast<int>(notches)));
    }
    void OnSelect() override { Note("select"); }
    void OnDeselect() override { Note("deselect"); }

    void Note(const std::string& what) { diary.push_back(Object().Name() + " " + what); }

    Diary& diary;
    unsigned kinds;
};

// A full tap on such a listener leaves three entries: down, up, click.
constexpr unsigned kTap = PointerListener::Press | PointerListener::Click;

SceneObject& Piece(Vec2 at, const char* name, Diary& diary) {
    // Made without a canvas, it is touched as an object of the world, which lets tests set it
    // against things on the canvas.
    SceneObject& piece = SceneObject::Create(name);
    piece.transform.SetLocalPosition(at);
    piece.Add<TouchArea>();
    piece.Add<Ear>(diary, kTap);
    return piece;
}

}  // namespace

TEST(Touches, GoToTheLastDrawnAndFromThereUpwards) {
    Stage stage;
    Diary diary;
    Piece({0, 0}, "piece", diary);  // shows nothing
    SceneObject& panel = stage.Box({0, 0}, {400, 400}, nullptr, "panel");
    Image& image = panel.Add<Image>();
    panel.Add<Ear>(diary, kTap);
    SceneObject& icon = stage.Box({0, 0}, {50, 50}, &panel, "icon");
    // Fully transparent, yet it still catches touches.
    icon.Add<Image>().color.a = 0;
    icon.Add<Ear>(diary, PointerListener::Press);
    CanvasGroup& group = stage.canvas->Add<CanvasGroup>();
    stage.canvas->Get<Canvas>()->SetOrder(1);

    Stage::Tap({0, 0});
    // The icon is hit first and takes the press. It doesn't listen to clicks, so the click climbs
    // to the panel, which in turn hears nothing of the press.
    EXPECT_THAT(diary, ElementsAre("icon down", "icon up", "panel click"));
    diary.clear();
    image.touchable = false;
    // The icon reaches only 25 from the middle, so this point meets the panel alone, and through
    // it the piece behind.
    Stage::Tap({50, 0});
    EXPECT_THAT(diary, ElementsAre("piece down", "piece up", "piece click"));
    diary.clear();
    image.touchable = true;
    // Now the whole canvas lets touches through, icon included.
    group.blocksTouches = false;
    Stage::Tap({0, 0});
    EXPECT_THAT(diary, ElementsAre("piece down", "piece up", "piece click"));
    diary.clear();
    group.blocksTouches = true;
    // Below the world's order of 0, the canvas comes after the piece.
    stage.canvas->Get<Canvas>()->SetOrder(-1);
    Stage::Tap({50, 0});
    EXPECT_THAT(diary, ElementsAre("piece down", "piece up", "piece click"));
    diary.clear();
    Stage::Tap({500, 0});
    EXPECT_THAT(diary, IsEmpty());
}

TEST(Touches, TheUpFollowsTheDownAndAClickNeedsBoth) {
    Stage stage;
    Diary diary;
    Piece({0, 0}, "a", diary);
    Piece({300, 0}, "b", diary);
    Stage::Finger({0, 0}, true);
    Stage::Finger({300, 0}, true);
    Stage::Finger({300, 0}, false);
    // The up goes to a, where the finger came down, though it was lifted over b. As the two
    // differ, neither gets a click, and b hears nothing at all.
    EXPECT_THAT(diary, ElementsAre("a down", "a up"));
}

TEST(Touches, FingersAreApart) {
    Stage stage;
    Diary diary;
    Piece({0, 0}, "a", diary);
    Piece({300, 0}, "b", diary);
    Stage::Finger({0, 0}, true, 0);
    Stage::Finger({300, 0}, true, 1);
    Stage::Finger({0, 0}, false, 0);
    Stage::Finger({300, 0}, false, 1);
    // Each id keeps its own pressed object, so lifting one finger leaves the other's press alone.
    EXPECT_THAT(diary, ElementsAre("a down", "b down", "a up", "a click", "b up", "b click"));
}

TEST(Touches, BeingOverAChildIsBeingOverItsParent) {
    Stage stage;
    Diary diary;
    SceneObject& list = stage.Box({0, 0}, {400, 400}, nullptr, "list");
    list.Add<Image>();
    list.Add<Ear>(diary, PointerListener::Hover);
    SceneObject& option = stage.Box({100, 0}, {50, 50}, &list, "option");
    option.Add<Image>();
    option.Add<Ear>(diary, PointerListener::Hover);
    // Pointer 0 is over things without being held, as a mouse is.
    Stage::Finger({0, 0}, false);
    Stage::Finger({100, 0}, true);
    Stage::Finger({0, 0}, true);
    Stage::Finger({900, 0}, true);
    // Moving onto the option doesn't leave the list, since the list holds it.
    EXPECT_THAT(diary, ElementsAre("list enter", "option enter", "option leave", "list leave"));
    diary.clear();
    // Pointer 1 enters when it comes down and leaves when it is lifted, even on the same spot.
    Stage::Finger({0, 0}, true, 1);  // a finger that is lifted is over nothing
    Stage::Finger({0, 0}, false, 1);
    EXPECT_THAT(diary, ElementsAre("list enter", "list leave"));
}

TEST(Touches, ADragTakesTheTouchFromWhatWasPressed) {
    Stage stage;
    Diary diary;
    SceneObject& list = stage.Box({0, 0}, {400, 400}, nullptr, "list");
    list.Add<Image>();
    list.Add<Ear>(diary, PointerListener::Drag | PointerListener::Wheel);
    SceneObject& row = stage.Box({0, 0}, {400, 50}, &list, "row");
    row.Add<Image>();
    row.Add<Ear>(diary, kTap);
    Stage::Drag({0, 0}, {0, 20});
    // Once the finger has gone far enough, the row gets its up early and no click, and the drag
    // goes to the list. A way of 20 is enough for that, 4 is not.
    EXPECT_THAT(diary, ElementsAre("row down", "row up", "list drag", "list drop"));
    diary.clear();
    Stage::Drag({0, 0}, {0, 4});  // a finger is never quite still
    EXPECT_THAT(diary, ElementsAre("row down", "row up", "row click"));
    diary.clear();
    Input::PushWheel(2);
    Stage::Frames();
    // The wheel turns where the pointer was last, over the row, and climbs to the list that
    // listens.
    EXPECT_THAT(diary, ElementsAre("list wheel 2"));
}

TEST(Touches, TheSelectionStaysUntilSomethingElseIsPressed) {
    Stage stage;
    Diary diary;
    SceneObject& field = stage.Box({0, 0}, {400, 50}, nullptr, "field");
    field.Add<Image>();
    field.Add<Ear>(diary, PointerListener::Select);
    Stage::Tap({0, 0});
    Stage::Tap({0, 0});
    EXPECT_EQ(Touches::Selected(), &field);
    Stage::Tap({0, 400});
    // The second tap on the selected field adds nothing.
    EXPECT_THAT(diary, ElementsAre("field select", "field deselect"));
}

TEST(Touches, WhatIsClippedAwayCantBeTouched) {
    Stage stage;
    Diary diary;
    SceneObject& window = stage.Box({0, 0}, {100, 100}, nullptr, "window");
    window.Add<ClipArea>();
    SceneObject& content = stage.Box({0, 0}, {1000, 50}, &window, "content");
    content.Add<Image>();
    content.Add<Ear>(diary, kTap);
    // Inside the content, which reaches 500, but outside the window, which ends at 50.
    Stage::Tap({200, 0});
    EXPECT_THAT(diary, IsEmpty());
    Stage::Tap({40, 0});
    EXPECT_EQ(diary.size(), 3u);
    diary.clear();
    Canvas& raised = content.Add<Canvas>();
    // A canvas that sorts on its own is no longer cut by the clip area above it, so the point that
    // was dead before now answers.
    raised.SetOwnSorting(true);
    Stage::Tap({200, 0});
    EXPECT_EQ(diary.size(), 3u);
}

TEST(Touches, AnErrorEndsOnlyTheListenerThatItLeaves) {
    Stage stage;
    Diary diary;
    SceneObject& piece = SceneObject::Create("piece");
    piece.Add<TouchArea>();
    struct Failing : Component, PointerListener {
        unsigned ListensTo() const override { return Press; }
        // The Ref is empty, so using it raises an error that leaves the listener uncaught.
        void OnPointerDown(const PointerEvent&) override { Ref<SceneObject>()->SetActive(false); }
    };
    piece.Add<Failing>();
    // Added after the failing one on the same object, so it hears the press only if the error
    // stops there.
    piece.Add<Ear>(diary, kTap);
    Stage::Tap({0, 0});
    EXPECT_THAT(diary, ElementsAre("piece down", "piece up", "piece click"));
}
