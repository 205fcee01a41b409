#pragma once

// The newest game in the store.
struct UpdateGameData {
    bool forceUpdate = false;  // the player can't go on without it
    int version = 0;
};
