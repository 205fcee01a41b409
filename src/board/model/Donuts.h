#pragma once

class LevelConfigData;

// What so many trays of a level hold, in the order of the board. Those that it doesn't have are full ones.
int CountDonuts(const LevelConfigData& level, int trays);
