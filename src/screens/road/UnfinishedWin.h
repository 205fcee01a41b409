#pragma once

class LocationData;

// From the moment its goals are met a level is won, though its result comes only when the last bombs are gone. Should
// the game be killed before that, the win is taken up when it starts again.
class UnfinishedWin {
public:
    static void Remember(const LocationData& level, int score);
    static void Forget();  // the level has ended by itself
    static void TakeUp();
};
