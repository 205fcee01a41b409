#pragma once

#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "board/turn/LocContextBehaviour.h"
#include "effects/explosions/IInfectable.h"
#include "engine/triggers/TriggerArea.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class Element;

// Carries the hit of an explosion onto one cell: it hits whatever pieces it touches there. All bullets of one explosion
// have its id, and together they hit each piece once. Initialize, Infect if need be, Explode; soon afterwards it gives
// itself back.
class BaseExplosionBullet : public LocContextBehaviour, public IInfectable, public TriggerListener {
public:
    // `startPoint`: where the explosion began. Without an id the bullet is an explosion of its own.
    void Initialize(ElementType elementType, std::optional<Point> startPoint, std::string uniqueId = {});
    void Explode(Point point);

    bool Infected() const override { return infected_; }
    void Infect() override { infected_ = true; }
    void Heal() override { blockHit_ = infected_ = metInfection_ = false; }
    bool CanInfect() const { return metInfection_ && !blockHit_; }  // has met an infection that nothing shields

    void OnTriggerEnter(TriggerArea& other) override;

private:
    static float CoolingTime();  // seconds from its start to its end
    bool IsOwnShooter(const Element& piece) const;
    Routine Cool();
    void Complete();

    std::string uniqueId_;
    ElementType elementType_ = ElementType::Empty;
    std::optional<Point> startPoint_;
    Point explodePoint_;
    bool blockHit_ = false;  // has touched something that shields what lies below
    bool infected_ = false;
    bool metInfection_ = false;
};

class AreaExplosionBullet : public BaseExplosionBullet {};
class LineExplosionBullet : public BaseExplosionBullet {};
