#include "shop/store/PurchasedDialog.h"

#include "app/rewards/PrizeRow.h"
#include "engine/scene/ComponentType.h"
#include "views/UIManager.h"

COMPONENT(PurchasedDialog, OkDialog).Needs("items", &PurchasedDialog::items);

void PurchasedDialog::Show(const std::vector<Award>& bought) {
    auto* dialog = UIManager::OpenDialog<PurchasedDialog>();
    if (!dialog) return;
    dialog->Initialize(LocalizationFieldKey::purchase_success);
    dialog->items->Show(bought);
}
