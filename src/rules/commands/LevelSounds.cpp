/*
 * Passes the level's sound requests on to the sound tables and the media controller; the one for
 * converted moves gets a gate of 0.2 seconds against rapid repeats.
 */
#include "rules/commands/LevelSounds.h"

#include "app/App.h"
#include "data/AppSoundsConfig.h"
#include "foundation/sound/MediaController.h"
#include "foundation/sound/TableSounds.h"

namespace {

constexpr float kConvertMovesGate = 0.2f;

}  // namespace

void PlayLevelSound(SoundPtr LocationSounds::* sound) { PlaySound(sound); }
void PlayBoosterSound(SoundPtr BoostersSounds::* sound) { PlaySound(sound); }

void PlayConvertMovesSound() { App::Media().convertMovesSound.Play(kConvertMovesGate); }
void PlayMatchSound() { PlayAnyOf(&LocationSounds::matchesList); }
