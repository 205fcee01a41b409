/*
 * Passes a piece's explosion command to the level's step queue and shuts itself until the piece is
 * added again.
 */
#include "board/pieces/Exploader.h"

#include "board/pieces/Element.h"
#include "effects/explosions/ColorExplosionCommand.h"
#include "rules/level/Location.h"
#include "rules/match/InfectingExtentions.h"
#include "rules/turn/StepQueue.h"

void Exploader::Deactivate() {
    isDeactivated_ = true;
    if (auto command = Command()) command->OnSetOff();
}

bool Exploader::SendToExecute(StepQueuePriority priority) {
    if (IsDeactivated()) return false;
    // Set before queueing, so a second hit gets false.
    isDeactivated_ = true;
    std::shared_ptr<ExplosionCommand> command = Command();
    // Must come before the command is moved into the queue.
    if (InfectingExtentions::HasInfector(*Loc().grid, element->point)) command->Infect();
    Loc().queue->ExecuteSimultaniously(std::move(command), priority);
    return true;
}

void Exploader::OnAdd() {
    ElementContextBehaviour::OnAdd();
    isDeactivated_ = false;
}

void Exploader::OnTake() {
    // A command still running is left as it is.
    if (command_ && !command_->IsRunning()) command_->Heal();
}

void ColorBombExploader::SetElements(Element& element1, Element& element2) {
    SetCommand(std::make_shared<ColorExplosionCommand>(element1, element2));
}

void ColorBombExploader::OnTake() {
    Exploader::OnTake();
    // SetElements may have put another command in front, so the default one is healed separately.
    if (defaultCommand_ && !defaultCommand_->IsRunning()) defaultCommand_->Heal();
}
