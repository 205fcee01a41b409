#pragma once

#include "engine/base/Vec.h"
#include "foundation/types/ItemType.h"

struct UpdateDiamondsData;

// A permanent view that counts something of the player's. Rewards of that kind fly to its icon.
class RewardPanel {
public:
    virtual ~RewardPanel() = default;

    virtual ItemType Counts() const = 0;  // Diamonds, Lives or EnergyUnlimited
    virtual Vec3 GetIconPosition() const = 0;
    virtual void Hit() = 0;  // a reward has arrived

    static RewardPanel* For(ItemType counted);  // none when there is no such panel
};

class DiamondsPanel : public RewardPanel {
public:
    ItemType Counts() const override { return ItemType::Diamonds; }
    virtual void CoinsUpdate(const UpdateDiamondsData& data) = 0;
    virtual void AnimateAddCoins() = 0;  // one diamond of many has arrived
    virtual void ShowLack() = 0;         // there are too few; the shop opens

    static DiamondsPanel* Find();
};
