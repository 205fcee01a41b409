#pragma once

#include "screens/map/BaseEventButton.h"

class Button;
class Label;

// The kitchen among the events of the map. Who shows it hears of taps.
class KitchenEventIcon : public BaseEventButton {
public:
    Ref<Label> timer;
    Ref<Button> playButton;

    Event<> PlayClickEvent;

    void Init() override;
    void DeInit() override {}

protected:
    void OnFrame() override;
};
