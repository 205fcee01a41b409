#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "views/BaseDialog.h"

class Label;
class ParticleSystem;
class TextTranslator;
struct CompleteLevelData;

// How the level ended, and on to the next one or to another try.
class LevelResultDialog : public DataContextDialog<std::shared_ptr<CompleteLevelData>> {
public:
    Ref<TextTranslator> levelText;
    Ref<TextTranslator> lossText;  // why it was lost
    Ref<Label> scoreText;
    Ref<Button> playButton;
    std::vector<Ref<SceneObject>> winObjects;
    std::vector<Ref<SceneObject>> loseObjects;
    std::vector<Ref<SceneObject>> stars;  // three, to be lit
    Ref<ParticleSystem> confetti;

    std::function<void()> onPlay;

protected:
    void OnWake() override;
    void OnShowBegin() override {}  // it sounds when it knows how the level ended
    void OnInitialize() override;
    void OnShowEnd() override;
    void OnBackButton() override { Play(); }

private:
    void Play();
    Routine ShowResult();
    int StarsWon() const;
    void CountScore(float seconds);
    void LightStar(SceneObject& star) const;

    bool isPlayed_ = false;
};
