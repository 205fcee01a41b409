#include "events/decoration/dialogs/DecorationEventPreDefeatDialog.h"

#include "engine/scene/ComponentType.h"
#include "events/decoration/dialogs/HummersLoseProgressAnimation.h"

COMPONENT(DecorationEventPreDefeatDialog, PrefailDialog)
    .Needs("hummersLoseProgressAnimation", &DecorationEventPreDefeatDialog::hummersLoseProgressAnimation);

void DecorationEventPreDefeatDialog::ShowChest(int chest) const { hummersLoseProgressAnimation->ShowChest(chest); }

void DecorationEventPreDefeatDialog::SetHummersData(int currentHummers, int loseHummers, int maxHummers) {
    couldClose_ = false;
    hummersLoseProgressAnimation->SetHummersData(currentHummers, loseHummers, maxHummers,
                                                 [this] { couldClose_ = true; });
}

void DecorationEventPreDefeatDialog::OnExit() {
    if (couldClose_) PrefailDialog::OnExit();
}
