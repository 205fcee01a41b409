#pragma once

#include <memory>
#include <utility>

#include "engine/scene/FrameLoop.h"

// What a room asks those after it in the house. Its class T answers by itself as if they were missing; a later room
// sets a class of its own in its place.
template <class T>
class Door {
public:
    static T& Current() {
        if (!Answering()) Answering() = std::make_shared<T>();
        return *Answering();
    }
    static void SetCurrent(std::shared_ptr<T> other) { Answering() = std::move(other); }  // none: T itself

private:
    static std::shared_ptr<T>& Answering() {
        static std::shared_ptr<T> answering;
        [[maybe_unused]] static const bool forgotten = FrameLoop::OnReset([] { answering = nullptr; });
        return answering;
    }
};
