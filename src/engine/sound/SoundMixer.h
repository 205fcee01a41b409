#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// A part of the mixer with a volume of its own, from 0 to 1, which also rules the groups below it.
class SoundGroup {
public:
    SoundGroup(std::string path, std::shared_ptr<const SoundGroup> parent)
        : path_(std::move(path)), parent_(std::move(parent)) {}

    const std::string& Path() const { return path_; }  // "Master/SoundFX"
    float Volume() const { return volume_; }
    void SetVolume(float volume);
    float Loudness() const { return parent_ ? volume_ * parent_->Loudness() : volume_; }

private:
    std::string path_;
    std::shared_ptr<const SoundGroup> parent_;
    float volume_ = 1;
};

// Groups of sounds, and the sets of volumes that they can be switched to, from an XML file under assets/:
//
//     <Mixer>
//         <Group name="Master">
//             <Group name="Music"/>
//             <Group name="SoundFX" volume="0.8"/>
//         </Group>
//         <Snapshot name="MusicOff">
//             <Volume group="Master/Music" value="0"/>
//         </Snapshot>
//     </Mixer>
class SoundMixer {
public:
    const std::vector<std::shared_ptr<SoundGroup>>& Groups() const { return groups_; }  // parents first
    std::shared_ptr<SoundGroup> Find(std::string_view path) const;

    // Sets all volumes at once; groups that the snapshot doesn't name get back the one that they began with.
    bool SwitchTo(std::string_view snapshot);

    // Everything that is heard, of all mixers. Meanwhile no sound ends.
    static void SetPaused(bool paused);
    static double Time();  // in which sounds play: real time without pauses

    static std::shared_ptr<SoundMixer> LoadAsset(const std::string& path);
    static std::shared_ptr<SoundMixer> Parse(const std::string& file, const std::string& xml);

private:
    struct Snapshot {
        std::string name;
        std::vector<float> volumes;  // of all groups
    };
    std::vector<std::shared_ptr<SoundGroup>> groups_;
    std::vector<Snapshot> snapshots_;
};
