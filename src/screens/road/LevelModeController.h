#pragma once

#include <string>
#include <vector>

#include "foundation/types/BaseController.h"
#include "foundation/types/WorldType.h"

class LocationData;

// Tells the statistics of a level in one number where it was played, during which events, and how hard it was.
class LevelModeController : public BaseController {
public:
    void Init();
    void Reset();  // the player has begun anew

    WorldType World() const { return activeWorld_; }  // where the player is, by the last WorldScreen
    int LevelMode();
    int LastPlayedLevelDifficulty() const {
        return lastPlayedLevelDifficulty_;
    }  // 1, or 2 when it was hard; 0 for none
    // An event that tells of itself, by its code.
    void SetAdditionalEvent(int eventMode, bool active);

private:
    void OnScreenChanged();
    void OnLocationPlayStarted(const LocationData& data);
    std::string GetActiveEventsForLevelMode() const;

    int lastPlayedLevelDifficulty_ = 0;
    WorldType activeWorld_ = WorldType::main;
    std::vector<int> additinalEvents_;
};
