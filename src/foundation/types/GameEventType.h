#pragma once

// Events that the server starts and ends. The numbers are stored.
enum class GameEventType {
    Undefined = 0,
    LevelUp = 1,
    StorySale = 2,
    IceSculpture = 4,
    XmasLight = 5,
};
