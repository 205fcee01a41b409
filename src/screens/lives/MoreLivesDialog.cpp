/*
 * Offers ways to more lives: a refill for diamonds, a purchased pack and a rewarded video. What is
 * shown depends on the lives found at opening, kept in two fields. Refill results come back as
 * events of LivesController, changes of lives as an event of the data, and a routine looks again
 * each second. When the lives no longer suit the layout, the dialog closes and LivesController
 * chooses the next.
 */
#include "screens/lives/MoreLivesDialog.h"

#include <string>

#include "ads/RewardedVideo.h"
#include "analytics/GameEconomy.h"
#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/UserData.h"
#include "engine/base/Date.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/utils/TextUtils.h"
#include "screens/lives/LivesController.h"
#include "screens/panels/CoinsPanelView.h"
#include "shop/store/PackPurchase.h"
#include "shop/store/StoreController.h"
#include "views/UIManager.h"
#include "views/dialogs/OkDialog.h"
#include "views/text/TimeLeftText.h"

COMPONENT(MoreLivesDialog, MoreLivesBaseDialog)
    .Needs("textTitle", &MoreLivesDialog::textTitle)
    .Needs("textTimer", &MoreLivesDialog::textTimer)
    .Needs("textCount", &MoreLivesDialog::textCount)
    .Needs("textPrice", &MoreLivesDialog::textPrice)
    .Needs("textPriceIAP", &MoreLivesDialog::textPriceIAP)
    .Needs("textIapRefill", &MoreLivesDialog::textIapRefill)
    .Needs("textRewardedAdCount", &MoreLivesDialog::textRewardedAdCount)
    .Needs("textLivesZero", &MoreLivesDialog::textLivesZero)
    .Needs("textLivesNonZero", &MoreLivesDialog::textLivesNonZero)
    .Needs("btnPurchase", &MoreLivesDialog::btnPurchase)
    .Needs("btnPurchaseIAP", &MoreLivesDialog::btnPurchaseIAP)
    .Needs("btnRewardedAd", &MoreLivesDialog::btnRewardedAd);

namespace {

// What the economy's table calls lives.
constexpr int kLivesForVideo = 9;

}  // namespace

// The base hooks up the OK and close buttons. The pack has to exist before OnInitialize, as
// ShowWays asks it whether it is on offer.
void MoreLivesDialog::OnWake() {
    MoreLivesBaseDialog::OnWake();
    pack_ = std::make_shared<PackPurchase>(*this, StorePurchaseType::UnlimitedLives, ItemType::LivesUnlimited);
    AddController(*btnPurchase, [this] { OnButtonPurchase(); });
    AddController(*btnPurchaseIAP, [this] { pack_->Start(StatisticLogLocations::DIALOG_LIVES); });
    AddController(*btnRewardedAd, [this] { OnButtonRewardedAdClick(); });
}

// Both values are noted before ShowWays, which arranges the dialog by the first. They stay as they
// were at opening, so that OnLivesUpdate can compare them with the present.
void MoreLivesDialog::OnInitialize() {
    isZeroLives_ = contextData->Lives() == 0;
    livesState_ = contextData->State();
    ShowWays();
    if (!isZeroLives_)
        if (auto* diamonds = UIManager::GetPermanentView<CoinsPanelView>()) diamonds->Hide();
    App::Controllers().store->currentPurchaseLocation = StatisticLogLocations::DIALOG_LIVES;
    Subscribe();
    Start(KeepTexts());
}

// The paid ways appear only at zero lives, the pack only if it is also on offer; with lives left
// the OK button takes their place. For the paid buttons the parent is switched, so what stands
// around them goes too.
void MoreLivesDialog::ShowWays() const {
    textPrice->text = TextUtils::Format(AppConfig::RestoreLivesPrice);
    btnPurchase->Object().Parent()->SetActive(isZeroLives_);
    btnPurchaseIAP->Object().Parent()->SetActive(isZeroLives_ && pack_->IsOffered());
    for (const auto& object : textLivesZero) object->SetActive(isZeroLives_);
    for (const auto& object : textLivesNonZero) object->SetActive(!isZeroLives_);
    btnOk->Object().SetActive(!isZeroLives_);
    pack_->Show(*textPriceIAP, *textIapRefill);
    ShowVideoButton();
}

