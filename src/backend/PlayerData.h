#pragma once

// A player's progress, as the backend keeps it.
struct PlayerData {
    int maxDoneLevel = 0;
    int diamonds = 0;
    int realDiamonds = 0;  // paid for

    int TotalDiamondCount() const { return diamonds + realDiamonds; }
};
