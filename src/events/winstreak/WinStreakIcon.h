#pragma once

#include <vector>

#include "engine/base/TimeSpan.h"
#include "foundation/types/ElementType.h"
#include "screens/map/BaseEventButton.h"

class Button;
class Image;
class Label;

// The win streak among the events of the map, with the bombs that the next level begins with.
class WinStreakIcon : public BaseEventButton {
public:
    Ref<Label> timer;
    Ref<Button> button;
    std::vector<Ref<Image>> boosters;  // each in a holder of its own

    Event<> PlayClickEvent;

    void Init() override;
    void DeInit() override {}

    void Initialize(const std::vector<ElementType>& types) const;
    void UpdateTimer(TimeSpan time) const;
};
