/*
 * Makes its direction the level's default when its toggle goes on, and shows the toggle on while
 * the level has that direction. Going off sets nothing.
 */
#include "editor/field/MagnetButton.h"

#include "editor/root/ActiveLevelController.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Toggle.h"

COMPONENT(MagnetButton, Component).Needs("toggle", &MagnetButton::toggle).Needs("direction", &MagnetButton::direction);

void MagnetButton::OnWake() {
    toggle->OnChange.Add(this, [this](bool isOn) {
        if (isOn) ActiveLevelController::SetDefaultDirection(direction);
    });
}

void MagnetButton::OnInitialize() {
    LevelData().GravityChangedEvent.Add(this, [this] { UpdateView(); });
    UpdateView();
}

void MagnetButton::UpdateView() const { toggle->ShowValue(direction == LevelData().gravityDirection); }
