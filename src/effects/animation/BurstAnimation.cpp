/*
 * Puts the caller's picture on the piece and plays the burst clip once, with no callback at its
 * end.
 */
#include "effects/animation/BurstAnimation.h"

#include <utility>

#include "engine/draw/Sprite.h"
#include "engine/scene/ComponentType.h"

COMPONENT(BurstAnimation, ElementAnimation).Needs("piece", &BurstAnimation::piece);

void BurstAnimation::PlayOnce(PicturePtr look, int sortingOrder) {
    piece->SetPicture(std::move(look));
    ElementAnimation::PlayOnce({}, sortingOrder);
}
