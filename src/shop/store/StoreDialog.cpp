/*
 * Runs the shop's window: which packs stand on the shelf, how they are laid out, and how they come
 * and go. OnInitialize hands the packs to their items, picks the best ones and hides them, until
 * Open plays them in one after another. Arrange compares window, offer and expansion with the last
 * arrangement on each frame and lays out again only on a difference. Expand swaps the selection
 * for all packs and can run once. Purchases are heard from the end of showing until the end of
 * hiding, and some of them close the shop.
 */
#include "shop/store/StoreDialog.h"

#include <algorithm>
#include <array>
#include <utility>

#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/widgets/Placing.h"
#include "backend/VellCloudMain.h"
#include "data/AppData.h"
#include "data/ServerConfigGameData.h"
#include "data/UserData.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "events/feeding/FeedingStorePart.h"
#include "foundation/build/BuildConfig.h"
#include "notifications/NotificationCenter.h"
#include "shop/catalogue/StoreData.h"
#include "shop/offers/IAPDataController.h"
#include "shop/offers/SpecialOffers.h"
#include "shop/offers/SpecialOffersData.h"
#include "shop/offers/StarterPacksController.h"
#include "shop/store/CommonPackItem.h"
#include "shop/store/PurchaseItem.h"
#include "shop/store/StoreController.h"
#include "views/DialogOverlay.h"
#include "views/transitions/AnimateTransition.h"

COMPONENT(StoreDialog, BaseDialog)
    .Needs("closeButton", &StoreDialog::closeButton)
    .Needs("expandButton", &StoreDialog::expandButton)
    .Needs("expandPanel", &StoreDialog::expandPanel)
    .Needs("items", &StoreDialog::items)
    .Needs("commonPacks", &StoreDialog::commonPacks)
    .Needs("specialOffers", &StoreDialog::specialOffers)
    .Needs("feedingStorePart", &StoreDialog::feedingStorePart)
    .Needs("testPushSalesPanel", &StoreDialog::testPushSalesPanel)
    .Needs("noAdsBadge", &StoreDialog::noAdsBadge)
    .Needs("scrollView", &StoreDialog::scrollView)
    .Needs("dialogOverlay", &StoreDialog::dialogOverlay)
    .Needs("panel", &StoreDialog::panel)
    .Needs("buttons", &StoreDialog::buttons)
    .Needs("placings", &StoreDialog::placings)
    .Needs("commonGrid", &StoreDialog::commonGrid)
    .Needs("diamondsGrid", &StoreDialog::diamondsGrid)
    .Needs("row", &StoreDialog::row)
    .Needs("column", &StoreDialog::column);

namespace {

constexpr const char* kPartComes = "PackIn";
constexpr const char* kPartLeaves = "PackOut";

// What the stall takes, with all that hangs over its edges. In upright windows the diamonds' counter stands above it.
constexpr Vec2 kWideStall{1900, 1080};
// Upright, only the height decides the scale; the space above is taken off first.
constexpr float kUprightStall = 1930;
constexpr float kAboveUprightStall = 210;

constexpr float kSecondsUntilParts = 0.2f;
constexpr float kFirstStep = 0.1f;  // between two parts that come
// A factor for the delay: 0.1, 0.08, 0.064 seconds and so on, so the parts come faster and faster.
constexpr float kNextStep = 0.8f;   // of the one before
constexpr float kSecondsToLeave = 0.4f;

// A shop opened from one of these places closes after any purchase, and the player is back where
// the need arose.
constexpr std::array kClosedByPurchase = {
    StatisticLogLocations::PRE_DEFEAT_DIALOG, StatisticLogLocations::BUY_BOOSTERS_DIALOG,
    StatisticLogLocations::LIVES_PANEL, StatisticLogLocations::PRE_DEFEAT_SQUIRELL_DIALOG,
    StatisticLogLocations::DECO_PREDEFEAT_DIALOG};

bool IsSpecialOffer(StorePurchaseType type) {
    // Relies on the ten values standing next to each other in the enum; a different type put
    // between them would count as a special offer.
    return type >= StorePurchaseType::SpecialOffer1 && type <= StorePurchaseType::SpecialOffer10;
}

bool IsForTesters() {
    const auto& versions = App::Models().specialOffers->testStoreVersions;
    return std::ranges::find(versions, BuildConfig::Instance().VersionInt()) != versions.end();
}

bool IsAmong(const IAPDataController::Packs& packs, const std::shared_ptr<StorePurchaseData>& pack) {
    return std::ranges::find(packs, pack) != packs.end();
}

// Puts the part at the last moment of its leaving clip, without playing it. The object stays
// active, so ShownParts still finds it and the coming clip can bring it in.
void HideAtOnce(ClipPlayer& part) {
    if (const ClipState* leaves = part.State(kPartLeaves)) part.SampleAt(kPartLeaves, leaves->Length());
}

}  // namespace

