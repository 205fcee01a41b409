#pragma once

#include <string>
#include <vector>

#include "engine/animation/EasedKeys.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Label;

// Writes a translated line letter by letter, each popping up on a curved baseline, and takes it back the same way.
class TMPTextAnimation : public Component {
public:
    Event<> OnAnimatedIn;  // the last letter stands
    Event<> OnAnimatedOut;

    std::string localizationKey;  // empty: the text that stands there is the key
    bool autoPlay = true;
    bool playReverse = true;  // take the line back after it was shown
    EasedKeys symbolScaleCurve;
    float symbolScaleDuration = 0.5f;
    float symbolPauseDuration = 0.2f;
    EasedKeys lineVertexCurve;   // height of the baseline over the line's width, which is 1
    float lineShowDuration = 1;  // from the beginning until the line is taken back
    float lineCurveScale = 1;

    void Play();

protected:
    void OnStart() override { Initialize(); }
    void OnFrame() override;

private:
    struct SymbolAnim {
        float delay = 0;
        float time = 0;
        bool skip = true;
        bool Step(float seconds);  // true when it has just ended
    };
    void Initialize();
    void StartOutAnimation();
    void StepSymbols();
    void DrawFrame();
    float ScaleOf(const SymbolAnim& symbol) const;

    Ref<Label> textComponent_;
    std::vector<SymbolAnim> symbols_;
    bool isInitialized_ = false;
    bool isPlaying_ = false;
    bool isOutAnimation_ = false;
};
