#include "engine/sound/Sound.h"

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string_view>

#include "engine/base/Log.h"
#include "engine/scene/Resources.h"

// The length is read from the files themselves, so that it is known without a sound card and without decoding.

namespace {

uint64_t ReadLittleEndian(std::string_view bytes, size_t at, size_t count) {
    uint64_t number = 0;
    for (size_t i = count; i-- > 0;) number = number << 8 | static_cast<uint8_t>(bytes[at + i]);
    return number;
}

std::optional<float> WavLength(std::string_view file) {
    if (!file.starts_with("RIFF") || file.substr(8, 4) != "WAVE") return {};
    uint64_t bytesPerSecond = 0;
    for (size_t at = 12; at + 8 <= file.size();) {
        std::string_view name = file.substr(at, 4);
        uint64_t size = std::min<uint64_t>(ReadLittleEndian(file, at + 4, 4), file.size() - at - 8);
        if (name == "fmt " && size >= 12) bytesPerSecond = ReadLittleEndian(file, at + 16, 4);
        if (name == "data" && bytesPerSecond > 0) return static_cast<float>(size) / static_cast<float>(bytesPerSecond);
        at += 8 + size + size % 2;
    }
    return {};
}

// The last page knows how many samples there are by its end.
std::optional<float> OggLength(std::string_view file) {
    size_t header = file.find("\x01vorbis");
    size_t lastPage = file.rfind("OggS");
    if (header == std::string_view::npos || header + 16 > file.size() || lastPage + 14 > file.size()) return {};
    uint64_t samplesPerSecond = ReadLittleEndian(file, header + 12, 4);
    if (samplesPerSecond == 0) return {};
    return static_cast<float>(static_cast<double>(ReadLittleEndian(file, lastPage + 6, 8)) /
                              static_cast<double>(samplesPerSecond));
}

}  // namespace

std::shared_ptr<Sound> Sound::LoadAsset(const std::string& path) {
    for (bool streamed : {false, true}) {
        std::string name = path + (streamed ? ".ogg" : ".wav");
        auto content = Resources::ReadFile(name);
        if (!content) continue;
        auto length = streamed ? OggLength(*content) : WavLength(*content);
        if (!length) {
            Log::Error("{} can't be read as a sound.", name);
            return nullptr;
        }
        auto sound = std::make_shared<Sound>();
        sound->path_ = path;
        sound->file_ = *Resources::FilePath(name);
        sound->length_ = *length;
        sound->streamed_ = streamed;
        return sound;
    }
    return nullptr;
}
