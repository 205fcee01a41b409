/*
 * Opens the dialog, sets the columns by the number of awards and hands them to the row; if no
 * dialog opens, nothing is shown.
 */
#include "shop/store/PurchasedDialog.h"

#include "app/rewards/PrizeRow.h"
#include "app/widgets/Placing.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Layout.h"
#include "views/UIManager.h"

COMPONENT(PurchasedDialog, OkDialog)
    .Needs("items", &PurchasedDialog::items)
    .Needs("grid", &PurchasedDialog::grid)
    .Needs("placesOfMany", &PurchasedDialog::placesOfMany);

namespace {

constexpr int kMostInARow = 5;

}  // namespace

void PurchasedDialog::Show(const std::vector<Award>& bought) {
    auto* dialog = UIManager::OpenDialog<PurchasedDialog>();
    if (!dialog) return;
    dialog->Initialize(LocalizationFieldKey::purchase_success);
    int count = static_cast<int>(bought.size());
    bool areMany = count > kMostInARow;
    // Up to five stand in one row. More are split in two, rounded up: 7 awards give 4 columns, for
    // rows of 4 and 3.
    dialog->grid->columns = areMany ? (count + 1) / 2 : count;
    if (areMany) Placing::Apply(*dialog->placesOfMany, dialog->Object());
    dialog->items->Show(bought);
}
