/*
 * Shows the count of one booster and keeps it current while the component is on.
 */
#include "shop/bonus/SDBBoosterItem.h"

#include "app/App.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/UserData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "rules/boosters/BoostersController.h"

COMPONENT(SDBBoosterItem, Component)
    .Field("boosterType", &SDBBoosterItem::boosterType)
    .Needs("controlsContainer", &SDBBoosterItem::controlsContainer)
    .Needs("addButton", &SDBBoosterItem::addButton)
    .Needs("countText", &SDBBoosterItem::countText);

void SDBBoosterItem::OnEnable() {
    auto booster = App::Models().user->GetBoosterData(boosterType);
    // Read only here, so a booster unlocked meanwhile appears when the component is next enabled.
    // An unknown booster hides the controls and nothing is subscribed.
    controlsContainer->SetActive(booster && booster->isAvailable);
    if (!booster) return;
    whileOn_ += booster->count.UpdateEvent.Add(this, [this](int count) { UpdateView(count); });
    whileOn_ += addButton->OnClick.Add(this, [booster] { BoosterDialogs::Current().OpenBuy(*booster); });
    UpdateView(booster->count.Value());
}

// Either the button or the count is visible: 0 shows the button, 3 shows the count. The count's
// parent is switched, and with it whatever else it holds.
void SDBBoosterItem::UpdateView(int count) const {
    countText->text = std::to_string(count);
    addButton->Object().SetActive(count <= 0);
    countText->Object().Parent()->SetActive(count > 0);
}
