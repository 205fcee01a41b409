/*
 * Fades the view's CanvasGroup from one end to the other, then finishes.
 */
#include "views/transitions/AlphaTransition.h"

#include "engine/ui/Canvas.h"
#include "views/BaseView.h"

void AlphaTransition::Play(float duration) {
    auto& group = View()->Object().GetOrAdd<CanvasGroup>();
    group.alpha = IsShowing() ? 0 : 1;
    // Showing runs from 0 to 1, hiding from 1 to 0.
    tweener_ = Tween::Fade(group, 1 - group.alpha, duration).InRealTime().OnComplete([this] { Finish(); });
}
