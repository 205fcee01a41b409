/*
 * Plays the sound as the dialog begins to show and the text animation once it is shown.
 */
#include "screens/announce/LevelCompletedAnnounceDialog.h"

#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "rules/commands/LevelSounds.h"
#include "views/text/TMPTextAnimation.h"
#include "views/transitions/AlphaTransition.h"

COMPONENT(LevelCompletedAnnounceDialog, BaseView).Needs("anim", &LevelCompletedAnnounceDialog::anim);

void LevelCompletedAnnounceDialog::OnShowBegin() { PlayLevelSound(&LocationSounds::levelGoalsDone); }

void LevelCompletedAnnounceDialog::OnShowEnd() {
    // Starts the time until closing.
    BaseAnnounceDialog::OnShowEnd();
    anim->Play();
}

// The base's timer ends in this override, so the dialog leaves through AlphaTransition.
void LevelCompletedAnnounceDialog::Close() { UIManager::CloseDialog<AlphaTransition>(this); }
