#pragma once

#include <string>
#include <utility>

// A stored pair in one text: "3/5/2021 4:07:09 PM+:+2". Unlike a single value it writes nothing when it is made, and
// each time when it is set. A damaged text is logged and reads as the first date and 0.
template <class T1, class T2>
class LocalSaveKeyValuePair {
public:
    using KeyValuePair = std::pair<T1, T2>;
    static constexpr const char* SEPARATOR = "+:+";

    LocalSaveKeyValuePair(std::string localSaveKey, const T1& defaultKey, const T2& defaultValue);

    const T1& Key() const { return localSaveValue_.first; }
    const T2& Value() const { return localSaveValue_.second; }
    const KeyValuePair& GetValue() const { return localSaveValue_; }

    void SetKey(const T1& key) { SetValue(key, Value()); }
    void SetValue(const T2& value) { SetValue(Key(), value); }
    void SetValue(const T1& key, const T2& value) { SetValue(KeyValuePair(key, value)); }
    void SetValue(const KeyValuePair& keyValuePair);

private:
    std::string localSaveKey_;
    KeyValuePair localSaveValue_;
};
