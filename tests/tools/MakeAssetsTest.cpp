/*
 * Runs the asset tools on tiny sources written by the tests and inspects the files that come out.
 * Pictures are drawn from SVG and packed into pages, with pictures.json telling where each one
 * lies; the tests read that index first and then look at single pixels of the page it names.
 * Sounds are judged by their length, and bundles by unpacking the list of their archive. Output
 * and cache live in the fixture's temporary folder, and the cache outlasts a single run, so a
 * second run within a test shows whether changed or deleted sources are noticed.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <nlohmann/json.hpp>

#include "Bitmap.h"
#include "Bundles.h"
#include "PagePacker.h"
#include "Pictures.h"
#include "Sounds.h"

using Json = nlohmann::json;
using testing::HasSubstr;
using testing::ThrowsMessage;

// The members are set up in the order of their declaration, and sources, output and cache are all
// built from folder, so folder has to stay the first.
class MakeAssetsTest : public testing::Test {
protected:
    void TearDown() override { fs::remove_all(folder); }

    void Svg(const std::string& name, const std::string& root, const std::string& drawing) {
        // The name may contain a folder, as in "Red/Dot". The root attributes are pasted in as
        // they are, so a case can leave out the viewBox or add data- settings.
        WriteFile(sources / (name + ".svg"),
                  "<svg xmlns='http://www.w3.org/2000/svg' " + root + ">" + drawing + "</svg>");
    }
    Json MakeAllPictures() {
        // A new Output for each run knows just the files of that run, so RemoveTheRest can delete
        // what an earlier run left behind. It has to come after the pictures are made.
        Output files(output);
        MakePictures(sources, sources, files, cache);
        files.RemoveTheRest();
        return Json::parse(ReadFile(output / "pictures.json"));
    }
    // A pixel of a picture, counted from the upper left of what its page holds of it.
    std::vector<int> Pixel(const Json& made, const std::string& name, int x, int y) {
        const Json& picture = made["pictures"][name];
        const Bitmap page = Bitmap::Load(output / made["pages"][picture["page"].get<size_t>()]["file"]);
        // The picture's corner on the page is added to x and y, so -1 reaches into the rim around
        // it. The four bytes are copied out before the page goes away with the end of the call.
        const uint8_t* pixel = page.At(picture["at"][0].get<int>() + x, picture["at"][1].get<int>() + y);
        return {pixel, pixel + 4};
    }

    fs::path folder = fs::temp_directory_path() / ("make-assets-test-" + std::to_string(getpid()));
    fs::path sources = folder / "sources";
    fs::path output = folder / "output";
    Cache cache{folder / "cache"};
};

TEST_F(MakeAssetsTest, PicturesKeepTheirPlaceAndSizeWhenTheirBordersAreCutOff) {
    Svg("Red/Dot", "viewBox='0 0 20 30' data-pivot='0.5 0'", "<rect x='5' y='4' width='6' height='8' fill='#f00'/>");
    Svg("Red/Fine", "viewBox='0 0 20 30' data-pixels='2'", "<rect x='5' y='4' width='6' height='8' fill='#0f0'/>");
    Svg("Red/Sliced", "viewBox='0 0 20 30' data-slice='1 2 3 4'", "<rect x='5' y='4' width='6' height='8'/>");
    const Json made = MakeAllPictures();

    const Json& dot = made["pictures"]["Red/Dot"];
    EXPECT_EQ(dot["size"], Json({20, 30}));
    // Positions count from the lower edge here: the rectangle starts 4 below the top and is 8
    // high, so 30 - 4 - 8 = 18 remain beneath it.
    EXPECT_EQ(dot["part"], Json({5, 18, 6, 8}));
    EXPECT_EQ(dot["pivot"], Json({0.5, 0}));
    EXPECT_FALSE(dot.contains("border"));
    EXPECT_EQ(Pixel(made, "Red/Dot", 0, 0), (std::vector<int>{255, 0, 0, 255}));
    EXPECT_EQ(Pixel(made, "Red/Dot", 5, 7), (std::vector<int>{255, 0, 0, 255}));
    // One pixel outside the lower left corner the red has to go on; otherwise linear filtering
    // would mix the page's background into the edge.
    EXPECT_EQ(Pixel(made, "Red/Dot", -1, 8), (std::vector<int>{255, 0, 0, 255})) << "no rim for linear filtering";

    EXPECT_EQ(made["pictures"]["Red/Fine"]["part"], Json({5, 18, 6, 8}));
    // Two pixels for each unit make the 6 units 12 pixels wide on the page, while size and part
    // stay in units.
    EXPECT_EQ(made["pictures"]["Red/Fine"]["at"][2], 12);
    // A sliced picture keeps its empty borders, since its slice widths are measured from the full
    // size.
    EXPECT_EQ(made["pictures"]["Red/Sliced"]["part"], Json({0, 0, 20, 30}));
    EXPECT_EQ(made["pictures"]["Red/Sliced"]["border"], Json({1, 2, 3, 4}));
    EXPECT_EQ(made["pages"].size(), 1u);
}

TEST_F(MakeAssetsTest, LargePicturesHaveACopyOfHalfTheSize) {
    // Cutting off the empty 5 units at the left moves the green from 21 to 16, which is column 8
    // at half the size. The width left over is 46 - 5 = 41, an odd number, so the half is 20.5
    // wide.
    Svg("Red/Flag", "viewBox='0 0 50 40'",
        "<rect x='5' width='41' height='40' fill='#f00'/><rect x='21' width='25' height='40' fill='#0f0'/>");
    Svg("Red/Sliced", "viewBox='0 0 50 40' data-slice='1 2 3 4'", "<rect width='50' height='40'/>");
    Svg("Red/Dot", "viewBox='0 0 8 8'", "<rect width='8' height='8'/>");
    const Json made = MakeAllPictures();
    for (const char* name : {"Red/Sliced", "Red/Dot"}) EXPECT_FALSE(made["pictures"][name].contains("half")) << name;
    const Json& half = made["pictures"]["Red/Flag"]["half"];
    EXPECT_EQ(half["at"][2], 20.5);
    EXPECT_EQ(half["at"][3], 20);
    const Bitmap page = Bitmap::Load(output / made["pages"][half["page"].get<size_t>()]["file"]);
    const auto colour = [&](int x) {
        return std::vector<int>(page.At(half["at"][0].get<int>() + x, 9), page.At(half["at"][0].get<int>() + x, 9) + 4);
    };
    EXPECT_EQ(colour(7), (std::vector<int>{255, 0, 0, 255}));
    EXPECT_EQ(colour(8), (std::vector<int>{0, 255, 0, 255}));
    // Column 20 is covered by the last half pixel alone, yet it must hold the full colour and not
    // fade out.
    EXPECT_EQ(colour(20), (std::vector<int>{0, 255, 0, 255}));
}

TEST_F(MakeAssetsTest, APictureThatWentAwayLeavesNothingBehind) {
    Svg("Big/Sky", "viewBox='0 0 3000 20' data-page='own'", "<rect width='3000' height='20' fill='#00f'/>");
    Svg("Red/Dot", "viewBox='0 0 8 8'", "<rect width='8' height='8'/>");
    // The sky asks for a page of its own, so it may be wider than a shared page, and the dot needs
    // a second one.
    EXPECT_EQ(MakeAllPictures()["pages"].size(), 2u);
    EXPECT_TRUE(fs::exists(output / "pages/Big-Sky.jpg"));

    fs::remove(sources / "Big/Sky.svg");
    EXPECT_EQ(MakeAllPictures()["pictures"].size(), 1u);
    EXPECT_FALSE(fs::exists(output / "pages/Big-Sky.jpg"));
}

TEST_F(MakeAssetsTest, SharedPartsTakeValuesAndTheirChangesReachEveryPicture) {
    // Dot.svg itself stays the same during the test. Only the shared file changes, so the second
    // run fails if the cache looks at the picture's own file alone.
    Svg("Red/Dot", "viewBox='0 0 8 8'", "<!--use shared/dot.svg tone=#f00-->");
    WriteFile(sources / "shared/dot.svg", "<rect width='8' height='8' fill='$tone'/>");
    EXPECT_EQ(Pixel(MakeAllPictures(), "Red/Dot", 4, 4), (std::vector<int>{255, 0, 0, 255}));
    WriteFile(sources / "shared/dot.svg", "<rect width='8' height='8' fill='#00f' stroke='$tone' stroke-width='1'/>");
    // The red is now a thin stroke along the edge, so a pixel from the middle shows the new blue
    // fill.
    EXPECT_EQ(Pixel(MakeAllPictures(), "Red/Dot", 4, 4), (std::vector<int>{0, 0, 255, 255}));
}

TEST_F(MakeAssetsTest, FaultyPicturesAreNamed) {
    WriteFile(sources / "shared/block.svg", "<rect width='$size' height='$size' fill='$tone'/>");
    const struct {
        const char* root;
        const char* drawing;
        const char* complaint;
    } cases[] = {
        {"viewBox='0 0 8 8'", "<!--use shared/block.svg tone=#f00-->", "no value for $size"},
        {"viewBox='0 0 8 8'", "<!--use shared/nowhere.svg-->", "nowhere.svg"},
        {"viewBox='0 0 8 8'", "<rect", "Red/Dot.svg"},
        {"viewBox='0 0 8 8'", "", "nothing shows"},
        {"viewBox='0 0 8 8' data-slice='3 3'", "<rect width='8' height='8'/>", "data-slice needs 4 numbers"},
        {"viewBox='0 0 3000 8'", "<rect width='8' height='8'/>", "larger than a page"},
        {"", "<rect width='8' height='8'/>", "no size"},
        {"viewBox='0 0 8 8' data-off='Red/Spot'", "<rect width='8' height='8'/>", "no picture Red/Spot"},
    };
    // Each case overwrites the same picture. The message has to name that file as well as the
    // fault, even when the fault comes from a shared part.
    for (const auto& fault : cases) {
        Svg("Red/Dot", fault.root, fault.drawing);
        EXPECT_THAT([&] { MakeAllPictures(); }, ThrowsMessage<std::runtime_error>(testing::AllOf(
                                                    HasSubstr("Red/Dot.svg"), HasSubstr(fault.complaint))));
    }
}

TEST(PagePackerTest, NothingOverlapsAndNothingLeavesItsPage) {
    std::vector<PixelSize> sizes;
    // The steps 97 and 61 share no factor with 500 and 400, so the sizes are well mixed and yet
    // the same in each run: widths lie between 40 and 539, heights between 30 and 429.
    for (int i = 0; i < 150; i++) sizes.push_back({40 + i * 97 % 500, 30 + i * 61 % 400});
    const PackedPages packed = PackPages(sizes);
    // With a single page the check for different pages below would never matter.
    EXPECT_GT(packed.pages.size(), 1u);
    for (size_t i = 0; i < sizes.size(); i++) {
        const PackedPages::Place& a = packed.places[i];
        ASSERT_LE(a.x + sizes[i].width, packed.pages[a.page].width);
        ASSERT_LE(a.y + sizes[i].height, packed.pages[a.page].height);
        ASSERT_LE(std::max(packed.pages[a.page].width, packed.pages[a.page].height), kLargestPage);
        // Comparing with earlier places alone covers each pair once. Two rectangles are apart if
        // they lie on different pages or are separated along one axis; touching edges are allowed.
        for (size_t j = 0; j < i; j++) {
            const PackedPages::Place& b = packed.places[j];
            const bool apart = a.page != b.page || a.x + sizes[i].width <= b.x || b.x + sizes[j].width <= a.x ||
                               a.y + sizes[i].height <= b.y || b.y + sizes[j].height <= a.y;
            ASSERT_TRUE(apart) << i << " covers " << j;
        }
    }
}

// Lets soxi write the length in seconds into the scratch file and parses it from there.
static double Seconds(const fs::path& file, const fs::path& scratch) {
    RunCommand("soxi -D " + Quoted(file) + " > " + Quoted(scratch));
    return std::stod(ReadFile(scratch));
}

TEST_F(MakeAssetsTest, MusicLastsItsBeatsSoThatItLoops) {
    WriteFile(sources / "music/Waltz.abc",
              "X:1\nM:3/4\nL:1/4\nQ:1/4=60\nK:C\nV:1\n%%MIDI program 10\nceg|c'3|c'2z|\nV:2\nC3|C3|C3|\n");
    Output files(output);
    MakeMusic(sources / "music", files, cache);
    EXPECT_NEAR(Seconds(output / "Music/Waltz.ogg", folder / "length"), 9, 0.001);
}

TEST_F(MakeAssetsTest, ARecipeMakesOneSoundForEachPitch) {
    WriteFile(sources / "effects/All.txt",
              "# Remark\nTick -6\n    synth .1 sine 440\n\nPing -6 0 12\n    synth .2 sine 440\n");
    Output files(output);
    MakeEffects(sources / "effects", files, cache);
    // A recipe without pitches makes one file with the plain name; one with pitches makes numbered
    // files, counted from 1.
    EXPECT_NEAR(Seconds(output / "Sounds/Tick.ogg", folder / "length"), 0.1, 0.01);
    EXPECT_NEAR(Seconds(output / "Sounds/Ping1.ogg", folder / "length"), 0.2, 0.01);
    // A pitch 12 semitones higher means double speed, so 0.2 seconds shrink to 0.1.
    EXPECT_NEAR(Seconds(output / "Sounds/Ping2.ogg", folder / "length"), 0.1, 0.01);
}

TEST_F(MakeAssetsTest, BundlesArePackedForTheContentServer) {
    const fs::path bundle = folder / "bundles/Episodes/Lighthouse";
    // The shared part lies outside the bundle, so a bundle's pictures must be able to use the art
    // of the whole project.
    WriteFile(folder / "art/shared/sea.svg", "<rect width='8' height='8' fill='$tone'/>");
    WriteFile(bundle / "art/Lighthouse/Sea.svg",
              "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 8 8'><!--use shared/sea.svg tone=#f00--></svg>");
    WriteFile(bundle / "assets/Lighthouse/Story.txt", "Once");
    const auto make = [&] {
        Output files(output);
        MakeBundles(folder, files, folder / "content", cache);
        return Json::parse(ReadFile(output / "bundles.json"));
    };
    const Json made = make();
    ASSERT_EQ(made.size(), 1u);
    EXPECT_EQ(made[0]["name"], "Lighthouse");
    EXPECT_EQ(made[0]["assets"], Json({"Lighthouse/Sea", "Lighthouse/Story"}));
    const fs::path archive = folder / "content/BundlesWithLabels/Episodes" / made[0]["file"];
    EXPECT_EQ(made[0]["size"], fs::file_size(archive));
    // sha256sum prints the digest before the file name, hence the comparison with the start of its
    // output.
    EXPECT_THAT(RunCommand("sha256sum " + Quoted(archive)), testing::StartsWith(made[0]["sha256"].get<std::string>()));
    EXPECT_THAT(RunCommand("tar -tzf " + Quoted(archive)),
                testing::AllOf(HasSubstr("./pictures.json"), HasSubstr("./pages/Lighthouse-0.png"),
                               HasSubstr("./Lighthouse/Story.txt")));
    // A second run over the same sources must give the same index, checksum included.
    EXPECT_EQ(make(), made);

    // Asset names have to be unique across bundles, not just within one.
    WriteFile(folder / "bundles/Episodes/Other/assets/Lighthouse/Story.txt", "Twice");
    EXPECT_THAT(make, ThrowsMessage<std::runtime_error>(HasSubstr("there is another Lighthouse/Story")));
}
