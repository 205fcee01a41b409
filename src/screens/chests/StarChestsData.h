#pragma once

#include <string>
#include <vector>

#include "foundation/types/Award.h"

// The chest of an episode. Each won level brings it a star.
struct StarChestsData {
    int id = 0;
    int episodeId = 0;
    std::string name;
    int starsGoal = 0;
    std::vector<Award> awards;
    bool unlocked = false;      // its awards were granted, or it lies behind the player
    int middleGiftOnLevel = 0;  // a gift on the way, due with that level
    std::vector<Award> middleGiftAwards;
    bool middleGiftGot = false;

    static void Fields(auto& field, auto& chest) {
        field("Id", chest.id);
        field("EpisodeId", chest.episodeId);
        field("Name", chest.name);
        field("StarsGoal", chest.starsGoal);
        field("Awards", chest.awards);
        field("Unlocked", chest.unlocked);
        field("MiddleGiftOnLevel", chest.middleGiftOnLevel);
        field("MiddleGiftAwards", chest.middleGiftAwards);
        field("MiddleGiftGot", chest.middleGiftGot);
    }
};

struct CachedStarChestsData {
    std::vector<StarChestsData> starChests;

    static void Fields(auto& field, auto& data) { field("StarChests", data.starChests); }
};
