/*
 * Decides how special pieces answer touches and which boosters they accept. A double tap on a bomb
 * queues its explosion and starts a cycle, while touching a lock only plays a shake. The lock
 * hides its sprite during the shake and uses a flag to keep a second one from starting, so both
 * have to be restored afterwards.
 */
#include "board/pieces/InputKinds.h"

#include <algorithm>

#include "board/armour/BaseAnimator.h"
#include "board/armour/PieceSounds.h"
#include "board/armour/TriggerArmor.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/Element.h"
#include "board/pieces/Exploader.h"
#include "data/AppSoundsConfig.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "effects/explosions/ExplosionCommand.h"
#include "rules/level/Location.h"
#include "rules/match/InfectingExtentions.h"
#include "rules/turn/EventBus.h"
#include "rules/turn/StepQueue.h"

namespace {

bool IsLineOrBomb(BoosterType type) {
    return type == BoosterType::BombBooster || type == BoosterType::HorizontalBomb || type == BoosterType::VerticalBomb;
}

}  // namespace

void BombInput::OnAdd() {
    EInput::OnAdd();
    doubleClickEnabled = true;
}

void BombInput::OnDoubleClickAction() {
    // A bomb without an exploader, or whose animator isn't added, ignores the double tap.
    if (!element->exploader || !element->animator || !element->animator->Added()) return;
    std::shared_ptr<ExplosionCommand> command = element->exploader->Command();
    // Infecting has to come before queueing, since the command pointer is moved into the queue.
    if (InfectingExtentions::HasInfector(*Loc().grid, element->point)) command->Infect();
    Loc().queue->Add(std::move(command), StepQueuePriority::Automatch);
    Loc().eventBus->StartCycle(true);
}

void BlockerLockEInput::OnWake() {
    EInput::OnWake();
    swipeEnabled = false;
}

// A piece of another colour under the lock can be had with the colour booster.
bool BlockerLockEInput::AcceptBooster(BoosterType boosterType) {
    if (boosterType == BoosterType::ColorBooster) {
        const Ref<Element>& held = (*Loc().grid)[element->point.ToLayer(Layer::Match)];
        return held && held->colorizer;
    }
    return boosterType == BoosterType::HummerBooster || IsLineOrBomb(boosterType);
}

void BlockerLockEInput::PlayActivation() {
    int hp = element->armor->Hp();
    // One shake at a time, and none for a lock that has no hit points left.
    if (animPlayed_ || hp <= 0) return;
    animPlayed_ = true;
    element->renderer->SetIsSpriteEnabled(false);
    PlayPieceSound(&ElementsSounds::lockerShake);
    // The callback may come after the piece has gone or begun another life. A shake started in
    // life 3 that ends in life 4 changes nothing, so it can't cut short a shake of the new life.
    DragonBonesAnimator::Instance().ShowBlockerLockClick(element->point, hp,
                                                         [self = Ref(this), life = element->armor->Life()] {
                                                             if (!self || self->element->armor->Life() != life) return;
                                                             self->element->renderer->SetIsSpriteEnabled(true);
                                                             self->animPlayed_ = false;
                                                         });
}

// The callback of an earlier life no longer clears the flag, so it is cleared here; otherwise the
// lock might never shake again.
void BlockerLockEInput::OnTake() {
    EInput::OnTake();
    animPlayed_ = false;
}

bool DropDownEInput::AcceptBooster(BoosterType boosterType) {
    return boosterType == BoosterType::SwapBooster || IsLineOrBomb(boosterType);
}

void StaticEInput::OnWake() {
    EInput::OnWake();
    swipeEnabled = false;
}

// The list belongs to each piece, so a piece's set-up can strike out single boosters.
bool StaticEInput::AcceptBooster(BoosterType boosterType) {
    return std::ranges::find(acceptableBoosters, boosterType) != acceptableBoosters.end();
}

void TriggerEInput::OnWake() {
    EInput::OnWake();
    swipeEnabled = false;
}

bool TriggerEInput::AcceptBooster(BoosterType boosterType) {
    if (boosterType == BoosterType::ColorBooster) return static_cast<bool>(element->colorizer);
    if (boosterType != BoosterType::HummerBooster) return IsLineOrBomb(boosterType);
    // The hammer is taken only while the trigger hasn't gone off; with armour of another kind the
    // cast gives null and the hammer is refused.
    auto* trigger = dynamic_cast<TriggerArmor*>(element->armor.Get());
    return trigger && !trigger->IsTriggered();
}
