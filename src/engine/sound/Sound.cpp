/*
 * Finds the file behind a sound's path, works out its length from a few bytes and hands the
 * filled-in Sound to SoundOutput. LoadAsset picks the format by extension and calls OggLength or
 * WavLength, which fetch raw bytes with ReadPart and turn them into numbers with ReadLittleEndian.
 * Both give nothing for a file they can't make sense of, and LoadAsset then logs it and returns
 * null.
 */
#include "engine/sound/Sound.h"

#include <algorithm>
#include <cstdint>
#include <fstream>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Log.h"
#include "engine/scene/Resources.h"
#include "engine/sound/SoundOutput.h"

// The length is read from the ends of the files, so that it is known without a sound card and without decoding. Music
// has millions of bytes, and all sounds are looked at when the game starts.

namespace {

constexpr const char* kMusic = "Music/";
constexpr int64_t kLongestOggPage = 65307;

// The result is shorter than `count` where the file ends, so callers check its size. Such a short
// read leaves the stream failed, and without clear() the next read would give nothing.
std::string ReadPart(std::istream& file, int64_t at, int64_t count) {
    std::string bytes(static_cast<size_t>(count), '\0');
    file.clear();
    file.seekg(at).read(bytes.data(), count);
    bytes.resize(static_cast<size_t>(file.gcount()));
    return bytes;
}

int64_t ReadLittleEndian(std::string_view bytes, size_t at, size_t count) {
    uint64_t number = 0;
    for (size_t i = count; i-- > 0;) number = number << 8 | static_cast<uint8_t>(bytes[at + i]);
    return static_cast<int64_t>(number);
}

std::optional<float> WavLength(std::istream& file, int64_t fileSize) {
    std::string start = ReadPart(file, 0, 12);
    if (!start.starts_with("RIFF") || !start.ends_with("WAVE")) return {};
    int64_t bytesPerSecond = 0;
    for (int64_t at = 12; at + 8 <= fileSize;) {
        std::string chunk = ReadPart(file, at, 20);
        if (chunk.size() < 8) return {};
        // A size that claims more than the file holds is cut to what is left, so that the length
        // counts only bytes that are there.
        int64_t size = std::min(ReadLittleEndian(chunk, 4, 4), fileSize - at - 8);
        if (chunk.starts_with("fmt ") && size >= 12) bytesPerSecond = ReadLittleEndian(chunk, 16, 4);
        if (chunk.starts_with("data") && bytesPerSecond > 0)
            return static_cast<float>(size) / static_cast<float>(bytesPerSecond);
        // Chunks are padded to even sizes: one of 5 bytes at 12 puts the next at 26.
        at += 8 + size + size % 2;
    }
    return {};
}

// The last page knows how many samples there are by its end.
std::optional<float> OggLength(std::istream& file, int64_t fileSize) {
    std::string start = ReadPart(file, 0, 64);
    std::string end = ReadPart(file, std::max<int64_t>(0, fileSize - kLongestOggPage), kLongestOggPage);
    size_t header = start.find("\x01vorbis");
    size_t lastPage = end.rfind("OggS");
    if (header == std::string::npos || header + 16 > start.size()) return {};
    if (lastPage == std::string::npos || lastPage + 14 > end.size()) return {};
    // With a rate of 44100 here and 441000 samples in the last page, the length is 10 s.
    int64_t samplesPerSecond = ReadLittleEndian(start, header + 12, 4);
    if (samplesPerSecond == 0) return {};
    return static_cast<float>(static_cast<double>(ReadLittleEndian(end, lastPage + 6, 8)) /
                              static_cast<double>(samplesPerSecond));
}

}  // namespace

std::shared_ptr<Sound> Sound::LoadAsset(const std::string& path) {
    // Ogg wins when both files exist, and a broken one gives null without a try at the WAV.
    for (bool isOgg : {true, false}) {
        std::string name = path + (isOgg ? ".ogg" : ".wav");
        auto place = Resources::FilePath(name);
        if (!place) continue;
        std::ifstream file(*place, std::ios::binary | std::ios::ate);
        int64_t size = file.tellg();
        auto length = isOgg ? OggLength(file, size) : WavLength(file, size);
        if (!length) {
            Log::Error("{} can't be read as a sound.", name);
            return nullptr;
        }
        auto sound = std::make_shared<Sound>();
        sound->path_ = path;
        sound->file_ = *place;
        sound->length_ = *length;
        sound->streamed_ = path.starts_with(kMusic);
        SoundOutput::DecodeAhead(sound);
        return sound;
    }
    return nullptr;
}
