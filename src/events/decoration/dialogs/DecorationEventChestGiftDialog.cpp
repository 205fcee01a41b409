#include "events/decoration/dialogs/DecorationEventChestGiftDialog.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/scene/ComponentType.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Image.h"

COMPONENT(DecorationEventChestGiftDialog, LevelUpGiftDialog);

namespace {

constexpr int kChests = 5;

}  // namespace

void DecorationEventChestGiftDialog::SetChest(int chest) const {
    int number = std::clamp(chest, 0, kChests - 1) + 1;
    closedGift->Get<Image>()->picture = Resources::Load<Picture>(fmt::format("Decoration/Chest{}", number));
    openGift->Get<Image>()->picture = Resources::Load<Picture>(fmt::format("Decoration/ChestOpen{}", number));
}

void DecorationEventChestGiftDialog::OnHideBegin() {
    if (contextData.giftStartTransform) contextData.giftStartTransform->SetActive(true);
    LevelUpGiftDialog::OnHideBegin();
}
