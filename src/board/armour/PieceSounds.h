#pragma once

#include "engine/sound/Sound.h"

class ElementsSounds;

void PlayPieceSound(SoundPtr ElementsSounds::* sound);
void StopPieceSound(SoundPtr ElementsSounds::* sound);
void PlaySockCollectSound();

// Of a landing; not again within a tenth of a second.
void PlayFallDownSound();
