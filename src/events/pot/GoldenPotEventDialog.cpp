/*
 * Shows how full the pot is, its price and its remaining time, and starts a purchase. Opening
 * supplies a snapshot in contextData; later progress events go through RefreshState, which
 * overwrites the amount and the state there, so the help dialog gets current numbers. The marks
 * and the welcome flag stay as they were at opening. A purchase result arrives through the store's
 * event, not from the buy click, and closing waits until this dialog is active.
 */
#include "events/pot/GoldenPotEventDialog.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "data/AppData.h"
#include "engine/base/Device.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "events/pot/GoldenPotDialogAnimations.h"
#include "events/pot/GoldenPotHelperDialog.h"
#include "events/pot/GoldenPotManager.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/utils/TextUtils.h"
#include "screens/map/DialogRelay.h"
#include "shop/catalogue/StoreData.h"
#include "shop/store/StoreController.h"
#include "views/UIManager.h"
#include "views/dialogs/OkDialog.h"
#include "views/text/TimeLeftText.h"

COMPONENT(GoldenPotEventDialog, BaseDialog)
    .Needs("pot", &GoldenPotEventDialog::pot)
    .Needs("description", &GoldenPotEventDialog::description)
    .Needs("minValue", &GoldenPotEventDialog::minValue)
    .Needs("middleValue", &GoldenPotEventDialog::middleValue)
    .Needs("maxValue", &GoldenPotEventDialog::maxValue)
    .Needs("currentValue", &GoldenPotEventDialog::currentValue)
    .Needs("buyButtonText", &GoldenPotEventDialog::buyButtonText)
    .Needs("inactiveBuyButtonText", &GoldenPotEventDialog::inactiveBuyButtonText)
    .Needs("progress", &GoldenPotEventDialog::progress)
    .Needs("buyButton", &GoldenPotEventDialog::buyButton)
    .Needs("lockedBuyButton", &GoldenPotEventDialog::lockedBuyButton)
    .Needs("closeButton", &GoldenPotEventDialog::closeButton)
    .Needs("infoButton", &GoldenPotEventDialog::infoButton)
    .Needs("okButton", &GoldenPotEventDialog::okButton)
    .Needs("middlePointer", &GoldenPotEventDialog::middlePointer)
    .Field("goTimer", &GoldenPotEventDialog::goTimer)
    .Field("textTimer", &GoldenPotEventDialog::textTimer);

namespace {

// Default and NotEnough share the last text.
LocalizationFieldKey DescriptionOf(PotState state) {
    if (state == PotState::Full) return LocalizationFieldKey::pot_dialog_description_full;
    if (state == PotState::MinValueCollected) return LocalizationFieldKey::pot_dialog_description_half_full;
    return LocalizationFieldKey::pot_dialog_description_not_full;
}

std::shared_ptr<StorePurchaseData> Pack() {
    return App::Models().store->GetDataByType(StorePurchaseType::PotEventPack);
}

GoldenPotGameEvent* GameEvent() { return App::GoldenPotManager()->GameEvent(); }

}  // namespace

void GoldenPotEventDialog::OnWake() {
    AddController(*buyButton, [this] { OnBuyClick(); });
    AddController(*lockedBuyButton, [this] { OnInactiveButtonClick(); });
    AddController(*closeButton, [this] { Close(); });
    AddController(*okButton, [this] { Close(); });
    AddController(*infoButton, [this] { OnInfoClick(); });
    // The store reports other products through the same event, so the id has to be compared.
    App::Controllers().store->PurchaseSucceedEvent.Add(this, [this](const std::string& product) {
        if (product == GoldenPotGameEvent::kProductId) OnPurchased();
    });
    // Without a pot there is nothing to follow, and the dialog keeps showing the snapshot it was
    // opened with.
    if (GoldenPotGameEvent* event = GameEvent())
        event->ProgressOfGameEventHasUpdatedEvent.Add(
            this, [this](const GoldenPotGameEventProgress& now) { RefreshState(now.currentValue, now.currentState); });
}

