#pragma once

#include "views/BaseDialog.h"

class LocationScreen;

// Asks whether to leave the level. Nothing opens it yet: ConfirmDialogController asks that by a ConfirmDialog.
class ExitAppConfirmDialog : public DataContextDialog<Ref<LocationScreen>> {
public:
    Ref<Button> playButton;
    Ref<Button> quitButton;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnHideBegin() override;

private:
    bool quits_ = false;
};
