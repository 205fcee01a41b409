#pragma once

#include <functional>
#include <string>

#include "engine/scene/SceneObject.h"

class ClipPlayer;

// A board effect that one clip moves. Played once, it gives itself back to the running level's pool; a loop goes on
// until its owner stops it.
class ElementAnimation : public Component {
public:
    void PlayOnce(std::function<void()> onComplete, int sortingOrder);
    void PlayLoop(bool randomStart);
    void StopAnimation();
    // What belongs to the effect keeps its order among itself.
    void SetSortingOrder(int sortingOrder);

protected:
    std::string clip_;  // empty: the one that the template sets

private:
    ClipPlayer& Player();
    std::string Clip();
    Routine PlayAndReturn(std::function<void()> onComplete);
    void ReturnToPool();

    RoutineHandle loop_;
};

// Of the bombs.
class BombAnimation : public ElementAnimation {
public:
    std::string idle;  // the clip of a bomb at rest

    void PlayIdleLoop(bool randomStart);
};
