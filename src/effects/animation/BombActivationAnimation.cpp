/*
 * Plays the clip of the merging bombs at an order taken from the blocker layer and passes two
 * moments of it on to callbacks. The clip reaches DisableElements and Activate by the names
 * registered here, so SetCallbacks has to come before those moments.
 */
#include "effects/animation/BombActivationAnimation.h"

#include <utility>

#include "effects/view/SortingHelper.h"
#include "engine/scene/ComponentType.h"

COMPONENT(BombActivationAnimation, ElementAnimation)
    .Method("DisableElements", &BombActivationAnimation::DisableElements)
    .Method("Activate", &BombActivationAnimation::Activate);

void BombActivationAnimation::Play(std::function<void()> onComplete) {
    PlayOnce(std::move(onComplete), SortingHelper::GetSortingOrder(Layer::Blocker, 1));
}

void BombActivationAnimation::SetCallbacks(std::function<void()> disableElements, std::function<void()> activate) {
    onDisableElements.Clear();
    onActivate.Clear();
    if (disableElements) onDisableElements.Add(this, std::move(disableElements));
    if (activate) onActivate.Add(this, std::move(activate));
}

// The callbacks go too, or the next user's clip would call the last user's code.
void BombActivationAnimation::Forget() {
    ElementAnimation::Forget();
    SetCallbacks({}, {});
}
