/*
 * Shows the diamond balance and counts up or down to a new value while the panel is open.
 * CoinsUpdate takes the changes of the wallet: an open panel counts at once, while a closed one
 * keeps the update, comes out by itself and counts when it has fully opened or when
 * AnimateAddCoins is called. A panel that came out by itself goes back after a delay, which a
 * further change starts again. The button to the store follows the view on screen.
 */
#include "screens/panels/CoinsPanelView.h"

#include <algorithm>
#include <array>
#include <string_view>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/widgets/Placing.h"
#include "app/widgets/UprightPlaces.h"
#include "backend/wallet/CloudDiamondsManager.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/AppData.h"
#include "data/UserData.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/utils/TextUtils.h"
#include "shop/items/RewardsManager.h"
#include "shop/store/StoreController.h"
#include "views/UIManager.h"
#include "views/dialogs/GameBlockerDialog.h"

COMPONENT(CoinsPanelView, PanelOfView)
    .Needs("coinsText", &CoinsPanelView::coinsText)
    .Needs("addButton", &CoinsPanelView::addButton)
    .Needs("icon", &CoinsPanelView::icon)
    .Needs("animator", &CoinsPanelView::animator)
    .Needs("usualPlaces", &CoinsPanelView::usualPlaces)
    .Needs("shopPlaces", &CoinsPanelView::shopPlaces)
    .Needs("notificationAnimation", &CoinsPanelView::notificationAnimation);

namespace {

constexpr float AUTOSHOW_DURATION = 3.5f;
constexpr float COUNT_TWEEN_DURATION = 0.7f;
constexpr float kBlockerCloses = 0.1f;
constexpr float kAddButtonDelay = 0.5f;  // so that no tap meets it that was meant for what has just closed
constexpr float kPulse = 1.25f;
constexpr float kPulseSeconds = 0.07f;

// One of them, a tutorial, shows the way to the shop.
constexpr std::array<std::string_view, 4> kViewsWithAddButton = {"MainMenuScreen", "KitchenScreen",
                                                                 "DecorationEventLocationScreen", "FeedingTipsDialog"};

// Changes that the player hasn't made.
constexpr std::array<std::string_view, 4> kQuietReasons = {
    CloudDiamondsManager::ClearDiamonds, CloudDiamondsManager::SyncFBUser, CloudDiamondsManager::SyncFirstTime,
    CloudDiamondsManager::ServerData};

}  // namespace

CoinsPanelView::CoinsPanelView()
    : PanelOfView({"MainMenuScreen", "StoreDialog", "BuyBoosterDialog", "AwesomeDealDialog", "MoreLivesDialog",
                   "BatchDialog", "PrefailDialog", "PredefeatReAskDialog", "KitchenScreen", "KitchenLifeBuyDialog",
                   "KitchenPreDefeatDialog", "DecorationEventLocationScreen", "DecorationEventPreDefeatDialog",
                   "DecorationEventMoreEnergyDialog"}) {}

void CoinsPanelView::OnViewCreated() {
    PanelOfView::OnViewCreated();
    AddController(*addButton, [this] { OnOpenStoreDialogClick(); });
    addButton->Object().SetActive(false);
    SyncedDiamonds& wallet = *App::Models().user->coins;
    wallet.UpdateEvent.Add(this, [this](const UpdateDiamondsData& data) { CoinsUpdate(data); });
    currentValue_ = wallet.ViewValue();
    ValueSet(currentValue_);
}

void CoinsPanelView::ValueSet(int value) {
    shown_ = value;
    coinsText->text = TextUtils::FormatDiamonds(value);
}

void CoinsPanelView::CoinsUpdate(const UpdateDiamondsData& data) {
    UpdateDiamondsData update = data;
    // What the reward manager still has to animate isn't counted yet: an update to 150 with 50 to
    // animate gives 100.
    update.value -= App::RewardManager()->GetCountToAnimate(ItemType::Diamonds);
    newDiamondsData_.reset();  // this one is newer
    // Leaves before DropHideCall, so a change that brings nothing new doesn't lengthen the stay of
    // the panel.
    if (update.value == currentValue_) return;
    DropHideCall();
    if (Active()) {
        UpdateCoins(update.value);
    } else if (std::ranges::find(kQuietReasons, update.forWhat) == kQuietReasons.end()) {
        autoHide_ = true;
        // Kept before the panel is shown, for OnShowEnd counts what it finds here.
        newDiamondsData_ = std::move(update);
        UIManager::ShowPermanentView<AnimateTransition>(*this);
    } else {
        // The player isn't told of these, so the number is set without a count and the panel stays
        // closed.
        currentValue_ = update.value;
        ValueSet(currentValue_);
    }
    if (autoHide_) HideLater();
}

