#pragma once

#include <string>
#include <vector>

#include "engine/base/Date.h"
#include "engine/base/OrderedMap.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Ref.h"

struct PromotedGame {
    std::string name;
    std::string id;           // in the application store
    PicturePtr promoImage;    // both come when they are read or fetched
    PicturePtr interstitial;  // fills the screen
};

// Other games of ours, for which this one has places.
class PromotedGames : public Referable {
public:
    std::vector<PromotedGame> games;

    // The ids stand in the order of the names. Pictures that are missing or old are fetched from the address.
    void Set(const std::vector<std::string>& names, const std::vector<std::string>& ids, const std::string& url);

    bool CanShowPromoInterstitial() const { return !games.empty(); }
    std::string GetRandomGameName() const;  // of one that can fill the screen; empty when there is none
    PicturePtr GetPromoImage(const std::string& gameName) const;
    PicturePtr GetPromoInterstitial(const std::string& gameName) const;
    void OpenPromoURL(const std::string& gameName) const;  // its page in the application store

private:
    void Prepare(const std::string& gameName, PicturePtr PromotedGame::* picture, const std::string& url);
    bool IsAskedToday(const std::string& url);

    OrderedMap<std::string, Date> asked_;  // pictures, by their address
};
