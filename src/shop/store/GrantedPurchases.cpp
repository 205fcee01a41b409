/*
 * Keeps the ids of granted transactions in the local store, so that one that comes again can be
 * recognised.
 */
#include "shop/store/GrantedPurchases.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/base/Store.h"

namespace {

constexpr const char* kKey = "StoreController.GrantedTransactions";
constexpr size_t kMost = 200;  // the service has long finished the earlier ones

}  // namespace

std::vector<std::string> GrantedPurchases::Read() {
    std::vector<std::string> ids;
    if (Store::Has(kKey)) ReadJson(Store::GetText(kKey), ids);
    return ids;
}

bool GrantedPurchases::Has(const std::string& transactionId) {
    std::vector<std::string> ids = Read();
    return std::ranges::find(ids, transactionId) != ids.end();
}

void GrantedPurchases::Add(const std::string& transactionId) {
    std::vector<std::string> ids = Read();
    // New ids go to the end, so the first is the oldest. With 200 saved it makes room, and the
    // list stays at 200.
    if (ids.size() >= kMost) ids.erase(ids.begin());
    ids.push_back(transactionId);
    Store::SetText(kKey, WriteJson(ids));
}
