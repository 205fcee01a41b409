/*
 * Holds a list in memory and rewrites its whole JSON text in the store on each change. The store
 * is read once, in the constructor.
 */
#include "foundation/saved/ListToPrefs.h"

#include <algorithm>
#include <utility>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"

template <class T>
ListToPrefs<T>::ListToPrefs(std::string key) : key_(std::move(key)) {
    std::string error;
    if (!Store::Has(key_) || ReadJson(Store::GetText(key_), data_, &error)) return;
    Log::Error("{} is not a saved list: {}", key_, error);
    // Drops whatever the failed read left behind. The damaged text stays stored until the next
    // save.
    data_.clear();
}

template <class T>
void ListToPrefs<T>::Add(const T& value) {
    data_.push_back(value);
    Save();
}

template <class T>
void ListToPrefs<T>::Clear() {
    data_.clear();
    Save();
}

template <class T>
bool ListToPrefs<T>::Contains(const T& value) const {
    return std::find(data_.begin(), data_.end(), value) != data_.end();
}

template <class T>
void ListToPrefs<T>::Save() const {
    Store::SetText(key_, WriteJson(data_));
    Store::Flush();
}

// Another element type needs its own line here to link.
template class ListToPrefs<Date>;
