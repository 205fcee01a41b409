#pragma once

#include <string>
#include <vector>

#include "engine/base/Date.h"

// A stored list, as a JSON text that is on disk after each change. A damaged text is logged and reads as empty.
template <class T>
class ListToPrefs {
public:
    explicit ListToPrefs(std::string key);

    void Add(const T& value);
    void Clear();
    bool Contains(const T& value) const;
    void Save() const;

private:
    std::string key_;
    std::vector<T> data_;
};

using DateTimeListPrefs = ListToPrefs<Date>;
