#include "shop/offers/SpecialOffers.h"

#include "engine/scene/ComponentType.h"

COMPONENT(SpecialOffers, Component);

void SpecialOffers::OnWake() { Object().SetActive(false); }
