#pragma once

#include <functional>

#include "board/turn/LocContextBehaviour.h"
#include "foundation/types/ElementType.h"

class Sprite;

// A picture of a piece that flies: to the goals, into a sock, to where a bomb is made. Free for the next flight when it
// has arrived.
class AnimationMover : public LocContextBehaviour {
public:
    ElementType type = ElementType::Simple;  // whose pictures it shows

    void SetColor(int color);
    // In the world; the action is called on arrival, in a later frame.
    void MoveToSock(Vec3 goalPosition, std::function<void()> completeAction);
    void Destroy();  // gives it back

protected:
    void OnEnable() override;

private:
    Sprite* Picture() const;
};
