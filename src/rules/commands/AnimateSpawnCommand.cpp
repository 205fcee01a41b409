/*
 * Starts a bomb's creation animation and puts the real piece on the board when that animation
 * calls back. Execute only starts and waits; the callback clears the cell, spawns the piece,
 * enables its double click and raises OnComplete. An infection that arrives before the callback is
 * handed on to the bomb's exploader.
 */
#include "rules/commands/AnimateSpawnCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/armour/BombAnimator.h"
#include "board/grid/LocationGrid.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/EInput.h"
#include "board/pieces/Element.h"
#include "board/pieces/Exploader.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/explosions/ExplosionCommand.h"
#include "effects/view/ViewGroup.h"
#include "rules/level/Location.h"

// The piece comes when the animation says so. The rest of the wait is the least time that this takes.
Routine AnimateSpawnCommand::Execute() {
    constexpr float kShortest = 0.25f;
    // The callback owns a share of the command, so it can still use the members if the queue has
    // let go of it. The command must itself be held by a shared_ptr for this.
    auto self = std::static_pointer_cast<AnimateSpawnCommand>(shared_from_this());
    Loc().view->elementsAnimator->SpawnElement(spawnData_.point, spawnData_.type,
                                               [self] { self->OnAnimationComplete(); });
    co_yield Seconds{kShortest};
    while (!animated_) co_yield NextFrame{};
}

// The flag is set first, so Execute stops waiting even when no piece could be spawned; OnComplete
// is not raised then.
void AnimateSpawnCommand::OnAnimationComplete() {
    animated_ = true;
    PlaceElement();
    if (!spawnedElement_) return;
    if (auto* animator = dynamic_cast<BombAnimator*>(spawnedElement_->animator.Get())) {
        animator->ShowAnimation(false);
        spawnedElement_->input->doubleClickEnabled = true;
    }
    OnComplete(*this, *spawnedElement_);
    infected_ = false;
}

void AnimateSpawnCommand::PlaceElement() {
    // A present that has arrived here in the meantime makes room.
    if (Loc().grid->Contains(spawnData_.point))
        (*Loc().grid)[spawnData_.point]->armor->Hit(ElementType::Null, HitType::UndetectableKill);
    spawnedElement_ = SpawnExtentions::SpawnAndAddElement(Loc(), spawnData_.type, spawnData_.point, spawnData_.color,
                                                          lockAfterSpawn_);
    // Set before the null check: a spawn that yields nothing still counts as completed and can't
    // hold up the queue.
    isCompleted_ = true;
    if (!spawnedElement_) return;
    if (auto* animator = dynamic_cast<BombAnimator*>(spawnedElement_->animator.Get())) animator->HideAnimation();
    if (infected_ && spawnedElement_->exploader) spawnedElement_->exploader->Command()->Infect();
}
