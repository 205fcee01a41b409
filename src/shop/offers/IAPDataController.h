#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Date.h"
#include "engine/scene/Event.h"
#include "foundation/types/BaseController.h"
#include "shop/offers/SpecialOffersData.h"

class BaseDialog;
struct StorePurchaseData;

// What the player has bought so far, as the backend remembers it, and what follows from that: the packs that the shop
// shows first, and special offers, one after the other, for those who have paid before.
class IAPDataController : public BaseController {
public:
    using Packs = std::vector<std::shared_ptr<StorePurchaseData>>;

    // Where the special offers have got to. It is saved.
    struct ActiveSpOffer {
        Date dateStart = Date::Max();                           // UTC, as the next one
        Date dateEnd = Date::Max();                             // of the running offer, or of the last one
        std::optional<SpecialOffersData::Offer> offer;          // it runs
        std::optional<SpecialOffersData::Offer> previousOffer;  // it ran last, and the next one is still to come
        int group = -1;                                         // none chosen yet
        bool wellcomeShowed = false;                            // the player has seen the dialog of the running offer
        bool groupIsDirty = false;  // something else was bought meanwhile: the group is chosen anew

        void Clear();

        static void Fields(auto& field, auto& state) {
            field("dateStart", state.dateStart);
            field("dateEnd", state.dateEnd);
            field("offer", state.offer);
            field("previousOffer", state.previousOffer);
            field("group", state.group);
            field("wellcomeShowed", state.wellcomeShowed);
            field("groupIsDirty", state.groupIsDirty);
        }
    };

    Event<> OnOfferChanged;  // whenever the state below does

    const ActiveSpOffer& ActiveSpecialOffer() const { return activeSpOffer_; }
    std::shared_ptr<const ::SpecialOffersData> SpecialOffersData() const { return specialOffers_; }  // may be none
    Date OfferEnd() const;  // of the running offer, UTC

    BaseDialog* ShowSpecialOfferDialog();       // none when no offer runs
    void ForceSetSpecialOffer(int offerIndex);  // for testers: counted over all groups

    // The shop's packs. The best ones are those that suit what the player has paid so far.
    Packs GetAllCommonPacks() const;
    Packs GetBestCommonPacks(bool hasSpecialOffer) const;  // one beside an offer, else two
    Packs GetAllDiamondsPacks() const;
    Packs GetBestDiamondsPacks() const;  // three

private:
    ActiveSpOffer activeSpOffer_;
    std::shared_ptr<const ::SpecialOffersData> specialOffers_;
};
