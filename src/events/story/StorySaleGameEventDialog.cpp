/*
 * Shows the story with its pictures and texts, and for each part either the pack that uncovers it
 * or the sign that it was bought. OnInitialize gives each item its pack and listens for changes of
 * the sale; from then on UpdatePurchases brings the items in line with the progress. A click ends
 * in Buy, which hands out a free pack at once and passes a paid one to the store. The progress is
 * read from the sale that is running now, and the dialog closes when that is no longer the one it
 * was opened for.
 */
#include "events/story/StorySaleGameEventDialog.h"

#include <cmath>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/rewards/RewardsTools.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "events/GameEventsManager.h"
#include "events/story/StorySaleGameEvent.h"
#include "events/story/StorySalePacks.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/LocalizationController.h"
#include "foundation/utils/LetterCase.h"
#include "shop/catalogue/StorePurchaseData.h"
#include "shop/offers/PackItems.h"
#include "shop/store/StoreController.h"

COMPONENT(StorySalePurchaseItem, Component)
    .Needs("offer", &StorySalePurchaseItem::offer)
    .Needs("bought", &StorySalePurchaseItem::bought)
    .Needs("purchaseButton", &StorySalePurchaseItem::purchaseButton)
    .Needs("price", &StorySalePurchaseItem::price)
    .Needs("discountObject", &StorySalePurchaseItem::discountObject)
    .Needs("discountText", &StorySalePurchaseItem::discountText)
    .Needs("saleItemContainer", &StorySalePurchaseItem::saleItemContainer)
    .Needs("diamondsCount", &StorySalePurchaseItem::diamondsCount)
    .Needs("freeFace", &StorySalePurchaseItem::freeFace)
    .Field("wrapping", &StorySalePurchaseItem::wrapping)
    .Needs("rewardParticleTemplate", &StorySalePurchaseItem::rewardParticleTemplate);

COMPONENT(StorySaleGameEventDialog, BaseDialog)
    .Needs("parts", &StorySaleGameEventDialog::parts)
    .Needs("closeButton", &StorySaleGameEventDialog::closeButton)
    .Needs("image", &StorySaleGameEventDialog::image)
    .Needs("topImage", &StorySaleGameEventDialog::topImage)
    .Needs("leftImage", &StorySaleGameEventDialog::leftImage)
    .Needs("rightImage", &StorySaleGameEventDialog::rightImage)
    .Needs("title", &StorySaleGameEventDialog::title)
    .Needs("topDescription", &StorySaleGameEventDialog::topDescription)
    .Needs("bottomDescription", &StorySaleGameEventDialog::bottomDescription);

namespace {

constexpr float kTickPops = 0.35f;
constexpr float kUnwrapped = 0.6f;

// A configuration that comes while the dialog is open makes it anew.
StorySaleGameEvent* RunningSale() { return App::GameEventsManager()->GetEvent<StorySaleGameEvent>(); }

// In its own size, so far from where the template has it.
void PlaceInFull(Image& image, const PicturePtr& picture, float x, float y) {
    image.SetPicture(picture);
    // Without a picture there is no size to take, and the image keeps its own.
    if (picture) image.Place().SetSize(picture->size);
    image.Place().SetAnchoredPosition({x, y});
}

}  // namespace

void StorySalePurchaseItem::Initialize(std::shared_ptr<StorePurchaseData> pack, StorySaleProgressParts part) {
    purchaseData_ = std::move(pack);
    part_ = part;
    // Without a pack the item is hidden and gets no handlers. UpdateVisibility keeps it hidden by
    // the same test.
    if (!purchaseData_) return Object().SetActive(false);
    discountObject->SetActive(purchaseData_->saleAmount < 1);
    // Rounded because a cast cuts off: as a double, 0.29 * 100 is slightly less than 29 and would
    // be shown as 28%.
    discountText->text = Language::Fill("{0}%", {static_cast<int>(std::nearbyint(purchaseData_->saleAmount * 100))});
    price->text = purchaseData_->freePurchase ? Language::Translate("TXT_Free") : purchaseData_->LocalizedPrice();
    if (purchaseData_->freePurchase) purchaseButton->Get<Image>()->SetPicture(freeFace);
    diamondsCount->text = std::to_string(purchaseData_->CountOf(ItemType::Diamonds));
    std::vector<Award> items;
    for (const auto& [type, count] : purchaseData_->items) items.push_back({.type = type, .count = count});
    saleItemContainer->Show(items);
    purchaseButton->OnClick.Add(this, [this] { Buy(); });
    // Unwrap just starts the clip; the wrapping has to stay active until its end and is hidden
    // here.
    wrapping->Ended.Add(this, [this](const std::string&) { wrapping->Object().SetActive(false); });
}

void StorySalePurchaseItem::Buy() {
    StorySaleGameEvent* sale = RunningSale();
    // The button may be clicked again before the item has changed. Without this check a free pack
    // would be given out a second time.
    if (!sale || sale->Progress().IsPartBought(part_)) return;
    if (purchaseData_->freePurchase) {
        TakeGift();
        // A free pack doesn't go through the store's Purchase, so its part is recorded here.
        return sale->PartBought(part_);
    }
    // The tapped part is noted before the store takes over; the part isn't marked as bought here.
    sale->PartTapped(part_);
    App::Controllers().store->Purchase(purchaseData_);
}

