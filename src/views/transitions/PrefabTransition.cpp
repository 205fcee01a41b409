/*
 * Fades an overlay and leaves the view alone: clearing for a show, covering for a hide.
 */
#include "views/transitions/PrefabTransition.h"

#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"

namespace {

constexpr const char* kOverlayPath = "Prefabs/UI/Transition";

}  // namespace

CanvasGroup& PrefabTransition::MakeOverlay() {
    auto overlay = Resources::Load<Template>(kOverlayPath);
    // Without the template a bare object gets the group, so the fade and its end still run.
    return (overlay ? overlay->Copy() : SceneObject::Create("Transition")).GetOrAdd<CanvasGroup>();
}

void PrefabTransition::Play(float duration) {
    CanvasGroup& group = MakeOverlay();
    overlay_ = group.Object();
    group.alpha = IsShowing() ? 1 : 0;
    tweener_ = Tween::Fade(group, 1 - group.alpha, duration).InRealTime().OnComplete([this] {
        // Goes first, since handlers of Finish may drop this transition and overlay_ with it.
        overlay_->Destroy();
        Finish();
    });
}

void PrefabTransition::Stop() {
    tweener_.Kill();
    if (overlay_) overlay_->Destroy();
}
