#pragma once

#include <vector>

#include "screens/map/BaseEventButton.h"

// The column of live events on the map: the most important ones, from the top.
class EventsContainer : public Component {
public:
    static constexpr int MAX_EVENTS_ON_SCREEN_COUNT = 3;

    void UpdateEventsButton();  // gives each its place, or hides it

    template <class T>
    T* GetEventButton() const {
        for (const Ref<BaseEventButton>& button : eventButtons_)
            if (auto* found = dynamic_cast<T*>(button.Get())) return found;
        return nullptr;
    }

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    std::vector<Ref<BaseEventButton>> eventButtons_;
};
