#pragma once

#include <memory>

#include "foundation/types/ItemType.h"
#include "foundation/types/StatisticLogLocations.h"
#include "shop/catalogue/StorePurchaseType.h"
#include "views/BaseDialog.h"

class Label;
struct StorePurchaseData;

// A time without limit that a dialog of lives sells for money. Once it is bought, the dialog closes.
class PackPurchase {
public:
    PackPurchase(BaseDialog& dialog, StorePurchaseType type, ItemType item)
        : dialog_(dialog), type_(type), item_(item) {}

    bool IsOffered() const { return Pack() != nullptr; }
    void Show(Label& price, Label& time) const;
    void Start(StatisticLogLocations location);

private:
    std::shared_ptr<StorePurchaseData> Pack() const;

    BaseDialog& dialog_;
    const StorePurchaseType type_;
    const ItemType item_;
    Subscriptions bought_;
};
