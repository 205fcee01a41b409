/*
 * Announces a reshuffle; its sound comes once the dialog is shown, as the time until closing
 * begins.
 */
#include "screens/announce/ReshuffleAnnounceDialog.h"

#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "rules/commands/LevelSounds.h"

COMPONENT(ReshuffleAnnounceDialog, BaseView);

void ReshuffleAnnounceDialog::OnShowEnd() {
    BaseAnnounceDialog::OnShowEnd();
    PlayLevelSound(&LocationSounds::shuffling);
}
