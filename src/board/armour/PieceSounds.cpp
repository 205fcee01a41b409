#include "board/armour/PieceSounds.h"

// Silent until the game's sound player stands.
void PlayPieceSound(SoundPtr ElementsSounds::*) {}

void PlaySockCollectSound() {}

void PlayFallDownSound() {}
