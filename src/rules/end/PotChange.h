#pragma once

// How full the golden pot was before the level.
enum class PotState { Default = 0, NotEnough = 1, MinValueCollected = 2, Full = 3 };

// What a won level has put into the golden pot.
struct PotChange {
    int addedAmount = 0;
    int nowAmount = 0;
    PotState stateBefore = PotState::Default;
};
