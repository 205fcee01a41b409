/*
 * Exchanges the pieces of two cells while an animation plays. Execute reports the booster used at
 * once, waits for the animation's mark, swaps the pieces in the grid and slides them to their new
 * cells, with the animation carried along. The search for matches comes after the move, so it sees
 * the exchanged board, and completion is set last.
 */
#include "rules/boosters/SwapBoosterCommand.h"

#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "rules/commands/AutoMatchCommand.h"
#include "rules/commands/LevelSounds.h"
#include "rules/commands/ProcessDropDownElements.h"
#include "rules/commands/SwitchElementsCommand.h"
#include "rules/level/Location.h"
#include "rules/match/MatchCore.h"
#include "rules/turn/StepQueue.h"

// A larger timeScale shortens the move: at 2 it takes 0.125 seconds. The pieces and the animation
// carried with them must share this length.
float SwapBoosterCommand::MoveTime() { return 0.25f / LocConfig::timeScale; }

Routine SwapBoosterCommand::Execute() {
    PlayBoosterSound(&BoostersSounds::swapClick);
    Animation animation = DragonBonesAnimator::Instance().ShowSwapBooster(from_);
    TellUsed();
    co_yield BaseBoosterCommand::Execute();
    co_yield WaitForMark(animation);

    // The animation is paused while its object follows the piece, and goes on once the move is
    // over.
    if (animation) animation->PauseAnimation();
    Replace();
    ETweener::RestartHintTweeners();
    // Something may have hit the piece before the mark.
    if (Ref<Element> moved = (*Loc().grid)[to_]) co_yield CarryAlong(animation, *moved);
    if (animation) animation->ResumeAnimation();
    Loc().queue->ExecuteSimultaniously(std::make_shared<ProcessDropDownElements>(), StepQueuePriority::Automatch);
    FindMatches();
    isCompleted_ = true;
}

// An animation without the mark is waited for to its end.
Routine SwapBoosterCommand::WaitForMark(Animation animation) {
    // With no animation the loop below ends at once, and the exchange goes ahead without a mark.
    auto reached = std::make_shared<bool>(false);
    Subscriptions marks;
    if (animation)
        marks += animation->AddFrameEvent(nullptr, [reached](const std::string& name) {
            if (name == "EventInComplete") *reached = true;
        });
    while (!*reached && animation && animation->Object().Active()) co_yield EndOfFrame{};
}

void SwapBoosterCommand::Replace() const {
    PlayBoosterSound(&BoostersSounds::swapMove);
    SwitchElementsCommand::Exchange(from_, to_);
    const LocationGrid& grid = *Loc().grid;
    for (Point p : {to_, from_})
        if (const Ref<Element>& piece = grid[p]; piece && piece->tweener)
            piece->tweener->ApplyPosition(MoveTime(), Ease::InOutCubic);
}

Tween SwapBoosterCommand::CarryAlong(Animation animation, Element& piece) {
    // The lambda keeps a Ref of its own to the piece, because it runs on after this method has
    // returned.
    return Tween::Run(piece, MoveTime(), [animation, piece = Ref<Element>(piece)](float) {
        if (animation) animation->Place().SetPosition(piece->Place().Position());
    });
}

void SwapBoosterCommand::FindMatches() {
    std::vector<MatchResult> matches = Loc().core->FindMatchesList(false);
    // Without a match the exchange still stands; there is just nothing to remove.
    if (matches.empty()) return;
    Loc().queue->ExecuteSimultaniously(std::make_shared<AutoMatchCommand>(std::move(matches)),
                                       StepQueuePriority::Automatch);
    QueueGravity();
}
