/*
 * Paints small scenes into an offscreen window and checks single pixels of the shot. A Stage test
 * puts sprites, strokes or a trail into the scene, calls Look() to take the shot and reads it with
 * At(), so a change to the scene is seen only after another Look(). Stroke hands the renderer's
 * Brush to a lambda, which lets a test clip and draw directly. CameraTest runs without the fixture
 * and so resets the frame loop and sets the window size itself.
 */
#include <fmt/format.h>

#include "Stage.h"
#include "engine/base/Log.h"
#include "engine/draw/Brush.h"
#include "engine/draw/Texture.h"
#include "engine/draw/Trail.h"

namespace {

// Four quarters: red and green above, blue and white below.
std::shared_ptr<Picture> Quarters(int size) {
    Pixels pixels{size, size, {}};
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            bool right = x >= size / 2;
            bool low = y >= size / 2;
            // Row 0 is the top one, so the list gives red at the upper left, green at the upper
            // right and white for both lower quarters. The line after it takes red and green out
            // of the pixel just added at the lower left, which leaves blue.
            for (bool channel : {!right || low, right || low, low, true}) pixels.bytes.push_back(channel ? 255 : 0);
            if (low && !right) pixels.bytes[pixels.bytes.size() - 4] = pixels.bytes[pixels.bytes.size() - 3] = 0;
        }
    return Picture::FromPixels(pixels);
}

// Draws what a test tells it to.
class Stroke : public Renderer {
public:
    explicit Stroke(std::function<void(Brush&)> draw) : draw(std::move(draw)) {}
    void Draw(Brush& brush) override { draw(brush); }
    std::function<void(Brush&)> draw;
};

// The lambda is only stored here and runs when the scene is drawn, so what it captures by
// reference must live until the last look of the test.
Stroke& Paint(std::function<void(Brush&)> draw) { return SceneObject::Create("Stroke").Add<Stroke>(std::move(draw)); }

}  // namespace

TEST_F(Stage, SpritesCoverTheirPixelsExactly) {
    camera->background = Color::FromBytes(10, 20, 30);
    Square(kRed, {10, 10});
    Look();
    EXPECT_EQ(At(0, 0), kRed);
    EXPECT_EQ(At(19, 19), kRed);
    // The square spans 0 to 20 on both axes. Pixels 0 and 19 are its outermost ones, and -1 and 20
    // must already show the background.
    for (auto [x, y] : {std::pair{-1, 0}, {20, 0}, {0, 20}, {0, -1}}) EXPECT_EQ(At(x, y), Color::FromBytes(10, 20, 30));
}

TEST_F(Stage, ColorAlphaAndBlendingMixWithWhatLiesBelow) {
    struct Case {
        Color color;
        Blend blend;
        Color expected;
    };
    const Color below{0.5f, 0.25f, 0, 1};
    // Normal weighs both colors by alpha: green is 1 * 0.5 + 0.25 * 0.5 = 0.625. Add keeps all of
    // what lies below: 0.25 + 1 * 0.5 = 0.75. Multiply takes the product: red is 0.5 * 0.5 = 0.25.
    // With alpha 0 nothing changes.
    const Case cases[] = {
        {{0, 1, 1, 0.5f}, Blend::Normal, {0.25f, 0.625f, 0.5f, 1}},
        {{0, 1, 1, 0.5f}, Blend::Add, {0.5f, 0.75f, 0.5f, 1}},
        {{0.5f, 1, 1, 1}, Blend::Multiply, {0.25f, 0.25f, 0, 1}},
        {{0, 0, 0, 0}, Blend::Normal, below},
    };
    for (const Case& one : cases) {
        // A new opaque square starts each round and hides what the earlier cases left at the same
        // place.
        Square(below);
        Sprite& above = Square(one.color);
        above.blend = one.blend;
        Look();
        EXPECT_TRUE(Near(At(0, 0), one.expected)) << At(0, 0) << " instead of " << one.expected;
    }
}

