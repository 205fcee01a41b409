/*
 * Keeps the music and sound switches in memory, writes each change to the local save and announces
 * both together. Initialize announces the loaded state once, so a listener that subscribes later
 * must ask for it with UpdateMusicSoundState.
 */
#include "data/SettingsData.h"

#include "app/App.h"
#include "app/AppPart.h"
#include "data/DevicePlatform.h"
#include "data/LocalSaveData.h"
#include "engine/draw/Window.h"

APP_PART(SettingsData);

void SettingsData::Initialize() {
    LocalSaveData& save = App::SaveData();
    hasMusic_ = save.musicEnabled.Value();
    hasSounds_ = save.soundEnabled.Value();
    if (!save.wasFirstLaunch.Value()) {
        isFirstLaunch = true;
        // Saved at once, so that the next start no longer counts as the first.
        save.wasFirstLaunch.SetValue(true);
        save.Save();
    }
    UpdateMusicSoundState();
    platformId = DevicePlatform::IsIos() ? 1 : 2;
}

void SettingsData::SetHasSounds(bool on) {
    App::SaveData().soundEnabled.SetValue(on);
    hasSounds_ = on;
    UpdateMusicSoundState();
    App::SaveData().Save();
}

void SettingsData::SetHasMusic(bool on) {
    App::SaveData().musicEnabled.SetValue(on);
    hasMusic_ = on;
    UpdateMusicSoundState();
    App::SaveData().Save();
}

void SettingsData::UpdateMusicSoundState() { OnMusicSoundState(hasMusic_, hasSounds_); }

bool SettingsData::IsPad() {
    Vec2 window = Window::Size();
    // A window of 1024 by 768 counts, as 768 is above 716.8; one of 1920 by 1080 does not, as 1080
    // is below 1344.
    return window.y >= 0.7f * window.x;
}
