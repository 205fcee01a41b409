/*
 * Forwards requests for piece sounds to the media layer; callers name a member of ElementsSounds
 * and need no sound object of their own.
 */
#include "board/armour/PieceSounds.h"

#include "app/App.h"
#include "data/AppSoundsConfig.h"
#include "foundation/sound/GlobalSFXController.h"
#include "foundation/sound/MediaController.h"
#include "foundation/sound/TableSounds.h"

namespace {

constexpr float kFallDownGate = 0.1f;

}  // namespace

void PlayPieceSound(SoundPtr ElementsSounds::* sound) { PlaySound(sound); }
void StopPieceSound(SoundPtr ElementsSounds::* sound) { StopSound(sound); }

void PlaySockCollectSound() {
    const AppSoundsConfig* config = App::Media().Config();
    // Skipped without a config, since the sound comes from it.
    if (config) App::Media().Sfx()->PlaySound(config->locationSounds->GetSockCollectSound());
}

void PlayFallDownSound() { App::Media().fallDownSound.Play(kFallDownGate); }
