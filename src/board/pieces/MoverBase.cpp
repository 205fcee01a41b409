/*
 * Carries out the moves that pieces make by themselves. A floating drop-down queues a swap with
 * the piece above it, unless its position has changed since the flag was last cleared; a spinner
 * turns at once, without the queue.
 */
#include "board/pieces/MoverBase.h"

#include "board/config/LocConfig.h"
#include "board/grid/DirectionsConfig.h"
#include "board/grid/GridNavigation.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "engine/scene/ComponentType.h"
#include "rules/commands/SwitchElementsCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

COMPONENT(DropDownElementMover, Component).Field("floated", &DropDownElementMover::floated);

void DropDownElementMover::Move() {
    if (!floated || posOnCycleChanged_) return;
    Point above = Loc().gridNavigation->FindPreviousPoint(element->point);
    // Only a piece that can fall changes places with the drop-down; at the top of the way there is
    // nothing to swap with.
    if (!Loc().grid->Contains(above) || !(*Loc().grid)[above]->graviton) return;
    Loc().queue->Add(std::make_shared<SwitchElementsCommand>(element->point, above), StepQueuePriority::Automatch);
}

void DropDownElementMover::OnAdd() {
    MoverBase::OnAdd();
    posOnCycleChanged_ = false;
}

void DropDownElementMover::OnCycleStart(bool success) {
    // Without success the swap is undone, so the change of cell that it caused doesn't count.
    if (!success) posOnCycleChanged_ = false;
}

void DropDownElementMover::OnCycleEnd() { posOnCycleChanged_ = false; }

void SpinMover::Move() {
    if (!element->directioner) return;
    Directions next = DirectionsConfig::GetNext(element->directioner->direction);
    // The direction changes at once and the tween only shows it, so a shot fired during the turn
    // already goes the new way.
    element->directioner->direction = next;
    if (element->tweener) element->tweener->RotateToDirection(next, LocConfig::StepTime());
}
