#include "data/ServerConfigGameData.h"

#include <algorithm>

#include "app/AppPart.h"
#include "engine/base/Random.h"

APP_PART(ServerConfigGameData);

int ServerConfigGameData::DefaultBoosterCount(BoosterType type) const {
    const int* count = defaultBoostersCount_.Find(type);
    return count ? *count : 0;
}

std::string ServerConfigGameData::GetRandomGameName() const {
    std::vector<std::string> names;
    for (const PromotedGame& game : promotedGames)
        if (game.interstitial) names.push_back(game.name);
    return names.empty() ? "" : names[static_cast<size_t>(Random::Range(0, static_cast<int>(names.size())))];
}

PicturePtr ServerConfigGameData::GetPromoImage(const std::string& gameName) const {
    auto game = std::ranges::find(promotedGames, gameName, &PromotedGame::name);
    return game == promotedGames.end() ? nullptr : game->promoImage;
}

PicturePtr ServerConfigGameData::GetPromoInterstitial(const std::string& gameName) const {
    auto game = std::ranges::find(promotedGames, gameName, &PromotedGame::name);
    return game == promotedGames.end() ? nullptr : game->interstitial;
}
