/*
 * Sums minutes in the Store under one key for each item type, until Take hands them over and
 * zeroes them.
 */
#include "data/BoughtMinutes.h"

#include <string>

#include "engine/base/EnumNames.h"
#include "engine/base/Store.h"

namespace {

// A changed name would orphan minutes already stored.
std::string KeyOf(ItemType type) { return "BoughtMinutes." + std::string(EnumName(type)); }

}  // namespace

void BoughtMinutes::Add(ItemType type, int minutes) {
    Store::SetInt(KeyOf(type), Store::GetInt(KeyOf(type)) + minutes);
}

int BoughtMinutes::Take(ItemType type) {
    int minutes = Store::GetInt(KeyOf(type));
    if (minutes != 0) Store::SetInt(KeyOf(type), 0);
    return minutes;
}