void StoreDialog::OnWake() {
    feedingStorePart->SetActive(false);
    AddController(*closeButton, [this] { Close(); });
    AddController(*expandButton, [this] { ExpandStore(); });
    testPushSalesPanel->SetActive(IsForTesters());
    UpdateNoAdsBadge();
}

void StoreDialog::UpdateNoAdsBadge() {
    noAdsBadge->SetActive(!UserData::IsPaidUser() && App::Models().remoteConfig->showNoAdsBadge);
}

// All packs need all the room.
void StoreDialog::ShowFeeding(bool isOn) {
    // After expansion the part can't come back, since ShowAllPacks has hidden it for good.
    if (isExpanded_ || IsFeeding() == isOn) return;
    feedingStorePart->SetActive(isOn);
    // Before the dialog has its data there are no packs to choose from; OnInitialize then calls
    // ShowBestPacks, which takes the part into account.
    if (contextData) ShowBestPacks();
}

bool StoreDialog::IsFeeding() const { return feedingStorePart->Object().ActiveSelf(); }

void StoreDialog::OnInitialize() {
    // Copied, because the controller's value changes whenever the player starts buying from
    // another place.
    openedFrom_ = App::Controllers().store->currentPurchaseLocation;
    const IAPDataController& history = *App::Controllers().iapDataController;
    IAPDataController::Packs diamonds = history.GetAllDiamondsPacks();
    // Items beyond the number of packs get null, and ShowAllPacks hides them by that. Packs beyond
    // the number of items don't appear. Both loops must run before ShowBestPacks, which looks at
    // the data in the items.
    for (size_t i = 0; i < items.size(); ++i) items[i]->Initialize(i < diamonds.size() ? diamonds[i] : nullptr);
    IAPDataController::Packs packs = history.GetAllCommonPacks();
    for (size_t i = 0; i < std::min(packs.size(), commonPacks.size()); ++i) commonPacks[i]->Init(packs[i]);
    ShowBestPacks();
    Arrange();
    NotificationCenter::Instance().diamondsSeenButNotPurchased = true;
    // Comes last, as only now it is settled which parts are shown. Open plays them in later.
    for (const Ref<ClipPlayer>& part : ShownParts()) HideAtOnce(*part);
}

// Beside an offer, there is room for one pack with boosters, and beside the feeding event's part as well.
void StoreDialog::ShowBestPacks() {
    const AppControllers& controllers = App::Controllers();
    bool hasStarterPack = controllers.starterPacksController->TryGetCurrentOffer().has_value();
    IAPDataController::Packs common = controllers.iapDataController->GetBestCommonPacks(hasStarterPack);
    bool hasOffer = specialOffers->HasAnySpecial();
    // With an offer and the feeding part there is no room, with one of them room for one pack,
    // with neither for all the best ones.
    size_t room = IsFeeding() && hasOffer ? 0 : IsFeeding() || hasOffer ? 1 : common.size();
    // The order on the shelf decides, not the order of the best packs: if the second and the
    // fourth are among them and there is room for one, the second is shown.
    for (const Ref<CommonPackItem>& pack : commonPacks) {
        bool shows = room > 0 && IsAmong(common, pack->PurchaseData);
        pack->Object().SetActive(shows);
        if (shows) --room;
    }
    IAPDataController::Packs diamonds = controllers.iapDataController->GetBestDiamondsPacks();
    for (const Ref<PurchaseItem>& item : items) item->Object().SetActive(IsAmong(diamonds, item->contextData));
}

