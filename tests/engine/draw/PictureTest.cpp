/*
 * Checks the way of a picture from encoded bytes to the screen. The pixel tests encode and decode
 * in memory, while the Stage tests write pages and a pictures.json into a temporary Assets folder,
 * load pictures by name through Resources and look at the result. An Assets must be constructed
 * before the first load, since its constructor adds the folder as a root. The last test reads
 * textures straight from files instead and steps the frame loop while they load.
 */
#include <SDL_render.h>
#include <fmt/format.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <thread>

#include "Stage.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Resources.h"

namespace {

// Bytes are written as red, green, blue, alpha. The cast cuts off the fraction, so 0.5 becomes
// 127.
Pixels Filled(int width, int height, Color color) {
    Pixels pixels{width, height, {}};
    for (int i = 0; i < width * height; ++i)
        for (float channel : {color.r, color.g, color.b, color.a})
            pixels.bytes.push_back(static_cast<uint8_t>(channel * 255));
    return pixels;
}

// An assets folder that goes with the test.
struct Assets {
    std::filesystem::path folder;
    // The process id keeps test programs that run at once apart, and the ending does the same for
    // two folders within one test.
    explicit Assets(const std::string& ending = "")
        : folder(std::filesystem::temp_directory_path() / ("pictures" + std::to_string(getpid()) + ending)) {
        // An ofstream creates no folders, so the one for pages must exist before Write() is
        // called.
        std::filesystem::create_directories(folder / "pages");
        Resources::AddRoot(folder);
    }
    ~Assets() {
        // The root goes first, then what was loaded and is no longer used, and the files last, so
        // Resources never has a root whose folder is gone.
        Resources::RemoveRoot(folder);
        Resources::ReleaseUnused();
        std::filesystem::remove_all(folder);
    }
    void Write(const std::string& name, const std::string& content) const {
        // The stream is a temporary and closes at the end of this statement, so the file is
        // complete when Write() returns. Binary mode keeps the image bytes as they are.
        std::ofstream(folder / name, std::ios::binary) << content;
    }
};

}  // namespace

TEST(PixelsTest, EncodeAndDecode) {
    Pixels pixels = Filled(5, 3, Color::FromBytes(200, 100, 50, 255));
    // Byte 3 is the alpha of the first pixel. PNG loses nothing, so the bytes must come back
    // equal, while JPG is lossy and is compared with a tolerance.
    pixels.bytes[3] = 7;  // one pixel that lets through
    auto png = Pixels::Decode(pixels.EncodePng());
    ASSERT_TRUE(png);
    EXPECT_EQ(png->width, 5);
    EXPECT_EQ(png->bytes, pixels.bytes);
    auto jpg = Pixels::Decode(Filled(40, 30, {1, 0.5f, 0, 1}).EncodeJpg());
    ASSERT_TRUE(jpg);
    EXPECT_EQ(jpg->height, 30);
    EXPECT_TRUE(Near(ColorAt(*jpg, 20, 15), {1, 0.5f, 0, 1}, 0.03f));
}

TEST(PixelsTest, RefusesWhatIsNoPictureOrTooLarge) {
    std::string png = Filled(5, 3, kRed).EncodePng();
    std::string jpg = Filled(5, 3, kRed).EncodeJpg();
    std::string hugePng = png;
    // In a PNG the width and height follow 8 bytes of signature and 8 of chunk head, each as 4
    // bytes with the highest first. Both become 0x7fff = 32767, about 4 GB of pixels. The length 8
    // is given because the text contains zeros.
    hugePng.replace(16, 8, std::string("\0\0\x7f\xff\0\0\x7f\xff", 8));
    std::string hugeJpg = jpg;
    size_t frame = jpg.find("\xff\xc0");
    ASSERT_NE(frame, std::string::npos);
    // After the two bytes of the frame marker come 2 of length and 1 of precision, so height and
    // width start at 5. Both become 0xfff0 = 65520.
    hugeJpg.replace(frame + 5, 4, "\xff\xf0\xff\xf0");
    std::string bmp = "BM" + std::string(100, '\0');
    // The cut files end at different depths: 20 bytes of the PNG stop between width and height, 40
    // after its whole header but within the head of the next chunk.
    for (const std::string& file : {std::string(), std::string("\xff\xd8\xff"), bmp, png.substr(0, 20),
                                    png.substr(0, 40), jpg.substr(0, 30), hugePng, hugeJpg})
        EXPECT_FALSE(Pixels::Decode(file));
}

