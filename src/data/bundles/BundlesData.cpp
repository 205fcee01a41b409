/*
 * Reads a trigger's value as a whole number: "12" is due from 12 done levels on, "12a" or ""
 * never.
 */
#include "data/bundles/BundlesData.h"

#include <charconv>

bool BundleTriggerModel::IsDue(int doneLevels) const {
    int level = 0;
    auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), level);
    bool isNumber = error == std::errc() && end == value.data() + value.size();
    return isNumber && trigger == BundleTriggerType::CurrentLevel && doneLevels >= level;
}
