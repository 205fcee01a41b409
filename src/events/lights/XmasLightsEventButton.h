/*
 * Declares the map button of the event, which refreshes itself each frame.
 */
#pragma once

#include "screens/map/BaseEventButton.h"

class Button;
class Label;
class XmasLightsWreath;

// The festive lights on the map.
class XmasLightsEventButton : public BaseEventButton {
public:
    Ref<Button> button;
    Ref<Label> timeText;
    Ref<XmasLightsWreath> wreath;

    void Init() override;
    void DeInit() override { whileBound_.End(); }

protected:
    void OnFrame() override { RefreshState(); }

private:
    void RefreshState();

    // Filled by Init and ended by DeInit, as its handlers capture this.
    Subscriptions whileBound_;
};
