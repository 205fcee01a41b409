#pragma once

#include <vector>

#include "engine/base/Vec.h"
#include "engine/scene/Component.h"

class GiftPanel;
class PrizeRow;
struct Award;

// Prizes that the player has just seen stay in sight when their dialog goes. They gather in the middle of the map, from
// where they fly to their panels.
class GatheringPrizes : public Component {
public:
    static void Take(const PrizeRow& row);  // nothing elsewhere than on the map

protected:
    void OnFrame() override;

private:
    void Add(GiftPanel& prize);
    Vec3 StartOf(const Award& award) const;

    std::vector<Ref<GiftPanel>> prizes_;  // that don't fly yet
};
