#include "editor/dialogs/RandomRedactorDialog.h"

#include "editor/dialogs/RandomRedactorItem.h"
#include "editor/root/GlobalData.h"
#include "editor/widgets/ItemsGenerator.h"
#include "engine/scene/ComponentType.h"

COMPONENT(RandomRedactorDialog, BaseRedactorDialog).Needs("itemsGenerator", &RandomRedactorDialog::itemsGenerator);

void RandomRedactorDialog::Initialize(const Weights& weights) {
    items_ = itemsGenerator->Generate<RandomRedactorItem>(static_cast<int>(GlobalData::advanced.size()));
    for (size_t i = 0; i < items_.size(); ++i) items_[i]->Initialize(GlobalData::advanced[i], weights);
}

void RandomRedactorDialog::OnConfirm() {
    Weights weights;
    for (const RandomRedactorItem* item : items_)
        if (int probability = item->Probability(); probability > 0) weights[item->Type()] = probability;
    OnSelectEvent(weights);
}

void RandomRedactorDialog::OnHideBegin() {
    BaseRedactorDialog::OnHideBegin();
    OnSelectEvent.Clear();
}