void GoldenPotEventDialog::OnInitialize() {
    minValue->text = "0";
    middleValue->text = TextUtils::Format(contextData.middle);
    maxValue->text = TextUtils::Format(contextData.max);
    App::Controllers().store->currentPurchaseLocation = StatisticLogLocations::LEVEL_MAP;
    auto pack = Pack();
    // Without a pack both buttons stay without a price.
    buyButtonText->text = inactiveBuyButtonText->text = pack ? pack->LocalizedPrice() : "";
    float width = middlePointer->Parent()->transform.Size().x;
    // The casts keep the fraction, which integer division would cut to 0, and a maximum of 0 gives
    // 0 instead of a division by zero. With a middle of 600, a maximum of 1000 and a parent 400
    // wide, the share is 0.6 and the pointer stands at 240.
    float share =
        contextData.max > 0 ? static_cast<float>(contextData.middle) / static_cast<float>(contextData.max) : 0;
    middlePointer->transform.SetAnchoredPosition({width * share, middlePointer->transform.AnchoredPosition().y});
    RefreshState(contextData.current, contextData.state);
}

void GoldenPotEventDialog::RefreshState(int current, PotState state) {
    contextData.current = current;
    contextData.state = state;
    pot->InitIdle(state);
    currentValue->text = TextUtils::Format(current);
    progress->SetMax(static_cast<float>(contextData.max));
    progress->ShowValue(static_cast<float>(current));
    description->SetKey(DescriptionOf(state));
    // What is still missing to the middle mark: 600 - 450 gives 150. From the mark on the number
    // is zero or negative, and the state has chosen another text by then.
    description->ApplyTranslations({contextData.middle - current});
    bool canBuy = state == PotState::MinValueCollected || state == PotState::Full;
    // Exactly one of the three buttons is on: OK for the welcome, otherwise buy or its locked
    // twin, depending on the state.
    okButton->Object().SetActive(contextData.isWelcome);
    buyButton->Object().SetActive(!contextData.isWelcome && canBuy);
    lockedBuyButton->Object().SetActive(!contextData.isWelcome && !canBuy);
    CheckTimer();
}

void GoldenPotEventDialog::OnFrame() {
    DataContextDialog::OnFrame();
    CheckTimer();
}

void GoldenPotEventDialog::CheckTimer() const {
    // These two are bound with Field, not Needs, so they may be absent; then there is no
    // countdown.
    if (!goTimer || !textTimer) return;
    const GoldenPotGameEvent* event = GameEvent();
    auto end = event ? event->Progress().FullUntil() : std::nullopt;
    // There is no end while the pot isn't full or its duration is 0, and the timer is hidden.
    goTimer->SetActive(end.has_value());
    if (end) textTimer->text = TimeLeftText(*end - ServerTime::UtcNow());
}

void GoldenPotEventDialog::OnBuyClick() {
    // Once paid, the dialog may still wait to close, and a further click must not buy again.
    if (!isPurchased_) App::Controllers().store->Purchase(Pack());
}

// The shop's own dialogs may still lie over this one.
void GoldenPotEventDialog::OnPurchased() {
    // Set before the check, so that OnViewActive can close the dialog later if it isn't active
    // now.
    isPurchased_ = true;
    if (Active()) Close();
}

void GoldenPotEventDialog::OnViewActive(bool active) {
    if (active && isPurchased_) Close();
}

void GoldenPotEventDialog::OnInactiveButtonClick() const {
    bool hasNetwork = Device::NetworkReachable() != NetworkReach::None;
    OkDialog::Tell(hasNetwork ? LocalizationFieldKey::not_available_pot_desc : LocalizationFieldKey::TXT_NoInternet);
}

void GoldenPotEventDialog::OnInfoClick() {
    // Only noted here; OnHideBegin opens the help once this dialog is on its way out.
    showInfo_ = true;
    Close();
}

void GoldenPotEventDialog::OnHideBegin() {
    DataContextDialog::OnHideBegin();
    if (!showInfo_) return;
    // The screen is checked when the callback runs, not when it is handed over. The help receives
    // contextData and gives it back to a new pot dialog when it closes.
    DialogRelay::Lead(*this, [this] {
        if (!UIManager::IsChangingScreen())
            if (auto* help = UIManager::OpenDialog<GoldenPotHelperDialog>()) help->Initialize(contextData);
    });
}
