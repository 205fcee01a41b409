#pragma once

#include <memory>
#include <string>

// Something that can be heard, loaded by path: "Sounds/Click" is a WAV file, decoded when it is first heard;
// "Music/Harbour" an Ogg Vorbis file, read while it plays. When such a one loops, it begins where it was last left.
class Sound {
public:
    const std::string& Path() const { return path_; }
    float Length() const { return length_; }  // in seconds

    static std::shared_ptr<Sound> LoadAsset(const std::string& path);

private:
    std::string path_;
    std::string file_;
    float length_ = 0;
    bool streamed_ = false;
    mutable std::shared_ptr<void> decoded_;
    friend class SoundOutput;
};

using SoundPtr = std::shared_ptr<const Sound>;
