#pragma once

#include <string>

// A part of the player's road: a place on the map, and the levels that are played there.
struct EpisodeData {
    int id = 0;        // 1, 2, 3 ... in their order
    std::string name;  // its key
    int firstLevel = 0;
    int lastLevel = 0;
    bool isLoadFromBundle = false;
    std::string bundleName;
    std::string mainBackgroundName;

    std::string BackgroundAddress() const { return "Episodes/" + mainBackgroundName; }
    // What stands and moves there: "Harbour" for "Episode_Harbour".
    std::string Place() const { return name.substr(name.find('_') + 1); }
    std::string PreviewAddress() const { return "Episodes/Previews/Episode" + std::to_string(id); }
    bool Has(int level) const { return firstLevel <= level && level <= lastLevel; }

    static void Fields(auto& field, auto& episode) {
        field("Id", episode.id);
        field("Name", episode.name);
        field("FirstLevel", episode.firstLevel);
        field("LastLevel", episode.lastLevel);
        field("IsLoadFromBundle", episode.isLoadFromBundle);
        field("BundleName", episode.bundleName);
        field("MainBackgroundName", episode.mainBackgroundName);
    }
};
