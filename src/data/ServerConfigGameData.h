#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/draw/Picture.h"
#include "foundation/types/BoosterType.h"

// Another game of ours, for which this one has a place.
struct PromotedGame {
    std::string name;
    PicturePtr promoImage;
    PicturePtr interstitial;  // fills the screen
};

// What the server can change about the game's content. So far the built-in values.
class ServerConfigGameData {
public:
    int DefaultBoosterCount(BoosterType type) const;  // what a new player has

    std::vector<PromotedGame> promotedGames;
    std::string GetRandomGameName() const;  // of one that can fill the screen; empty when there is none
    PicturePtr GetPromoImage(const std::string& gameName) const;
    PicturePtr GetPromoInterstitial(const std::string& gameName) const;

private:
    OrderedMap<BoosterType, int> defaultBoostersCount_ = {
        {BoosterType::HummerBooster, 3},
        {BoosterType::CrossBombBooster, 3},
        {BoosterType::SwapBooster, 3},
        {BoosterType::HorizontalBomb, 3},
        {BoosterType::VerticalBomb, 3},
        {BoosterType::AreaPlusLinePrelevelBooster, 3},
        {BoosterType::FlyPlusLinePrelevelBooster, 3},
        {BoosterType::ColorPrelevelBooster, 3},
    };
};
