#pragma once

#include "board/armour/CoveredArmor.h"
#include "board/armour/PendingPause.h"

// Jelly stays until the explosion of its last layer has ended, and the end of the move waits for that.
class JellyArmor : public CoveredArmor {
public:
    void OnAdd() override;
    void OnRemove() override;

protected:
    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;

private:
    void OnExplosionEnd(ElementType origin);

    PendingPause pause_;
};