void StoreDialog::ShowAllPacks() {
    feedingStorePart->SetActive(false);
    for (const Ref<CommonPackItem>& pack : commonPacks) pack->Object().SetActive(pack->PurchaseData != nullptr);
    for (const Ref<PurchaseItem>& item : items) item->Object().SetActive(item->contextData != nullptr);
}

void StoreDialog::OnFrame() {
    DataContextDialog::OnFrame();
    // Cheap on most frames, since Arrange returns when nothing has changed. Without data the shelf
    // isn't filled yet.
    if (contextData) Arrange();
}

// Again when the window has changed, or an offer has ended.
void StoreDialog::Arrange() {
    // The form that allows the larger scale wins, never above 1. A room of 1920 x 1080 gives 1 for
    // wide and (1080 - 210) / 1930, about 0.45, for upright, so it is wide at full size. A room of
    // 1080 x 1920 gives about 0.57 and 0.89, so it is upright at 0.89.
    Vec2 room = Place().Size();
    float wide = std::min(room.x / kWideStall.x, room.y / kWideStall.y);
    float upright = (room.y - kAboveUprightStall) / kUprightStall;
    Arrangement now = {.isUpright = upright > wide,
                       .hasOffer = specialOffers->Object().ActiveSelf(),
                       .isExpanded = isExpanded_,
                       .scale = std::min(std::max(wide, upright), 1.0f)};
    // A new dialog has a scale of 0 here, so the first call always gets past this.
    if (now == arrangement_) return;
    arrangement_ = now;
    // Gives one of the four names under placings, for example "UprightOffer". Expansion has no
    // placing of its own.
    std::string placing = std::string(now.isUpright ? "Upright" : "Wide") + (now.hasOffer ? "Offer" : "");
    Placing::Apply(*placings->Find(placing), Object());
    panel->transform.SetLocalScale(now.scale);
    // A column needs an upright window, and before expansion also that no offer takes up the
    // height.
    ArrangePacks(now.isUpright && (isExpanded_ || !now.hasOffer));
}

// Expanded in a row, the common packs have 3 columns and the diamonds 2 rows, and the shelf
// scrolls sideways. Expanded in a column, they have 2 and 3 columns, and it scrolls up and down.
// Before expansion it is 2 columns and 2 rows in either direction.
void StoreDialog::ArrangePacks(bool inColumn) {
    for (const Ref<CommonPackItem>& pack : commonPacks) pack->Arrange(!isExpanded_);
    // The first pack gives the cell size for all, so the packs have to be equally large, and
    // commonPacks must not be empty.
    const CommonPackItem& pack = *commonPacks.front();
    commonGrid->cell = (isExpanded_ ? pack.small : pack.tall)->transform.Size();
    commonGrid->columns = isExpanded_ && !inColumn ? 3 : 2;
    diamondsGrid->columns = isExpanded_ && inColumn ? 3 : 0;
    diamondsGrid->rows = isExpanded_ && inColumn ? 0 : 2;
    row->SetEnabled(!inColumn);
    column->SetEnabled(inColumn);
    // Stopped first, so that a movement along the old direction doesn't go on after the change.
    scrollView->Stop();
    scrollView->horizontal = !inColumn;
    scrollView->vertical = inColumn;
    scrollView->horizontalBar->Object().SetActive(isExpanded_ && !inColumn);
    // Before expansion the content is centred. Afterwards it hangs from the top in a column and
    // from the left in a row, so that position zero shows its beginning.
    scrollView->content->transform.SetPivot(!isExpanded_ ? Vec2(0.5f, 0.5f) : inColumn ? Vec2(0.5f, 1) : Vec2(0, 0.5f));
    scrollView->content->transform.SetAnchoredPosition({});
    Layout::Update(*scrollView->content);
}

