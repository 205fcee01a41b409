#include "engine/sound/SoundOutput.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <array>
#include <atomic>
#include <cmath>
#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <utility>

#include "engine/base/Log.h"
#include "engine/scene/Background.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundLimiter.h"

namespace {

// One place for each sound heard at a time, and a last one for the streamed one.
constexpr int kSoundChannels = 63;
constexpr unsigned kSoundPlaces = kSoundChannels + 1;
constexpr int kMusicFadeIn = 400;  // milliseconds
constexpr double kUntilNextTry = 2;

struct SoundCard {
    bool open = false;
    bool paused = false;
    bool suspended = false;
    double untilNextTry = 0;  // to open it again; 0: it isn't lost
    Mix_Music* music = nullptr;
    std::string musicFile;
    float musicLoudness = 0;
    bool musicLoops = false;
    std::map<std::string, double> musicLeftAt;       // seconds, by file
    std::deque<std::shared_ptr<const Sound>> ahead;  // not heard yet; the first of them is being decoded
    SoundLimiter limiter;
    unsigned lastVoice = 0;
    std::array<SoundOutput::Voice, kSoundPlaces> voices{};  // by place, which is also what a voice's number ends with
};
SoundCard card;
std::mutex decoding;  // the card doesn't close meanwhile
std::atomic<bool> hasGone = false;

int MixVolume(float loudness) {
    return static_cast<int>(std::lround(std::fmin(std::fmax(loudness, 0.f), 1.f) * MIX_MAX_VOLUME));
}

SoundOutput::Voice TakePlace(int place) {
    auto number = static_cast<unsigned>(place);
    return card.voices[number] = ++card.lastVoice * kSoundPlaces + number;
}

// The place of a voice that nobody has followed there.
int PlaceOf(SoundOutput::Voice voice) {
    return voice != 0 && card.voices[voice % kSoundPlaces] == voice ? static_cast<int>(voice % kSoundPlaces) : -1;
}

// Behind the mixer, and on its thread.
void Limit(void*, Uint8* samples, int bytes) {
    card.limiter.Process({reinterpret_cast<float*>(samples), static_cast<size_t>(bytes) / sizeof(float)});
}

void ApplyPause() {
    if (!card.open) return;
    if (card.paused || card.suspended) {
        Mix_Pause(-1);
        Mix_PauseMusic();
    } else {
        Mix_Resume(-1);
        Mix_ResumeMusic();
    }
}

// What loops goes on where it was left: else nobody would ever hear more than its first minute.
bool StartMusic(const std::string& file, bool loop, float loudness) {
    if (card.music) Mix_FreeMusic(card.music);
    card.music = Mix_LoadMUS(file.c_str());
    card.musicFile = file;
    card.musicLoudness = loudness;
    card.musicLoops = loop;
    Mix_VolumeMusic(MixVolume(loudness));
    if (!card.music) return false;
    if (!loop) return Mix_PlayMusic(card.music, 0) == 0;
    return Mix_FadeInMusicPos(card.music, -1, kMusicFadeIn, card.musicLeftAt[file]) == 0;
}

void KeepMusicPlace() {
    if (card.music) card.musicLeftAt[card.musicFile] = std::fmax(Mix_GetMusicPosition(card.music), 0);
}

void LeaveMusic() {
    KeepMusicPlace();
    card.musicLoops = false;
    Mix_HaltMusic();
}

// SDL may call it on another thread.
int WatchCard(void*, SDL_Event* event) {
    if (event->type == SDL_AUDIODEVICEREMOVED && !event->adevice.iscapture && event->adevice.which != 0) hasGone = true;
    return 0;
}

void CloseCard() {
    SDL_DelEventWatch(&WatchCard, nullptr);
    std::lock_guard lock(decoding);
    Mix_HaltChannel(-1);
    if (card.music) Mix_FreeMusic(std::exchange(card.music, nullptr));
    Mix_CloseAudio();
    Mix_Quit();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    card.open = false;
}

void SayNothing(const char*, int, const char*, int, const char*, ...) {}

// Without a card this system's sound library would write to the terminal what the log says better.
void SilenceLibrary() {
    static void* const library = SDL_LoadObject("libasound.so.2");  // stays loaded, else it would forget the handler
    if (!library) return;
    auto set = reinterpret_cast<int (*)(decltype(&SayNothing))>(SDL_LoadFunction(library, "snd_lib_error_set_handler"));
    if (set) set(&SayNothing);
}

std::shared_ptr<void> Decode(const std::string& file) {
    Mix_Chunk* chunk = Mix_LoadWAV(file.c_str());
    if (!chunk) return nullptr;
    return {chunk, [](void* old) { Mix_FreeChunk(static_cast<Mix_Chunk*>(old)); }};
}

bool StartChunk(Mix_Chunk* chunk, int place, bool loop, float loudness) {
    if (!chunk) return false;
    Mix_Volume(place, MixVolume(loudness));
    return Mix_PlayChannel(place, chunk, loop ? -1 : 0) >= 0;
}

}  // namespace

