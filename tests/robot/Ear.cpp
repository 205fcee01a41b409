/*
 * Records the game's sound by letting SDL's disk driver play into a named pipe and copying from
 * there into a WAV file. The constructor sets SDL's environment variables, so it has to run before
 * the sound is opened. Each call of Hear takes out as much as the passed time needs, which also
 * sets the pace of the mixer. The destructor completes the header.
 */
#include "robot/Ear.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <csignal>
#include <cstdint>
#include <cstdlib>
#include <filesystem>
#include <vector>

#include "engine/base/Error.h"

// The mixer plays into a pipe, which is small: it waits there until the frame that its sound belongs to has come.

namespace {

constexpr int kRate = 44100;
constexpr int kSampleBytes = 2 * sizeof(float);
// At 8 bytes a sample this holds 512 samples, about 12 milliseconds.
constexpr int kPipeBytes = 4096;

}  // namespace

Ear::Ear(const std::string& file) : wav_(file, std::ios::binary) {
    if (!wav_) throw Error("Can't write " + file + ".");
    WriteHeader();
    pipeName_ = (std::filesystem::temp_directory_path() / ("larkhaven-ear-" + std::to_string(getpid()))).string();
    std::signal(SIGPIPE, SIG_IGN);  // the mixer goes on for a moment when nobody listens any more
    // Opened for reading and writing, because on Linux opening a pipe only for reading would wait
    // here for a writer.
    if (mkfifo(pipeName_.c_str(), 0600) != 0 || (pipe_ = open(pipeName_.c_str(), O_RDWR | O_CLOEXEC)) < 0)
        throw Error("Can't make the pipe " + pipeName_ + ".");
    fcntl(pipe_, F_SETPIPE_SZ, kPipeBytes);
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", pipeName_.c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "0", 1);
}

Ear::~Ear() {
    close(pipe_);
    std::error_code ignored;
    std::filesystem::remove(pipeName_, ignored);
    // The first header was written with a length of 0; now that the length is known, it is written
    // over.
    wav_.seekp(0);
    WriteHeader();
}

void Ear::Hear(double seconds) {
    double before = heard_;
    heard_ += seconds * kRate;
    // Takes the difference of the rounded totals, so that fractions don't add up to a drift: steps
    // of 4.41 samples give 4, 5 and 4, for totals of 4, 9 and 13.
    std::vector<char> sound(static_cast<size_t>(std::round(heard_) - std::round(before)) * kSampleBytes);
    for (size_t at = 0; at < sound.size();) {
        // A read may bring less than asked for, so it goes on until the time is filled.
        ssize_t count = read(pipe_, sound.data() + at, sound.size() - at);
        if (count <= 0) throw Error("The mixer has fallen silent.");
        at += static_cast<size_t>(count);
    }
    wav_.write(sound.data(), static_cast<std::streamsize>(sound.size()));
    bytes_ += static_cast<unsigned>(sound.size());
}

void Ear::WriteHeader() {
    // Writes the low bytes of the number, which relies on a little-endian machine, as WAV wants
    // that order.
    auto write = [&](uint32_t number, int bytes) { wav_.write(reinterpret_cast<const char*>(&number), bytes); };
    wav_ << "RIFF", write(bytes_ + 36, 4), wav_ << "WAVEfmt ", write(16, 4);
    write(3, 2), write(2, 2), write(kRate, 4), write(kRate * kSampleBytes, 4), write(kSampleBytes, 2), write(32, 2);
    wav_ << "data", write(bytes_, 4);
}
