/*
 * Keeps a piece locked while shielding pieces on higher layers cover it. Trigger contacts fill and
 * empty blockers_, and the first blocker locks without an end. When the last one is destroyed the
 * lock gets an end time that OnFrame waits for; when it moves away, OnUncovered decides, and a
 * subclass may unlock at once.
 */
#include "board/armour/CoveredArmor.h"

#include <algorithm>
#include <limits>
#include <memory>

#include "board/pieces/Element.h"
#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Clock.h"
#include "rules/commands/ProcessBackCollectableCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

void CoveredArmor::OnTake() {
    BaseArmor::OnTake();
    // Ended before the list is cleared, so that blockers of an earlier life don't reach the reused
    // piece.
    for (Blocker& blocker : blockers_) blocker.destroyed.End();
    blockers_.clear();
    unlockTime_ = 0;
}

void CoveredArmor::Offer(Element& piece) {
    BaseArmor* armor = piece.armor.Get();
    if (piece.point.layer <= element->point.layer || !armor || !armor->blockHit || armor->IsDestroyed()) return;
    // A piece is listed once, however often it is offered.
    if (std::ranges::find(blockers_, armor, [](const Blocker& b) { return b.armor.Get(); }) == blockers_.end()) {
        Subscription destroyed = armor->AddOnDestroyAction(this, [this, armor](Element&) {
            Unlist(armor);
            if (blockers_.empty() && isLocked) UnlockSoon();
        });
        blockers_.push_back({armor, destroyed});
    }
    UpdateLock();
}

void CoveredArmor::Unlist(const BaseArmor* armor) {
    std::erase_if(blockers_, [armor](Blocker& blocker) {
        // Entries whose armour is gone are dropped along with the one asked for.
        if (blocker.armor && blocker.armor != armor) return false;
        blocker.destroyed.End();
        return true;
    });
}

void CoveredArmor::OnTriggerEnter(TriggerArea& other) {
    if (auto* piece = other.Get<Element>()) Offer(*piece);
}

void CoveredArmor::OnTriggerLeave(TriggerArea& other) {
    auto* piece = other.Get<Element>();
    if (!piece || !piece->armor) return;
    Unlist(piece->armor.Get());
    if (blockers_.empty() && isLocked) OnUncovered();
}

void CoveredArmor::UpdateLock() {
    if (blockers_.empty() || isLocked) return;
    isLocked = true;
    // Keeps OnFrame from unlocking until UnlockSoon sets a real time; with the 0 from OnTake the
    // lock would open on the next frame.
    unlockTime_ = std::numeric_limits<double>::infinity();
}

// With a pause of 0.1 at time 5, the lock opens on the first frame after 5.2.
void CoveredArmor::UnlockSoon() { unlockTime_ = Clock::Time() + 2 * ExplosionCommand::HitPause(); }

void CoveredArmor::OnFrame() {
    if (isLocked && Clock::Time() > unlockTime_)
        Unlock();
    else
        UpdateLock();
}

void CoveredArmor::CollectFromBack() {
    Loc().queue->ExecuteSimultaniously(std::make_shared<ProcessBackCollectableCommand>(), StepQueuePriority::Automatch);
}
