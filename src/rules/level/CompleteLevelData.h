#pragma once

#include <memory>
#include <vector>

class LocationData;
struct BoosterUsedData;

// How a played level ended. Made once, and never changed afterwards.
struct CompleteLevelData {
    int diamonds = 0;  // won
    int score = 0;
    int movesSpent = 0;
    int movesLeft = 0;                                                 // when the goals were met, or the level was lost
    std::shared_ptr<const std::vector<BoosterUsedData>> usedBoosters;  // the level's own list, in the order of use
    bool win = false;
    bool isManualQuit = false;   // the player left
    bool isNoMoreMoves = false;  // no match could be made any more
    std::shared_ptr<LocationData> location;
    int continues = 0;  // offers to go on without moves
};
