// Makes the folder that the game loads from the sources in the repository:
//
//   make-assets REPOSITORY OUTPUT DEPFILE
//
//   assets/**          copied by its path; BuildConfig.json gets its date
//   art/**.svg         pictures.json and pages/   (Pictures.h)
//   sounds/**          Sounds/ and Music/         (Sounds.h)
//   levels/**          Levels/levels.xml          (Levels.h)
//   texts/**           localization.xml           (Texts.h)
//   fonts of Debian    Fonts/                     with their licences
//   bundles/**         bundles.json, and the folder content/ beside OUTPUT      (Bundles.h)
//                      Without the address of a backend the game gets them in Bundles/, too.
//
// What is in OUTPUT and no longer made goes away. DEPFILE tells the build which files and folders to watch.

#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <iterator>
#include <nlohmann/json.hpp>

#include "Bundles.h"
#include "Levels.h"
#include "Pictures.h"
#include "Sounds.h"
#include "Texts.h"

namespace {

constexpr const char* kFonts[] = {
    "/usr/share/fonts/truetype/comfortaa/Comfortaa-Bold.ttf",
    "/usr/share/fonts/truetype/comfortaa/Comfortaa-Regular.ttf",
    "/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc",
};
constexpr const char* kFontPackages[] = {"fonts-comfortaa", "fonts-noto-cjk"};

fs::path CacheFolder() {
    const char* cache = std::getenv("XDG_CACHE_HOME");
    if (cache && *cache) return fs::path(cache) / "larkhaven";
    const char* home = std::getenv("HOME");
    return (home && *home ? fs::path(home) / ".cache" : fs::temp_directory_path()) / "larkhaven";
}

constexpr const char* kBuildConfig = "BuildConfig.json";

void CopyAsTheyAre(const fs::path& assets, Output& output) {
    for (const fs::path& file : FilesBelow(assets))
        if (file != assets / kBuildConfig) output.Copy(file, file.lexically_relative(assets));
    for (const char* font : kFonts) output.Copy(font, "Fonts" / fs::path(font).filename());
    for (const std::string package : kFontPackages) {
        const fs::path licence = "/usr/share/doc/" + package + "/copyright";
        if (fs::exists(licence)) output.Copy(licence, "Fonts/" + package + ".txt");  // some machines keep no documents
    }
}

// With its date, as the game's BuildDate has it.
void WriteBuildConfig(const fs::path& assets, Output& output) {
    auto config = nlohmann::ordered_json::parse(ReadFile(assets / kBuildConfig));
    std::time_t now = std::time(nullptr);
    char date[32];
    std::strftime(date, sizeof date, "%d.%m.%Y %I:%M:%S", std::gmtime(&now));
    config["BuildDate"]["DateString"] = date;
    output.Write(kBuildConfig, config.dump(4));
}

bool HasBackend(const fs::path& repository) {
    const auto settings = nlohmann::json::parse(ReadFile(repository / "assets/AppSettings.json"));
    return !settings.value("URL_ROOT", "").empty();
}

void BringAlong(const fs::path& content, Output& output) {
    for (const fs::path& file : FilesBelow(content)) output.Copy(file, "Bundles" / file.filename());
}

std::string ForMake(const fs::path& path) {
    std::string word;
    for (char letter : path.string()) word += letter == ' ' ? std::string("\\ ") : std::string(1, letter);
    return word;
}

void WriteDepfile(const fs::path& repository, const fs::path& output, const fs::path& depfile) {
    std::string text = ForMake(output / "pictures.json") + ":";
    for (const char* sources : {"assets", "art", "bundles", "levels", "sounds", "texts"}) {
        if (!fs::exists(repository / sources)) continue;
        text += " " + ForMake(repository / sources);
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(repository / sources)) {
            text += " " + ForMake(entry.path());
        }
    }
    WriteFile(depfile, text + "\n");
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 4) {
        std::fprintf(stderr, "make-assets REPOSITORY OUTPUT DEPFILE\n");
        return 2;
    }
    const fs::path repository = arguments[1];
    try {
        Output output(arguments[2]);
        const fs::path content = fs::path(arguments[2]).parent_path() / "content";
        const Cache cache(CacheFolder());
        const std::function<void()> parts[] = {
            [&] { MakeMusic(repository / "sounds/music", output, cache); },
            [&] { MakePictures(repository / "art", repository / "art", output, cache); },
            [&] { MakeEffects(repository / "sounds/effects", output, cache); },
            [&] { MakeLevels(repository / "levels", output); },
            [&] {
                MakeBundles(repository, output, content, cache);
                if (!HasBackend(repository)) BringAlong(content, output);
            },
            [&] { MakeTexts(repository / "texts", output); },
            [&] { CopyAsTheyAre(repository / "assets", output); },
            [&] { WriteBuildConfig(repository / "assets", output); },
        };
        ForEachOnAllCores(std::size(parts), [&](size_t i) { parts[i](); });
        cache.ForgetUnused();
        output.RemoveTheRest();
        WriteDepfile(repository, arguments[2], arguments[3]);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    return 0;
}
