/*
 * Shows the stars in the current chest against the goal of the chest handed to it, as text and as
 * a bar. Both buttons and the back button close it.
 */
#include "screens/chests/StarChestDialog.h"

#include <fmt/format.h>

#include "app/App.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "foundation/localisation/TextTranslator.h"
#include "screens/chests/StarChestsManager.h"

COMPONENT(StarChestDialog, BaseView)
    .Needs("ok", &StarChestDialog::ok)
    .Needs("closeButton", &StarChestDialog::closeButton)
    .Needs("textProgress", &StarChestDialog::textProgress)
    .Needs("description", &StarChestDialog::description)
    .Needs("sliderProgress", &StarChestDialog::sliderProgress);

void StarChestDialog::OnWake() {
    AddController(*ok, [this] { Close(); });
    AddController(*closeButton, [this] { Close(); });
}

void StarChestDialog::OnInitialize() {
    // The chest is optional, and the lines below read its goal, so an empty one has to leave here.
    if (!contextData) return Close();
    description->ApplyTranslations({contextData->starsGoal});
    SetProgress(App::StarChestsManager()->GetStarsInCurrentChest(), contextData->starsGoal);
}

// The text isn't capped: 12 stars with a goal of 10 would read "12/10".
void StarChestDialog::SetProgress(int current, int max) const {
    textProgress->text = fmt::format("{}/{}", current, max);
    sliderProgress->SetMax(static_cast<float>(max));
    sliderProgress->ShowValue(static_cast<float>(current));
}
