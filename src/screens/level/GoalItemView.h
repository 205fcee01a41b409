#pragma once

#include <memory>

#include "engine/base/Vec.h"
#include "engine/scene/SceneObject.h"
#include "foundation/types/ElementType.h"
#include "views/BaseViewItem.h"

class GoalImageView;
class IGoal;
class Label;
class ParticleSystem;
class Template;

// One thing that the level asks for: its icon, and how many are left or a tick.
class GoalItemView : public BaseViewItem {
public:
    Ref<Label> text;
    std::shared_ptr<Template> imageViewTemplate;
    Ref<SceneObject> imageViewParent;
    Ref<SceneObject> completeIcon;  // may be missing
    Ref<ParticleSystem> hitEffect;  // whenever something has been collected; may be missing

    void Initialize(Ref<IGoal> newGoal);  // follows it from then on
    void Initialize(ElementType elementType, int count, int color);

    void Refresh(bool anim);
    // Locked it shows what it did, until a piece that is on its way arrives.
    void Lock() { isLocked_ = true; }
    void Unlock(bool anim);

    Vec3 GetIconPosition() const;  // in the world

private:
    Vec3 ToScale() const { return startScale_ * 1.15f; }
    void Pulse();
    void ShowRest(int remaining);

    Ref<IGoal> goal_;
    Ref<GoalImageView> imageView_;
    int currentValue_ = 0;
    bool taskAlreadyCompleted_ = false;
    bool isLocked_ = false;
    Vec3 startScale_{1, 1, 1};
};
