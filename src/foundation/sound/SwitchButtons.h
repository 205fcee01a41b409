#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class SceneObject;
class ToggleButton;

// A button that switches something of the settings and shows an image while that is off.
class SwitchButton : public Component {
public:
    Ref<SceneObject> offImage;

protected:
    void OnWake() override { Show(); }
    void OnEnable() override;
    void OnDisable() override { clicks_.End(); }

    virtual bool IsOn() const = 0;
    virtual void Switch(bool on) = 0;

private:
    void Show();

    Subscriptions clicks_;
};

class MusicButton : public SwitchButton {
protected:
    bool IsOn() const override;
    void Switch(bool on) override;
};

class SoundButton : public SwitchButton {
protected:
    bool IsOn() const override;
    void Switch(bool on) override;
};

// The three switches of a view. Vibration isn't offered on a device without.
class Toggles : public Component {
public:
    Ref<ToggleButton> toggleMusic;
    Ref<ToggleButton> toggleSound;
    Ref<ToggleButton> toggleVibro;

protected:
    void OnWake() override;

private:
    void OnMusic();
    void OnSound();
    void OnVibro();
};
