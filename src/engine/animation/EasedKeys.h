#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Ease.h"
#include "engine/base/Vec.h"
#include "engine/scene/FieldReader.h"

// Something that changes over time, key by key. The ease is how a key is reached from the one before. Two keys at one
// time make a jump. Before the first key and after the last one the value stays.
template <class Value>
class Eased {
public:
    struct Key {
        float time = 0;
        Value value{};
        Ease ease = Ease::Linear;
    };

    Eased() = default;
    explicit Eased(std::vector<Key> keys) : keys_(std::move(keys)) {}

    Value At(float time) const {
        if (keys_.empty()) return {};
        auto next = keys_.begin();  // there are only a few
        while (next != keys_.end() && next->time <= time) ++next;
        if (next == keys_.begin()) return next->value;
        const Key& last = *(next - 1);
        if (next == keys_.end() || last.value == next->value) return last.value;
        return Lerp(last.value, next->value, Evaluate(next->ease, (time - last.time) / (next->time - last.time)));
    }
    bool Empty() const { return keys_.empty(); }
    float EndTime() const { return keys_.empty() ? 0 : keys_.back().time; }
    const std::vector<Key>& Keys() const { return keys_; }

protected:
    std::vector<Key> keys_;  // in order of time
};

// A number over time, as people write it: "0 10; 0.3 50 OutBack; 1 0" is 10 at the start, 50 after 0.3 seconds and 0 at
// the end.
class EasedKeys : public Eased<float> {
public:
    using Eased::Eased;

    // Several numbers in each key ("0 10 20") make as many lines; a colour ("0 #ff8000") makes red, green, blue and
    // alpha. Empty when the text can't be read.
    static std::vector<EasedKeys> Read(std::string_view text);
};

template <>
struct FieldReader<EasedKeys> {
    static bool Read(std::string_view text, SceneObject& from, EasedKeys& out);
};
