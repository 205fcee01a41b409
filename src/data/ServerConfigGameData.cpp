#include "data/ServerConfigGameData.h"

#include "app/AppPart.h"

APP_PART(ServerConfigGameData);

int ServerConfigGameData::DefaultBoosterCount(BoosterType type) const {
    const int* count = defaultBoostersCount_.Find(type);
    return count ? *count : 0;
}
