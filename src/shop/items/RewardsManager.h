#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Ref.h"
#include "foundation/types/Award.h"

// Every reward of the game reaches the player's wallet, boosters and lives through here, at once. Those that are still
// to fly to their panel wait in a queue, and the panels hold back what they show until then.
class RewardsManager : public Referable {
public:
    // False for an item that isn't granted here.
    bool ClaimAward(const std::shared_ptr<Award>& award, bool animateClaim);
    void ClaimAwards(const std::vector<Award>& awards);  // and all are still to fly

    int GetCountToAnimate(ItemType type) const;
    std::vector<std::shared_ptr<Award>> RewardsToAnimate() const;  // equal ones once
    void AwardAnimated(ItemType type);                             // they are on their way

private:
    static bool Grant(const Award& award);

    std::vector<std::shared_ptr<Award>> awardsToAnimate_;
};
