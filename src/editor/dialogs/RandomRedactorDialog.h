#pragma once

#include <vector>

#include "editor/dialogs/BaseRedactorDialog.h"
#include "engine/base/OrderedMap.h"
#include "foundation/types/ElementType.h"

class ItemsGenerator;
class RandomRedactorItem;

// How often a random piece becomes which bomb.
class RandomRedactorDialog : public BaseRedactorDialog {
public:
    using Weights = OrderedMap<ElementType, int>;

    Event<const Weights&> OnSelectEvent;  // without those of 0
    Ref<ItemsGenerator> itemsGenerator;

    void Initialize(const Weights& weights);

protected:
    void OnConfirm() override;
    void OnHideBegin() override;

private:
    std::vector<RandomRedactorItem*> items_;
};
