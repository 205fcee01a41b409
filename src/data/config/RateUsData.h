#pragma once

// When the player is asked to rate the game.
struct RateUsData {
    static constexpr const char* kCacheKey = "Models.RateUsData";

    bool enabled = false;
    int startLevel = 25;
    int repeatLevel = 20;  // levels from one question to the next; below 1: asked once

    static void Fields(auto& field, auto& data) {
        field("Enabled", data.enabled);
        field("StartLevel", data.startLevel);
        field("RepeatLevel", data.repeatLevel);
    }
};
