/*
 * Turns cells into parasites in time with their creation effects. The command for several cells
 * queues one command for each and waits only for the first parasite, while the others may still be
 * appearing. Each single command removes the old piece, spawns the parasite and then reports back
 * through its callback.
 */
#include "rules/parasite/CreateParasites.h"

#include <algorithm>

#include "board/armour/BaseArmor.h"
#include "board/armour/PieceSounds.h"
#include "board/grid/LocationGrid.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

Routine CreateParasiteElementCommand::Execute() {
    // A cell that doesn't exist completes the command at once, without calling endCallback_.
    isCompleted_ = !Loc().grid->Exist(parasitePoint_);
    if (isCompleted_) co_return;

    PlayPieceSound(&ElementsSounds::parasiteCreation);
    // An effect that never names the moment takes the cell when it ends, which may be after this command.
    auto takeCell = [self = std::static_pointer_cast<CreateParasiteElementCommand>(shared_from_this())] {
        self->TakeCell();
    };
    auto* effect = DragonBonesAnimator::Instance().ShowParasiteCreationAnimation(parasitePoint_, takeCell);
    Subscription events;
    if (effect)
        events = effect->AddFrameEvent(nullptr, [takeCell](const std::string& name) {
            if (name == DB_EVENT_NAME) takeCell();
        });
    while (!taken_) co_yield NextFrame{};
    events.End();
    co_yield NextFrame{};
    isCompleted_ = true;
}

void CreateParasiteElementCommand::TakeCell() {
    // Both the named frame event and the end of the effect can call this; the exchange lets only
    // the first call through.
    if (std::exchange(taken_, true)) return;
    if (const Ref<Element>& piece = (*Loc().grid)[parasitePoint_]; piece && piece->armor) {
        piece->armor->destroyStatisticEnabled = piece->armor->scored = false;  // the player didn't remove it
        piece->armor->Hit(ElementType::Simple, HitType::UndetectableKill);
    }
    SpawnExtentions::SpawnAndAddElement(Loc(), ElementType::Parasite, parasitePoint_, 0);
    if (endCallback_) endCallback_();
}

Routine CreateFewParasitesCommand::Execute() {
    auto created = std::make_shared<bool>(false);
    std::vector<std::shared_ptr<CreateParasiteElementCommand>> commands;
    for (Point point : parasitePoints_) {
        commands.push_back(std::make_shared<CreateParasiteElementCommand>(point, [created] { *created = true; }));
        Loc().queue->ExecuteSimultaniously(commands.back(), StepQueuePriority::Automatch);
    }
    // The second condition ends the wait when no cell existed and so no callback came. It also
    // holds for an empty list, so onEndAction_ then runs without waiting a frame.
    while (!*created && !std::ranges::all_of(commands, &CreateParasiteElementCommand::IsCompleted))
        co_yield NextFrame{};
    if (onEndAction_) onEndAction_();
}
