/*
 * Plays the sounds with which a dialog comes and goes. The type picks the sound for coming, while
 * for going the types other than None share one.
 */
#include "views/DialogSounds.h"

#include "data/AppSoundsConfig.h"
#include "foundation/sound/TableSounds.h"

void PlayInSound(DialogSounds sounds) {
    // There is no default, so a value without a case would pass in silence.
    switch (sounds) {
        case DialogSounds::None:
            return;
        case DialogSounds::Standard:
            return PlaySound(&UISounds::dialogIn);
        case DialogSounds::OutOfMoves:
            return PlaySoundWithMuteMusic(&LocationSounds::outOfMoves, 0.7f);
        case DialogSounds::LevelFailed:
            return PlaySound(&LocationSounds::levelFailed);
        case DialogSounds::LevelGoalsDone:
            return PlaySound(&LocationSounds::levelGoalsDone);
        case DialogSounds::LevelCompleted:
            return PlaySoundWithMuteMusic(&LocationSounds::levelCompleted, 2);
        case DialogSounds::ShowTips:
            return PlaySound(&LocationSounds::showTips);
    }
}

void PlayOutSound(DialogSounds sounds) {
    // Even a dialog with an opening sound of its own, such as LevelFailed, leaves with the common
    // one.
    if (sounds != DialogSounds::None) PlaySound(&UISounds::dialogOut);
}