bool SoundOutput::Open() {
    if (card.open) return true;
    SilenceLibrary();
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
        Log::Info("The game is silent: {}", SDL_GetError());
        return false;
    }
    // In whole numbers the mixer would cut off what is too loud before the limiter sees it.
    if (Mix_OpenAudio(44100, AUDIO_F32SYS, 2, 1024) != 0) {
        Log::Info("The game is silent: {}", Mix_GetError());
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    Mix_Init(MIX_INIT_OGG);  // before several threads decode
    Mix_AllocateChannels(kSoundChannels);
    Mix_SetPostMix(&Limit, nullptr);
    SDL_AddEventWatch(&WatchCard, nullptr);
    card.open = true;
    return true;
}

void SoundOutput::Close() {
    if (card.open) CloseCard();
    card = {};
}

void SoundOutput::Step(double realSeconds) {
    if (hasGone.exchange(false) && card.open) {
        KeepMusicPlace();
        CloseCard();
        card.untilNextTry = kUntilNextTry;
    }
    if (card.untilNextTry <= 0 || (card.untilNextTry -= realSeconds) > 0) return;
    card.untilNextTry = Open() ? 0 : kUntilNextTry;
    if (card.open && card.musicLoops) StartMusic(card.musicFile, true, card.musicLoudness);
    ApplyPause();
}

void SoundOutput::SetSuspended(bool suspended) {
    card.suspended = suspended;
    ApplyPause();
}

void SoundOutput::SetPaused(bool paused) {
    card.paused = paused;
    ApplyPause();
}

SoundOutput::Voice SoundOutput::Play(const Sound& sound, bool loop, float loudness) {
    if (!card.open) return 0;
    bool streams = sound.streamed_ && !Mix_PlayingMusic();
    int place = streams ? kSoundChannels : Mix_GroupAvailable(-1);
    if (place < 0) return 0;  // more at once than anybody could tell apart
    if (!streams && !sound.decoded_) sound.decoded_ = Decode(sound.file_);
    bool playing = streams ? StartMusic(sound.file_, loop, loudness)
                           : StartChunk(static_cast<Mix_Chunk*>(sound.decoded_.get()), place, loop, loudness);
    if (!playing) {
        Log::Warning("{} can't be played: {}", sound.file_, Mix_GetError());
        return 0;
    }
    if (card.paused || card.suspended) ApplyPause();
    return TakePlace(place);
}

void SoundOutput::DecodeAhead(const std::shared_ptr<const Sound>& sound) {
    if (!card.open || sound->streamed_) return;
    card.ahead.push_back(sound);
    if (card.ahead.size() == 1) DecodeNext();
}

void SoundOutput::DecodeNext() {
    std::shared_ptr<const Sound> sound = card.ahead.front();
    auto decode = [file = sound->file_]() -> std::shared_ptr<void> {
        std::lock_guard lock(decoding);
        return card.open ? Decode(file) : nullptr;
    };
    Background::Run(decode, [sound](const std::shared_ptr<void>& decoded) {
        if (card.ahead.empty() || card.ahead.front() != sound) return;
        if (!sound->decoded_) sound->decoded_ = decoded;
        card.ahead.pop_front();
        if (!card.ahead.empty()) DecodeNext();
    });
}

void SoundOutput::SetLoudness(Voice voice, float loudness) {
    int place = PlaceOf(voice);
    if (place == kSoundChannels)
        Mix_VolumeMusic(MixVolume(card.musicLoudness = loudness));
    else if (place >= 0)
        Mix_Volume(place, MixVolume(loudness));
}

void SoundOutput::Stop(Voice voice) {
    int place = PlaceOf(voice);
    if (place == kSoundChannels)
        LeaveMusic();
    else if (place >= 0)
        Mix_HaltChannel(place);
}
