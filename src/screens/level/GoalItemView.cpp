/*
 * Shows one goal as an icon with the number left, and a tick when nothing is left. Initialize
 * reads kind, total and colour from the goal, copies the icon and refreshes once; later changes
 * show when somebody calls Refresh. While it is locked Refresh does nothing, and Unlock then
 * catches up with everything at once.
 */
#include "screens/level/GoalItemView.h"

#include <utility>

#include "board/model/Goals.h"
#include "data/AppSoundsConfig.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "rules/commands/LevelSounds.h"
#include "screens/level/GoalImageView.h"

COMPONENT(GoalItemView, Component)
    .Needs("text", &GoalItemView::text)
    .Needs("imageViewTemplate", &GoalItemView::imageViewTemplate)
    .Needs("imageViewParent", &GoalItemView::imageViewParent)
    .Field("completeIcon", &GoalItemView::completeIcon)
    .Field("hitEffect", &GoalItemView::hitEffect);

namespace {

constexpr float kPulseSeconds = 0.2f;

}  // namespace

void GoalItemView::Initialize(Ref<IGoal> newGoal) {
    goal_ = std::move(newGoal);
    // A goal of none of these three kinds gets no icon. The -1 stands for no colour, and
    // GoalImageView reads a colour only for simple pieces.
    if (auto* simple = dynamic_cast<const RemoveSimpleGoal*>(goal_.Get()))
        Initialize(ElementType::Simple, simple->total, simple->color);
    else if (auto* byType = dynamic_cast<const RemoveByTypeGoal*>(goal_.Get()))
        Initialize(byType->type, byType->total, -1);
    else if (auto* triggers = dynamic_cast<const TriggersGoal*>(goal_.Get()))
        Initialize(triggers->elementType, triggers->total, -1);
}

void GoalItemView::Initialize(ElementType elementType, int count, int color) {
    currentValue_ = count;
    imageView_ = imageViewTemplate->Copy(imageViewParent.Get()).Get<GoalImageView>();
    imageView_->Initialize(elementType, color);
    // Kept before the first pulse, so that a pulse cut short can't change the size to come back
    // to.
    startScale_ = imageView_->Place().LocalScale();
    text->text = Language::Fill("{0}", {count});
    Refresh(false);
}

void GoalItemView::Refresh(bool anim) {
    // Without a goal the number given to Initialize stays.
    if (!goal_ || isLocked_) return;
    int remaining = goal_->total - goal_->Current();
    // Only a fall against the last value pulses: from 5 to 3 does, from 3 to 3 doesn't.
    if (remaining < currentValue_ && anim) Pulse();
    currentValue_ = remaining;
    // Once reached, a goal stays ticked, and its sound isn't played again.
    if (taskAlreadyCompleted_) return;
    ShowRest(remaining);
}

void GoalItemView::ShowRest(int remaining) {
    // More may be collected than was asked: 12 of 10 leaves -2, which is done too.
    taskAlreadyCompleted_ = remaining <= 0;
    if (taskAlreadyCompleted_)
        PlayLevelSound(&LocationSounds::taskCompleted);
    else
        text->text = Language::Fill("{0}", {remaining});
    text->Object().SetActive(!taskAlreadyCompleted_);
    if (!completeIcon) return;
    completeIcon->SetActive(taskAlreadyCompleted_);
    if (!taskAlreadyCompleted_) return;
    completeIcon->transform.SetLocalScale(0);
    Tween::Scale(completeIcon->transform, 1, kPulseSeconds * 2).SetEase(Ease::OutBack);
}

void GoalItemView::Pulse() {
    if (hitEffect) hitEffect->Play();
    if (!imageView_) return;
    Transform& icon = imageView_->Place();
    // Pieces may arrive faster than the 0.4 seconds of a pulse, so the one still going is stopped
    // first.
    Tween::Kill(icon.Object());
    Sequence pulse = Sequence::Create();
    pulse.Append(Tween::Scale(icon, ToScale(), kPulseSeconds));
    pulse.Append(Tween::Scale(icon, startScale_, kPulseSeconds));
}

void GoalItemView::Unlock(bool anim) {
    isLocked_ = false;
    Refresh(anim);
}

Vec3 GoalItemView::GetIconPosition() const {
    const Transform& place = imageViewParent->transform;
    // Half the parent's width along its own x, turned into world terms; the depth is dropped.
    Vec3 middle = place.ToWorld({place.Size().x / 2, 0, 0});
    return {middle.x, middle.y, 0};
}
