/*
 * Wires and fills three dialogs about hats: one offers more when none is left, one shows how many
 * remain, one shows how long they are unlimited. Buttons are bound in OnWake, and OnInitialize
 * fills in what depends on contextData. The buying dialog never touches the lives itself: it runs
 * BuyLifeAction or OnVideoRewarded, which the opener must set before a button can be clicked. The
 * time left is pushed in from outside through UpdateTimer.
 */
#include "events/kitchen/KitchenLifeDialogs.h"

#include "ads/RewardedVideo.h"
#include "analytics/GameEconomy.h"
#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "events/kitchen/KitchenSettings.h"
#include "foundation/utils/TextUtils.h"

COMPONENT(KitchenLifeBuyDialog, BaseDialog)
    .Needs("textCount", &KitchenLifeBuyDialog::textCount)
    .Needs("textTimer", &KitchenLifeBuyDialog::textTimer)
    .Needs("btnPurchase", &KitchenLifeBuyDialog::btnPurchase)
    .Needs("textPrice", &KitchenLifeBuyDialog::textPrice)
    .Needs("btnPurchaseIAP", &KitchenLifeBuyDialog::btnPurchaseIAP)
    .Needs("textPriceIAP", &KitchenLifeBuyDialog::textPriceIAP)
    .Needs("textIapRefill", &KitchenLifeBuyDialog::textIapRefill)
    .Needs("btnRewardedAd", &KitchenLifeBuyDialog::btnRewardedAd)
    .Needs("textRewardedAdCount", &KitchenLifeBuyDialog::textRewardedAdCount)
    .Needs("btnClose", &KitchenLifeBuyDialog::btnClose);
COMPONENT(KitchenLifeInfoDialog, BaseDialog)
    .Needs("lifeImages", &KitchenLifeInfoDialog::lifeImages)
    .Needs("closeButton", &KitchenLifeInfoDialog::closeButton)
    .Needs("okButton", &KitchenLifeInfoDialog::okButton);
COMPONENT(KitchenUnlimitedLifeDialog, BaseDialog)
    .Needs("timer", &KitchenUnlimitedLifeDialog::timer)
    .Needs("closeButton", &KitchenUnlimitedLifeDialog::closeButton)
    .Needs("okButton", &KitchenUnlimitedLifeDialog::okButton);

void KitchenLifeBuyDialog::OnWake() {
    AddController(*btnPurchase, [this] { OnButtonPurchase(); });
    AddController(*btnPurchaseIAP, [this] { pack_.Start(StatisticLogLocations::DIALOG_LIVES); });
    AddController(*btnRewardedAd, [this] { OnRewardedVideoClick(); });
    AddController(*btnClose, [this] { Close(); });
}

void KitchenLifeBuyDialog::OnInitialize() {
    // contextData is the size of a refill, not the hats in hand: ScreenIdleState passes
    // KitchenModel::maxLifeCount, so this reads "+3".
    textCount->text = "+" + TextUtils::Format(contextData);
    textPrice->text = TextUtils::Format(KitchenSettings::lifePrice);
    btnRewardedAd->Object().Parent()->SetActive(RewardedVideo::IsAvailable(RewardedAd::KitchenMoreLives));
    textRewardedAdCount->text = "+" + TextUtils::Format(RewardedVideo::Reward(RewardedAd::KitchenMoreLives));
    btnPurchaseIAP->Object().Parent()->SetActive(pack_.IsOffered());
    pack_.Show(*textPriceIAP, *textIapRefill);
}

void KitchenLifeBuyDialog::UpdateTimer(const std::string& time) const { textTimer->text = time; }

void KitchenLifeBuyDialog::OnButtonPurchase() {
    // The payment may finish when the dialog is gone, so nothing here goes through a bare this:
    // the count and the action are copied, and the Ref tells whether there is still a dialog to
    // close.
    auto paid = [self = Ref(this), count = contextData, give = BuyLifeAction] {
        GameEconomy::LogSpent(ItemType::Diamonds, KitchenSettings::lifePrice, EconomyItem(ItemType::KitchenEvent).id,
                              count, StatisticLogLocations::DIALOG_LIVES);
        // Stands before the check of self, so that what was paid for is given without the dialog,
        // too.
        give();
        if (self) self->Close();
    };
    purchase_.Start(KitchenSettings::lifePrice, StatisticLogLocations::DIALOG_LIVES, paid);
}

void KitchenLifeBuyDialog::OnRewardedVideoClick() {
    // As with diamonds, the action is copied and the dialog checked. The count is the one the
    // video reports, not contextData.
    auto granted = [self = Ref(this), give = OnVideoRewarded](int count) {
        App::Controllers().statisticController->LogRewardedAdSuccess();
        give(count);
        if (self) self->Close();
    };
    RewardedVideo::Show(RewardedAd::KitchenMoreLives, granted);
}

void KitchenLifeBuyDialog::OnHideBegin() {
    // Cancelled as soon as hiding begins, not when the dialog is destroyed.
    purchase_.Cancel();
    DataContextDialog::OnHideBegin();
}

void KitchenLifeInfoDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    AddController(*okButton, [this] { Close(); });
}

void KitchenLifeInfoDialog::OnInitialize() {
    // With 2 hats left, images 0 and 1 are on and the rest off. The index is cast because a
    // comparison as unsigned would turn a negative count into a huge one.
    for (size_t i = 0; i < lifeImages.size(); ++i) lifeImages[i]->SetActive(static_cast<int>(i) < contextData);
}

void KitchenUnlimitedLifeDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    AddController(*okButton, [this] { Close(); });
}

void KitchenUnlimitedLifeDialog::UpdateTimer(const std::string& time) const { timer->text = time; }
