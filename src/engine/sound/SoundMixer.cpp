/*
 * Reads a tree of sound groups and named sets of volumes from XML, and keeps a clock that stands
 * still while sound is paused. Parse flattens the tree into groups_, parents before their
 * children, and gives each snapshot one volume per group in the same order, which SwitchTo relies
 * on. The pause is one for the whole program, not one per mixer.
 */
#include "engine/sound/SoundMixer.h"

#include <algorithm>
#include <pugixml.hpp>

#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"
#include "engine/sound/SoundOutput.h"
#include "engine/sound/SoundSource.h"

namespace {

struct MixerPause {
    bool paused = false;
    double since = 0;
    double total = 0;  // of all earlier pauses
};
MixerPause mixerPause;

// Unpausing comes first, since it also tells SoundOutput; clearing the state alone would leave the
// output paused.
const bool kMixerReset = FrameLoop::OnReset([] {
    SoundMixer::SetPaused(false);
    mixerPause = {};
});

void ReadSoundGroups(const pugi::xml_node& node, const std::shared_ptr<SoundGroup>& parent,
                     std::vector<std::shared_ptr<SoundGroup>>& groups) {
    for (const pugi::xml_node& child : node.children("Group")) {
        std::string name = child.attribute("name").as_string();
        // A group "Steps" inside "Effects" gets the path "Effects/Steps", by which Find and the
        // snapshots look it up.
        auto group = std::make_shared<SoundGroup>(parent ? parent->Path() + "/" + name : name, parent);
        group->SetVolume(child.attribute("volume").as_float(1));
        groups.push_back(group);
        ReadSoundGroups(child, group, groups);
    }
}

}  // namespace

void SoundGroup::SetVolume(float volume) {
    volume_ = std::clamp(volume, 0.f, 1.f);
    SoundSource::UpdateAll();
}

std::shared_ptr<SoundGroup> SoundMixer::Find(std::string_view path) const {
    auto found = std::ranges::find(groups_, path, &SoundGroup::Path);
    return found == groups_.end() ? nullptr : *found;
}

bool SoundMixer::SwitchTo(std::string_view name) {
    auto snapshot = std::ranges::find(snapshots_, name, &Snapshot::name);
    if (snapshot == snapshots_.end()) {
        Log::Error("The mixer has no snapshot \"{}\".", name);
        return false;
    }
    // Snapshot values are clamped here by SetVolume, not when they are read: a 1.5 in the file
    // arrives as 1.
    for (size_t i = 0; i < groups_.size(); ++i) groups_[i]->SetVolume(snapshot->volumes[i]);
    return true;
}

void SoundMixer::SetPaused(bool paused) {
    // A second pause in a row must not move `since`, or the time between the two would count as
    // played.
    if (paused == mixerPause.paused) return;
    if (paused)
        mixerPause.since = Clock::RealTime();
    else
        mixerPause.total += Clock::RealTime() - mixerPause.since;
    mixerPause.paused = paused;
    SoundOutput::SetPaused(paused);
}

// Paused at 10 s and resumed at 14, `total` is 4, so at 20 s this gives 16; during the pause it
// stays at 10.
double SoundMixer::Time() { return (mixerPause.paused ? mixerPause.since : Clock::RealTime()) - mixerPause.total; }

std::shared_ptr<SoundMixer> SoundMixer::LoadAsset(const std::string& path) {
    auto xml = Resources::ReadFile(path + ".xml");
    return xml ? Parse(path + ".xml", *xml) : nullptr;
}

std::shared_ptr<SoundMixer> SoundMixer::Parse(const std::string& file, const std::string& xml) {
    pugi::xml_document document;
    auto result = document.load_string(xml.c_str());
    pugi::xml_node root = document.child("Mixer");
    if (!result || !root) {
        Log::Error("{}: no mixer: {}", file, result ? "its element is missing" : result.description());
        return nullptr;
    }
    auto mixer = std::make_shared<SoundMixer>();
    ReadSoundGroups(root, nullptr, mixer->groups_);
    for (const pugi::xml_node& node : root.children("Snapshot")) {
        Snapshot snapshot{node.attribute("name").as_string(), {}};
        // Groups that a snapshot doesn't name get the volume from their own element, so switching
        // to it sets them back to that.
        for (const auto& group : mixer->groups_) snapshot.volumes.push_back(group->Volume());
        for (const pugi::xml_node& volume : node.children("Volume")) {
            std::string path = volume.attribute("group").as_string();
            auto group = std::ranges::find(mixer->groups_, path, &SoundGroup::Path);
            if (group == mixer->groups_.end())
                Log::Error("{}: snapshot \"{}\" names the group \"{}\", which isn't there.", file, snapshot.name, path);
            else
                snapshot.volumes[static_cast<size_t>(group - mixer->groups_.begin())] =
                    volume.attribute("value").as_float(1);
        }
        mixer->snapshots_.push_back(std::move(snapshot));
    }
    return mixer;
}