// The order of the list is the order in which the parts come in, with the expand panel last.
// Inactive parts are left out, so the list has to be fetched again after the selection changes.
std::vector<Ref<ClipPlayer>> StoreDialog::ShownParts() const {
    std::vector<Ref<ClipPlayer>> parts;
    auto add = [&parts](const SceneObject& part) {
        if (part.Active()) parts.emplace_back(part.Get<ClipPlayer>());
    };
    add(specialOffers->Object());
    add(feedingStorePart->Object());
    for (const Ref<CommonPackItem>& pack : commonPacks) add(pack->Object());
    for (const Ref<PurchaseItem>& item : items) add(item->Object());
    add(*expandPanel);
    return parts;
}

void StoreDialog::OnShowBegin() {
    DataContextDialog::OnShowBegin();
    Start(Open());
}

// With three parts it takes 0.2 + 0.1 + 0.08 + 0.064 + 0.0512, about half a second. Until the end
// Close does nothing.
Routine StoreDialog::Open() {
    co_yield RealSeconds{kSecondsUntilParts};
    float step = kFirstStep;
    for (const Ref<ClipPlayer>& part : ShownParts()) {
        if (part) part->Play(kPartComes);
        co_yield RealSeconds{step};
        step *= kNextStep;
    }
    co_yield RealSeconds{step};
    isOpening_ = false;
}

void StoreDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    const AppControllers& controllers = App::Controllers();
    purchases_ += controllers.store->PurchaseSucceedEvent.Add(
        this, [this](const std::string& productId) { OnPurchaseSuccess(productId); });
    purchases_ += VellCloudHelper::Cloud().EventDisableAds.Add(this, [this] { UpdateNoAdsBadge(); });
    controllers.loggingDialogsController->AddShopLog(controllers.store->currentPurchaseLocation);
}

void StoreDialog::OnHideEnd() {
    purchases_.End();
    DataContextDialog::OnHideEnd();
}

void StoreDialog::OnViewActive(bool active) {
    for (const Ref<PurchaseItem>& item : items) item->TurnButton(active);
}

void StoreDialog::OnPurchaseSuccess(const std::string& productId) {
    NotificationCenter::Instance().diamondsSeenButNotPurchased = false;
    UpdateNoAdsBadge();
    bool isWanted = std::ranges::find(kClosedByPurchase, openedFrom_) != kClosedByPurchase.end();
    // A special offer closes the shop wherever it was opened from; other packs leave it open
    // unless the place is in the list.
    if (isWanted || IsSpecialOffer(contextData->GetPurchaseType(productId))) Close();
}

void StoreDialog::OnBackButton() {
    if (closeButton->Usable()) Close();
}

void StoreDialog::Close() {
    // A call during the opening is dropped, not kept for later.
    if (!isOpening_) DataContextDialog::Close<AnimateTransition>();
}

void StoreDialog::ExpandStore() {
    // The button is switched off by the first tap, so a second one can't start Expand again while
    // the parts are leaving.
    if (!std::exchange(expandButton->interactable, false)) return;
    Start(Expand());
}

Routine StoreDialog::Expand() {
    for (const Ref<ClipPlayer>& part : ShownParts()) part->Play(kPartLeaves);
    co_yield RealSeconds{kSecondsToLeave};
    // Set only after the old parts have left. Arrange and ShowFeeding go by it, and the packs must
    // be shown before Arrange measures them.
    isExpanded_ = true;
    expandPanel->SetActive(false);
    ShowAllPacks();
    Arrange();
    std::vector<Ref<ClipPlayer>> parts = ShownParts();
    // All are hidden before the first one plays; otherwise the later ones would stand there until
    // their turn. Here the steps stay even: five parts take half a second.
    for (const Ref<ClipPlayer>& part : parts) HideAtOnce(*part);
    for (const Ref<ClipPlayer>& part : parts) {
        if (part) part->Play(kPartComes);
        co_yield RealSeconds{kFirstStep};
    }
}

void StoreDialog::SetActiveAllButtons(bool active) {
    buttons->interactable = active;
    dialogOverlay->SetActive(active);
    SetActiveScrollView(active);
}

void StoreDialog::SetActiveScrollView(bool active) { scrollView->SetEnabled(active); }
