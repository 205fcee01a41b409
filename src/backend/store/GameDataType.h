#pragma once

// The records that the game keeps in files of their own.
enum class GameDataType {
    GameEventsData,
    LeaderBoardData,
    EpisodesData,
    StarChestsData,
    ParseCacheData,
    StarterPacksData,
    GoldenPotData,
    FileStorageData,
    ForceTransactionsStorageData,
    IAPData,
    SpOffers,
    Decoration,
    DecorationChristmas,
    WinStreak,
};
