/*
 * Turns the waiting panel on only after a short delay, and closes without an animation.
 */
#include "editor/dialogs/LoadingRedactorDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "views/transitions/InstantTransition.h"

COMPONENT(LoadingRedactorDialog, BaseDialog).Needs("panel", &LoadingRedactorDialog::panel);

namespace {

// In real seconds: a reply after 0.2 closes the dialog before its panel is turned on.
constexpr float kPatience = 0.3f;

}  // namespace

Routine LoadingRedactorDialog::ShowLater() {
    co_yield RealSeconds{kPatience};
    panel->SetActive(true);
}

void LoadingRedactorDialog::Close() { BaseDialog::Close<InstantTransition>(); }
