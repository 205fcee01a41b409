/*
 * Closes itself or opens the game's store page; a forced update hides the close button and makes
 * the back button do nothing.
 */
#include "views/dialogs/UpdateGameDialog.h"

#include "app/LinkHelper.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

COMPONENT(UpdateGameDialog, BaseDialog)
    .Needs("closeButton", &UpdateGameDialog::closeButton)
    .Needs("updateButton", &UpdateGameDialog::updateButton);

void UpdateGameDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    AddController(*updateButton, [] { LinkHelper::OpenGameInMarket(); });
}

void UpdateGameDialog::OnInitialize() { closeButton->Object().SetActive(!contextData.forceUpdate); }

void UpdateGameDialog::OnBackButton() {
    // Back needs the same check as the button, or it would be a way past a forced update.
    if (!contextData.forceUpdate) Close();
}
