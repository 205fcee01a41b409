/*
 * Builds, from sources in the repository, the folder that a content server hands out and the
 * assets that the game needs to match it. MakeSampleContent works through bundles, levels and
 * promotion pictures in one target folder; intermediate files lie there as well and are removed
 * before their step ends. The steps share nothing but that folder, and drawings become pictures
 * through the external program rsvg-convert.
 */
#include "content/SampleContent.h"

#include <random>
#include <stdexcept>
#include <string>
#include <tuple>

#include "assets/Bitmap.h"
#include "assets/Bundles.h"
#include "assets/Levels.h"

namespace {

const fs::path kRepository = REPOSITORY;
const fs::path kSources = kRepository / "tests/content";
constexpr size_t kLargeFile = 12 << 20;

// Changes the first match only, and throws when there is none, so that a changed source can't
// quietly yield unaltered content.
void Replace(std::string& text, const std::string& from, const std::string& to) {
    const size_t place = text.find(from);
    if (place == std::string::npos) throw std::runtime_error("no " + from + " to replace");
    text.replace(place, from.size(), to);
}

// Nothing that could be packed smaller.
std::string Noise(size_t size) {
    // The generator keeps its default seed, so the bytes are the same in each run.
    std::mt19937_64 random;
    std::string bytes(size, '\0');
    for (char& byte : bytes) byte = static_cast<char>(random());
    return bytes;
}

void MakeServedBundles(const fs::path& folder) {
    const fs::path repository = folder / "repository";
    // fs::copy makes the last folder of its target but not the ones above it, so these have to
    // exist first.
    fs::create_directories(repository / "art");
    fs::copy(kSources / "bundles", repository / "bundles", fs::copy_options::recursive);
    fs::copy(kRepository / "art/shared", repository / "art/shared", fs::copy_options::recursive);
    WriteFile(repository / "bundles/Episodes/Lighthouse/assets/Lighthouse/Waves.bin", Noise(kLargeFile));
    Output assets(folder / "assets");
    MakeBundles(repository, assets, folder / "served", Cache(folder / "cache"));
    fs::remove_all(repository);
    fs::remove_all(folder / "cache");
    // Without an overwrite option this throws if a file of the same name is already there from
    // MakeBundles.
    fs::copy(kSources / "assets", folder / "assets", fs::copy_options::recursive);
}

void MakeServedLevels(const fs::path& folder) {
    Output made(folder / "levels");
    MakeLevels(kRepository / "levels", made);
    std::string levels = ReadFile(folder / "levels/Levels/levels.xml");
    Replace(levels, "\"MS\":20", "\"MS\":33");
    WriteFile(folder / "served/levels/levels.xml", levels);
    fs::remove_all(folder / "levels");
}

// Small, and for every kind of screen.
void MakePromotion(const std::string& game, const fs::path& served) {
    for (const auto& [name, width, height] :
         {std::tuple(".png", 300, 300), std::tuple("_phone_landscape.jpg", 1920, 1080),
          std::tuple("_phone_portrait.jpg", 1080, 1920), std::tuple("_tablet_landscape.jpg", 1600, 1200),
          std::tuple("_tablet_portrait.jpg", 1200, 1600)}) {
        // Read anew for each size, as Replace has altered the previous text.
        std::string drawing = ReadFile(kSources / "promo" / (game + ".svg"));
        Replace(drawing, R"(width="1000" height="1000")",
                "width=\"" + std::to_string(width) + "\" height=\"" + std::to_string(height) + "\"");
        const fs::path file = served / (game + name);
        // Crops to the middle, as 210 + 580 + 210 = 1000, so that the drawing fills more of the
        // small square.
        if (width == height) Replace(drawing, "0 0 1000 1000", "210 210 580 580");
        WriteFile(served / "drawing.svg", drawing);
        RunCommand("rsvg-convert -o " + Quoted(file) + " " + Quoted(served / "drawing.svg"));
        // rsvg-convert writes PNG whatever the file is called, so a .jpg is loaded and saved over
        // itself as a real JPEG.
        if (file.extension() == ".jpg") Bitmap::Load(file).SaveJpg(file);
    }
    fs::remove(served / "drawing.svg");
}

}  // namespace

void MakeSampleContent(const fs::path& folder) {
    MakeServedBundles(folder);
    MakeServedLevels(folder);
    for (const char* game : {"Lanterns", "Marbles"}) MakePromotion(game, folder / "served/promo");
}

fs::path SampleConfiguration() { return kRepository / "tools/backend/config.json"; }

void MakeStoryPictures(const fs::path& folder) {
    fs::create_directories(folder);
    for (const auto& drawing : fs::directory_iterator(kSources / "story")) {
        fs::path file = folder / drawing.path().filename().replace_extension(".png");
        RunCommand("rsvg-convert -o " + Quoted(file) + " " + Quoted(drawing.path()));
    }
}
