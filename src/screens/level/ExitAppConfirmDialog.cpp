/*
 * Both buttons only close the dialog; quits_ keeps the choice until OnHideBegin, which takes the
 * overlay away and then carries the choice out.
 */
#include "screens/level/ExitAppConfirmDialog.h"

#include "app/App.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "rules/level/Location.h"
#include "screens/level/LocationScreen.h"

COMPONENT(ExitAppConfirmDialog, BaseDialog)
    .Needs("playButton", &ExitAppConfirmDialog::playButton)
    .Needs("quitButton", &ExitAppConfirmDialog::quitButton);

void ExitAppConfirmDialog::OnWake() {
    AddController(*playButton, [this] { Close(); });
    AddController(*quitButton, [this] {
        quits_ = true;
        Close();
    });
}

void ExitAppConfirmDialog::OnInitialize() { contextData->ShowOverlay(); }

void ExitAppConfirmDialog::OnHideBegin() {
    if (contextData) contextData->HideOverlay();
    Location* level = App::Location();
    // Closing in another way leaves the level as it is, and there may be no level any more.
    if (!level || !quits_) return;
    level->Resume();
    level->Lose();
}
