// The game's command line.

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string>

#include "backend/CloudConfig.h"
#include "boot/Boot.h"
#include "data/AppConfig.h"
#include "data/AppSettings.h"
#include "engine/app/Application.h"
#include "engine/base/Log.h"

namespace {

constexpr const char* kUsage = R"(larkhaven [--offscreen] [--seconds N] [--size WxH] [--fullscreen] [--backend ADDRESS]
          [--data DIR]       keeps the player's data there
          [--settings FILE]  with more settings than the build has
          [--developer]      with what players don't get
          [--editor]         the same, and it begins with the level editor
)";

// Silences the log's own echo and prints messages itself, leaving out those of kind Info.
void TellPlayersOfFaultsOnly() {
    Log::SetEcho(false);
    auto tell = [](void*, const LogMessage& message) {
        if (message.kind != LogKind::Info) std::fprintf(stderr, "%s\n", message.text.c_str());
    };
    Log::Listen(tell, nullptr);
}

}  // namespace

int main(int count, char** words) {
    Application::Options options;
    // Found from the executable and not from the working folder, so the game can be started from
    // anywhere.
    options.assets = (std::filesystem::canonical("/proc/self/exe").parent_path() / "assets").string();
    options.remembersWindow = true;
    // Stays 0 without --seconds, and atof also gives 0 for text that is no number.
    double seconds = 0;
    bool isEditor = false;
    for (int i = 1; i < count; ++i) {
        std::string word = words[i];
        // An option whose value is missing matches none of its branches and falls through to the
        // usage text: --data as the last word ends with 2.
        bool hasValue = i + 1 < count;
        // A size or full screen that was asked for goes before the remembered window. It stands
        // apart from the chain below, which still has to handle the same word.
        if (word == "--size" || word == "--fullscreen") options.remembersWindow = false;
        if (word == "--offscreen")
            options.offscreen = true;
        else if (word == "--fullscreen")
            options.fullscreen = true;
        else if (word == "--developer" || word == "--editor") {
            AppConfig::CHEATS_ENABLED = AppConfig::DEV_BUILD = true;
            // Added up and not assigned, so that a later --developer doesn't take back the editor.
            isEditor |= word == "--editor";
        } else if (word == "--data" && hasValue)
            options.data = words[++i];
        else if (word == "--settings" && hasValue)
            AppSettings::ReadAlso(words[++i]);
        else if (word == "--backend" && hasValue)
            CloudConfig::UseBackend(words[++i]);
        else if (word == "--seconds" && hasValue)
            seconds = std::atof(words[++i]);
        else if (word != "--size" || !hasValue ||
                 std::sscanf(words[++i], "%dx%d", &options.width, &options.height) != 2) {
            // Reached by unknown words, by missing values and by a size that doesn't give two
            // numbers: 640x480 passes, 640x doesn't.
            std::fputs(kUsage, stderr);
            return 2;
        }
    }
    // After the loop, as --developer may stand anywhere among the words, and before opening, so
    // that faults met there are already told in this way.
    if (!AppConfig::DEV_BUILD) TellPlayersOfFaultsOnly();
    if (!Application::Open(options, isEditor ? &Boot::StartEditor : &Boot::Start)) return 1;
    Application::Run(seconds);
    Application::Close();
    return 0;
}
