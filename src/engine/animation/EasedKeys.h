#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Ease.h"
#include "engine/scene/FieldReader.h"

// A number over time, as people write it: "0 10; 0.3 50 OutBack; 1 0" is 10 at the start, 50 after 0.3 seconds and 0 at
// the end. The ease is how a key is reached from the one before. Two keys at one time make a jump. Before the first key
// and after the last one the number stays.
class EasedKeys {
public:
    struct Key {
        float time = 0;
        float value = 0;
        Ease ease = Ease::Linear;
    };

    EasedKeys() = default;
    explicit EasedKeys(std::vector<Key> keys) : keys_(std::move(keys)) {}

    // Several numbers in each key ("0 10 20") make as many lines; a colour ("0 #ff8000") makes red, green, blue and
    // alpha. Empty when the text can't be read.
    static std::vector<EasedKeys> Read(std::string_view text);

    float At(float time) const;
    bool Empty() const { return keys_.empty(); }
    float EndTime() const { return keys_.empty() ? 0 : keys_.back().time; }
    const std::vector<Key>& Keys() const { return keys_; }

private:
    std::vector<Key> keys_;  // in order of time
};

template <>
struct FieldReader<EasedKeys> {
    static bool Read(std::string_view text, SceneObject& from, EasedKeys& out);
};
