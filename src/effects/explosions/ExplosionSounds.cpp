/*
 * Hands the sound to the app's media controller, which plays it.
 */
#include "effects/explosions/ExplosionSounds.h"

#include "app/App.h"
#include "foundation/sound/MediaController.h"

void PlayBombExplosion(BombExplosionSound sound) { App::Media().PlayBombExplosion(sound); }
