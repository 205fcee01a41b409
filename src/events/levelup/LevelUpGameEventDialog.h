#pragma once

#include <memory>
#include <vector>

#include "events/GameEventInfoDialog.h"

class Label;
class LevelUpGameEvent;
class Slider;
class Template;

enum class CheckPointState { NoneCompleted, Active, Completed };

// One level of those that are to be won.
class CheckPoint : public Component {
public:
    Ref<SceneObject> noneCompleted;
    Ref<SceneObject> active;
    Ref<SceneObject> completed;
    std::vector<Ref<Label>> numbers;

    void Show(int number, CheckPointState state) const;
};

// What the level-up event asks for, how far the player is, and what there is to win.
class LevelUpGameEventDialog : public DataContextView<Ref<LevelUpGameEvent>, GameEventInfoDialog> {
public:
    Ref<TextTranslator> description;
    Ref<Slider> progressBar;
    Ref<SceneObject> way;  // begins where the first level stands
    std::shared_ptr<const Template> checkPointTemplate;
    float progressWidth = 500;  // over which they are spread
    Ref<SceneObject> rewards;
    std::shared_ptr<const Template> rewardTemplate;

protected:
    void OnInitialize() override;
    void OnFrame() override;

private:
    void ShowWay(int wins, int levelsToWin) const;
    void ShowRewards() const;
};
