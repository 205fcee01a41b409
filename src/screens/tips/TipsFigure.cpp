#include "screens/tips/TipsFigure.h"

#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"

COMPONENT(TipsFigure, Component).Needs("animation", &TipsFigure::animation);

void TipsFigure::Come(const std::string& position) const {
    if (position.find('R') != std::string::npos) Place().SetLocalScale({-1, 1, 1});
    animation->Play(ANIM_IN, 1);
    animation->Queue(ANIM_IDLE, 0);
}

void TipsFigure::Leave() const { animation->Play(ANIM_OUT, 1); }
