/*
 * Drives the clips of a bomb through the one player of its base. Each Play method picks a clip
 * with Show and then starts it with PlayOnce or PlayLoop. Show has to come first, because both of
 * these start whatever clip is current.
 */
#include "effects/animation/BombAnimation.h"

#include <utility>

#include "effects/view/SortingHelper.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"

COMPONENT(BombAnimation, ElementAnimation)
    .Needs("creation", &BombAnimation::creation)
    .Needs("creation2", &BombAnimation::creation2)
    .Needs("explosion", &BombAnimation::explosion)
    .Needs("idle", &BombAnimation::idle)
    .Method("OnAnimationExplode", &BombAnimation::OnAnimationExplode);

namespace {

constexpr int kBombOrder = SortingHelper::GetSortingOrder(Layer::Blocker, 1);

}  // namespace

// SetClip rewinds the old clip before it changes, so the old child is back at its first frame when
// it goes off. A null clip switches all children off.
void BombAnimation::Show(const ClipPtr& clip) {
    SetClip(clip);
    for (SceneObject* child : Object().Children()) child->SetActive(clip && child->Name() == clip->name);
}

void BombAnimation::PlayCreation(std::function<void()> action, int sortingOrder) {
    Show(creation);
    PlayOnce(std::move(action), sortingOrder);
}

void BombAnimation::PlayCreation2(std::function<void()> action, int sortingOrder) {
    Show(creation2);
    PlayOnce(std::move(action), sortingOrder);
}

void BombAnimation::PlayExplosion(std::function<void()> onComplete) {
    Show(explosion);
    PlayOnce(std::move(onComplete), kBombOrder);
}

void BombAnimation::PlayIdleLoop(bool randomStart) {
    Show(idle);
    PlayLoop(randomStart);
}

// Reaches any clip that the player holds, not just those in the fields.
void BombAnimation::PlayCustom(const std::string& animationName) {
    const ClipState* state = Animation().State(animationName);
    if (!state) return;
    Show(ClipPtr(state->Source()));
    PlayOnce({}, kBombOrder);
}

void BombAnimation::SetExplodeAction(std::function<void()> action) {
    onExplode.Clear();
    if (action) onExplode.Add(this, std::move(action));
}

void BombAnimation::Forget() {
    ElementAnimation::Forget();
    onExplode.Clear();
}
