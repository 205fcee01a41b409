#pragma once

#include <vector>

#include "engine/scene/Component.h"

class NoPaidStartPackOfferItem;
class SpecialOfferItem;

// The shop's place for what is on offer: the starter pack, or the special offer for those who have paid. It hides when
// there is neither.
class SpecialOffers : public Component {
public:
    Ref<NoPaidStartPackOfferItem> starterPack;
    std::vector<Ref<SpecialOfferItem>> paidSpecialOffers;  // one for each look of a pack

    bool HasAnySpecial() const { return hasAnySpecial_; }

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void Show();
    bool ShowStarterPack() const;
    bool ShowSpecialOffer() const;

    bool hasAnySpecial_ = false;
};
