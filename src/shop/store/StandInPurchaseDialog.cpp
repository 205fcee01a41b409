/*
 * Shows what is bought and for how much, and tells the caller once how it ended. Both buttons, the
 * back button and the timer end in Close, which reports isBought_. A dialog that is hidden without
 * Close is reported as not bought.
 */
#include "shop/store/StandInPurchaseDialog.h"

#include <utility>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "views/transitions/AlphaTransition.h"

COMPONENT(StandInPurchaseDialog, BaseDialog)
    .Needs("whatText", &StandInPurchaseDialog::whatText)
    .Needs("priceText", &StandInPurchaseDialog::priceText)
    .Needs("buyButton", &StandInPurchaseDialog::buyButton)
    .Needs("cancelButton", &StandInPurchaseDialog::cancelButton);

namespace {

constexpr float kSecondsUntilLeft = 0.5f;

}  // namespace

void StandInPurchaseDialog::OnWake() {
    AddController(*buyButton, [this] { Buy(); });
    AddController(*cancelButton, [this] { Close(); });
}

void StandInPurchaseDialog::OnInitialize() {
    whatText->text = contextData.what;
    priceText->text = contextData.price;
}

void StandInPurchaseDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    // The wait starts only now, so the time of the opening isn't part of it.
    if (contextData.isLeft) Start(LeaveSoon());
}

Routine StandInPurchaseDialog::LeaveSoon() {
    co_yield RealSeconds{kSecondsUntilLeft};
    Close();
}

void StandInPurchaseDialog::Buy() {
    if (IsClosing()) return;
    isBought_ = true;
    Close();
}

// Paid is paid from the tap on, also when the game is killed while this fades.
void StandInPurchaseDialog::Close() {
    if (IsClosing()) return;
    DataContextDialog::Close<AlphaTransition>();
    // The function is taken out before it is called, so OnHideEnd finds nothing left to call and
    // can't report a second time.
    if (auto closed = std::exchange(contextData.closed, nullptr)) closed(isBought_);
}

void StandInPurchaseDialog::OnHideEnd() {
    if (auto closed = std::exchange(contextData.closed, nullptr)) closed(false);  // closed by force
    DataContextDialog::OnHideEnd();
}
