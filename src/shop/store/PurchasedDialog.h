#pragma once

#include <vector>

#include "foundation/types/Award.h"
#include "views/dialogs/OkDialog.h"

class GridLayout;
class PrizeRow;

// Thanks for a purchase, and shows what the player has now.
class PurchasedDialog : public OkDialog {
public:
    static void Show(const std::vector<Award>& bought);

    Ref<PrizeRow> items;
    Ref<GridLayout> grid;           // in which they stand
    Ref<SceneObject> placesOfMany;  // for two rows of them
};
