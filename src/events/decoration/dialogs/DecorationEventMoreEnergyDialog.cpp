/*
 * Offers ways to get energy: a refill for diamonds, a store pack and a rewarded video. The energy
 * count is kept in contextData, and whether it is zero decides in UpdateData which picture, texts,
 * buttons and objects are seen. OnInitialize fills in the prices and the first state; UpdateEnergy
 * repeats only what depends on the count. Diamonds and videos end in BuyEnergyAction and
 * OnVideoRewarded, which are copied at the press of a button, so the opener has to set them before
 * that.
 */
#include "events/decoration/dialogs/DecorationEventMoreEnergyDialog.h"

#include "ads/RewardedVideo.h"
#include "analytics/GameEconomy.h"
#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/utils/TextUtils.h"

COMPONENT(DecorationEventMoreEnergyDialog, DecorationEventMoreEnergyFullDialog)
    .Needs("textTitle", &DecorationEventMoreEnergyDialog::textTitle)
    .Needs("textDescription", &DecorationEventMoreEnergyDialog::textDescription)
    .Needs("textTimer", &DecorationEventMoreEnergyDialog::textTimer)
    .Needs("btnPurchase", &DecorationEventMoreEnergyDialog::btnPurchase)
    .Needs("textPrice", &DecorationEventMoreEnergyDialog::textPrice)
    .Needs("btnPurchaseIAP", &DecorationEventMoreEnergyDialog::btnPurchaseIAP)
    .Needs("textPriceIAP", &DecorationEventMoreEnergyDialog::textPriceIAP)
    .Needs("textIapRefill", &DecorationEventMoreEnergyDialog::textIapRefill)
    .Needs("btnRewardedAd", &DecorationEventMoreEnergyDialog::btnRewardedAd)
    .Needs("textRewardedAdCount", &DecorationEventMoreEnergyDialog::textRewardedAdCount)
    .Needs("mug", &DecorationEventMoreEnergyDialog::mug)
    .Needs("fullMug", &DecorationEventMoreEnergyDialog::fullMug)
    .Needs("emptyMug", &DecorationEventMoreEnergyDialog::emptyMug)
    .Field("zeroObjects", &DecorationEventMoreEnergyDialog::zeroObjects)
    .Field("nonZeroObjects", &DecorationEventMoreEnergyDialog::nonZeroObjects);

namespace {

constexpr int kEnergy = 41;  // what the economy's table calls it

void ShowText(TextTranslator& text, const char* key) {
    text.originText = key;
    text.ApplyTranslations();
}

// One ad is entered as the price of count units of energy: a video that gives 3 is logged as 1 ad
// spent for 3.
void LogVideo(int count) {
    GameEconomy::LogSpent(ItemType::Ads, 1, kEnergy, count, StatisticLogLocations::DECO_LIVES_DIALOG);
    App::Controllers().statisticController->LogRewardedAdSuccess();
}

}  // namespace

void DecorationEventMoreEnergyDialog::OnWake() {
    // The base class connects btnOk and btnClose; without this call neither would close the
    // dialog.
    DecorationEventMoreEnergyFullDialog::OnWake();
    AddController(*btnPurchase, [this] { OnButtonPurchase(); });
    AddController(*btnPurchaseIAP, [this] { pack_.Start(StatisticLogLocations::DECO_LIVES_DIALOG); });
    AddController(*btnRewardedAd, [this] { OnButtonRewardedAd(); });
}

void DecorationEventMoreEnergyDialog::OnInitialize() {
    DecorationEventMoreEnergyFullDialog::OnInitialize();
    textPrice->text = TextUtils::Format(kRefillPrice);
    pack_.Show(*textPriceIAP, *textIapRefill);
    UpdateData(contextData == 0);
    ShowVideoButton();
}

void DecorationEventMoreEnergyDialog::UpdateEnergy(int energy) {
    // The same count again changes nothing on screen, so the texts are not translated anew.
    if (energy == contextData) return;
    contextData = energy;
    // The qualified call runs the base version alone, which writes the new count. The override
    // would also set the price, the pack and the video button again.
    DecorationEventMoreEnergyFullDialog::OnInitialize();
    UpdateData(energy == 0);
}

void DecorationEventMoreEnergyDialog::UpdateData(bool isZeroEnergy) const {
    mug->picture = isZeroEnergy ? emptyMug : fullMug;
    btnPurchase->Object().Parent()->SetActive(isZeroEnergy);
    // The pack needs both conditions: with 2 energy left it stays hidden even while it is offered.
    btnPurchaseIAP->Object().Parent()->SetActive(isZeroEnergy && pack_.IsOffered());
    btnOk->Object().SetActive(!isZeroEnergy);
    for (const auto& object : zeroObjects) object->SetActive(isZeroEnergy);
    for (const auto& object : nonZeroObjects) object->SetActive(!isZeroEnergy);
    ShowText(*textTitle, isZeroEnergy ? "CP_decor_event_refill_energy_title" : "CP_decor_event_energy_title");
    ShowText(*textDescription, isZeroEnergy ? "CP_decor_event_refill_energy_descr" : "CP_decor_event_energy_descr");
}

void DecorationEventMoreEnergyDialog::UpdateTimer(const std::string& time) const { textTimer->text = time; }

// Unlike the two purchases, the video does not depend on zero energy, only on whether one is
// available when the dialog is initialized.
void DecorationEventMoreEnergyDialog::ShowVideoButton() const {
    btnRewardedAd->Object().Parent()->SetActive(RewardedVideo::IsAvailable(RewardedAd::DecorMoreLives));
    textRewardedAdCount->text = "+" + TextUtils::Format(RewardedVideo::Reward(RewardedAd::DecorMoreLives));
}

void DecorationEventMoreEnergyDialog::OnButtonPurchase() {
    // The callback is copied into the lambda and the dialog is held by a Ref that is tested before
    // use. So the refill is still given when the dialog has gone, and only Close is left out.
    refill_.Start(kRefillPrice, StatisticLogLocations::DIALOG_LIVES, [self = Ref(this), refill = BuyEnergyAction] {
        GameEconomy::LogSpent(ItemType::Diamonds, kRefillPrice, kEnergy, 1, StatisticLogLocations::DECO_LIVES_DIALOG);
        if (refill) refill();
        if (self) self->Close();
    });
}

void DecorationEventMoreEnergyDialog::OnButtonRewardedAd() {
    // Built like the refill: the reward goes through a copy of OnVideoRewarded and does not need
    // the dialog to be there still.
    auto granted = [self = Ref(this), give = OnVideoRewarded](int count) {
        LogVideo(count);
        if (give) give(count);
        if (self) self->Close();
    };
    RewardedVideo::Show(RewardedAd::DecorMoreLives, granted);
}

void DecorationEventMoreEnergyDialog::OnHideBegin() {
    // Only the diamond refill is cancelled here, before the base class begins its own hiding; the
    // pack and a running video are left alone.
    refill_.Cancel();
    DecorationEventMoreEnergyFullDialog::OnHideBegin();
}
