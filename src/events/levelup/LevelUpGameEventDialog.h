#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "views/BaseDialog.h"

class Label;
class LevelUpGameEvent;
class Slider;
class Template;
class TextTranslator;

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
class LevelUpGameEventDialog : public DataContextDialog<Ref<LevelUpGameEvent>> {
public:
    Ref<Button> playButton;
    Ref<Button> closeButton;
    Ref<Label> timeText;
    Ref<TextTranslator> description;
    Ref<TextTranslator> playButtonText;
    Ref<Slider> progressBar;
    Ref<SceneObject> way;  // begins where the first level stands
    std::shared_ptr<const Template> checkPointTemplate;
    float progressWidth = 500;  // over which they are spread
    Ref<SceneObject> rewards;
    std::shared_ptr<const Template> rewardTemplate;

    std::function<void()> playButtonOnClickAction;  // before it closes

    void SetPlayButtonLocalizationKey(const std::string& key) const;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnFrame() override;
    void OnBackButton() override { Close(); }

private:
    void ShowWay(int wins, int levelsToWin) const;
    void ShowRewards() const;
};