TEST_F(Stage, FlippedAndTurnedPicturesKeepTheirPivot) {
    auto picture = Quarters(20);
    picture->pivot = {0, 0};
    struct Case {
        bool flipX, flipY;
        float angle;
        Vec2 corner;  // lower left one of what is covered
        Color lowerLeft, upperRight;
    };
    // The pivot is the lower left corner and stays at the origin, so a flip or turn swings the
    // picture to another side of it. Turned by 90 degrees, a point (x, y) goes to (-y, x): the red
    // upper left corner (0, 20) lands at (-20, 0), the lower left of the covered area, and the
    // white lower right one (20, 0) at (0, 20).
    const Case cases[] = {
        {false, false, 0, {0, 0}, kBlue, kGreen},
        {true, false, 0, {-20, 0}, Color::White(), kRed},
        {false, true, 0, {0, -20}, kRed, Color::White()},
        {false, false, 90, {-20, 0}, kRed, Color::White()},
    };
    for (const Case& one : cases) {
        Sprite& sprite = SceneObject::Create().Add<Sprite>();
        sprite.picture = picture;
        sprite.flipX = one.flipX;
        sprite.flipY = one.flipY;
        sprite.Place().SetLocalAngles({0, 0, one.angle});
        Look();
        int x = static_cast<int>(one.corner.x);
        int y = static_cast<int>(one.corner.y);
        // The samples lie 2 units inside opposite corners, well within one quarter each.
        EXPECT_TRUE(Near(At(x + 2, y + 2), one.lowerLeft)) << At(x + 2, y + 2);
        EXPECT_TRUE(Near(At(x + 17, y + 17), one.upperRight)) << At(x + 17, y + 17);
        EXPECT_EQ(At(x - 1, y), Color::Black());
        Rect bounds = sprite.Bounds();
        EXPECT_NEAR(bounds.x, one.corner.x, 1e-4);
        EXPECT_NEAR(bounds.Top(), one.corner.y + 20, 1e-4);
        // Otherwise this sprite would still be drawn in the next round and could cover pixels
        // expected to be black.
        sprite.SetEnabled(false);
    }
}

TEST_F(Stage, BordersOfANineSliceAreNotStretched) {
    // A red frame, 2 wide, around blue.
    Pixels pixels{8, 8, {}};
    for (int i = 0; i < 64; ++i) {
        // Columns and rows 2 to 5 are blue, which leaves a frame as wide as the border set below.
        bool inside = i % 8 >= 2 && i % 8 < 6 && i / 8 >= 2 && i / 8 < 6;
        for (int channel : {inside ? 0 : 255, 0, inside ? 255 : 0, 255})
            pixels.bytes.push_back(static_cast<uint8_t>(channel));
    }
    auto picture = Picture::FromPixels(pixels);
    picture->border = {2, 2, 2, 2};
    Sprite& sprite = Square(Color::White(), {0, 0}, 60);
    sprite.picture = picture;
    Look();
    // The sprite covers -30 to 29, and its border keeps 2 units instead of growing by 60 / 8. So
    // -30 and -29 are red.
    EXPECT_EQ(At(-30, 0), kRed);
    EXPECT_EQ(At(-29, 29), kRed);
    EXPECT_TRUE(Near(At(-15, 0), kBlue)) << At(-15, 0);
    EXPECT_TRUE(Near(At(15, -15), kBlue)) << At(15, -15);
    // Smaller than its borders: they meet in the middle.
    sprite.SetSize({60, 2});
    Look();
    // The upper and lower borders need 2 + 2 units but have only 2, so the rows 0 and -1 are both
    // red and row 1 lies outside.
    EXPECT_TRUE(Near(At(0, 0), kRed)) << At(0, 0);
    EXPECT_TRUE(Near(At(0, -1), kRed)) << At(0, -1);
    EXPECT_EQ(At(0, 1), Color::Black());
}

