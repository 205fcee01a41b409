#pragma once

#include <algorithm>
#include <exception>
#include <vector>

#include "engine/base/Log.h"

// Components of one kind that are on, stepped once a frame in the order in which they went on. They may come and go
// meanwhile: those that come are first stepped in the next frame.
template <class T>
class StepList {
public:
    void Add(T& one) { all_.push_back(&one); }
    void Remove(T& one) { std::ranges::replace(all_, &one, nullptr); }

    template <class Call>
    void Step(const Call& step) {
        std::erase(all_, nullptr);
        for (size_t i = 0, count = all_.size(); i < count; ++i) {
            if (!all_[i]) continue;
            try {
                step(*all_[i]);
            } catch (...) {
                Log::Exception(std::current_exception(), "an animation's step");
            }
        }
    }

private:
    std::vector<T*> all_;
};
