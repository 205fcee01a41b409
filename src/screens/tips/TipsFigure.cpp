#include "screens/tips/TipsFigure.h"

#include "effects/bones/UIDragonBonesAnimation.h"
#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"

COMPONENT(TipsFigure, Component).Needs("animation", &TipsFigure::animation);

void TipsFigure::Come(const std::string& position) {
    if (position.find('R') != std::string::npos) Place().SetLocalScale({-1, 1, 1});
    animation->SetAnimationName(ANIM_IN);
    animation->ShowUIAnimation({}, false);
    animation->Get<Armature>()->Queue(ANIM_IDLE, 0);
}

void TipsFigure::Leave() {
    animation->SetAnimationName(ANIM_OUT);
    animation->ShowUIAnimation({}, false);
}
