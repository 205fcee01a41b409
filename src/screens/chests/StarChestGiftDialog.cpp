/*
 * Shows a gift through the base dialog, then tells the chest manager to hand out the middle gift's
 * rewards.
 */
#include "screens/chests/StarChestGiftDialog.h"

#include "app/App.h"
#include "engine/scene/ComponentType.h"
#include "screens/chests/StarChestsManager.h"

COMPONENT(StarChestGiftDialog, LevelUpGiftDialog);

void StarChestGiftDialog::OnInitialize() {
    LevelUpGiftDialog::OnInitialize();
    App::StarChestsManager()->CalmRewardsFromMiddleGift();
}
