#include "editor/dialogs/RandomRedactorDialog.h"

#include "editor/dialogs/RandomRedactorItem.h"
#include "editor/root/GlobalData.h"
#include "editor/widgets/ItemsGenerator.h"
#include "engine/scene/ComponentType.h"

COMPONENT(RandomRedactorDialog, BaseRedactorDialog).Needs("itemsGenerator", &RandomRedactorDialog::itemsGenerator);

// Bombs, and what else it may become already.
void RandomRedactorDialog::Initialize(const Weights& weights) {
    Weights offered;
    for (ElementType bomb : GlobalData::advanced) offered[bomb] = 0;
    for (const auto& [type, weight] : weights) offered[type] = weight;
    for (const auto& [type, weight] : offered) {
        items_.push_back(itemsGenerator->Generate<RandomRedactorItem>());
        items_.back()->Initialize(type, weight);
    }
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
