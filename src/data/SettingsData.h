#pragma once

#include "engine/scene/Event.h"

// The music and sound switches, which the mixer follows, and what the game knows of the device.
class SettingsData {
public:
    void Initialize();  // by the media controller, when it stands

    bool HasSounds() const { return hasSounds_; }
    void SetHasSounds(bool on);
    bool HasMusic() const { return hasMusic_; }
    void SetHasMusic(bool on);
    void UpdateMusicSoundState();
    Event<bool, bool> OnMusicSoundState;  // whether music is on, and sounds

    static bool IsPad();  // the window is nearly as high as wide

    bool isFirstLaunch = false;  // this run is the first one on this device
    int platformId = 0;

private:
    bool hasSounds_ = true;
    bool hasMusic_ = true;
};
