#pragma once

// What the home screen and the map show by themselves, one after the other, whenever it is due: news of the device, the
// game and the player's account.
class DueDialogs {
public:
    static void Init();  // once, when the game starts
};