// What no panel counts goes where the play button is.
void StorySalePurchaseItem::TakeGift() {
    RewardsTools::Rewards rewards;
    // This call gives the player the items and also answers them as awards. The particles below
    // merely show what has already been added.
    for (const Award& award : App::Controllers().store->AddItemsFromPurchase(*purchaseData_, true))
        rewards.push_back(std::make_shared<Award>(award));
    const Transform& screen = Object().GetInParents<BaseDialog>()->Place();
    Vec3 below = screen.ToWorld({0, screen.LocalRect().y, 0});
    RewardsTools::CreateRewardParticle(rewards, rewardParticleTemplate, Object(), below, {}, {}, kUnwrapped, 0);
}

// Sets the state at once, without animation: true for a part still on offer, false for one that
// was bought.
void StorySalePurchaseItem::UpdateVisibility(bool isVisible) const {
    Object().SetActive(purchaseData_ != nullptr);
    offer->SetActive(isVisible);
    bought->SetActive(!isVisible);
    wrapping->Object().SetActive(isVisible);
}

void StorySalePurchaseItem::Unwrap() {
    // UpdatePurchases comes here again for each bought part whenever something changes. The offer
    // is hidden after the first time, so the animation isn't repeated.
    if (!offer->ActiveSelf()) return;
    offer->SetActive(false);
    bought->SetActive(true);
    // Starts from nothing so that the tween has something to grow from; OutBack carries it a
    // little beyond full size before it settles.
    bought->transform.SetLocalScale(0);
    Tween::Scale(bought->transform, 1, kTickPops).SetEase(Ease::OutBack).InRealTime();
    wrapping->Play("Unwrap");
}

void StorySaleGameEventDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
}

void StorySaleGameEventDialog::OnInitialize() {
    // Kept so that OnFrame can tell by the pointer whether the running sale is still the same one.
    progress_ = contextData->progress;
    for (size_t i = 0; i < parts.size(); ++i) {
        // The place in the list is the part, so the items have to stand in the order of
        // StorySaleProgressParts. StorySalePacks has three packs to a table, so there may be at
        // most three items.
        auto part = static_cast<StorySaleProgressParts>(i);
        parts[i]->Initialize(StorySalePacks::Get(contextData->Progress(), part), part);
    }
    ShowPictures();
    ShowTexts();
    subscriptions_ += App::GameEventsManager()->GameEventUpdatedEvent.Add(this, [this](GameEventType type) {
        if (type == GameEventType::StorySale) UpdatePurchases();
    });
    UpdatePurchases();
}

// Another sale has other packs.
void StorySaleGameEventDialog::OnFrame() {
    DataContextDialog::OnFrame();
    const StorySaleGameEvent* sale = RunningSale();
    // Compares the objects, not their contents: a new progress closes the dialog even if its
    // values are equal.
    if (!sale || sale->progress != progress_) Close();
}

void StorySaleGameEventDialog::ShowPictures() const {
    const StorySaleGameEvent& event = *contextData;
    const StorySaleGameEventModel& model = event.Model();
    image->SetPicture(event.GetPicture(StorySaleGameEvent::IMAGE));
    PlaceInFull(*topImage, event.GetPicture(StorySaleGameEvent::DECOR), model.decorTopData.x, model.decorTopData.y);
    const PicturePtr& side = event.GetPicture(StorySaleGameEvent::SIDE_DECOR);
    PlaceInFull(*leftImage, side, model.decorSideData.x, model.decorSideData.y);
    // The same picture on the other side: with x at -300 the left one is placed at -300 and the
    // right one at 300.
    PlaceInFull(*rightImage, side, -model.decorSideData.x, model.decorSideData.y);
}

void StorySaleGameEventDialog::ShowTexts() const {
    const StorySaleGameEventModel& model = contextData->Model();
    const auto* texts = model.GetLocalization(LocalizationController::CurrentLanguageString());
    // The second try uses the name of the language in lower case. If that has no texts either, the
    // labels keep those of the template.
    if (!texts) texts = model.GetLocalization(ToLowerCase(EnumName(Language::Type())));  // not all have a code
    if (!texts) return;
    title->text = texts->title;
    topDescription->text = texts->descrTop;
    bottomDescription->text = texts->descrBottom;
}

void StorySaleGameEventDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    // Parts bought before this moment simply appear as bought; those bought later are unwrapped in
    // front of the player.
    isSeen_ = true;
}

// The thanks for a purchase have gone.
void StorySaleGameEventDialog::OnViewActive(bool active) {
    // UpdatePurchases does nothing while the dialog is inactive, so a purchase reported in that
    // time is caught up on here.
    if (active) UpdatePurchases();
}

void StorySaleGameEventDialog::UpdatePurchases() const {
    const StorySaleGameEvent* sale = RunningSale();
    if (!sale || !Active()) return;
    const StorySaleGameEventProgress& progress = sale->Progress();
    for (size_t i = 0; i < parts.size(); ++i) {
        bool isBought = progress.IsPartBought(static_cast<StorySaleProgressParts>(i));
        if (isBought && isSeen_)
            parts[i]->Unwrap();
        else
            parts[i]->UpdateVisibility(!isBought);
    }
    // The lower text goes once no part is left to buy, that is at three bought parts of three.
    bottomDescription->Object().SetActive(progress.boughtParts.size() < parts.size());
}

void StorySaleGameEventDialog::OnHideEnd() {
    DataContextDialog::OnHideEnd();
    if (exitAction) exitAction();
}
