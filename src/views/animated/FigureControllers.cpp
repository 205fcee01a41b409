/*
 * Turns calls by method name into triggers on the Animator of the same object, so that a figure
 * changes its state. Two of the methods, for the tips dialog and for the idle Santa, also play a
 * sound after setting their trigger.
 */
#include "views/animated/FigureControllers.h"

#include "data/AppSoundsConfig.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentType.h"
#include "foundation/sound/TableSounds.h"

// Set uses this pointer as it is, so the object must have an Animator and must have woken before a
// trigger is set.
void FigureController::OnWake() { animator_ = Get<Animator>(); }

void FigureController::Set(const char* trigger) const { animator_->SetTrigger(trigger); }

void DearAnimationController::SetTipsDialog() {
    Set("tipsDialog");
    PlayAnyOf(&UISounds::dearSounds);
}

void SantaAnimationController::SetSantaIdle() {
    Set("santaIdle");
    PlayAnyOf(&UISounds::santaSounds);
}

// In these registrations the quoted names are matched as text at run time. Renaming one breaks
// whatever calls it by the old name, and the compiler doesn't notice.
COMPONENT(CatAnimationController, Component).Method("SetDailyBonusIdle", &CatAnimationController::SetDailyBonusIdle);
COMPONENT(DearAnimationController, Component)
    .Method("SetLevelUpState", &DearAnimationController::SetLevelUpState)
    .Method("SetTipsDialog", &DearAnimationController::SetTipsDialog)
    .Method("SetRateUsDialog", &DearAnimationController::SetRateUsDialog)
    .Method("SetDearIn", &DearAnimationController::SetDearIn)
    .Method("SetDearOut", &DearAnimationController::SetDearOut);
COMPONENT(ElfAnimationController, Component).Method("SetPrefail", &ElfAnimationController::SetPrefail);
COMPONENT(SantaAnimationController, Component)
    .Method("SetSantaIn", &SantaAnimationController::SetSantaIn)
    .Method("SetSantaIdle", &SantaAnimationController::SetSantaIdle)
    .Method("SetSantaOut", &SantaAnimationController::SetSantaOut);
