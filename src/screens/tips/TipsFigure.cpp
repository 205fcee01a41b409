/*
 * Plays the figure's entrance followed by its idle state, or its exit.
 */
#include "screens/tips/TipsFigure.h"

#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"

COMPONENT(TipsFigure, Component).Needs("animation", &TipsFigure::animation);

void TipsFigure::Come(const std::string& position) const {
    if (position.find('R') != std::string::npos) {
        Vec2 pivot = Place().Pivot();
        // A pivot of 0.2 becomes 0.8, since the scale of -1 mirrors the figure about it.
        Place().SetPivot({1 - pivot.x, pivot.y});  // it turns round in its place
        Place().SetLocalScale({-1, 1, 1});
    }
    animation->Play(ANIM_IN, 1);
    animation->Queue(ANIM_IDLE, 0);
}

void TipsFigure::Leave() const { animation->Play(ANIM_OUT, 1); }
