#pragma once

#include <concepts>
#include <typeinfo>
#include <vector>

#include "board/turn/LocController.h"
#include "engine/scene/Event.h"

// Tells the level's controllers of the moments of play, in the order in which they were added. Controllers may come and
// go while they are told; one that comes is reached at once.
class EventBus : public LocContextBehaviour {
public:
    Event<> OnCycleEndEvent;  // after the controllers

    // A new controller on the bus's own object.
    template <std::derived_from<LocController> T>
    T& AddHandler() {
        T& controller = Object().Add<T>();
        Join(controller);
        return controller;
    }
    void RemoveHandler(LocController* controller);  // and destroys it

    template <std::derived_from<LocController> T>
    bool Contains() const {  // of exactly that class
        for (const Ref<LocController>& item : items_)
            if (const LocController* controller = item.Get(); controller && typeid(*controller) == typeid(T))
                return true;
        return false;
    }

    void Stop();  // every routine of every controller

    void BeginPlay();
    void StartCycle(bool success);  // a move that counts, or a swap that is undone
    void Step();
    void EndCycle();
    void EndPlay();

private:
    void Join(LocController& controller);
    template <class Call>
    void Tell(const char* moment, Call call);

    std::vector<Ref<LocController>> items_;
};
