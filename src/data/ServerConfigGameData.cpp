#include "data/ServerConfigGameData.h"

int ServerConfigGameData::DefaultBoosterCount(BoosterType type) const {
    const int* count = defaultBoostersCount_.Find(type);
    return count ? *count : 0;
}
