#pragma once

#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/TimeSpan.h"
#include "foundation/types/Award.h"

// The numbers are stored.
enum class StarterPackType { StarterPack1 = 0, StarterPack2 = 1, StarterPack3 = 2 };

struct StarterPackData {
    int id = 0;  // the place in the sequence
    StarterPackType type = StarterPackType::StarterPack1;
    std::vector<Award> items;
    TimeSpan duration;
    std::string price;  // both are numbers
    std::string newPrice;
    int discount = 0;  // percent
    TimeSpan delay;    // before the next pack
};

// Packs for players who haven't paid yet, offered one after the other.
struct StarterPacksOffers {
    int availableFromLevel = 0;
    std::vector<StarterPackData> packs;
};

struct StarterPacksConfigData {
    StarterPacksConfigData() = default;
    explicit StarterPacksConfigData(const Json& table);

    StarterPacksOffers starterPacksOffers;
};
