#pragma once

#include <memory>
#include <string>

// Something that can be heard, loaded by path from an Ogg Vorbis or WAV file: "Sounds/Click" is decoded whole, beside
// the game; "Music/Harbour" is read while it plays. When music loops, it begins where it was last left.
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
