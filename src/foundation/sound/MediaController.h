#pragma once

#include <optional>
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/sound/Sound.h"
#include "foundation/sound/AudioMixerController.h"
#include "foundation/sound/BombExplosionSound.h"
#include "foundation/sound/OnePlaySound.h"
#include "foundation/types/BaseController.h"

class AppSoundsConfig;
class GlobalSFXController;

// All that is heard. Before Initialize the game is silent, and what is asked for here is none.
class MediaController : public BaseController {
public:
    void Initialize();

    GlobalSFXController* Sfx() const { return sfx_.Get(); }
    const AppSoundsConfig* Config() const { return config_.Get(); }
    const std::optional<::AudioMixerController>& AudioMixerController() const { return mixer_; }

    // Sounds that come in crowds.
    OnePlaySound fallDownSound;
    OnePlaySound convertMovesSound;
    void PlayBombExplosion(BombExplosionSound sound);

private:
    AppSoundsConfig* GetSfxConfig();
    void OnScreenChangedHandler(const std::string& screenName);
    void ChooseMusic();  // of the last opened dialog that has some, else of the screen

    Ref<SceneObject> go_;
    Ref<GlobalSFXController> sfx_;
    Ref<AppSoundsConfig> config_;
    std::optional<::AudioMixerController> mixer_;
    OnePlaySound bombsExplosionsSound_;
    std::string screenName_;
    SoundPtr currentMusicClip_;
};
