#pragma once

#include "engine/scene/Component.h"

// The shop's place for what is on offer: the starter pack, or the special offer for those who have paid. It hides when
// there is neither.
class SpecialOffers : public Component {
public:
    bool HasAnySpecial() const { return hasAnySpecial_; }

protected:
    void OnWake() override;

private:
    bool hasAnySpecial_ = false;
};
