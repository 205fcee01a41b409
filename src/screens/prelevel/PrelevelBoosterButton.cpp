/*
 * Shows the stock, selection and lock of one booster and passes taps on to BoostersController.
 * OnInitialize fetches the booster's data and subscribes to it; a new count then refreshes the
 * figures through UpdateView, a state event refreshes the whole button through UpdateButtonState.
 * isSelected mirrors the flag in that data, and PreLevelDialog reads it when the player presses
 * Play.
 */
#include "screens/prelevel/PrelevelBoosterButton.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/ServerConfigGameData.h"
#include "data/UserData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/utils/MathHelper.h"
#include "rules/boosters/BoostersController.h"

COMPONENT(PrelevelBoosterButton, Component)
    .Field("boosterType", &PrelevelBoosterButton::boosterType)
    .Needs("bgActive", &PrelevelBoosterButton::bgActive)
    .Needs("addButton", &PrelevelBoosterButton::addButton)
    .Needs("countText", &PrelevelBoosterButton::countText)
    .Needs("controlsContent", &PrelevelBoosterButton::controlsContent)
    .Needs("selectState", &PrelevelBoosterButton::selectState)
    .Needs("lockedState", &PrelevelBoosterButton::lockedState)
    .Needs("unlockText", &PrelevelBoosterButton::unlockText);

bool PrelevelBoosterButton::IsAvailable() const { return boosterData_ && boosterData_->isAvailable; }

bool PrelevelBoosterButton::CanShowTips() const {
    return boosterData_ && boosterData_->CanShowPrelevelBooster(contextData.levelNum);
}

void PrelevelBoosterButton::OnInitialize() {
    boosterData_ = App::Models().user->GetBoosterData(boosterType);
    // Comes before UpdateButtonState, which draws the lock from the availability set here.
    boosterData_->SetPrelevelBoosterAvailable(contextData.levelNum);
    unlockText->ApplyTranslations({BoosterData::FirstLevelWith(boosterType)});
    // Drops the subscriptions of an earlier Initialize; otherwise each change would be handled
    // twice.
    booster_.End();
    booster_ += boosterData_->UpdateButtonStateView.Add(this, [this] { UpdateButtonState(); });
    booster_ += boosterData_->count.UpdateEvent.Add(this, [this](int count) { UpdateView(count); });
    UpdateButtonState();
}

void PrelevelBoosterButton::OnEnable() {
    DataContextItem::OnEnable();
    clicks_ += Get<Button>()->OnClick.Add(this, [this] { OnClick(); });
    clicks_ += addButton->OnClick.Add(this, [this] { OnAddClick(); });
}

void PrelevelBoosterButton::OnDisable() {
    clicks_.End();
    DataContextItem::OnDisable();
}

void PrelevelBoosterButton::UpdateButtonState() {
    isSelected = boosterData_->isSelected;
    selectState->SetActive(isSelected);
    controlsContent->SetActive(!isSelected);
    UpdateView(boosterData_->count.Value());
    // A locked booster shows neither a selection nor the add button, whatever was set above.
    // deactivated_ keeps its taps from the controller.
    if (IsAvailable()) return;
    selectState->SetActive(false);
    addButton->Object().SetActive(false);
    deactivated_ = true;
}

// One that is still locked counts only what the player has got beyond the usual stock.
void PrelevelBoosterButton::UpdateView(int count) const {
    bool isAvailable = IsAvailable();
    // If the usual stock is 3, a locked booster with a count of 5 shows 2, and one with 3 shows no
    // badge. An available booster shows its full count.
    int64_t stock = isAvailable ? 0 : App::Models().remoteConfig->DefaultBoosterCount(boosterType);
    int number = MathHelper::ToInt(count - stock);
    countText->text = Language::Fill("{0}", {number});
    // Add button and badge exclude each other: an available booster with 0 has the button, one
    // with 2 has the badge, and a locked one with 0 has neither.
    addButton->Object().SetActive(number <= 0 && isAvailable);
    countText->Object().Parent()->SetActive(number > 0);
    lockedState->SetActive(!isAvailable);
    bgActive->SetActive(isAvailable);
}

void PrelevelBoosterButton::OnClick() {
    // The callback also runs for a locked booster, because the dialog explains the lock from
    // there; only the controller is held back.
    if (onClicked_) onClicked_(*this);
    if (!deactivated_) App::Controllers().boosterController->PrepateToUseBooster(*boosterData_);
}

void PrelevelBoosterButton::OnAddClick() const {
    if (!deactivated_) App::Controllers().boosterController->OnPressAddButton(*boosterData_);
}
