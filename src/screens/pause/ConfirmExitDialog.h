#pragma once

#include <functional>

#include "views/BaseDialog.h"

class LocationScreen;

// Asks over the level screen whether to give the level up. It stands still meanwhile. Nothing opens it yet:
// ConfirmDialogController asks that by a ConfirmDialog.
class ConfirmExitDialog : public DataContextDialog<Ref<LocationScreen>> {
public:
    Ref<Button> playButton;
    Ref<Button> quitButton;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnHideBegin() override;
    void OnBackButton() override { Close(); }

private:
    std::function<void()> onCloseAction_;
};
