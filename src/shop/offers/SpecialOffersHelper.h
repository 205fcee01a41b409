#pragma once

#include <string>

// Prices before a discount, for crossing out.
class SpecialOffersHelper {
public:
    // Looks like the price that the store has now, and ends as prices do. Empty when there is no such price.
    static std::string GetOldPrice(const std::string& storeId, float discount);  // percent
    static double RoundPrice(double price);
};
