/*
 * Checks that a frame is drawn again only if it would look different, and that a frame at rest
 * allocates nothing. Smear covers the window with magenta and Shown reads a pixel back, so magenta
 * that survives a step means nothing was drawn. The second test needs the address sanitizer, whose
 * hooks count allocations.
 */
#include "engine/draw/Drawing.h"

#include <SDL_render.h>

#include "Stage.h"
#include "engine/draw/Texture.h"

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#endif

namespace {

// What the window shows, without drawing it again.
Color Shown(int x, int y) {
    uint8_t pixel[4];
    // Positions count from the window's middle with y upwards, while SDL counts rows down from the
    // top, hence the subtraction.
    SDL_Rect place{Stage::kWidth / 2 + x, Stage::kHeight / 2 - 1 - y, 1, 1};
    SDL_RenderReadPixels(Drawing::Card(), &place, SDL_PIXELFORMAT_RGBA32, pixel, 4);
    return Color::FromBytes(pixel[0], pixel[1], pixel[2], pixel[3]);
}

// Paints over the window behind the game's back.
void Smear() {
    SDL_SetRenderDrawColor(Drawing::Card(), 255, 0, 255, 255);
    SDL_RenderClear(Drawing::Card());
}

}  // namespace

TEST_F(Stage, OnlyFramesThatLookDifferentAreDrawnAgain) {
    Drawing::Begin(Drawing::Card(), 1'000'000);
    auto texture = Texture::FromPixels({1, 1, {255, 0, 0, 255}});
    // A copy, so that changing its texture leaves Picture::White() alone.
    auto picture = std::make_shared<Picture>(*Picture::White());
    picture->texture = texture;
    Sprite& sprite = Square(Color::White());
    sprite.picture = picture;
    auto drawsAgain = [] {
        Smear();
        FrameLoop::Step(1.0 / 60);
        return Shown(-90, -40) != Color{1, 0, 1, 1};
    };
    EXPECT_TRUE(drawsAgain());
    EXPECT_FALSE(drawsAgain());

    sprite.color = kRed;
    EXPECT_TRUE(drawsAgain());
    sprite.Place().SetLocalPosition({0.25f, 0, 0});
    EXPECT_TRUE(drawsAgain());
    camera->background = kBlue;
    EXPECT_TRUE(drawsAgain());
    sprite.color = Color::White();
    // Only the pixels change here; the picture and the texture object stay the same.
    texture->Change(0, 0, {1, 1, {0, 255, 0, 255}});
    EXPECT_TRUE(drawsAgain());
    EXPECT_EQ(Shown(0, 0), kGreen);
    // Another texture where the old one was.
    picture->texture = texture = nullptr;
    // With the old texture released first, the new one may get the same address and must still be
    // noticed.
    picture->texture = Texture::FromPixels({1, 1, {255, 0, 0, 255}});
    EXPECT_TRUE(drawsAgain());
    EXPECT_EQ(Shown(0, 0), kRed);
    Look();
    EXPECT_TRUE(drawsAgain());
    // Forces one frame although nothing has changed, and the next is skipped again.
    Drawing::MarkStale();
    EXPECT_TRUE(drawsAgain());
    EXPECT_FALSE(drawsAgain());
    Drawing::Begin(Drawing::Card());
}

#if __has_feature(address_sanitizer)
static thread_local int allocations = 0;  // the graphics driver has threads of its own

TEST_F(Stage, AFrameAtRestAllocatesNothing) {
    Drawing::Begin(Drawing::Card(), 1'000'000);
    for (int i = 0; i < 50; ++i) Square(kRed, {static_cast<float>(i), 0});
    // The first frames may allocate what later ones reuse, so they aren't counted.
    for (int i = 0; i < 3; ++i) FrameLoop::Step(1.0 / 60);
    __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { ++allocations; },
                                              [](const volatile void*) {});
    allocations = 0;
    for (int i = 0; i < 10; ++i) FrameLoop::Step(1.0 / 60);
    EXPECT_EQ(allocations, 0);
    Drawing::Begin(Drawing::Card());
}
#endif
