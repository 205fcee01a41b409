#pragma once

#include "effects/animation/ElementAnimation.h"
#include "engine/scene/Event.h"

// What a bomb shows: how it appears, how it waits and how it explodes. Each of its clips moves the child of its own
// name; the others are off meanwhile.
class BombAnimation : public ElementAnimation {
public:
    ClipPtr creation;
    ClipPtr creation2;  // the other way of appearing
    ClipPtr explosion;
    ClipPtr idle;

    Event<> onExplode;  // the moment of the explosion, which its clip tells

    void PlayCreation(std::function<void()> action, int sortingOrder);
    void PlayCreation2(std::function<void()> action, int sortingOrder);
    void PlayExplosion(std::function<void()> onComplete);
    void PlayIdleLoop(bool randomStart);
    void PlayCustom(const std::string& animationName);  // nothing when it has no such clip

    void SetExplodeAction(std::function<void()> action);  // in place of all others
    void OnAnimationExplode() { onExplode(); }

protected:
    void Forget() override;

private:
    void Show(const ClipPtr& clip);
};
