/*
 * Connects buttons to the music, sound and vibration switches. A SwitchButton flips its own
 * setting at a click through IsOn() and Switch(), which the two subclasses direct to SettingsData,
 * and then updates its image. Toggles does the same for three toggle buttons, whose clicks it gets
 * through the view. Both read the value back after writing it, so what is shown is what was
 * stored.
 */
#include "foundation/sound/SwitchButtons.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/VibrationController.h"
#include "app/widgets/ToggleButton.h"
#include "data/AppData.h"
#include "data/SettingsData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "views/BaseView.h"

namespace {

SettingsData& Switches() { return *App::Models().settings; }

}  // namespace

void SwitchButton::OnEnable() {
    // Added on each enabling and ended in OnDisable, so a click flips the setting once; two
    // handlers would flip it back.
    if (auto* button = Get<Button>())
        clicks_ += button->OnClick.Add([this] {
            Switch(!IsOn());
            Show();
        });
}

void SwitchButton::Show() {
    if (offImage) offImage->SetActive(!IsOn());
}

bool MusicButton::IsOn() const { return Switches().HasMusic(); }
void MusicButton::Switch(bool on) { Switches().SetHasMusic(on); }
bool SoundButton::IsOn() const { return Switches().HasSounds(); }
void SoundButton::Switch(bool on) { Switches().SetHasSounds(on); }

void Toggles::OnWake() {
    // Needs a BaseView to be found here, as the result is used unchecked.
    auto& view = *Get<BaseView>();
    view.AddController(*toggleMusic->Button(), [this] { OnMusic(); });
    view.AddController(*toggleSound->Button(), [this] { OnSound(); });
    view.AddController(*toggleVibro->Button(), [this] { OnVibro(); });
    toggleMusic->SetState(Switches().HasMusic());
    toggleSound->SetState(Switches().HasSounds());
    toggleVibro->SetState(App::Controllers().vibrationController->Enabled());
    // The vibration toggle is wired and set even where vibration isn't supported, and only then
    // hidden.
    toggleVibro->Object().SetActive(VibrationController::VibrationSupport());
}

void Toggles::OnMusic() {
    Switches().SetHasMusic(!Switches().HasMusic());
    toggleMusic->SetState(Switches().HasMusic());
}

void Toggles::OnSound() {
    Switches().SetHasSounds(!Switches().HasSounds());
    toggleSound->SetState(Switches().HasSounds());
}

void Toggles::OnVibro() {
    VibrationController& vibration = *App::Controllers().vibrationController;
    vibration.SetActive(!vibration.Enabled());
    toggleVibro->SetState(vibration.Enabled());
}

COMPONENT(SwitchButton, Component).Needs("offImage", &SwitchButton::offImage);
COMPONENT(MusicButton, SwitchButton);
COMPONENT(SoundButton, SwitchButton);
COMPONENT(Toggles, Component)
    .Needs("toggleMusic", &Toggles::toggleMusic)
    .Needs("toggleSound", &Toggles::toggleSound)
    .Needs("toggleVibro", &Toggles::toggleVibro);
