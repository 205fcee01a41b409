/*
 * Checks scrolling by code, by finger and by bar. All tests use one Shelf, a view 400 high on
 * content 1000 high, and read the distance scrolled from the content's anchored position. Fingers
 * are moved frame by frame, because gliding and springing back happen over the frames that follow.
 */
#include "engine/ui/ScrollView.h"

#include <gtest/gtest.h>

#include "Stage.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

namespace {

struct Shelf : Stage {
    Shelf() {
        SceneObject& box = Box({0, 0}, {200, 400});
        box.Add<Image>();
        content = &Box({0, 0}, {200, 1000}, &box);
        // Fixed to the parent's upper edge and hung by its own, the content has an anchored y
        // equal to the distance scrolled: 0 at the top, 1000 - 400 = 600 at the lower end.
        content->transform.SetAnchors({0, 1}, {1, 1});
        content->transform.SetPivot({0.5f, 1});
        content->transform.SetSizeDelta({0, 1000});
        content->transform.SetAnchoredPosition({0, 0});
        view = &box.Add<ScrollView>();
        view->content = content;
    }
    float Scrolled() const { return content->transform.AnchoredPosition().y; }
    SceneObject* content;
    ScrollView* view;
};

}  // namespace

TEST(ScrollView, PositionsCountFromTheLowerEnd) {
    Shelf shelf;
    EXPECT_EQ(shelf.view->Position().y, 1);
    shelf.view->SetPosition({0, 0.25f});
    // Position 1 is the top and 0 the lower end, so 0.25 means 0.75 * 600 = 450.
    EXPECT_FLOAT_EQ(shelf.Scrolled(), 450);
    EXPECT_FLOAT_EQ(shelf.view->Position().y, 0.25f);
    SceneObject& item = shelf.Box({0, 0}, {200, 50}, shelf.content);
    shelf.view->ScrollTo(item);
    // The item's middle is 500 below the top of the content. Bringing it to the middle of the view
    // takes 500 - 200 = 300.
    EXPECT_FLOAT_EQ(shelf.Scrolled(), 300);
    item.transform.SetAnchoredPosition({0, -480});
    shelf.view->ScrollTo(item);
    // Centring would take 980 - 200 = 780, but scrolling ends at 600.
    EXPECT_FLOAT_EQ(shelf.Scrolled(), 600);
    shelf.content->transform.SetSize({200, 100});
    Stage::Frames(60);
    EXPECT_NEAR(shelf.Scrolled(), 0, 1);  // what fits rests where its pivot says
    EXPECT_EQ(shelf.view->Position().y, 1);
}

TEST(ScrollView, FollowsTheFingerAndGlidesOn) {
    Shelf shelf;
    int clicks = 0;
    SceneObject& row = shelf.Box({0, 0}, {200, 900}, shelf.content);
    row.Add<Image>();
    row.Add<Button>().OnClick.Add(&row, [&] { ++clicks; });
    Stage::Finger({0, 0}, true);
    Stage::Finger({0, 20}, true);
    for (int i = 1; i <= 10; ++i) Stage::Finger({0, 20 + 10.f * static_cast<float>(i)}, true);
    // The first 20 units only turn the touch into a drag; the content follows from there, 120 - 20
    // = 100.
    EXPECT_NEAR(shelf.Scrolled(), 100, 0.1f);
    Stage::Finger({0, 120}, false);
    Stage::Frames(10);
    float gliding = shelf.Scrolled();
    EXPECT_GT(gliding, 130);
    Stage::Finger({0, 0}, true);  // a finger on it stops it
    float stopped = shelf.Scrolled();
    Stage::Frames(10);
    EXPECT_EQ(shelf.Scrolled(), stopped);
    Stage::Finger({0, 0}, false);
    // The first touch became a drag and so gave the button no click.
    EXPECT_EQ(clicks, 1);  // of the last tap alone
}

TEST(ScrollView, EndsAreElastic) {
    Shelf shelf;
    Stage::Finger({0, 0}, true);
    Stage::Finger({0, -20}, true);
    Stage::Finger({0, -220}, true);
    float drawn = shelf.Scrolled();
    // Past the end the content gives way less than the finger moves: 200 units of pull move it by
    // 50 to 150, and even 1980 by less than the view's height.
    EXPECT_LT(drawn, -50);
    EXPECT_GT(drawn, -150);
    Stage::Finger({0, -2000}, true);
    EXPECT_GT(shelf.Scrolled(), -400);
    Stage::Finger({0, -220}, true);
    // The stretch depends on where the finger is, not on the way it took.
    EXPECT_NEAR(shelf.Scrolled(), drawn, 1);
    Stage::Frames(60);
    Stage::Finger({0, -220}, false);
    Stage::Frames(90);
    EXPECT_NEAR(shelf.Scrolled(), 0, 0.5f);
    uint32_t version = shelf.content->transform.Version();
    Stage::Frames(5);
    // At rest the view must leave the transform alone, as each write would count as a change.
    EXPECT_EQ(shelf.content->transform.Version(), version);
}

TEST(ScrollView, ABarShowsAndMovesIt) {
    Shelf shelf;
    SceneObject& track = shelf.Box({300, 0}, {20, 400});
    track.Add<Image>();
    auto& bar = track.Add<Scrollbar>();
    bar.upright = true;
    SceneObject& knob = shelf.Box({0, 0}, {0, 0}, &track);
    bar.knob = knob;
    shelf.view->verticalBar = bar;
    Stage::Frames();
    // The knob shows the visible share, 400 / 1000 of 400 = 160. At the top its middle is at 200 -
    // 80 = 120, so the tap at 0 lands on the bare track.
    EXPECT_NEAR(knob.transform.Size().y, 160, 0.1f);
    EXPECT_NEAR(knob.transform.Position().y, 120, 0.1f);
    Stage::Tap({300, 0});
    EXPECT_NEAR(shelf.view->Position().y, 0.5f, 0.01f);
}
