/*
 * Animates a label by changing the corners of its letters in each frame. Initialize translates and
 * measures the line and gives each letter a delay; Play releases the letters and schedules the way
 * out. From then on OnFrame steps the letters' clocks and redraws them from the two curves.
 */
#include "views/text/TMPTextAnimation.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/pools/DelayedCalls.h"

namespace {

constexpr float kSymbolEnd = 1;           // seconds after which a letter is done
constexpr float kBaselineStep = 0.0001f;  // of the line, to see where its baseline goes

}  // namespace

void TMPTextAnimation::Initialize() {
    // A second run would take the translated text for a key when localizationKey is empty.
    if (isInitialized_) return;
    textComponent_ = Get<Label>();
    if (!textComponent_) return;
    Label& label = *textComponent_;
    label.text = Language::Translate(localizationKey.empty() ? label.text : localizationKey);
    Place().SetSize({label.PreferredWidth(), label.PreferredHeight()});
    symbols_.resize(label.Letters().size());
    // With a pause of 0.2 s the first three letters wait 0.2, 0.4 and 0.6 s.
    for (size_t i = 0; i < symbols_.size(); ++i) symbols_[i].delay = symbolPauseDuration * static_cast<float>(i + 1);
    isInitialized_ = true;
}

void TMPTextAnimation::Play() {
    Initialize();
    if (symbols_.empty()) return;
    for (SymbolAnim& symbol : symbols_) symbol.skip = false;
    isPlaying_ = true;
    // The time counts from here, not from the last letter. For OnAnimatedIn to be raised it must
    // outlast the last delay plus kSymbolEnd: 1.6 s for three letters 0.2 s apart.
    DelayedCalls::AddDelayedAction(this, [this] { StartOutAnimation(); }, lineShowDuration);
}

void TMPTextAnimation::StartOutAnimation() {
    isOutAnimation_ = true;
    // Without the way back, the flag just set makes OnFrame stop, and the line stays as last
    // drawn.
    if (!playReverse) return;
    // Delays begin at 0 here, so the first letter starts to leave at once.
    for (size_t i = 0; i < symbols_.size(); ++i) symbols_[i] = {symbolPauseDuration * static_cast<float>(i), 0, false};
}

void TMPTextAnimation::OnFrame() {
    if (autoPlay && !isPlaying_) Play();
    if (!isInitialized_ || (isOutAnimation_ && !playReverse)) return;
    StepSymbols();
    DrawFrame();
}

void TMPTextAnimation::StepSymbols() {
    bool lastEnded = false;
    // The result is overwritten on purpose: the last letter has the longest delay, so its end is
    // the end of the line.
    for (SymbolAnim& symbol : symbols_) lastEnded = symbol.Step(Clock::RealDelta());
    if (lastEnded) (isOutAnimation_ ? OnAnimatedOut : OnAnimatedIn)();
}

bool TMPTextAnimation::SymbolAnim::Step(float seconds) {
    if (skip) return false;
    if (delay > 0) {
        delay = std::max(0.f, delay - seconds);
        return false;
    }
    time += seconds;
    // Setting skip makes a letter report its end a single time.
    return skip = time > kSymbolEnd;
}

float TMPTextAnimation::ScaleOf(const SymbolAnim& symbol) const {
    float share = symbol.time / symbolScaleDuration;
    // With a duration of 0.5 s, a time of 0.1 s reads the curve at 0.2 on the way in and at 0.8 on
    // the way out. Letters run on to kSymbolEnd, so the curve is also asked outside 0 to 1.
    return symbolScaleCurve.At(isOutAnimation_ ? 1 - share : share);
}

void TMPTextAnimation::DrawFrame() {
    Label& label = *textComponent_;
    // The corners are changed in place below, so they must start from a new layout, or scale and
    // height would add up from frame to frame.
    label.LayOutAgain();
    std::vector<Letter>& letters = label.Letters();
    Rect line = label.Layout().Bounds();
    for (size_t i = 0; i < std::min(letters.size(), symbols_.size()); ++i) {
        Letter& letter = letters[i];
        if (!letter.Seen()) continue;
        // The middle of the letter on its baseline, the point it grows from and turns about.
        Vec2 anchor((letter.corners[0].x + letter.corners[2].x) / 2, letter.pen.y);
        float at = (anchor.x - line.x) / line.width;
        float height = lineVertexCurve.At(at) * lineCurveScale;
        float rise = lineVertexCurve.At(at + kBaselineStep) * lineCurveScale - height;
        float angle = std::atan2(rise, line.width * kBaselineStep);
        Vec2 along = Vec2(std::cos(angle), std::sin(angle)) * ScaleOf(symbols_[i]);
        for (Vec2& corner : letter.corners) {
            Vec2 from = corner - anchor;
            // Turns and scales in one product, then lifts: at angle 0 and scale 0.5 an offset of
            // (4, 2) becomes (2, 1) plus the height.
            corner = anchor + Vec2(from.x * along.x - from.y * along.y, from.x * along.y + from.y * along.x + height);
        }
    }
}

COMPONENT(TMPTextAnimation, Component)
    .Field("localizationKey", &TMPTextAnimation::localizationKey)
    .Field("autoPlay", &TMPTextAnimation::autoPlay)
    .Field("playReverse", &TMPTextAnimation::playReverse)
    .Field("symbolScaleCurve", &TMPTextAnimation::symbolScaleCurve)
    .Field("symbolScaleDuration", &TMPTextAnimation::symbolScaleDuration)
    .Field("symbolPauseDuration", &TMPTextAnimation::symbolPauseDuration)
    .Field("lineVertexCurve", &TMPTextAnimation::lineVertexCurve)
    .Field("lineShowDuration", &TMPTextAnimation::lineShowDuration)
    .Field("lineCurveScale", &TMPTextAnimation::lineCurveScale);