TEST_F(Stage, PicturesComeFromTheirPages) {
    Assets assets;
    // A page of 40 x 20: red on its left half; on the right green, with one unit of the picture trimmed on each side.
    Pixels page = Filled(40, 20, kRed);
    for (int y = 0; y < 20; ++y)
        for (int x = 20; x < 40; ++x)
            page.bytes[static_cast<size_t>(y * 40 + x) * 4] = 0,
                                                         page.bytes[static_cast<size_t>(y * 40 + x) * 4 + 1] = 255;
    assets.Write("pages/Test-0.png", page.EncodePng());
    // Each picture takes 20 x 20 pixels of the page for a part of 10 x 10 units. The border is
    // listed as left, top, right, bottom, which the checks for 2 and 4 rely on.
    assets.Write("pictures.json", R"({
        "pages": [{"file": "pages/Test-0.png", "width": 40, "height": 20}],
        "pictures": {
            "Test/Red": {"page": 0, "at": [0, 0, 20, 20], "size": [10, 10], "part": [0, 0, 10, 10], "pivot": [0.5, 0.5],
                         "border": [1, 2, 3, 4]},
            "Test/Green": {"page": 0, "at": [20, 0, 20, 20], "size": [12, 14], "part": [1, 3, 10, 10], "pivot": [0, 0]}}})");
    assets.Write("Loose.png", Filled(6, 4, kBlue).EncodePng());

    auto red = Resources::Load<Picture>("Test/Red");
    auto green = Resources::Load<Picture>("Test/Green");
    auto loose = Resources::Load<Picture>("Loose");
    ASSERT_TRUE(red && green && loose);
    // Both pictures lie on page 0 and must share one texture instead of loading it twice.
    EXPECT_EQ(red->texture, green->texture);
    EXPECT_EQ(red->border.top, 2);
    EXPECT_EQ(red->border.bottom, 4);
    EXPECT_EQ(loose->size, (Vec2{6, 4}));
    EXPECT_FALSE(Resources::TryLoad<Picture>("Test/Missing"));

    SceneObject::Create().Add<Sprite>().picture = green;
    Look();
    // The part [1, 3, 10, 10] counts from the lower left of the 12 x 14 picture. Green therefore
    // covers x 1 to 10 and y 3 to 12, with 3 free units below and 1 above.
    EXPECT_EQ(At(1, 3), kGreen);
    EXPECT_EQ(At(10, 12), kGreen);
    for (auto [x, y] : {std::pair{0, 3}, {1, 2}, {11, 12}, {10, 13}}) EXPECT_EQ(At(x, y), Color::Black());

    // The page goes with the last picture of it.
    std::weak_ptr<const Texture> texture = red->texture;
    // Three holders must let go before the texture can expire: the sprite in the scene, the two
    // local pointers and the cache of Resources. The reset also takes the fixture's camera, so no
    // look may follow.
    FrameLoop::ResetAll();
    red = green = nullptr;
    Resources::ReleaseUnused();
    EXPECT_TRUE(texture.expired());
}

