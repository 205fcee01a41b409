#include "Sounds.h"

#include <cmath>
#include <map>
#include <sstream>
#include <stdexcept>

namespace {

// Raise it when this tool renders the same sources differently, so that older results aren't taken.
constexpr const char* kSoundsVersion = "sounds 4\n";
constexpr const char* kSoundFont = "/usr/share/sounds/sf2/TimGM6mb.sf2";
constexpr const char* kMusicLevel = "-18";  // dB at its loudest, to leave room for effects
constexpr const char* kFineWav = " -r 44100 -c 2 -e floating-point -b 32 ";

struct Effect {
    std::string name;
    std::string level;
    double semitones = 0;
    std::vector<std::string> layers;
};

std::vector<Effect> ReadRecipes(const fs::path& file) {
    std::vector<Effect> effects;
    size_t sameLayers = 0;  // how many of the last effects share the layers that follow
    std::istringstream text(ReadFile(file));
    for (std::string line; std::getline(text, line);) {
        const size_t start = line.find_first_not_of(' ');
        if (start == std::string::npos || line[start] == '#') continue;
        if (start > 0) {
            if (sameLayers == 0) throw std::runtime_error(file.string() + ": a layer before the first name");
            for (size_t i = effects.size() - sameLayers; i < effects.size(); i++) {
                effects[i].layers.push_back(line.substr(start));
            }
            continue;
        }
        std::istringstream words(line);
        Effect effect;
        if (!(words >> effect.name >> effect.level)) {
            throw std::runtime_error(file.string() + ": no level behind the name: " + line);
        }
        const std::string name = effect.name;
        sameLayers = 0;
        while (words >> effect.semitones) {
            effect.name = name + std::to_string(++sameLayers);
            effects.push_back(effect);
        }
        if (sameLayers == 0) {
            effects.push_back(effect);
            sameLayers = 1;
        }
    }
    return effects;
}

void PlayTune(const fs::path& tune, const fs::path& midi, const fs::path& wav, const std::string& options) {
    RunCommand("abc2midi " + Quoted(tune) + " -o " + Quoted(midi));
    RunCommand("fluidsynth -ni -q -O float -r 44100 " + options + " -F " + Quoted(wav) + " " + kSoundFont + " " +
               Quoted(midi));
}

void RenderNotes(const std::string& layer, const fs::path& folder, const fs::path& wav) {
    const size_t bar = layer.find('|');
    std::istringstream words(layer.substr(0, bar));
    std::string notes, program, tune;
    words >> notes >> program;
    std::getline(words, tune);
    WriteFile(folder / "notes.abc",
              "X:1\nM:none\nL:1/16\nQ:1/4=120\nK:C\n%%MIDI program " + program + "\n" + tune + "\n");
    PlayTune(folder / "notes.abc", folder / "notes.mid", folder / "notes.wav", "-R 0 -C 0");
    const std::string effects = bar == std::string::npos ? "" : layer.substr(bar + 1);
    RunCommand("sox " + Quoted(folder / "notes.wav") + kFineWav + Quoted(wav) + effects);
}

void RemoveAllBut(const char* result, const fs::path& folder) {
    for (const fs::path& file : FilesBelow(folder)) {
        if (file.filename() != result) fs::remove(file);
    }
}

void RenderEffect(const Effect& effect, const fs::path& folder) {
    std::string layers;
    for (size_t i = 0; i < effect.layers.size(); i++) {
        const std::string& layer = effect.layers[i];
        const fs::path wav = folder / ("layer" + std::to_string(i) + ".wav");
        if (layer.starts_with("notes ")) {
            RenderNotes(layer, folder, wav);
        } else {
            RunCommand("sox -n" + std::string(kFineWav) + Quoted(wav) + " " + layer);
        }
        layers += " -v 1 " + Quoted(wav);
    }
    const std::string speed = std::to_string(std::pow(2, effect.semitones / 12));
    const std::string cutSilence = " reverse silence 1 .005 .05% fade .01 reverse";
    RunCommand("sox " + std::string(effect.layers.size() > 1 ? "-m" : "") + layers + " -b 16 " +
               Quoted(folder / "effect.wav") + " speed " + speed + " rate 44100" + cutSilence + " gain -n " +
               effect.level);
    RemoveAllBut("effect.wav", folder);
}

double NumberAfter(const std::string& text, const std::string& word) {
    const size_t at = text.find(word);
    if (at == std::string::npos) throw std::runtime_error("midistats tells no " + word);
    return std::stod(text.substr(at + word.size()));
}

double SecondsOf(const fs::path& midi, const fs::path& folder) {
    RunCommand("midistats " + Quoted(midi) + " > " + Quoted(folder / "stats"));
    const std::string stats = ReadFile(folder / "stats");
    const double beats = std::round(NumberAfter(stats, "npulses") / NumberAfter(stats, "ppqn"));
    return beats * 60 / NumberAfter(stats, "tempo ");
}

void RenderTune(const std::string& abc, const fs::path& folder) {
    WriteFile(folder / "tune.abc", abc);
    const fs::path midi = folder / "tune.mid";
    PlayTune(folder / "tune.abc", midi, folder / "played.wav", "-g 0.5");

    const std::string length = std::to_string(SecondsOf(midi, folder));
    const std::string played = "sox " + Quoted(folder / "played.wav") + kFineWav;
    RunCommand(played + Quoted(folder / "body.wav") + " trim 0 " + length);
    RunCommand(played + Quoted(folder / "tail.wav") + " trim " + length);
    RunCommand("sox -m -v 1 " + Quoted(folder / "body.wav") + " -v 1 " + Quoted(folder / "tail.wav") + " -C 5 " +
               Quoted(folder / "tune.ogg") + " gain -n " + kMusicLevel);
    RemoveAllBut("tune.ogg", folder);
}

}  // namespace

void MakeEffects(const fs::path& recipes, Output& output, const Cache& cache) {
    std::vector<Effect> effects;
    for (const fs::path& file : FilesBelow(recipes, {".txt"})) {
        for (Effect& effect : ReadRecipes(file)) effects.push_back(std::move(effect));
    }
    ForEachOnAllCores(effects.size(), [&](size_t i) {
        const Effect& effect = effects[i];
        std::string recipe = kSoundsVersion + effect.level + " " + std::to_string(effect.semitones);
        for (const std::string& layer : effect.layers) recipe += "\n" + layer;
        try {
            const fs::path made = cache.Get(recipe, [&](const fs::path& folder) { RenderEffect(effect, folder); });
            output.Copy(made / "effect.wav", "Sounds/" + effect.name + ".wav");
        } catch (const std::exception& error) {
            throw std::runtime_error("sound " + effect.name + ": " + error.what());
        }
    });
}

void MakeMusic(const fs::path& tunes, Output& output, const Cache& cache) {
    const std::vector<fs::path> files = FilesBelow(tunes, {".abc"});
    ForEachOnAllCores(files.size(), [&](size_t i) {
        const std::string abc = ReadFile(files[i]);
        const fs::path made = cache.Get(kSoundsVersion + abc, [&](const fs::path& folder) { RenderTune(abc, folder); });
        output.Copy(made / "tune.ogg", "Music/" + files[i].stem().string() + ".ogg");
    });
}
