/*
 * Plays one combination sound, chosen by a pointer to its member.
 */
#include "effects/combinations/CombinationSounds.h"

#include "foundation/sound/TableSounds.h"

void PlayCombinationSound(SoundPtr GyperReactionsSounds::* sound) { PlaySound(sound); }