TEST_F(Stage, WhatIsShownSmallComesFromItsHalf) {
    Assets assets;
    assets.Write("pages/Test-0.png", Filled(40, 40, kRed).EncodePng());
    assets.Write("pages/Test-half-0.png", Filled(20, 20, kBlue).EncodePng());
    assets.Write("pictures.json", R"({
        "pages": [{"file": "pages/Test-0.png", "width": 40, "height": 40},
                  {"file": "pages/Test-half-0.png", "width": 20, "height": 20}],
        "pictures": {"Dot": {"page": 0, "at": [0, 0, 40, 40], "size": [40, 40], "part": [0, 0, 40, 40], "pivot": [0, 0],
                             "half": {"page": 1, "at": [0, 0, 20, 20]}}}})");
    auto& sprite = SceneObject::Create().Add<Sprite>();
    sprite.picture = Resources::Load<Picture>("Dot");
    // The two pages differ in color to show which one was used. At 0.52 the picture covers 20.8
    // pixels, more than the 20 the half has, so the full page is needed; at 0.48 it covers 19.2
    // and the half is enough.
    for (auto [scale, color] : {std::pair(1.f, kRed), {0.52f, kRed}, {0.48f, kBlue}, {0.1f, kBlue}}) {
        sprite.Place().SetLocalScale(scale);
        Look();
        EXPECT_EQ(At(1, 1), color) << scale;
    }
}

TEST_F(Stage, AddedPicturesStandBesideTheGamesOwn) {
    Assets game;
    Assets later(".later");
    // Both folders use the same page name and page number, so each picture must find its page in
    // its own folder. Doubled braces are how fmt writes a single one.
    for (const auto& [assets, name, color] : {std::tuple(&game, "Old", kRed), std::tuple(&later, "New", kBlue)}) {
        assets->Write("pages/Same-0.png", Filled(8, 8, color).EncodePng());
        assets->Write("pictures.json", fmt::format(R"({{
            "pages": [{{"file": "pages/Same-0.png", "width": 8, "height": 8}}],
            "pictures": {{"{}": {{"page": 0, "at": [0, 0, 8, 8], "size": [8, 8], "part": [0, 0, 8, 8],
                                "pivot": [0, 0]}}}}}})",
                                                   name));
    }
    SceneObject::Create().Add<Sprite>().picture = Resources::Load<Picture>("Old");
    auto& added = SceneObject::Create().Add<Sprite>();
    added.picture = Resources::Load<Picture>("New");
    added.Place().SetLocalPosition({10, 0});
    Look();
    EXPECT_EQ(At(4, 4), kRed);
    EXPECT_EQ(At(14, 4), kBlue);
}

TEST_F(Stage, PlayGoesOnWhileAPictureIsReadAndAShotHasIt) {
    Assets assets;
    assets.Write("pages/Red.png", Filled(64, 64, kRed).EncodePng());
    assets.Write("pages/Broken.png", "no picture");
    auto show = [&](const std::string& file, Vec2 place) {
        auto picture = std::make_shared<Picture>(*Picture::White());
        // The size is given by hand, so the picture can be placed before its file has been read.
        picture->texture = Texture::FromFile(assets.folder / file, 64, 64);
        Square(Color::White(), place).picture = picture;
    };
    Drawing::Begin(Drawing::Card(), 1'000'000);
    FrameLoop::Step(1.0 / 60);  // the first one waits for everything
    show("pages/Red.png", {});
    show("pages/Broken.png", {40, 0});
    // Reads the middle pixel straight from the renderer. Look() would not do here, because a shot
    // waits for the picture and the loop below would prove nothing.
    auto shown = [] {
        uint8_t pixel[4] = {};
        SDL_Rect middle{kWidth / 2, kHeight / 2, 1, 1};
        SDL_RenderReadPixels(Drawing::Card(), &middle, SDL_PIXELFORMAT_RGBA32, pixel, 4);
        return Color::FromBytes(pixel[0], pixel[1], pixel[2], pixel[3]);
    };
    // The frames go on while the file is read, with a limit of 5000 rounds so that a picture that
    // never comes fails the test instead of hanging it.
    for (int i = 0; i < 5000 && shown() != kRed; ++i) {
        FrameLoop::Step(1.0 / 60);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_EQ(shown(), kRed);

    assets.Write("pages/Red.png", Filled(64, 64, kGreen).EncodePng());
    show("pages/Red.png", {-40, 0});
    Look();
    // A single look right after show() must already have the picture. Green also proves that the
    // file was read anew although its name was used before.
    EXPECT_EQ(At(-40, 0), kGreen);
    Drawing::Begin(Drawing::Card());
}
