#pragma once

#include <utility>

#include "engine/scene/Event.h"

// A value whose views hear of every change.
template <class T>
class ActiveData {
public:
    Event<T> UpdateEvent;  // with the new value

    explicit ActiveData(T defaultValue = T()) : value_(std::move(defaultValue)) {}

    const T& Value() const { return value_; }
    void SetValue(T value) {
        if (value == value_) return;
        value_ = std::move(value);
        UpdateEvent(value_);
    }

private:
    T value_;
};