TEST_F(Stage, APatternBetweenBordersIsRepeatedWholeAndLeavesTheMiddleFree) {
    // Red corners, 2 wide; between them on each side 2 blue and 2 green.
    Pixels pixels{8, 8, {}};
    for (int i = 0; i < 64; ++i) {
        int x = i % 8, y = i / 8;
        auto isCorner = [](int at) { return at < 2 || at >= 6; };
        bool corner = isCorner(x) && isCorner(y);
        // In the top and bottom bands the color changes along x, elsewhere along y. This gives the
        // middle a color too, so the black pixel checked at the end proves that it was not drawn.
        bool blue = !corner && (isCorner(y) ? x < 4 : y < 4);
        for (bool channel : {corner, !corner && !blue, blue, true}) pixels.bytes.push_back(channel ? 255 : 0);
    }
    auto picture = Picture::FromPixels(pixels);
    picture->border = {2, 2, 2, 2};
    picture->repeats = true;
    Paint([&](Brush& brush) { brush.Draw(*picture, {0, 0, 12, 16}, Matrix(), Color::White()); });
    Look();
    auto letter = [](const Color& color) { return color.r > 0.5f ? 'r' : color.b > color.g ? 'b' : 'g'; };
    std::string bottom, left;
    for (int i = 0; i < 12; ++i) bottom += letter(At(i, 0));
    for (int i = 0; i < 16; ++i) left += letter(At(0, i));
    // Of 12 units the corners take 4, and the 8 between them hold the 4 wide pattern twice.
    EXPECT_EQ(bottom, "rrbbggbbggrr");
    // Of 16 units 12 are left, enough for three patterns. This side is read from the bottom up
    // while blue is the upper half of the pattern, so green comes first.
    EXPECT_EQ(left, "rrggbbggbbggbbrr");
    EXPECT_EQ(At(6, 6), Color::Black());
}

TEST_F(Stage, ClippingAreasNarrowEachOther) {
    Matrix world;
    Rect everywhere{-100, -50, 200, 100};
    Paint([&](Brush& brush) {
        brush.PushClip({0, 0, 50, 50});
        // Both areas together leave 0 to 20 on each axis. Pixel (-1, 0) lies only in the second
        // one and (20, 0) only in the first, so either would turn red if one clip replaced the
        // other.
        brush.PushClip({-20, -20, 40, 40});
        brush.Draw(*Picture::White(), everywhere, world, kRed);
        brush.PopClip();
        brush.PopClip();
        brush.PushClip({-40, 0, 10, 10});
        // These two areas share nothing, so the blue drawing must leave no pixel, not even at
        // (-35, 5) or (45, 5), which lie in one of them.
        brush.PushClip({40, 0, 10, 10});
        brush.Draw(*Picture::White(), everywhere, world, kBlue);
        brush.PopClip();
        brush.PopClip();
        // With as many pops as pushes the clip is gone, and this rectangle outside the earlier
        // areas is drawn again.
        brush.Draw(*Picture::White(), {-90, -40, 10, 10}, world, kGreen);
    });
    Look();
    EXPECT_EQ(At(0, 0), kRed);
    EXPECT_EQ(At(19, 19), kRed);
    for (auto [x, y] : {std::pair{-1, 0}, {20, 0}, {0, 20}, {-35, 5}, {45, 5}}) EXPECT_EQ(At(x, y), Color::Black());
    EXPECT_EQ(At(-85, -35), kGreen);
}

TEST_F(Stage, AnErrorInOneDrawingLeavesTheOthers) {
    Log::SetEcho(false);
    // The error is thrown while Look() draws, not here. The square drawn in the same pass must
    // still arrive.
    Paint([](Brush&) { throw std::runtime_error("no paint"); });
    Square(kRed);
    Look();
    Log::SetEcho(true);
    EXPECT_EQ(At(0, 0), kRed);
}

