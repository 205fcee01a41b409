#pragma once

// What the game gives, sells and shows. The numbers are stored and sent.
enum class ItemType {
    Diamonds = 0,
    HummerBooster = 1,
    BombBooster = 2,
    ColorBooster = 3,
    CrossBombBooster = 4,
    FlyPlusLinePrelevelBooster = 5,
    AreaPlusLinePrelevelBooster = 6,
    ColorPrelevelBooster = 7,
    Stars = 8,
    Lives = 9,
    LivesUnlimited = 11,  // counted in minutes, as the other unlimited ones
    Ads = 12,
    IceSculptureGift1 = 31,
    IceSculptureGift2 = 32,
    IceSculptureGift3 = 33,
    SwapBooster = 40,
    DecoLives = 41,
    DecoMoves = 42,
    DecoBoosters = 43,
    LevelUpGift = 51,
    HorizontalBombBooster = 52,
    VerticalBombBooster = 53,
    EnergyUnlimited = 60,
    KitchenEvent = 61,
    KitchenLifeUnlimited = 62,
};
