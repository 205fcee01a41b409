#pragma once

#include "debug/panel/BaseDebugTab.h"

class Button;

// The rows that measure something, and a button that gives back what nobody uses any more.
class StatisticTab : public BaseDebugTab {
public:
    Ref<Button> gcButton;

protected:
    void OnWake() override;
    void OnEnable() override;
};
