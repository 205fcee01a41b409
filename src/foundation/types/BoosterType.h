#pragma once

// The boosters that a player owns and uses. The numbers are stored.
enum class BoosterType {
    HummerBooster = 1,
    BombBooster = 2,
    ColorBooster = 3,
    HorizontalBomb = 4,
    FlyPlusLinePrelevelBooster = 5,
    AreaPlusLinePrelevelBooster = 6,
    ColorPrelevelBooster = 7,
    VerticalBomb = 9,
    CrossBombBooster = 10,
    SwapBooster = 11,
};
