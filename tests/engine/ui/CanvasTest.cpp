/*
 * Sets window, scaler and camera and checks the size a canvas gets in its own units and its place
 * in the world. Canvases that belong to the world or lie inside another keep the size they were
 * given. The safe area is checked on its own.
 */
#include "engine/ui/Canvas.h"

#include <gtest/gtest.h>

#include "Stage.h"
#include "engine/ui/SafeArea.h"

TEST(Canvas, FillsTheViewInUnitsOfItsReferencePicture) {
    struct Case {
        Vec2 window;
        float match;
        Vec2 size;
        float narrowest = 4.f / 3;
    };
    // Match 1 keeps 1080 units of height, match 0 keeps 1920 of width. A window narrower than
    // narrowest still gets 1080 * narrowest units of width: the square one has 1440 and grows in
    // height with it. With 0.5, the last window, twice as wide as the picture and just as high, is
    // scaled by the root of 2.
    for (const Case& one : {Case{{1920, 1080}, 1, {1920, 1080}}, Case{{960, 540}, 1, {1920, 1080}},
                            Case{{1080, 1080}, 1, {1440, 1440}}, Case{{1440, 1080}, 0, {1920, 1440}},
                            Case{{1170, 2340}, 1, {1080, 2160}, 1}, Case{{1200, 1000}, 1, {1296, 1080}, 1},
                            Case{{3840, 1080}, 0.5f, {1920 * std::sqrt(2.f), 1080 / std::sqrt(2.f)}}}) {
        Stage stage;
        stage.canvas->Get<CanvasScaler>()->match = one.match;
        stage.canvas->Get<CanvasScaler>()->narrowest = one.narrowest;
        Window::SetSize(one.window);
        Canvas::UpdateAll();
        Vec2 size = stage.canvas->transform.Size();
        EXPECT_NEAR(size.x, one.size.x, 0.1f) << one.window.x;
        EXPECT_NEAR(size.y, one.size.y, 0.1f) << one.window.x;
        Vec3 corners[4];
        stage.canvas->transform.WorldCorners(corners);
        EXPECT_NEAR(corners[2].x, 540 * one.window.x / one.window.y, 0.1f);
        EXPECT_NEAR(corners[2].y, 540, 0.1f);
    }
}

TEST(Canvas, HasItsSizeInsideTheCallThatMadeItAndFollowsTheCamera) {
    Stage stage;
    Camera& camera = *Camera::Main();
    camera.Object().transform.SetLocalPosition({500, 0});
    camera.halfHeight = 270;
    SceneObject& view = SceneObject::Create("View");
    view.Add<Canvas>();
    // Without a scaler the size is that of the camera's view, 2 * 270 high and 16:9, and it is
    // there before a frame has run.
    EXPECT_EQ(view.transform.Size(), (Vec2{960, 540}));
    EXPECT_EQ(view.transform.Position().x, 500);
    uint32_t version = stage.canvas->transform.Version();
    Stage::Frames();
    EXPECT_EQ(stage.canvas->transform.Position().x, 500);
    EXPECT_EQ(stage.canvas->Get<Canvas>()->UnitScale(), 0.5f);
    EXPECT_NE(stage.canvas->transform.Version(), version);
    version = stage.canvas->transform.Version();
    Stage::Frames(3);
    EXPECT_EQ(stage.canvas->transform.Version(), version);  // what doesn't move isn't touched
}

TEST(Canvas, OneOfTheWorldAndOneInsideAnotherKeepTheirPlace) {
    Stage stage;
    SceneObject& score = SceneObject::Create("Score");
    // Added to an active object, a canvas would take the view's size at once, as the test above
    // shows.
    score.SetActive(false);
    score.Add<Canvas>().ofWorld = true;
    score.transform.SetSize({100, 50});
    score.transform.SetLocalPosition({7, 8});
    score.SetActive(true);
    SceneObject& inner = stage.Box({10, 20}, {30, 40});
    inner.Add<Canvas>();
    Stage::Frames();
    EXPECT_EQ(score.transform.Size(), (Vec2{100, 50}));
    EXPECT_EQ(score.transform.Position().x, 7);
    EXPECT_EQ(inner.transform.Size(), (Vec2{30, 40}));
    EXPECT_EQ(&inner.Get<Canvas>()->Root(), stage.canvas->Get<Canvas>());
    EXPECT_FALSE(inner.Get<Canvas>()->IsRoot());
}

TEST(SafeArea, IsTheWholeWindowUnlessSet) {
    Stage stage;
    EXPECT_EQ(SafeArea::Get(), (Rect{0, 0, 1920, 1080}));
    SafeArea::Set(Rect{88, 0, 1832, 1080});
    EXPECT_EQ(SafeArea::Get().x, 88);
}
