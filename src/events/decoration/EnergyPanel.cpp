/*
 * Shows the event's energy as a count or as an unlimited icon. A tap on its button goes out as
 * PanelClickEvent. It keeps no energy itself, so its owner has to call UpdateCounter() and
 * UpdateTimer() when something changes.
 */
#include "events/decoration/EnergyPanel.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/utils/TextUtils.h"

COMPONENT(EnergyPanel, PanelOfView)
    .Needs("icon", &EnergyPanel::icon)
    .Needs("counter", &EnergyPanel::counter)
    .Needs("timer", &EnergyPanel::timer)
    .Needs("emptyIcon", &EnergyPanel::emptyIcon)
    .Needs("unlimitedIcon", &EnergyPanel::unlimitedIcon)
    .Needs("plus", &EnergyPanel::plus)
    .Needs("energyButton", &EnergyPanel::energyButton)
    .Needs("animator", &EnergyPanel::animator);

void EnergyPanel::OnViewCreated() {
    PanelOfView::OnViewCreated();
    AddController(*energyButton, [this] { PanelClickEvent(); });
}

void EnergyPanel::UpdateCounter(int count, bool isRefilling, bool unlimited) const {
    counter->text = TextUtils::Format(count);
    counter->Object().SetActive(!unlimited);
    unlimitedIcon->SetActive(unlimited);
    emptyIcon->SetActive(!unlimited && count == 0);
    plus->SetActive(!unlimited && isRefilling);
    // The timer's label also carries the word for full. While energy refills or is unlimited the
    // label is left alone here, so its text has to come through UpdateTimer().
    if (!isRefilling && !unlimited) UpdateTimer(Language::Translate("full_word"));
}

void EnergyPanel::UpdateTimer(const std::string& time) const { timer->text = time; }

Vec3 EnergyPanel::GetIconPosition() const { return icon->transform.Position(); }
void EnergyPanel::Hit() { animator->Play("PanelHit"); }
