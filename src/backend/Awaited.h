#pragma once

#include <memory>
#include <optional>
#include <utility>

#include "engine/scene/Routine.h"

// The one answer that a routine waits for. Copies stand for the same one.
//
//     Awaited<bool> isRemoved;
//     db.RemoveDevice(id, isRemoved.Taker());
//     co_yield isRemoved.Coming();
//     if (*isRemoved) ...
template <class T>
class Awaited {
public:
    void Take(T answer) const { *answer_ = std::move(answer); }
    auto Taker() const {
        return [self = *this](T answer) { self.Take(std::move(answer)); };
    }
    Until Coming() const {
        return {[answer = answer_] { return answer->has_value(); }};
    }
    T& operator*() const { return **answer_; }
    T* operator->() const { return &**answer_; }

private:
    std::shared_ptr<std::optional<T>> answer_ = std::make_shared<std::optional<T>>();
};