void CoinsPanelView::UpdateCoins(int value) {
    // The purchase or the synchronisation that it stands for is through.
    UIManager::CloseDialog<GameBlockerDialog>(kBlockerCloses);
    count_.Kill();
    currentValue_ = value;
    // Starts from the number on screen, not from the last goal: if 100 to 200 has got to 140 when
    // 250 comes, it goes on from 140.
    count_ =
        Tween::Number<int>(*this, shown_, value, COUNT_TWEEN_DURATION, [this](int now) { ValueSet(now); }).InRealTime();
}

void CoinsPanelView::CountPending() {
    // The exchange empties it, so of OnShowEnd and AnimateAddCoins the first to come counts and
    // the other finds nothing.
    if (auto update = std::exchange(newDiamondsData_, {})) UpdateCoins(update->value);
}

void CoinsPanelView::AnimateAddCoins() {
    if (!Active()) return;
    // A pulse cut short may leave the icon enlarged; the new one sets out from there and still
    // ends at 1.
    Tween::Kill(*icon);
    Sequence pulse = Sequence::Create();
    pulse.SetOwner(*icon).InRealTime();
    pulse.Append(Tween::Scale(icon->Place(), kPulse, kPulseSeconds));
    pulse.Append(Tween::Scale(icon->Place(), 1, kPulseSeconds));
    CountPending();
}

Vec3 CoinsPanelView::GetIconPosition() const { return icon->Place().Position(); }
void CoinsPanelView::Hit() { animator->Play("PanelHit"); }
void CoinsPanelView::SetActiveNotificationIcon(bool active) const { notificationAnimation->SetActive(active); }

void CoinsPanelView::OnShowBegin() {
    // On a screen that isn't upright the place is chosen here, so going into or out of the shop
    // needs the panel to hide and show again, which OnViewChanged begins.
    if (!UprightPlaces::IsUpright()) Placing::Apply(isInShop_ ? *shopPlaces : *usualPlaces, Object());
    PanelOfView::OnShowBegin();
}

void CoinsPanelView::OnShowEnd() {
    CountPending();
    if (std::exchange(isLacking_, false)) animator->Play("PanelLacks");
    PanelOfView::OnShowEnd();
}

void CoinsPanelView::OnHideBegin() {
    DropHideCall();
    autoHide_ = false;
    PanelOfView::OnHideBegin();
}

void CoinsPanelView::OnViewChanged(const std::string& view) {
    // A panel that came out by itself stays put; the delayed call catches up with the view.
    if (hideCall_ != 0) return;
    bool isInShop = view == "StoreDialog";
    if (std::exchange(isInShop_, isInShop) != isInShop && Active()) Hide();
    // Leaving the shop withdraws the hint that OnShowEnd would play.
    isLacking_ &= isInShop;
    PanelOfView::OnViewChanged(view);
    ShowAddButton(view);
}

void CoinsPanelView::ShowAddButton(const std::string& view) {
    // Otherwise the button of the last view could still appear on one that has none.
    DelayedCalls::CancelAction(std::exchange(addButtonCall_, 0));
    bool shows = std::ranges::find(kViewsWithAddButton, view) != kViewsWithAddButton.end();
    if (!shows) return addButton->Object().SetActive(false);
    addButton->interactable = true;
    addButtonCall_ =
        DelayedCalls::AddDelayedAction(this, [this] { addButton->Object().SetActive(true); }, kAddButtonDelay);
}

void CoinsPanelView::OnOpenStoreDialogClick() {
    if (IsMapBusy()) return;
    // One tap opens one store; ShowAddButton makes the button usable again.
    addButton->interactable = false;
    App::Controllers().store->OpenStoreDialog(StatisticLogLocations::LEVEL_MAP);
}

void CoinsPanelView::HideLater() {
    hideCall_ = DelayedCalls::AddDelayedAction(
        this,
        [this] {
            // Zero first, since OnViewChanged ignores views as long as a call is pending.
            hideCall_ = 0;
            UpdateForCurrentView();
        },
        AUTOSHOW_DURATION);
}

void CoinsPanelView::DropHideCall() { DelayedCalls::CancelAction(std::exchange(hideCall_, 0)); }
