/*
 * Lets explosion code play a bomb's sound without including the app's headers.
 */
#pragma once

#include "foundation/sound/BombExplosionSound.h"

void PlayBombExplosion(BombExplosionSound sound);
