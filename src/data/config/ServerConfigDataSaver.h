#pragma once

#include <string>
#include <vector>

// What the game keeps of the configuration between two runs, and where it keeps files that came with it.
class ServerConfigDataSaver {
public:
    int levelsVersion = 0;  // of the level file that the map uses
    std::vector<std::string> promoGameNames;
    std::vector<std::string> promoGameIds;

    void Initialize();
    void Save() const;
    void ForgetLevels();  // the downloaded level file can't be used: it is to be fetched again

    static std::string CachesDir();
    // Empty for a name that would lead out of the folder.
    static std::string CachedFile(const std::string& name);
};
