/*
 * Fades its object out when a TipsFigure appears and back in when it goes.
 */
#include "screens/tips/SmallLark.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "screens/tips/TipsFigure.h"

COMPONENT(SmallLark, Component);

namespace {

constexpr float kFadeSeconds = 0.15f;

}  // namespace

void SmallLark::OnFrame() {
    // Equal means that the state fits already, so a fade starts once per change.
    if (TipsFigure::IsHere() == isHidden_) return;
    isHidden_ = !isHidden_;
    auto& group = Object().GetOrAdd<CanvasGroup>();
    Tween::Kill(group);
    Tween::Fade(group, isHidden_ ? 0 : 1, kFadeSeconds).InRealTime();
}
