#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "board/turn/LocController.h"
#include "engine/scene/Event.h"
#include "engine/scene/Ref.h"

class BaseDialog;

// Pauses the level while a dialog is open over it. Not on the event bus.
class PauseController : public LocController {
public:
    // Told by the dialog manager while this is on, with the names of the dialogs' classes.
    void OnDialogOpened(const std::string& name);
    void OnDialogClosed(bool othersAreShown);  // that pause, too

    static bool IsIgnored(std::string_view dialog);  // dialogs that belong to play

protected:
    void OnEnable() override;
    void OnDisable() override { dialogs_.End(); }

private:
    bool Holds(const BaseDialog& dialog) const;

    bool paused_ = false;
    std::vector<Ref<BaseDialog>> before_;  // the level played although they were open, as while bought moves fly
    Subscriptions dialogs_;
};
