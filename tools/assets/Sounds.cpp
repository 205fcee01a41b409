/*
 * Renders sound effects and music with command-line tools: abc2midi and fluidsynth play notes, sox
 * makes, mixes and measures the sound. An effect goes from its recipe through one WAV per layer to
 * a mix, a tune from ABC through MIDI to a WAV whose end is laid over its beginning. Both then
 * pass through the same step that measures loudness and writes the Ogg file. The work happens in
 * cache folders keyed by what shapes the sound, and the result is copied to the output from there.
 */
#include "Sounds.h"

#include <cmath>
#include <map>
#include <sstream>
#include <stdexcept>

namespace {

// Raise it when this tool renders the same sources differently, so that older results aren't taken.
constexpr const char* kSoundsVersion = "sounds 6\n";
constexpr const char* kSoundFont = "/usr/share/sounds/sf2/TimGM6mb.sf2";
constexpr double kMusicLevel = -27;  // dB, which is 10 below a match
constexpr const char* kOgg = "-C 5 ";
// sox applies such options to the file named next, so this must stand right before an output, and
// the spaces at both ends matter. The common rate is needed for mixing, as sox mixes only inputs
// of equal rate.
constexpr const char* kFineWav = " -r 44100 -c 2 -e floating-point -b 32 ";

struct Effect {
    std::string name;
    double level = 0;
    double semitones = 0;
    std::vector<std::string> layers;
};

// The indent decides: a line from the first column on starts effects, an indented one is a layer.
// Only spaces count as an indent.
std::vector<Effect> ReadRecipes(const fs::path& file) {
    std::vector<Effect> effects;
    size_t sameLayers = 0;  // how many of the last effects share the layers that follow
    std::istringstream text(ReadFile(file));
    for (std::string line; std::getline(text, line);) {
        const size_t start = line.find_first_not_of(' ');
        if (start == std::string::npos || line[start] == '#') continue;
        if (start > 0) {
            // This is 0 only before the first name, since every name line leaves at least 1.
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
        // Kept apart because the loop overwrites the effect's name; otherwise the second would be
        // numbered behind the first, as Match12 instead of Match2.
        const std::string name = effect.name;
        sameLayers = 0;
        while (words >> effect.semitones) {
            effect.name = name + std::to_string(++sameLayers);
            effects.push_back(effect);
        }
        // No semitones were given, and the failed read left 0 there: one effect, not shifted,
        // under its plain name.
        if (sameLayers == 0) {
            effects.push_back(effect);
            sameLayers = 1;
        }
    }
    return effects;
}

// The MIDI file stays behind on purpose: RenderTune reads the tune's length from it.
void PlayTune(const fs::path& tune, const fs::path& midi, const fs::path& wav, const std::string& options) {
    RunCommand("abc2midi " + Quoted(tune) + " -o " + Quoted(midi));
    RunCommand("fluidsynth -ni -q -O float -r 44100 " + options + " -F " + Quoted(wav) + " " + kSoundFont + " " +
               Quoted(midi));
}

// "notes 11 c'2 g' | reverb 20" splits into program 11, the notes up to the bar, and " reverb 20",
// which goes behind the output's name as sox effects. The files called notes are overwritten by
// the next such layer, so layers must be rendered one after the other.
void RenderNotes(const std::string& layer, const fs::path& folder, const fs::path& wav) {
    const size_t bar = layer.find('|');
    std::istringstream words(layer.substr(0, bar));
    std::string notes, program, tune;
    words >> notes >> program;
    std::getline(words, tune);
    WriteFile(folder / "notes.abc",
              "X:1\nM:none\nL:1/16\nQ:1/4=120\nK:C\n%%MIDI program " + program + "\n" + tune + "\n");
    // Turns the synthesizer's own reverb and chorus off, so a recipe gets just the effects it
    // names.
    PlayTune(folder / "notes.abc", folder / "notes.mid", folder / "notes.wav", "-R 0 -C 0");
    const std::string effects = bar == std::string::npos ? "" : layer.substr(bar + 1);
    RunCommand("sox " + Quoted(folder / "notes.wav") + kFineWav + Quoted(wav) + effects);
}

// Searches from the end: where sox reports twice, the last report counts. Reading stops at the
// first character that isn't part of the number, so further columns are ignored.
double NumberAfter(const std::string& text, const std::string& word) {
    const size_t at = text.rfind(word);
    if (at == std::string::npos) throw std::runtime_error("there is no " + word + " in: " + text);
    return std::stod(text.substr(at + word.size()));
}

// Writes the sound as loud as asked. The figure is one that sox tells of what an ear makes of it: "RMS Pk dB" its
// loudest tenth of a second, "RMS lev dB" all of it.
void WriteAsLoudAs(double level, const std::string& figure, const fs::path& from, const std::string& to) {
    // Two reports in one run: the first of the sound as it is, the second after filters that weigh
    // it roughly as an ear does.
    const std::string told =
        RunCommand("sox " + Quoted(from) + " -n stats pad 1 1 highpass 60 treble 4 1500 stats -w .1");
    const double gain = level - NumberAfter(told, figure);
    // Searching from the front finds the unfiltered report, whose peak tells whether the gain
    // would clip. For level -12 and a measured -20 the gain is 8: a peak of -10 ends at -2 and is
    // fine, one of -5 would end at 3 and throws.
    const double peak = std::stod(told.substr(told.find("Pk lev dB") + 9)) + gain;
    if (peak > 0)
        throw std::runtime_error("too short and sharp for this level: it must be lower by " + std::to_string(peak));
    // The target comes with its options and already quoted, unlike the source.
    RunCommand("sox " + Quoted(from) + " " + to + " gain " + std::to_string(gain));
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
        // Without a volume for each input sox divides them by their number when mixing, and every
        // added layer would make the others quieter.
        layers += " -v 1 " + Quoted(wav);
    }
    // Speed changes pitch and length together: 12 semitones give 2, an octave higher in half the
    // time. The rate behind it resamples to 44100.
    const std::string speed = std::to_string(std::pow(2, effect.semitones / 12));
    // Works on the reversed sound, so what is cut at the start is silence at the end, and the fade
    // there softens the last hundredth of a second. The second reverse turns it back.
    const std::string cutSilence = " reverse silence 1 .005 .05% fade .01 reverse";
    // sox refuses to mix a single input, so one layer goes without the option.
    RunCommand("sox " + std::string(effect.layers.size() > 1 ? "-m" : "") + layers + kFineWav +
               Quoted(folder / "mixed.wav") + " speed " + speed + " rate 44100" + cutSilence);
    WriteAsLoudAs(effect.level, "RMS Pk dB", folder / "mixed.wav", kOgg + Quoted(folder / "effect.ogg"));
    RemoveAllBut("effect.ogg", folder);
}

double SecondsOf(const fs::path& midi) {
    const std::string stats = RunCommand("midistats " + Quoted(midi));
    // Rounded to whole beats, since the last note may end slightly early: 15355 pulses at 480 per
    // beat are 31.99, so 32 beats, which last 16 seconds at tempo 120.
    const double beats = std::round(NumberAfter(stats, "npulses") / NumberAfter(stats, "ppqn"));
    return beats * 60 / NumberAfter(stats, "tempo ");
}

void RenderTune(const std::string& abc, const fs::path& folder) {
    WriteFile(folder / "tune.abc", abc);
    const fs::path midi = folder / "tune.mid";
    PlayTune(folder / "tune.abc", midi, folder / "played.wav", "-g 0.5");

    const std::string length = std::to_string(SecondsOf(midi));
    const std::string played = "sox " + Quoted(folder / "played.wav") + kFineWav;
    // Of 18 seconds played for a tune of 16, the last 2 become the tail and are mixed over the
    // first 2 of the body, so the end leads into the start.
    RunCommand(played + Quoted(folder / "body.wav") + " trim 0 " + length);
    RunCommand(played + Quoted(folder / "tail.wav") + " trim " + length);
    RunCommand("sox -m -v 1 " + Quoted(folder / "body.wav") + " -v 1 " + Quoted(folder / "tail.wav") + kFineWav +
               Quoted(folder / "mixed.wav"));
    WriteAsLoudAs(kMusicLevel, "RMS lev dB", folder / "mixed.wav", kOgg + Quoted(folder / "tune.ogg"));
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
        // The name is no part of the key, so effects that sound alike share one rendering. Errors
        // get the name below instead.
        std::string recipe = kSoundsVersion + std::to_string(effect.level) + " " + std::to_string(effect.semitones);
        for (const std::string& layer : effect.layers) recipe += "\n" + layer;
        try {
            const fs::path made = cache.Get(recipe, [&](const fs::path& folder) { RenderEffect(effect, folder); });
            output.Copy(made / "effect.ogg", "Sounds/" + effect.name + ".ogg");
        } catch (const std::exception& error) {
            throw std::runtime_error("sound " + effect.name + ": " + error.what());
        }
    });
}

void MakeMusic(const fs::path& tunes, Output& output, const Cache& cache) {
    const std::vector<fs::path> files = FilesBelow(tunes, {".abc"});
    ForEachOnAllCores(files.size(), [&](size_t i) {
        const std::string abc = ReadFile(files[i]);
        // The level is in the key, so changing it renders the music anew without a new version.
        const fs::path made = cache.Get(kSoundsVersion + std::to_string(kMusicLevel) + "\n" + abc,
                                        [&](const fs::path& folder) { RenderTune(abc, folder); });
        output.Copy(made / "tune.ogg", "Music/" + files[i].stem().string() + ".ogg");
    });
}
