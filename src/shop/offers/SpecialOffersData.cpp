#include "shop/offers/SpecialOffersData.h"

#include "app/AppPart.h"

APP_PART(SpecialOffersData);

bool SpecialOffersData::AwesomeDealAvailableForUser() {
    UpdateAwesomeDealAvailability();
    return awesomeDealAvailableForUser_;
}

void SpecialOffersData::UpdateAwesomeDealAvailability() {}
