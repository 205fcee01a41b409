/*
 * Places the text at the bottom and blinks its alpha in an endless sequence.
 */
#include "views/text/TapToContinueText.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"

namespace {

constexpr float kFaint = 0.3f;
constexpr float kBlink = 0.65f;  // seconds each way

}  // namespace

void TapToContinueText::SetBottomOffset(float offset) const {
    // The offset thus runs from the parent's bottom edge to the centre of the text.
    Place().SetAnchors({0.5f, 0}, {0.5f, 0});
    Place().SetPivot({0.5f, 0.5f});
    Place().SetAnchoredPosition({0, offset});
}

void TapToContinueText::Show() {
    // Two running sequences would fight over the same alpha.
    Stop();
    Label& text = *Get<Label>();
    // Starting where the loop ends avoids a jump between rounds of 1.3 s.
    text.color.a = kFaint;
    animSequences_ = Sequence::Create();
    animSequences_.Append(Tween::Fade(text, 1, kBlink).SetEase(Ease::Linear));
    animSequences_.Append(Tween::Fade(text, kFaint, kBlink).SetEase(Ease::Linear));
    animSequences_.LoopForever();
}

COMPONENT(TapToContinueText, Component);
