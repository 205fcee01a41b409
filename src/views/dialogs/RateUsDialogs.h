#pragma once

#include <functional>
#include <vector>

#include "views/BaseDialog.h"

// Asks how the player likes the game.
struct RateUsDialogData {
    std::function<void()> close;
    std::function<void(int button)> rate;  // from 0, the worst
};
class RateUsDialog : public DataContextDialog<RateUsDialogData> {
public:
    Ref<Button> buttonClose;
    std::vector<Ref<Button>> buttonsRate;

protected:
    void OnInitialize() override;
    void OnBackButton() override { Close(); }
};

// Not well: offers to write to us.
class RateUsSorryDialog : public DataContextDialog<std::function<void()>> {
public:
    Ref<Button> buttonClose;
    Ref<Button> buttonSupport;

protected:
    void OnInitialize() override;
    void OnBackButton() override { Close(); }
};

class RateUsThanksDialog : public BaseDialog {
public:
    Ref<Button> buttonOk;

protected:
    void OnWake() override;
    void OnBackButton() override { Close(); }
};
