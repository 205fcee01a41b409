#pragma once

#include <memory>

#include "engine/scene/Routine.h"
#include "views/BaseViewItem.h"

class Label;
class LevelStarsPanel;
class TextTranslator;
struct CompleteLevelData;

// Stars and score of a won level: one star after the other comes while the score is counted.
class CompleteInfoPanel : public DataContextItem<std::shared_ptr<CompleteLevelData>> {
public:
    Ref<TextTranslator> levelText;
    Ref<Label> scoreText;
    Ref<LevelStarsPanel> starsPanel;

protected:
    void OnInitialize() override;

private:
    int StarsWon() const;
    void ShowScore(int points) const;
    Routine LightStars();
};

// What there is to say of a lost level. No template has it yet: after a loss comes the PreLevelDialog.
class FailInfoPanel : public DataContextItem<std::shared_ptr<CompleteLevelData>> {
protected:
    void OnInitialize() override;
};