TEST_F(Stage, TexturesCanChangeAndOutliveTheWindow) {
    auto texture = Texture::FromPixels({4, 4, std::vector<uint8_t>(64, 255)});
    // White() hands out a shared picture, so the test copies it before it puts in another texture.
    auto picture = std::make_shared<Picture>(*Picture::White());
    picture->texture = texture;
    Square(Color::White(), {}, 40).picture = picture;
    Look();
    EXPECT_EQ(At(0, 0), Color::White());
    // The 4 x 4 pixels fill 40 units, 10 for each. The change covers the 2 x 2 pixels at the top
    // left and so turns the upper left quarter of the square red.
    texture->Change(0, 0, {2, 2, {255, 0, 0, 255, 255, 0, 0, 255, 255, 0, 0, 255, 255, 0, 0, 255}});
    Look();
    EXPECT_EQ(At(-18, 18), kRed);
    EXPECT_EQ(At(18, -18), Color::White());
    // Closes and reopens the window while the scene lives on. The texture must come back with its
    // change, and a window must be open again for the tests that follow.
    TearDownTestSuite();
    SetUpTestSuite();
    Look();
    EXPECT_EQ(At(-18, 18), kRed);
    EXPECT_EQ(At(18, -18), Color::White());
}

TEST_F(Stage, ATrailFollowsAndFades) {
    SceneObject& star = SceneObject::Create("Star");
    auto& trail = star.Add<Trail>();
    trail.seconds = 0.5f;
    trail.width = trail.endWidth = 10;
    trail.color = kRed;
    trail.endColor = kRed.WithAlpha(0);
    star.transform.SetPosition({-40, 0, 0});
    // The star moves 2 units a frame from -40 to 20, so the 60 units behind it are just what it
    // covers in the trail's half second.
    for (int i = 0; i <= 30; ++i) {
        star.transform.SetPosition({-40 + 2.f * static_cast<float>(i), 0, 0});
        FrameLoop::Step(1.0 / 60);
    }
    Look();
    EXPECT_GT(At(17, 0).r, 0.9f);
    // This spot was passed 30 units or a quarter of a second ago, half the trail's life, so its
    // alpha is about a half.
    EXPECT_NEAR(At(-10, 0).r, 0.5f, 0.1f);
    EXPECT_EQ(At(17, 6), Color::Black());
    EXPECT_EQ(At(25, 0), Color::Black());
    // The 31 frames at rest last longer than 0.5 seconds, so the whole trail has faded.
    for (int i = 0; i <= 30; ++i) FrameLoop::Step(1.0 / 60);
    Look();
    EXPECT_LT(At(10, 0).r, 0.02f);
    // Coming back from a pool draws no line from where it was.
    star.SetActive(false);
    // Moved while inactive, the star jumps from 20 to -40. A trail that kept its old points would
    // draw across 0, where the last check looks.
    star.transform.SetPosition({-40, 0, 0});
    star.SetActive(true);
    FrameLoop::Step(1.0 / 60);
    star.transform.SetPosition({-38, 0, 0});
    FrameLoop::Step(1.0 / 60);
    Look();
    EXPECT_LT(At(0, 0).r, 0.02f);
}

TEST(CameraTest, TurnsWorldIntoScreenAndBack) {
    FrameLoop::ResetAll();
    Window::SetSize({1000, 500});
    auto& camera = SceneObject::Create().Add<Camera>();
    camera.halfHeight = 100;
    camera.Place().SetPosition({50, 0, 0});
    EXPECT_EQ(Camera::Main(), &camera);
    // The window is twice as wide as high, so 200 units of height give 400 of width, and the view
    // starts at 50 - 200 = -150.
    EXPECT_EQ(camera.View(), (Rect{-150, -100, 400, 200}));
    // Screen places count from the lower left: the top of the view is at y = 500. The depth of 7
    // makes no difference.
    EXPECT_EQ(camera.WorldToScreen({50, 100, 7}), (Vec2{500, 500}));
    EXPECT_EQ(camera.ScreenToWorld({0, 250}), (Vec3{-150, 0, 0}));
    EXPECT_FLOAT_EQ(camera.UnitsPerPixel(), 0.4f);
    FrameLoop::ResetAll();
    EXPECT_EQ(Camera::Main(), nullptr);
    // The size is set by a static call and would otherwise stay at 1000 x 500 for later tests in
    // this process.
    Window::SetSize({1920, 1080});
}
