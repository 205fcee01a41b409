#pragma once

#include "board/armour/BaseArmor.h"
#include "board/armour/PendingPause.h"

// Open on one side: hits count when they come from behind and go the way that the piece faces. Bombs and boosters
// count from everywhere. The piece leaves when its last animation has ended.
class SideVulnerableArmor : public BaseArmor {
public:
    void OnRemove() override;

protected:
    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool Wave(ElementType origin, std::optional<Point> startPoint) override;

private:
    bool FromBehind(Point startPoint) const;
    bool SideHit(ElementType origin);
    void OnAnimationEnd(ElementType origin);

    PendingPause pause_;
};
