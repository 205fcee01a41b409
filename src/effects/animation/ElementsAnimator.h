#pragma once

#include <functional>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/base/Vec.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class BombActivationAnimation;
class BombAnimation;
class Element;
class ElementAnimation;

// Plays the running level's effects that are moved by clips. An action that is given is called when the effect ends, in
// a later frame, also when its template is missing; the answer is none then. Kinds that have no such effect answer
// none, and their action isn't called.
class ElementsAnimator {
public:
    using Action = std::function<void()>;

    void PreloadAnimations();  // once, when the level is built

    // Of plain pieces, where they are seen: one that falls has its place on the board already.
    void ShowDestroyAnimation(const Element& element);        // in their colour
    void ShowCommonDestroyAnimation(const Element& element);  // when the piece itself flies away
    // Of coral, mussels and snowmen, before the hit takes its point.
    void ShowBurst(const Element& element);
    // One layer of an ice wall or of jelly goes; `hp` is how many there were.
    ElementAnimation* ShowBlockerExplosion(ElementType type, Point position, int hp, Action action);

    BombAnimation* ShowBombExplosion(ElementType elementType, Point point, Action onComplete, Vec3 delta = {});
    void ShowBombAddAnimation(Point point, ElementType type, Action action);
    BombAnimation* SpawnElement(Point point, ElementType type, Action action);  // the creation of a bomb
    BombAnimation* GetIdleLoopAnimation(ElementType elementType);               // neither placed nor started
    void ShowFlyHitPoint(Point targetPoint);
    // Two bombs together. With a direction along rows the effect is turned.
    BombActivationAnimation* ShowGyperExplosion(Point point, ElementType element1Type, ElementType element2Type,
                                                Action onMatchAnimComplete = {}, Point direction = Point::Zero());
    ElementAnimation* ShowHammerBooster(Point point, Action action);

    // Of two kinds of bomb, in either order; all lines are LinearBombs.
    static std::string GetName(ElementType e1, ElementType e2);
};
