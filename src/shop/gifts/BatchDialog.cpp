/*
 * Shows one gift and grants it in the same step: OnInitialize() fills the texts and then calls
 * Grant(), so closing the dialog gives nothing more. Label and award both take their number from
 * Count(), which keeps them equal. The award goes through RewardsManager, marked as still to be
 * animated.
 */
#include "shop/gifts/BatchDialog.h"

#include "analytics/GameEconomy.h"
#include "app/App.h"
#include "app/rewards/ItemIconSelector.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/UserData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/TextTranslator.h"
#include "shop/items/ItemHelper.h"
#include "shop/items/RewardsManager.h"

COMPONENT(BatchDialog, BaseView)
    .Needs("giftCount", &BatchDialog::giftCount)
    .Needs("giftName", &BatchDialog::giftName)
    .Needs("giftDescription", &BatchDialog::giftDescription)
    .Needs("boosterIcons", &BatchDialog::boosterIcons)
    .Needs("thanksButton", &BatchDialog::thanksButton);

void BatchDialog::OnWake() {
    AddController(*thanksButton, [this] { Close(); });
}

// Lives come all at once, whatever the gift counts.
int BatchDialog::Count() const {
    return contextData->itemType == ItemType::Lives ? App::Models().user->lives->MaxLives()
                                                    : contextData->count.Value();
}

void BatchDialog::OnInitialize() {
    const ItemTransaction& gift = *contextData;
    // Timed items are written as hours and minutes and get no "x"; three hammers become "x3".
    giftCount->text =
        ItemHelper::FormatItemCount(gift.itemType, Count(), ItemHelper::IsTimedItem(gift.itemType) ? "" : "x");
    giftName->originText = gift.specialName.empty() ? ItemHelper::GetNameTranslation(gift.itemType) : gift.specialName;
    giftName->Translate();
    // With no description given, the text object keeps the key it already has, and that one is
    // translated.
    if (!gift.description.empty()) giftDescription->originText = gift.description;
    giftDescription->Translate();
    boosterIcons->Initialize(gift.itemType);
    Grant();
}

void BatchDialog::Grant() const {
    const ItemTransaction& gift = *contextData;
    auto award = std::make_shared<Award>(Award{.type = gift.itemType, .count = Count()});
    award->source = gift.source.value_or("batch");
    // The claim comes first, because income is logged only for a gift that was really granted, and
    // not when logGot leaves the logging to another feature.
    if (App::RewardManager()->ClaimAward(award, true) && gift.logGot)
        GameEconomy::LogGot(award->type, award->count, StatisticLogLocations::FREE_BONUS);
}
