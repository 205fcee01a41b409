/*
 * Keeps a value in memory and writes it through to its store key. The GetSavedValue and
 * WriteSavedValue overloads pick the stored form by type, and both setters go through Change,
 * which compares, keeps and writes.
 */
#include "foundation/saved/LocalSaveObject.h"

#include <cmath>
#include <type_traits>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "foundation/saved/PlayerPrefsHelper.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"

namespace {

// Used for both writing and parsing, so changing it would leave dates already stored unreadable.
constexpr const char* kTimestampPattern = "yyyyMMddHHmmss";

int GetSavedValue(const std::string& key, int absent) { return Store::GetInt(key, absent); }
bool GetSavedValue(const std::string& key, bool absent) { return PlayerPrefsHelper::GetBool(key, absent); }
float GetSavedValue(const std::string& key, float absent) { return Store::GetFloat(key, absent); }
std::string GetSavedValue(const std::string& key, const std::string& absent) { return Store::GetText(key, absent); }
int64_t GetSavedValue(const std::string& key, int64_t absent) { return PlayerPrefsHelper::GetLong(key, absent); }

// The default loses its fraction of a second here, as it would in the store.
Date GetSavedValue(const std::string& key, const Date& absent) {
    if (Store::Has(key)) {
        if (auto date = LocalSaveDateTime::GetDateFromTimestamp(Store::GetText(key))) return *date;
        // The constructor then writes the default over the damaged text, unless that default
        // equals the first date.
        Log::Error("{} is not a saved date: the default is used", key);
    }
    return *LocalSaveDateTime::GetDateFromTimestamp(LocalSaveDateTime::GetTimestamp(absent));
}

void WriteSavedValue(const std::string& key, int value) { Store::SetInt(key, value); }
void WriteSavedValue(const std::string& key, bool value) { PlayerPrefsHelper::SetBool(key, value); }
void WriteSavedValue(const std::string& key, float value) { Store::SetFloat(key, value); }
void WriteSavedValue(const std::string& key, const std::string& value) { Store::SetText(key, value); }
void WriteSavedValue(const std::string& key, int64_t value) { PlayerPrefsHelper::SetLong(key, value); }
void WriteSavedValue(const std::string& key, const Date& value) {
    Store::SetText(key, LocalSaveDateTime::GetTimestamp(value));
}

template <class T>
bool IsSameValue(const T& a, const T& b) {
    // NaN doesn't equal itself, so without this each repeated NaN would be written and raise
    // OnUpdate again.
    if constexpr (std::is_same_v<T, float>)
        if (std::isnan(a) && std::isnan(b)) return true;
    return a == b;
}

}  // namespace

template <class T>
LocalSaveObject<T>::LocalSaveObject(std::string key, const T& defaultValue) : localSaveKey_(std::move(key)) {
    T value = GetSavedValue(localSaveKey_, defaultValue);
    // Change compares with the initial T{}: an int default of 5 is written, a default of 0 isn't.
    // An empty text also counts as unchanged, so it is written here to make the key exist.
    if (!Change(value) && std::is_same_v<T, std::string>) WriteSavedValue(localSaveKey_, value);
}

template <class T>
void LocalSaveObject<T>::SetValue(const T& value) {
    // The store and the member are already up to date when handlers run.
    if (Change(value)) OnUpdate();
}

// An equal value is skipped here too; nothing forces a write.
template <class T>
void LocalSaveObject<T>::SetValueForced(const T& value) {
    Change(value);
}

template <class T>
bool LocalSaveObject<T>::Change(const T& value) {
    if (IsSameValue(savedValue_, value)) return false;
    savedValue_ = value;
    WriteSavedValue(localSaveKey_, savedValue_);
    return true;
}

// A further type needs both overloads above and a line here.
template class LocalSaveObject<int>;
template class LocalSaveObject<bool>;
template class LocalSaveObject<float>;
template class LocalSaveObject<std::string>;
template class LocalSaveObject<int64_t>;
template class LocalSaveObject<Date>;

std::string LocalSaveDateTime::GetTimestamp(const Date& value) {
    return *FormatDate(value, kTimestampPattern, Culture::kInvariant);
}

std::string LocalSaveDateTime::GetTimesString(const Date& value) {
    return *FormatDate(value, "yyyy_MM_dd_HH:mm", Culture::kInvariant);
}

std::optional<Date> LocalSaveDateTime::GetDateFromTimestamp(std::string_view timestamp) {
    return ParseDate(timestamp, kTimestampPattern);
}
