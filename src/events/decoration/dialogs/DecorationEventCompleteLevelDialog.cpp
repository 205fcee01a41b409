/*
 * Plays the victory figure and counts the won hammers into the chest's progress before it offers
 * the close button. SetHummersData starts this sequence, while the fireworks wait until the dialog
 * has finished showing. Close only runs CloseAction, so the owner has to set that for the dialog
 * to lead anywhere.
 */
#include "events/decoration/dialogs/DecorationEventCompleteLevelDialog.h"

#include <utility>

#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"
#include "engine/ui/Button.h"
#include "events/decoration/dialogs/HummersProgress.h"
#include "views/animated/FireworksAnimation.h"

COMPONENT(DecorationEventCompleteLevelDialog, BaseDialog)
    .Needs("closeButton", &DecorationEventCompleteLevelDialog::closeButton)
    .Needs("fireworks", &DecorationEventCompleteLevelDialog::fireworks)
    .Needs("figure", &DecorationEventCompleteLevelDialog::figure)
    .Needs("hummers", &DecorationEventCompleteLevelDialog::hummers);

namespace {

constexpr const char* kVictory = "Decor_victory";
// A victory of 2 seconds starts the count after 0.5.
constexpr float kBeforeCount = 0.25f;  // of its time

}  // namespace

void DecorationEventCompleteLevelDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    closeButton->Object().SetActive(false);
    fireworks->SetActive(false);
}

void DecorationEventCompleteLevelDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    fireworks->SetActive(true);
}

void DecorationEventCompleteLevelDialog::ShowChest(int chest) const { hummers->ShowChest(chest); }

void DecorationEventCompleteLevelDialog::SetHummersData(int currentHummers, int addedHummers, int maxHummers) {
    // Comes before the routine, so the progress has its starting values while the figure plays
    // alone.
    hummers->Begin(currentHummers, addedHummers, maxHummers);
    Start(CountHummers(currentHummers, addedHummers));
}

Routine DecorationEventCompleteLevelDialog::CountHummers(int current, int added) {
    figure->Play(kVictory, 0);
    co_yield RealSeconds{figure->Duration(kVictory) * kBeforeCount};
    // With 10 and 3 it counts from 10 to 13, and the popup waits for the end of it.
    co_yield hummers->Count(current, current + added, [this](int count) { hummers->ShowCount(count); });
    co_yield hummers->ShowPopup();
    closeButton->Object().SetActive(true);
}

void DecorationEventCompleteLevelDialog::Close() {
    // Emptied before the call, so a second tap or the back button does nothing.
    if (auto action = std::exchange(CloseAction, nullptr)) action();
}
