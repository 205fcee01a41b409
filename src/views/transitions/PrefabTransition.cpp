#include "views/transitions/PrefabTransition.h"

#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"

namespace {

constexpr const char* kOverlayPath = "Prefabs/UI/Transition";

}  // namespace

void PrefabTransition::Play(float duration) {
    auto overlay = Resources::Load<Template>(kOverlayPath);
    overlay_ = overlay ? &overlay->Copy() : &SceneObject::Create("Transition");
    auto* found = overlay_->Get<CanvasGroup>();
    CanvasGroup& group = found ? *found : overlay_->Add<CanvasGroup>();
    group.alpha = IsShowing() ? 1 : 0;
    tweener_ = Tween::Fade(group, 1 - group.alpha, duration).InRealTime().OnComplete([this] {
        overlay_->Destroy();
        Finish();
    });
}

void PrefabTransition::Stop() {
    tweener_.Kill();
    if (overlay_) overlay_->Destroy();
}
