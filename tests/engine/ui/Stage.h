/*
 * Lets tests run the engine without a real window or player. The constructor empties the engine
 * and builds the scene, and the helpers then push pointer states and step frames, so touches take
 * the path through Input. Time moves only when a test steps it.
 */
#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/Window.h"
#include "engine/input/Input.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"

// A clean scene with a camera that sees 1920 by 1080 units, a canvas, and one finger. All points are in the world,
// whose origin is the middle of the window.
struct Stage {
    Stage() {
        FrameLoop::ResetAll();
        Window::SetSize({1920, 1080});
        Resources::AddRoot(ASSETS);
        SceneObject::Create("Camera").Add<Camera>();
        canvas = &SceneObject::Create("Canvas");
        canvas->Add<CanvasScaler>();
        canvas->Add<Canvas>();
    }
    ~Stage() {
        // Tests may resize the window or leave objects behind; the next one must find neither.
        FrameLoop::ResetAll();
        Window::SetSize({1920, 1080});
        Resources::RemoveRoot(ASSETS);
    }

    static void Frames(int count = 1, double seconds = 1.0 / 60) {
        for (int i = 0; i < count; ++i) FrameLoop::Step(seconds);
    }
    static void Finger(Vec2 world, bool held, int id = 0) {
        // Input counts from the lower left corner, so the world's origin becomes (960, 540).
        Input::PushPointer(id, world + Vec2{960, 540}, held);
        // One frame for each state, so that a press and the lift after it are both seen.
        Frames();
    }
    static void Tap(Vec2 world) {
        Finger(world, true);
        Finger(world, false);
    }
    static void Drag(Vec2 from, Vec2 to, int steps = 10) {
        Finger(from, true);
        // The last step lands on the end itself, so the finger lifts where it already is. Ten
        // steps take 12 frames with press and lift.
        for (int i = 1; i <= steps; ++i)
            Finger(Lerp(from, to, static_cast<float>(i) / static_cast<float>(steps)), true);
        Finger(to, false);
    }

    SceneObject& Box(Vec2 at, Vec2 size, SceneObject* parent = nullptr, const char* name = "Box") const {
        // Without a parent the box goes on the canvas.
        SceneObject& box = SceneObject::Create(name, parent ? parent : canvas);
        box.transform.SetSize(size);
        box.transform.SetAnchoredPosition(at);
        return box;
    }

    SceneObject* canvas;
};
