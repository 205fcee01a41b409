#pragma once

#include <memory>
#include <vector>

#include "shop/catalogue/SpecialOffer.h"
#include "views/BaseDialog.h"

class SpecialOfferDialogItem;
struct StorePurchaseData;

struct SpecialOfferData {
    std::shared_ptr<StorePurchaseData> storePurchaseData;
    SpecialOffer offer;
};

// The special offer that runs for a player who has paid before, see IAPDataController. It belongs to the map.
class SpecialOffersPaidDialog : public DataContextDialog<SpecialOfferData> {
public:
    Ref<Button> closeButton;
    std::vector<Ref<SpecialOfferDialogItem>> items;  // one for each look of a pack

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnFrame() override;
    void OnShowEnd() override;
    void OnBackButton() override { Close(); }
};
