/*
 * Chooses which of three signs stands over an object, from its next update and the player's level
 * and hammers. Initialize sets all three at each call, so it can be repeated when these change.
 */
#include "events/decoration/location/UpdateButton.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/utils/TextUtils.h"

COMPONENT(UpdateButton, Component)
    .Needs("lockedButton", &UpdateButton::lockedButton)
    .Needs("lockedLevel", &UpdateButton::lockedLevel)
    .Needs("upgradeButton", &UpdateButton::upgradeButton)
    .Needs("upgradeText", &UpdateButton::upgradeText)
    .Needs("lockedUpgradeButton", &UpdateButton::lockedUpgradeButton)
    .Needs("lockedUpgradeText", &UpdateButton::lockedUpgradeText)
    .Needs("missingHummers", &UpdateButton::missingHummers);

void UpdateButton::OnWake() {
    upgradeButton->OnClick.Add(this, [this] { UpdateClickEvent(); });
}

void UpdateButton::Initialize(const std::optional<DecorationEventModel::ObjectUpdate>& updateData, int currentLevel,
                              int availableHummers) const {
    // Without an update the default one only fills the texts; all three signs are hidden then.
    auto update = updateData.value_or(DecorationEventModel::ObjectUpdate{});
    bool isOpen = updateData && currentLevel >= update.minimumLevel;
    // With minimumLevel 10 and cost 5, level 9 gives the lock, level 10 with 3 hammers the sign
    // for missing ones, and level 10 with 5 the button.
    bool isPaid = availableHummers >= update.cost;
    lockedButton->SetActive(updateData && !isOpen);
    upgradeButton->Object().SetActive(isOpen && isPaid);
    lockedUpgradeButton->SetActive(isOpen && !isPaid);
    lockedLevel->ApplyTranslations({update.minimumLevel});
    missingHummers->ApplyTranslations({update.cost - availableHummers});
    upgradeText->text = lockedUpgradeText->text = TextUtils::Format(update.cost);
}
