/*
 * Shows the idle animation that fits the armor's remaining hit points. A change of hit points, the
 * end of an explosion, being added and being enabled all lead to Refresh, which decides whether it
 * may be shown now. Subclasses only turn the number into a path.
 */
#include "board/armour/LayeredAnimators.h"

#include <fmt/core.h>

#include "board/armour/BlockerArmor.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/view/SortingHelper.h"
#include "engine/base/Log.h"

void LayeredAnimator::OnWake() {
    BaseAnimator::OnWake();
    armor_ = Get<BlockerArmor>();
    if (!armor_) {
        Log::Error("BlockerArmor is needed");
        return;
    }
    armor_->OnHpChanged.Add(this, [this](int) { Refresh(); });
    armor_->OnExplosionShowed.Add(this, [this] {
        // While this is set, a change of hit points can't bring the idle back over the explosion.
        isExplosionAnimShowing_ = true;
        Hide();
    });
    armor_->OnExplosionHided.Add(this, [this] {
        isExplosionAnimShowing_ = false;
        Refresh();
    });
}

void LayeredAnimator::Refresh() {
    if (!armor_ || armor_->Hp() <= 0 || !Added() || !Object().Active() || isExplosionAnimShowing_) return;
    // The old animation goes back before the handle is overwritten.
    Hide();
    idleAnimation_ = Take(IdlePath(armor_->Hp()));
    ShowSprite(!idleAnimation_);
    if (!idleAnimation_) return;
    Adopt(idleAnimation_);
    idleAnimation_->SetSortingOrder(SortingHelper::GetSortingOrder(Layer::Match));
    idleAnimation_->SetRandomStart();
    idleAnimation_->ShowAnimation(Point::Zero(), true);
}

void LayeredAnimator::OnAdd() {
    BaseAnimator::OnAdd();
    Refresh();
}

// For a piece that was added while its board was still off.
void LayeredAnimator::OnEnable() { Refresh(); }

void LayeredAnimator::OnRemove() {
    BaseAnimator::OnRemove();
    Hide();
}

void LayeredAnimator::OnTake() {
    BaseAnimator::OnTake();
    // A flag left over from before would make Refresh return early until another explosion had
    // ended.
    isExplosionAnimShowing_ = false;
}

std::string SurpriseBoxAnimator::IdlePath(int hp) const {
    // With 2 hit points left the path ends in SurpriseBox_Idle_2.
    return fmt::format("Prefabs/Effects/SurpriseBox/SurpriseBox_Idle_{}", hp);
}

std::string WakeUpBlockerAnimator::IdlePath(int hp) const {
    return fmt::format("Prefabs/Effects/WakeUpBlocker/WakeUpBlocker_Idle_{}", hp);
}
