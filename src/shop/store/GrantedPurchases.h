#pragma once

#include <string>
#include <vector>

// The transactions that the player already has something for. Saved in one with what was granted.
class GrantedPurchases {
public:
    static bool Has(const std::string& transactionId);
    static void Add(const std::string& transactionId);

private:
    static std::vector<std::string> Read();
};
