/*
 * Stores when a period of unlimited lives ends and measures what is left against the server's
 * time.
 */
#include "data/UnlimitedTime.h"

#include <algorithm>

#include "backend/ServerTime.h"
#include "engine/base/Store.h"

namespace {

// The old entry is deleted even if its text can't be read, so it is looked at only once.
// Date::Min() stands for a period long over.
Date TakeLocalTime(const std::string& key) {
    if (!Store::Has(key)) return Date::Min();
    auto end = LocalSaveDateTime::GetDateFromTimestamp(Store::GetText(key));
    Store::Delete(key);
    return end ? end->ToUtc() : Date::Min();
}

}  // namespace

UnlimitedTime::UnlimitedTime(const std::string& key) : end_(key + "Utc", TakeLocalTime(key)) {}

TimeSpan UnlimitedTime::Left() const { return end_.Value() - ServerTime::UtcNow(); }

void UnlimitedTime::Add(int minutes) {
    ServerTime::CountAbsence();
    Date now = ServerTime::UtcNow();
    // Adds to what is left: with 10 minutes to go, Add(30) gives 40. A period already over starts
    // from now, not from its old end.
    end_.SetValue(minutes == -1 ? now : std::max(now, end_.Value()) + TimeSpan::FromMinutes(minutes));
}
