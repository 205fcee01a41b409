/*
 * Plays a combination sound; the table's class is only declared here.
 */
#pragma once

#include "engine/sound/Sound.h"

class GyperReactionsSounds;

void PlayCombinationSound(SoundPtr GyperReactionsSounds::* sound);
