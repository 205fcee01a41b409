/*
 * Shows either the missing goals or the hammers at stake, depending on whether loseHummers is
 * above zero. With hammers at stake, leaving is blocked until the animation calls back, so the
 * player can't skip the sight of the loss.
 */
#include "events/decoration/dialogs/DecorationEventPreDefeatDialog.h"

#include "engine/scene/ComponentType.h"
#include "events/decoration/dialogs/HummersLoseProgressAnimation.h"
#include "foundation/localisation/TextTranslator.h"

COMPONENT(DecorationEventPreDefeatDialog, PrefailDialog)
    .Needs("hummersLoseProgressAnimation", &DecorationEventPreDefeatDialog::hummersLoseProgressAnimation)
    .Needs("heading", &DecorationEventPreDefeatDialog::heading)
    .Needs("goals", &DecorationEventPreDefeatDialog::goals);

void DecorationEventPreDefeatDialog::ShowChest(int chest) const { hummersLoseProgressAnimation->ShowChest(chest); }

void DecorationEventPreDefeatDialog::SetHummersData(int currentHummers, int loseHummers, int maxHummers) {
    hummersLoseProgressAnimation->Object().SetActive(loseHummers > 0);
    goals->SetActive(loseHummers == 0);
    if (loseHummers == 0) return;
    heading->originText = "CP_decor_event_lose";
    heading->ApplyTranslations();
    // Has to be cleared before the animation is started, since the animation's end sets it again.
    // With no hammers at stake this line is not reached and the flag stays as it was.
    couldClose_ = false;
    hummersLoseProgressAnimation->SetHummersData(currentHummers, loseHummers, maxHummers,
                                                 [this] { couldClose_ = true; });
}

void DecorationEventPreDefeatDialog::OnExit() {
    // An exit during the animation is dropped, not kept for later; the player has to ask again.
    if (couldClose_) PrefailDialog::OnExit();
}
