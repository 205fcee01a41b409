/*
 * Shows one booster in a level and passes presses on it to the booster controller. Waking binds
 * the button to the user's data for its type and fixes whether it counts as locked; after that,
 * changes of the count and of the selection state redraw it through events. Presses and count
 * changes are heard only while the component is enabled, whereas the state event is subscribed
 * once at waking. The same controls thus serve for a stock, an offer to get more, or nothing
 * beside a lock.
 */
#include "screens/boosters/UseBoosterButton.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/ServerConfigGameData.h"
#include "data/UserData.h"
#include "effects/bones/UIDragonBonesAnimation.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/utils/MathHelper.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/Location.h"
#include "views/animated/CanvasExtension.h"

COMPONENT(UseBoosterButton, Component)
    .Field("boosterType", &UseBoosterButton::boosterType)
    .Needs("controlsContainer", &UseBoosterButton::controlsContainer)
    .Needs("addButton", &UseBoosterButton::addButton)
    .Needs("countText", &UseBoosterButton::countText)
    .Needs("particlesContainer", &UseBoosterButton::particlesContainer)
    .Needs("selectAnimation", &UseBoosterButton::selectAnimation)
    .Needs("lockIcon", &UseBoosterButton::lockIcon)
    .Needs("boosterIcon", &UseBoosterButton::boosterIcon)
    .Field("newMark", &UseBoosterButton::newMark)
    .Field("unlockText", &UseBoosterButton::unlockText);

void UseBoosterButton::OnWake() {
    button_ = Get<Button>();
    canvas_ = Get<Canvas>();
    // Has to come first, as everything below reads contextData.
    Initialize(App::Models().user->GetBoosterData(boosterType));
    // Read once: the lock, the stock taken off the count and the reaction to presses rest on this
    // copy for as long as the button lives.
    desactivated_ = !contextData->isAvailable;
    lockIcon->SetActive(desactivated_);
    boosterIcon->SetActive(!desactivated_);
    int unlockLevel = BoosterData::GetBoosterAvailableLevel(boosterType);
    if (unlockText) unlockText->text = std::to_string(unlockLevel);
    const LocationData& level = *App::Location()->model->locationData;
    // The mark needs a map level whose number is exactly the unlock level, and at least one
    // booster in hand.
    bool isNew = level.IsOfMap() && level.Number() == unlockLevel && contextData->count.Value() > 0;
    if (newMark) newMark->SetActive(isNew);
    UpdateView(contextData->count.Value());
    contextData->UpdateButtonStateView.Add(this, [this] { UpdateButtonState(); });
}

void UseBoosterButton::OnEnable() {
    DataContextItem::OnEnable();
    subscriptions_ += button_->OnClick.Add(this, [this] { OnClick(); });
    subscriptions_ += addButton->OnClick.Add(this, [this] { OnAddClick(); });
    subscriptions_ += contextData->count.UpdateEvent.Add(this, [this](int count) { UpdateView(count); });
}

void UseBoosterButton::OnDisable() {
    subscriptions_.End();
    DataContextItem::OnDisable();
}

// A booster that is still locked counts only what the player has got beyond the usual stock.
void UseBoosterButton::UpdateView(int count) {
    // With a usual stock of 3 and a count of 5, a locked booster shows 2; unlocked, it shows 5. A
    // locked count of 3 or less gives zero or below, which hides the number.
    int64_t stock = desactivated_ ? App::Models().remoteConfig->DefaultBoosterCount(boosterType) : 0;
    int number = MathHelper::ToInt(count - stock);
    countText->text = Language::Fill("{0}", {number});
    addButton->Object().SetActive(number <= 0 && contextData->isAvailable);
    // At zero an available booster keeps the controls for its add button, while one that isn't
    // available loses them altogether. Above zero the count shows in both cases.
    controlsContainer->SetActive(number > 0 || contextData->isAvailable);
    countText->Object().Parent()->SetActive(number > 0);
}

void UseBoosterButton::UpdateButtonState() {
    // A raised button sorts on its own in the UI layer; otherwise it goes back to the order of its
    // parent canvas.
    if (contextData->isUpper)
        CanvasExtension::UpdateOrder(*canvas_, SortingLayer::UI, contextData->buttonSortingOrder);
    else
        canvas_->SetOwnSorting(false);
    if (contextData->isAnimated) {
        selectAnimation->Object().SetActive(true);
        selectAnimation->ShowUIAnimation({}, false);
    }
    controlsContainer->SetActive(!contextData->isSelected);
    particlesContainer->SetActive(contextData->isSelected);
    // Deselecting makes the button pressable again; selecting leaves that setting as it is.
    if (!contextData->isSelected) button_->SetEnabled(true);
}

void UseBoosterButton::OnClick() {
    // The callback runs even for a locked booster; only the controller call below is held back.
    if (onClicked_) onClicked_(*this);
    if (newMark) newMark->SetActive(false);
    if (!desactivated_) App::Controllers().boosterController->PrepateToUseBooster(*contextData);
}

void UseBoosterButton::OnAddClick() {
    if (!desactivated_) App::Controllers().boosterController->OnPressAddButton(*contextData);
}