// Called at opening and again after a video. The viewed flag is shared by all lives dialogs, so
// the button stays hidden in the next one as well.
void MoreLivesDialog::ShowVideoButton() const {
    bool available = !videoViewedOnScreen && RewardedVideo::IsAvailable(RewardedAd::MoreLives);
    btnRewardedAd->Object().Parent()->SetActive(available);
    textRewardedAdCount->text = "+" + std::to_string(RewardedVideo::Reward(RewardedAd::MoreLives));
}

void MoreLivesDialog::Subscribe() {
    LivesController& controller = *App::Controllers().lives;
    whileOpen_ += controller.OnRefillSuccess.Add([this] { diamondsCheck_.Finish(); });
    whileOpen_ += controller.OnRefillFail.Add([this](auto result) { OnRefillFail(result); });
    whileOpen_ += contextData->OnLivesUpdate.Add([this] { OnLivesUpdate(); });
}

// A payment already sent goes on in LivesController, which gives the lives itself; only this
// dialog stops listening.
void MoreLivesDialog::OnHideBegin() {
    whileOpen_.End();
    diamondsCheck_.Finish();  // a closed dialog buys nothing
    MoreLivesBaseDialog::OnHideBegin();
}

// Nobody tells of a life that came back with time. A dialog above this one isn't disturbed by it.
Routine MoreLivesDialog::KeepTexts() {
    for (;;) {
        if (Active())
            OnLivesUpdate();
        else
            UpdateTexts();
        co_yield RealSeconds{1};
    }
}

// The title follows the lives at opening, the count and timer those of now. For UNLIMITED the
// timer text is left alone, since OnLivesUpdate replaces the dialog in that state.
void MoreLivesDialog::UpdateTexts() const {
    textTitle->originText = isZeroLives_ ? "lives_title" : "lives_title3";
    textTitle->ApplyTranslations();
    textCount->text = TextUtils::Format(contextData->Lives());
    LivesState state = contextData->State();
    if (state == LivesState::FULL) textTimer->text = Language::Translate("full_word");
    if (state == LivesState::EMPTY || state == LivesState::ENABLE)
        textTimer->text = TimeLeftText(TimeSpan::FromSeconds(contextData->RestoreTime()));
}

// Opened at 0 lives, it no longer suits once there is 1: it closes, and the same kind opens with
// the other layout. Opened with some lives left, it stays while the number grows and only
// refreshes its texts, until the state turns FULL. Unlimited lives replace it in either case.
void MoreLivesDialog::OnLivesUpdate() {
    LivesState state = contextData->State();
    bool suits = !(isZeroLives_ && contextData->Lives() > 0) &&
                 !(livesState_ == LivesState::ENABLE && state == LivesState::FULL) && state != LivesState::UNLIMITED;
    if (suits) return UpdateTexts();
    Close();
    LivesController::OpenLivesDialog();
}

// When Refill returns false no event will follow, so the check is finished here. Otherwise it runs
// on until OnRefillSuccess or OnRefillFail ends it.
void MoreLivesDialog::OnButtonPurchase() {
    diamondsCheck_.Start([this] {
        if (!App::Controllers().lives->Refill()) diamondsCheck_.Finish();
    });
}

// NotEnought can come although Refill found the visible balance sufficient, for the wallet has the
// last word. Results other than these two only end the check.
void MoreLivesDialog::OnRefillFail(UseDiamondsCallbackResult result) {
    diamondsCheck_.Finish();
    if (result == UseDiamondsCallbackResult::Error) UIManager::OpenDialog<NoInternetDialog>();
    if (result == UseDiamondsCallbackResult::NotEnought)
        App::Controllers().store->OpenForMissingDiamonds(StatisticLogLocations::LIVES_PANEL);
}

// The reward may arrive when the dialog is gone. The callback therefore holds the lives themselves
// and adds to them regardless; only the button needs the dialog.
void MoreLivesDialog::OnButtonRewardedAdClick() {
    auto granted = [self = Ref<MoreLivesDialog>(this), lives = contextData](int count) {
        // Set before lives are added, so that a dialog opened in answer to them already comes
        // without the video button.
        videoViewedOnScreen = true;
        GameEconomy::LogSpent(ItemType::Ads, 1, kLivesForVideo, count, StatisticLogLocations::DIALOG_LIVES);
        App::Controllers().statisticController->LogRewardedAdSuccess();
        for (int i = 0; i < count; ++i) lives->AddLive();
        if (self) self->ShowVideoButton();
    };
    RewardedVideo::Show(RewardedAd::MoreLives, granted);
}
