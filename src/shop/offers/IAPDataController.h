#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Date.h"
#include "engine/base/Json.h"
#include "engine/scene/Event.h"
#include "foundation/saved/LocalSaveObject.h"
#include "foundation/types/BaseController.h"
#include "shop/catalogue/IAPData.h"
#include "shop/offers/SpecialOffersData.h"

class SpecialOffersPaidDialog;
struct StorePurchaseData;

// What the player has bought so far, as the backend remembers it, and what follows from that: the packs that the shop
// shows first, and special offers, one after the other, for those who have paid before.
class IAPDataController : public BaseController {
public:
    using Packs = std::vector<std::shared_ptr<StorePurchaseData>>;
    using Offer = SpecialOffersData::Offer;

    // How far the special offers have come. It is saved.
    struct ActiveSpOffer {
        Date dateStart = Date::Max();        // UTC, as the next one
        Date dateEnd = Date::Max();          // of the running offer, or of the last one
        std::optional<Offer> offer;          // it runs
        std::optional<Offer> previousOffer;  // it ran last, and the next one is still to come
        int group = -1;                      // none is chosen yet
        bool wellcomeShowed = false;         // the player has seen the dialog of the running offer
        bool groupIsDirty = false;           // something else was bought meanwhile: the group is chosen anew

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

    Event<> OnOfferChanged;  // whenever that has changed

    IAPDataController();

    void Init();  // when the game starts, and again with each configuration
    void ReadConfig();
    void SetSpecialOffers(std::shared_ptr<::SpecialOffersData> data);  // may be none
    void Update();                                                     // each frame
    void SyncIAPs();                                                   // asks the backend what was bought

    const ActiveSpOffer& ActiveSpecialOffer() const { return activeSpOffer_; }
    std::shared_ptr<const ::SpecialOffersData> SpecialOffersData() const { return specialOffers_; }  // may be none
    Date OfferEnd() const;  // of the running offer, UTC

    SpecialOffersPaidDialog* ShowSpecialOfferDialog();  // none when no offer runs
    void WellcomeShowed();                              // the player has seen it
    void WellcomeMissed();                              // the player was called away
    void ForceSetSpecialOffer(int offerIndex);          // for testers: counted over all groups

    // The shop's packs. The best ones are those that suit what the player has paid so far.
    Packs GetAllCommonPacks() const;
    Packs GetBestCommonPacks(bool hasSpecialOffer) const;  // one beside an offer, else two
    Packs GetAllDiamondsPacks() const;
    Packs GetBestDiamondsPacks() const;  // three

private:
    using Group = SpecialOffersData::Group;

    void Subscribe();
    void AddOffersToCatalogue() const;
    void RequestHistory();
    void OnIapsReceived(const std::string& player, const Json& reply);
    void OnIapsReceivedError(const std::string& error);
    void SyncLater();
    void OnPlayerChanged();
    void StoreOnPurchaseSucceedEvent(const std::string& productId);

    int GetSpecialOfferStartGroup() const;  // -1: none suits the player
    const Group* FindGroup(int id) const;
    Date LastPurchase() const;
    bool MendStart();  // these three answer whether anything has changed
    bool EndOffer();
    bool StartOffer(const Group& group);
    const Offer* NextOffer(const Group& group);
    void Save();

    std::optional<double> HighestPrice(const Packs& packs) const;  // of those that the player has bought

    std::vector<IAPData> purchases_;
    std::shared_ptr<::SpecialOffersData> specialOffers_;
    LocalSaveString savedOffer_;
    ActiveSpOffer activeSpOffer_;

    bool isInitialized_ = false;
    bool isDirty_ = true;  // the backend knows more, or may: no offer comes or goes
    bool processingSync_ = false;
    bool isReplyOutdated_ = false;  // something has changed since the running request was sent
    bool isAskedAgain_ = false;     // and another one is to follow
    int laterSync_ = 0;
};
