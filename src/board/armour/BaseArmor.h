#pragma once

#include <functional>
#include <optional>

#include "board/armour/HitType.h"
#include "board/pieces/ElementContextBehaviour.h"
#include "engine/scene/Event.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

// The hit points of a piece, and the only way in which pieces are hurt and leave the board. Every hit enters through
// Hit; the kinds of armour decide what it does to their piece.
class BaseArmor : public ElementContextBehaviour {
public:
    // For every piece that counts as destroyed: type, colour (-1 without one) and place.
    static inline Event<ElementType, int, std::optional<Point>> OnDestroyElement;
    // The player has set off the fly bomb that a level's tip was about.
    static inline Event<> OnFlyActivatedByPlayer;
    Event<int> OnHpChanged;

    bool scored = true;
    bool useDestroyAnimation = true;
    bool destroyStatisticEnabled = true;
    bool forceMoveToGoals = true;  // flies to the goals also when a match removed it
    bool isLocked = false;         // held by something: no hit counts
    bool blockHit = false;         // shields the layers below
    bool blockHitOnce = false;     // the same for one hit; whoever hits the cell clears it
    bool oneHitOnStep = true;      // of the direct hits in one step only the first counts
    int initialHp = 0;             // what each life on the board begins with

    // True when the hit removed the piece, set it off or took effect in another way of its kind. `startPoint` is where
    // the hit came from; `subordinateHit`: passed on by another cell of the same piece.
    bool Hit(ElementType origin, HitType type, std::optional<Point> startPoint = {}, bool subordinateHit = false);

    int Hp() const { return hp_; }
    void SetHp(int hp);
    void Initialize(int hp);
    void Gain() { SetHp(hp_ + 1); }

    bool IsDestroyed() const { return isDestroyed_; }
    // Pieces live many times. Whoever comes back to one later compares this number.
    int Life() const { return life_; }
    // For what ends later: the action does nothing once the piece has begun another life.
    std::function<void()> InThisLife(std::function<void()> action);

    virtual void DestroySelf(ElementType origin);
    void DestroySelfUndetectable();

    // Called once, when the armour destroys its piece. Both kinds of action are forgotten when the piece leaves.
    Subscription AddOnDestroyAction(const Referable* owner, std::function<void(Element&)> action);
    // Called at every hit that reaches the armour, with its origin.
    Subscription AddOnHitAction(const Referable* owner, std::function<void(Element&, ElementType)> action);

    virtual bool ExplosionForceReceiver() const { return false; }  // explosions push the piece

    void OnCycleStart(bool success) override;
    void OnStep() override;
    void OnAdd() override;
    void OnRemove() override;
    void OnSetUp() override;
    void OnTake() override;

protected:
    virtual bool Dirrect(ElementType origin, std::optional<Point> startPoint) = 0;
    virtual bool Wave(ElementType origin, std::optional<Point> startPoint) = 0;
    virtual bool ForceKill(ElementType origin);
    virtual bool UndetectableKill(ElementType origin);

    bool Live() const { return hp_ > 0 && !isDestroyed_; }  // what most kinds ask before a hit counts
    bool TakeHitPoint();                                    // true when it was the last
    bool SetOff();  // what the piece has inside; false when that was set off before
    void ShowSprite(bool show);
    // Plays the loss of a layer in place of the sprite, and then calls the action, in this life only. Kinds without
    // such an effect keep their sprite, and nothing is called.
    void ShowExplosion(std::function<void()> then);

    static void QueueGravity();  // unless that waits already

private:
    struct SetUpValues {
        int initialHp = 0;
        bool forceMoveToGoals = true;
        bool blockHit = false;
        bool oneHitOnStep = true;
    };

    bool Apply(ElementType origin, HitType type, std::optional<Point> startPoint, bool subordinateHit);
    void PreRemove(ElementType origin);
    void RemoveElement();
    void CountDestroyed();
    void PostRemove();

    Event<Element&> onDestroy_;
    Event<Element&, ElementType> onHit_;
    SetUpValues setUp_;
    int hp_ = 0;
    int life_ = 0;
    bool isDestroyed_ = false;
    bool wasHitOnStep_ = false;
};
