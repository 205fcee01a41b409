/*
 * Dresses the gift dialog as a given chest, closed and open, and shows the chest it flew from
 * again as hiding begins.
 */
#include "events/decoration/dialogs/DecorationEventChestGiftDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "events/decoration/dialogs/ChestPictures.h"

COMPONENT(DecorationEventChestGiftDialog, LevelUpGiftDialog);

void DecorationEventChestGiftDialog::SetChest(int chest) const {
    closedGift->Get<Image>()->picture = ChestPictures::Closed(chest);
    openGift->Get<Image>()->picture = ChestPictures::Open(chest);
}

void DecorationEventChestGiftDialog::OnHideBegin() {
    // Empty when the map gives the chest, as nothing was hidden there.
    if (contextData.giftStartTransform) contextData.giftStartTransform->SetActive(true);
    LevelUpGiftDialog::OnHideBegin();
}
