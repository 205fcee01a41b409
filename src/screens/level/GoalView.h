#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Ref.h"
#include "views/BaseViewItem.h"

class GoalItemView;
class IGoal;
class Template;

// What the running level asks for, one line for each goal in their order.
class GoalView : public BaseViewItem {
public:
    std::shared_ptr<Template> goalItemTemplate;

    void InitGoals(const std::vector<Ref<IGoal>>& goals);
    static void InitGoal(const Ref<IGoal>& goal, GoalItemView& view);
    GoalItemView* GetGoalView(int num) const;  // none when there aren't so many
    void Refresh(bool anim);

protected:
    void OnWake() override;

private:
    std::vector<Ref<GoalItemView>> goalViews_;
};
