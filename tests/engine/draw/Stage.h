/*
 * Gives the drawing tests a window, a camera and ways to read colors from a shot. The window is
 * opened once per suite, while the scene is reset and gets a new camera for each test. Look()
 * fills the shot that At() reads, so it has to come first.
 */
#pragma once

#include <gtest/gtest.h>

#include <cstdlib>
#include <ostream>

#include "engine/draw/Camera.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Pixels.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Window.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"

inline std::ostream& operator<<(std::ostream& out, const Color& color) {
    return out << "(" << color.r << ", " << color.g << ", " << color.b << ", " << color.a << ")";
}

inline constexpr Color kRed{1, 0, 0, 1};
inline constexpr Color kGreen{0, 1, 0, 1};
inline constexpr Color kBlue{0, 0, 1, 1};

// Alpha is not compared. The default tolerance of 0.02 allows about 5 of 255 steps.
inline bool Near(const Color& a, const Color& b, float tolerance = 0.02f) {
    return std::abs(a.r - b.r) <= tolerance && std::abs(a.g - b.g) <= tolerance && std::abs(a.b - b.b) <= tolerance;
}

inline Color ColorAt(const Pixels& pixels, int x, int y) {
    const uint8_t* at = &pixels.bytes[static_cast<size_t>(y * pixels.width + x) * 4];
    return Color::FromBytes(at[0], at[1], at[2], at[3]);
}

// A small window off the screen whose pixels are the world's units, with the origin in its middle.
class Stage : public testing::Test {
public:
    static constexpr int kWidth = 200;
    static constexpr int kHeight = 100;

    static void SetUpTestSuite() {
        Window::Options options;
        options.width = kWidth;
        options.height = kHeight;
        options.offscreen = true;
        ASSERT_TRUE(Window::Open(options));
    }
    static void TearDownTestSuite() { Window::Close(); }

    Stage() {
        FrameLoop::ResetAll();
        camera = &SceneObject::Create("Camera").Add<Camera>();
        // Half of the 100 pixels makes the view 100 units high, so one unit is one pixel.
        camera->halfHeight = kHeight / 2.f;
    }
    ~Stage() override { FrameLoop::ResetAll(); }

    // A plain square around a place.
    static Sprite& Square(Color color, Vec2 place = {}, float size = 20, SceneObject* parent = nullptr) {
        auto& sprite = SceneObject::Create("Square", parent).Add<Sprite>();
        sprite.picture = Picture::White();
        sprite.color = color;
        sprite.SetSize({size, size});
        sprite.Place().SetLocalPosition(place);
        return sprite;
    }

    void Look() { shot = Window::Screenshot(); }
    // Of the unit whose lower left corner this is, at the last look.
    Color At(int x, int y) const { return ColorAt(shot, kWidth / 2 + x, kHeight / 2 - 1 - y); }

    // Points into the scene, so it is valid only until the next FrameLoop::ResetAll().
    Camera* camera;
    Pixels shot;
};
