/*
 * Sets up the game's sound from one config prefab and then picks the music as screens and dialogs
 * change. Initialize() builds the player and the mixer, ties the mixer to the music and sound
 * settings, fills the gated crowd sounds and subscribes to the UI managers. Each screen or dialog
 * event ends in ChooseMusic(), which compares its choice with currentMusicClip_ and passes only a
 * new clip to the player. Explosions go through one shared gate.
 */
#include "foundation/sound/MediaController.h"

#include "app/AppPart.h"
#include "data/AppData.h"
#include "data/AppSoundsConfig.h"
#include "data/SettingsData.h"
#include "engine/base/Log.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "foundation/sound/GlobalSFXController.h"
#include "views/UIManager.h"

APP_PART(MediaController);

namespace {

constexpr const char* kSoundsPath = "Prefabs/Sound/pref_AppSounds";
constexpr float kExplosionGate = 0.15f;

}  // namespace

void MediaController::Initialize() {
    go_ = SceneObject::Create("MediaController");
    go_->SetSurvives(true);
    AppSoundsConfig* config = GetSfxConfig();
    // Leaves sfx_, config_ and mixer_ unset, which is what PlayBombExplosion and the table sounds
    // test for to stay silent.
    if (!config) return;
    sfx_ = go_->Add<GlobalSFXController>();
    config_ = config;
    mixer_.emplace(config->mixer);
    sfx_->SetMusicChanel(mixer_->GetChanel(AudioMixerGroupType::MUSIC));
    sfx_->defaultChanel = mixer_->GetChanel(AudioMixerGroupType::UI_SOUNDS);

    SettingsData& settings = *Models().settings;
    // Added before settings.Initialize(), so that a state announced there reaches the mixer too;
    // mixer_ must be set by then, as the handler uses it unchecked.
    settings.OnMusicSoundState.Add(this, [this](bool music, bool sound) { mixer_->ShowSwitches(music, sound); });
    settings.Initialize();
    fallDownSound = OnePlaySound(config->locationSounds->fallDownList);
    convertMovesSound = OnePlaySound({config->locationSounds->convertMoves});
    UIManager::ScreenManager().ScreenChanged.Add(this,
                                                 [this](const std::string& name) { OnScreenChangedHandler(name); });
    UIManager::DialogManager().DialogChanged.Add(this, [this](const std::string&) { ChooseMusic(); });
    UIManager::DialogManager().DialogClosed.Add(this, [this](const std::string&) { ChooseMusic(); });
}

AppSoundsConfig* MediaController::GetSfxConfig() {
    auto prefab = Resources::Load<Template>(kSoundsPath);
    if (!prefab) {
        Log::Error("Something wrong happened with SFX config prefab.");
        return nullptr;
    }
    auto* config = prefab->Copy(go_.Get()).Get<AppSoundsConfig>();
    if (!config) Log::Error("The GameObject representing a sfx config don't contains AppSoundsConfig script.");
    return config;
}

void MediaController::OnScreenChangedHandler(const std::string& screenName) {
    screenName_ = screenName;
    ChooseMusic();
}

void MediaController::ChooseMusic() {
    const auto& music = config_->musicScreendict;
    const SoundPtr* clip = nullptr;
    // There is no break, so the last match wins: with dialogs A and B that have music and a later
    // C that has none, B's is chosen.
    for (const BaseDialog* dialog : UIManager::DialogManager().Dialogs())
        if (const SoundPtr* own = music.Find(TypeName(*dialog))) clip = own;
    if (!clip) clip = music.Find(screenName_);
    if (!clip) clip = music.Find("Default");
    // An entry that is found but holds no clip leaves the current music on; it doesn't fall back
    // to the screen or "Default". The same clip isn't handed over again.
    if (!clip || !*clip || *clip == currentMusicClip_) return;
    currentMusicClip_ = *clip;
    sfx_->PlayMusic(currentMusicClip_);
}

void MediaController::PlayBombExplosion(BombExplosionSound sound) {
    if (!config_) return;
    const ElementsSounds& sounds = *config_->elementsSounds;
    switch (sound) {
        case BombExplosionSound::Line:
            return bombsExplosionsSound_.Play(sounds.lineBombExplosion, kExplosionGate);
        case BombExplosionSound::Area:
            return bombsExplosionsSound_.Play(sounds.areaBombExplosion, kExplosionGate);
        case BombExplosionSound::Fly:
            return bombsExplosionsSound_.Play(sounds.flyBombExplosion, kExplosionGate);
        case BombExplosionSound::Color:
            return bombsExplosionsSound_.Play(sounds.colorBombExplosion, kExplosionGate);
        case BombExplosionSound::Boomerang:
            return bombsExplosionsSound_.Play(sounds.boomerang, kExplosionGate);
        case BombExplosionSound::BoxingFist:
            return bombsExplosionsSound_.Play(sounds.boxingFist, kExplosionGate);
    }
}
