#pragma once

#include <functional>
#include <string>

#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class BombAnimation;
class Element;
class ElementAnimation;

// Plays the running level's effects that are moved by clips. An action that is given is called when the effect ends, in
// a later frame, also when its template is missing; the answer is none then.
class ElementsAnimator {
public:
    using Action = std::function<void()>;

    // Of one layer of an ice wall or of jelly. Other kinds have none, and their action isn't called.
    ElementAnimation* ShowBlockerExplosion(ElementType type, Point position, int hp, Action action);
    void ShowDestroyAnimation(Element& element, Action onComplete = {});  // of simple pieces, in their colour
    void ShowCommonDestroyAnimation(Point elementPoint);
    // Neither placed nor started.
    BombAnimation* GetIdleLoopAnimation(ElementType elementType);

private:
    ElementAnimation* Show(const std::string& path, Point point, int sortingOrder, Action action);
};
