/*
 * Holds the level paused while the player decides whether to quit it. Both buttons close the
 * dialog, but quitting first leaves an action behind, which OnHideBegin runs at the end.
 */
#include "screens/pause/ConfirmExitDialog.h"

#include "app/App.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "rules/level/Location.h"
#include "screens/level/LocationScreen.h"

COMPONENT(ConfirmExitDialog, BaseDialog)
    .Needs("playButton", &ConfirmExitDialog::playButton)
    .Needs("quitButton", &ConfirmExitDialog::quitButton);

void ConfirmExitDialog::OnWake() {
    AddController(*playButton, [this] { Close(); });
    AddController(*quitButton, [this] {
        onCloseAction_ = [] {
            if (Location* level = App::Location()) level->Lose();
        };
        Close();
    });
}

void ConfirmExitDialog::OnInitialize() {
    contextData->ShowOverlay();
    Location* level = App::Location();
    if (level && level->CanPause()) level->Pause();
}

void ConfirmExitDialog::OnHideBegin() {
    DataContextDialog::OnHideBegin();
    if (contextData) contextData->HideOverlay();
    Location* level = App::Location();
    // Resuming comes before the action, so that a level to be lost has left its pause by then.
    if (level && level->State() == LocState::Pause) level->Resume();
    if (onCloseAction_) onCloseAction_();
}
