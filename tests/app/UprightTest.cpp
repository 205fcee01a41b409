/*
 * Checks how the picture and the UI adapt to narrow, square and upright windows. The camera and
 * the canvas must keep the same width in units, and a screen takes other places for its parts when
 * the window changes its shape. Sizes are set through Window, and a frame is run before the result
 * is read, because the change takes effect during a frame.
 */
#include <gtest/gtest.h>

#include "app/widgets/UprightPlaces.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Window.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"

TEST(NarrowWindows, AreFittedByTheirWidth) {
    World world;
    auto& camera = SceneObject::Create("Camera").Add<Camera>();
    camera.leastHalfWidth = 720;
    SceneObject& ui = SceneObject::Create("UI");
    ui.Add<CanvasScaler>();
    auto& canvas = ui.Add<Canvas>();
    // Half a width of 720 makes 1440 the least width. The first window gives 1920, the second just
    // 1440. The other two would give about 997 and 499 and are held at 1440.
    for (Vec2 window : {Vec2(1920, 1080), Vec2(1440, 1080), Vec2(960, 1040), Vec2(1170, 2532)}) {
        Window::SetSize(window);
        World::Frames(1);
        EXPECT_FLOAT_EQ(camera.View().width, std::max(1440.f, 1080 * window.x / window.y));
        EXPECT_FLOAT_EQ(canvas.Place().Size().x, camera.View().width) << "units of the world and of the UI agree";
        // The upper edge of the view has to meet the upper edge of the window, so where the width
        // is held the view grows in height.
        EXPECT_NEAR(camera.WorldToScreen(Vec3(0, camera.View().height / 2, 0)).y, window.y, 0.01);
    }
    Window::SetSize({1920, 1080});
}

TEST(UprightWindows, HavePlacesOfTheirOwn) {
    World world;
    Window::SetSize({1920, 1080});
    // Square and Upright are never shown. They only hold places for objects with the same path in
    // the screen, here Bar/Moves.
    auto screen = Template::Parse("Screen", R"(
        <Object name="Screen" size="100 100">
            <UprightPlaces places="Upright" squarePlaces="Square"/>
            <Object name="Square" active="false"><Object name="Bar/Moves" at="9 9" size="7 8"/></Object>
            <Object name="Upright" active="false"><Object name="Bar/Moves" anchors="0 1" at="5 -6" size="7 8"/></Object>
            <Object name="Bar" size="50 50"><Object name="Moves" at="1 2" size="3 4"/></Object>
        </Object>)");
    SceneObject& copy = screen->Copy();
    // The reference stays with one object throughout, which is moved and never replaced.
    const Transform& moves = copy.Find("Bar/Moves")->transform;
    EXPECT_EQ(moves.AnchoredPosition(), Vec2(1, 2));
    Window::SetSize({500, 1000});
    World::Frames(1);
    EXPECT_EQ(moves.AnchoredPosition(), Vec2(5, -6));
    EXPECT_EQ(moves.AnchorMin(), Vec2(0, 1));
    EXPECT_EQ(moves.Size(), Vec2(7, 8));
    Window::SetSize({1000, 1000});
    World::Frames(1);
    EXPECT_EQ(moves.AnchoredPosition(), Vec2(9, 9));
    // The wide window has no pattern, so the object's first place and size must have been
    // remembered.
    Window::SetSize({1920, 1080});
    World::Frames(1);
    EXPECT_EQ(moves.AnchoredPosition(), Vec2(1, 2));
    EXPECT_EQ(moves.Size(), Vec2(3, 4));
}
