#pragma once

#include <memory>
#include <optional>

#include "data/config/StarterPacksConfigData.h"
#include "engine/scene/Event.h"
#include "foundation/types/BaseController.h"

class StarterPackDialog;
struct StorePurchaseData;

// Packs for players who have never paid, offered one after the other: each for some time from the moment when the
// player first sees it, then a pause, then the next.
class StarterPacksController : public BaseController {
public:
    Event<> StartedPackChangedStateEvent;  // another pack is offered now

    void Init();   // those of the last configuration, until the next one comes
    void Begin();  // the time is known: packs may come and go
    void ReadConfig();
    void Initialize(::StarterPacksOffers offers);

    const std::optional<::StarterPacksOffers>& StarterPacksOffers() const { return offers_; }

    const StarterPackData* HasStarterPackOfferToShow() const;   // that is to pop up now; once in each run
    std::optional<StarterPackData> TryGetCurrentOffer() const;  // what runs; for looking

    // Opens nothing, and answers none, when the pack's time is over; on the map also while there is an awesome deal.
    StarterPackDialog* ShowStarterPack(const StarterPackData& pack, bool popupOnLevelsMap);

    TimeSpan GetExpireTime(const StarterPackData& pack) const;  // until the end of what runs
    Date GetExpireDate(const StarterPackData& pack) const;      // by the server's clock, local time

    std::shared_ptr<StorePurchaseData> GetPurchaseDataFromPack(const StarterPackData& pack) const;  // may be none

private:
    void UpdateStarterPacksStoreData() const;
    bool IsForThisPlayer() const;
    bool IsSold(const StarterPackData* pack) const { return pack && GetPurchaseDataFromPack(*pack); }
    const StarterPackData* Chosen() const;  // what runs, or ran last; may be none
    const StarterPackData* Next(const StarterPackData* chosen) const;

    std::optional<::StarterPacksOffers> offers_;
    bool isRunning_ = false;
    bool needShowStarterPack_ = true;
};
