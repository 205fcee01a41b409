/*
 * Draws a 2048 x 1152 gradient with SDL's software renderer onto 1920 x 1080 and compares the
 * whole shot, so a gap or shift between pieces would be counted as wrong pixels.
 */
#include "Stage.h"
#include "engine/draw/Texture.h"

// Where there is no graphics card, SDL draws by itself.
TEST(SoftwareRenderer, DrawsALargePictureWithoutSeams) {
    constexpr int kWide = 1920, kHigh = 1080;
    setenv("SDL_RENDER_DRIVER", "software", 1);
    Window::Options options;
    options.width = kWide;
    options.height = kHigh;
    options.offscreen = true;
    ASSERT_TRUE(Window::Open(options));
    // SDL reads the variable while the window opens; it is removed so that later windows choose
    // their driver freely.
    unsetenv("SDL_RENDER_DRIVER");
    SceneObject::Create("Camera").Add<Camera>().halfHeight = kHigh / 2.f;

    Pixels pixels{2048, 1152, std::vector<uint8_t>(size_t{2048} * 1152 * 4, 255)};
    for (int i = 0; i < 2048 * 1152; ++i) {
        pixels.bytes[static_cast<size_t>(i) * 4] = static_cast<uint8_t>(i % 2048 / 8);
        pixels.bytes[static_cast<size_t>(i) * 4 + 1] = static_cast<uint8_t>(i / 2048 / 5);
    }
    Sprite& sprite = Stage::Square(Color::White());
    auto picture = std::make_shared<Picture>(*Picture::White());
    picture->texture = Texture::FromPixels(std::move(pixels));
    sprite.picture = picture;
    // The extra 0.6 puts each edge 0.3 units outside the screen.
    sprite.SetSize({kWide + 0.6f, kHigh + 0.6f});
    Pixels shot = Window::Screenshot();
    int wrong = 0;
    for (int y = 0; y < kHigh; ++y)
        for (int x = 0; x < kWide; ++x)
            wrong += !Near(ColorAt(shot, x, y), Color::FromBytes(static_cast<uint8_t>(x * 2048 / kWide / 8),
                                                                 static_cast<uint8_t>(y * 1152 / kHigh / 5), 255));
    EXPECT_EQ(wrong, 0);
    FrameLoop::ResetAll();
    Window::Close();
}
