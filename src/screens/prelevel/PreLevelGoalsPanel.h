#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"

class Image;
class Label;
class RemoveTaskConfigData;
class Template;

// A goal with its counter at the beginning: "0/30".
class PreLevelGoalItemView : public Component {
public:
    Ref<Image> icon;
    Ref<Image> icon1;
    Ref<Image> icon2;
    Ref<Label> text;

    void Initialize(const RemoveTaskConfigData& goal) const;
};

// All goals of a level as its designer wrote them, for templates that want counters. No template has it yet:
// PrelevelGoalsContainer shows goals.
class PreLevelGoalsPanel : public Component {
public:
    std::shared_ptr<Template> itemTemplate;

    void InitGoals(const std::vector<std::shared_ptr<RemoveTaskConfigData>>& goals) const;
    static void InitGoal(const RemoveTaskConfigData& goal, const PreLevelGoalItemView& view) { view.Initialize(goal); }
};
