/*
 * Picks the clip by the layers that a blocker had, then leaves the playing to ElementAnimation.
 */
#include "effects/animation/MultipleHpExplosion.h"

#include <algorithm>
#include <utility>

#include "engine/scene/ComponentType.h"

COMPONENT(MultipleHpExplosion, ElementAnimation).Needs("clips", &MultipleHpExplosion::clips);

void MultipleHpExplosion::PlayOnce(int hp, std::function<void()> onComplete, int sortingOrder) {
    // With 3 clips, 2 layers take index 1, 5 take index 2 and 0 take index 0. The empty list is
    // kept out because clamp needs bounds in order, not 1 and 0.
    if (!clips.empty()) SetClip(clips[static_cast<size_t>(std::clamp(hp, 1, static_cast<int>(clips.size())) - 1)]);
    ElementAnimation::PlayOnce(std::move(onComplete), sortingOrder);
}
