#pragma once

#include <vector>

#include "board/armour/BaseArmor.h"
#include "engine/triggers/TriggerArea.h"

// Of what lies under other pieces: locked while one that shields it covers it, and a moment longer.
class CoveredArmor : public BaseArmor, public TriggerListener {
public:
    void OnTake() override;

    void OnTriggerEnter(TriggerArea& other) override;
    void OnTriggerLeave(TriggerArea& other) override;

protected:
    void OnFrame() override;

    bool Wave(ElementType, std::optional<Point>) override { return false; }

    void Offer(Element& piece);                   // counts only if it covers this one
    virtual void OnUncovered() { UnlockSoon(); }  // what lay here has moved away
    void UnlockSoon();                            // when the explosion is over that may still be going on
    void Unlock() { isLocked = false; }

    // After the last layer: what was hidden below may be free now.
    static void CollectFromBack();

private:
    struct Blocker {
        Ref<BaseArmor> armor;
        Subscription destroyed;
    };
    void Unlist(const BaseArmor* armor);
    void UpdateLock();

    std::vector<Blocker> blockers_;
    double unlockTime_ = 0;
};
