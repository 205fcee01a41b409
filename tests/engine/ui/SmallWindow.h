/*
 * Gives pixel tests a real offscreen window. The window is opened once for all tests of a fixture,
 * while scene, camera and canvas are built anew for each. Look is how drawn results are read.
 */
#pragma once

#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "engine/draw/Pixels.h"
#include "engine/draw/Window.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"

// A window of so many pixels each way, which are the units of its canvas around the middle.
template <int kSize>
class SmallWindow : public testing::Test {
public:
    static void SetUpTestSuite() {
        Window::Options options;
        options.width = options.height = kSize;
        options.offscreen = true;
        ASSERT_TRUE(Window::Open(options));
    }
    static void TearDownTestSuite() {
        Window::Close();
        // Puts back the size that Stage works with.
        Window::SetSize({1920, 1080});
    }

    SmallWindow() {
        FrameLoop::ResetAll();
        Resources::AddRoot(ASSETS);
        // Half the window's height makes one unit one pixel.
        SceneObject::Create("Camera").Add<Camera>().halfHeight = kSize / 2.f;
        canvas = &SceneObject::Create("Canvas");
        canvas->Add<Canvas>();
    }
    ~SmallWindow() override {
        FrameLoop::ResetAll();
        Resources::RemoveRoot(ASSETS);
    }

    static Pixels Look() {
        // Without this step the screenshot would lack what the test has just changed.
        FrameLoop::Step(1.0 / 60);
        return Window::Screenshot();
    }

    SceneObject* canvas;
};
