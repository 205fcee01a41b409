/*
 * Collects the event buttons below it once, sorts them by priority and hands out the few visible
 * places. The map calls UpdateEventsButton in each frame, so changed wishes need no further
 * signal, and a sibling index is written only where it differs.
 */
#include "screens/map/EventsContainer.h"

#include <algorithm>

#include "engine/scene/ComponentType.h"

COMPONENT(EventsContainer, Component);

void EventsContainer::OnWake() {
    for (BaseEventButton* button : Object().GetAllInChildren<BaseEventButton>(Search::All)) {
        eventButtons_.emplace_back(button);
        button->Init();
    }
    // Buttons of equal priority keep the order in which they were found.
    std::ranges::stable_sort(eventButtons_, {}, [](const auto& button) { return button->showPriority; });
    UpdateEventsButton();
}

void EventsContainer::OnDestroy() {
    for (const auto& button : eventButtons_)
        if (button) button->DeInit();
}

// The first one stands last in the tree, which the column shows from its end.
void EventsContainer::UpdateEventsButton() {
    int shown = 0;
    int place = static_cast<int>(eventButtons_.size()) - 1;
    for (const auto& button : eventButtons_) {
        bool isWanted = button->IsActive() || button->FillsFreePlace();
        button->SetActive(isWanted && shown < MAX_EVENTS_ON_SCREEN_COUNT);
        // A button that was refused or is force-disabled uses up no place. With five buttons, the
        // first one shown gets index 4 and the next one 3.
        if (!button->IsActive()) continue;
        if (button->Object().SiblingIndex() != place) button->Object().SetSiblingIndex(place);
        --place;
        ++shown;
    }
}
