#pragma once

#include <string>

#include "foundation/types/BaseController.h"

// Advertisements, as what surrounds them sees them. So far nobody shows any.
class AdsController : public BaseController {
public:
    bool isShowingFullscreenAd = false;

    // Both for one of our other games.
    virtual void ShowPromoInterstitial(const std::string& definedGameName) = 0;  // over everything else
    virtual void OpenFSPromo(const std::string& gameName) = 0;                   // its page in the store
};
