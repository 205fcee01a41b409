/*
 * Strikes one cell once. The same callback goes to the animator and to the animation's
 * "hummer_hit" event, and a flag lets just the first call act. That call hits the cell, asks for
 * gravity, reports the booster used and completes the command.
 */
#include "rules/boosters/HummerBoosterCommand.h"

#include "data/AppSoundsConfig.h"
#include "effects/animation/ElementAnimation.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/view/ViewGroup.h"
#include "rules/commands/LevelSounds.h"
#include "rules/hits/ShootingExtentions.h"
#include "rules/level/Location.h"

Routine HummerBoosterCommand::Execute() {
    PlayBoosterSound(&BoostersSounds::hummerBooster);
    auto hit = WhileThere([this] { HitElement(); });
    if (auto* animation = Loc().view->elementsAnimator->ShowHammerBooster(point_, hit))
        animation->SetEvent([hit](const std::string& eventName) {
            if (eventName == "hummer_hit") hit();
        });
    co_yield BaseBoosterCommand::Execute();
}

void HummerBoosterCommand::HitElement() {
    // A second call from the other route must not hit again.
    if (elementHitted_) return;
    elementHitted_ = true;
    ShootingExtentions::Hit(*Loc().grid, point_, ElementType::HummerBooster, HitType::Dirrect);
    QueueGravity();
    TellUsed();
    isCompleted_ = true;
}
