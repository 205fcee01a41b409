#pragma once

#include <functional>
#include <string>
#include <utility>

#include "engine/base/OrderedMap.h"

// Stored values by number, each under the key that the function gives for it and made when it is first used. A is their
// kind and T what they hold: LocalSaveCollection<LocalSaveBool, bool>.
template <class A, class T>
class LocalSaveCollection {
public:
    LocalSaveCollection(std::function<std::string(int)> keyFromIndex, T defaultValue)
        : keyFunction_(std::move(keyFromIndex)), defaultValue_(std::move(defaultValue)) {}

    const T& Get(int index) { return At(index, defaultValue_).Value(); }
    void Set(int index, const T& value) { At(index, value).SetValue(value); }
    void SetAll(const T& value) {  // only those that were used before
        for (auto& [key, saved] : savedObjects_) saved.SetValue(value);
    }

private:
    A& At(int index, const T& defaultValue) {
        std::string key = keyFunction_(index);
        savedObjects_.Add(key, key, defaultValue);
        return *savedObjects_.Find(key);
    }

    OrderedMap<std::string, A> savedObjects_;
    std::function<std::string(int)> keyFunction_;
    T defaultValue_;
};
