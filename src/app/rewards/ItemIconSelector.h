#pragma once

#include "foundation/types/ItemType.h"
#include "views/BaseViewItem.h"

// Shows the picture of one item. Each child has the name of its type.
class ItemIconSelector : public DataContextItem<ItemType> {
protected:
    void OnInitialize() override;
};
