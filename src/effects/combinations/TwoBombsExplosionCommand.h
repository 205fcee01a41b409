#pragma once

#include <optional>

#include "board/armour/HitType.h"
#include "effects/explosions/GyperExplosionCommand.h"
#include "foundation/types/ElementType.h"

// What the combinations have in common: the swiped bomb flies onto the other one, and both go off there together.
class TwoBombsExplosionCommand : public GyperExplosionCommand {
public:
    void Initialize(Element& element1, Element& element2) override;

protected:
    static void Record(const GyperExplosionCommand& reaction);        // as one more of its kind in this level
    static void Kill(const Ref<Element>& piece, ElementType origin);  // without its own explosion
    static void Lock(const Ref<Element>& piece, bool locked);         // against hits
    static Point DirectionOf(const Element& directedBomb);
    void HitCell(Point point, ElementType origin, HitType type, std::optional<Point> from = {}) const;

    Ref<Element> element1_;  // the one that was swiped
    Ref<Element> element2_;
};
